// The renderer behind all pictures: the window's, or without one its own, which draws in memory.
#pragma once

#include <cstddef>
#include <memory>

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

namespace Device {

SDL_Renderer* Renderer();
// Draws without a graphics chip: upright rectangles are then much cheaper than free triangles.
bool IsSoftware();
// The window's next picture, drawn as far as the renderer was flushed. None with a graphics chip, or while something
// else is drawn into.
SDL_Surface* WindowPixels();
int LongestSide();       // of a texture
void FreeSpareMemory();  // once a picture: what large ones left some time ago
// Memory for a large texture, readied by any thread: fresh one would keep the main thread waiting. None where a
// graphics chip has its own.
struct FreeRoom {
  void operator()(void* memory) const;
};
using Room = std::unique_ptr<void, FreeRoom>;
Room RoomFor(int width, int height);
// Null when the device has no room for it. Without a graphics chip its pixels can be locked.
SDL_Texture* MakeTexture(int width, int height, Room room = {});
// A different number after everything on the device was lost.
int Generation();

// False when nothing can draw into this window.
bool UseWindow(SDL_Window* window);
void Close();
void OnLost();

}  // namespace Device
