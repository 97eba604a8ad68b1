// The renderer behind all pictures: the window's, or without one its own, which draws in memory.
#pragma once

#include <cstddef>
#include <memory>

struct SDL_Renderer;
struct SDL_Surface;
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
// Memory for a large texture, taken by any thread: fresh one would keep the main thread waiting. Let go of right before
// the texture is made, which then takes it. None where a graphics chip has its own.
std::shared_ptr<void> RoomFor(size_t bytes);
// A different number after everything on the device was lost.
int Generation();

// False when nothing can draw into this window.
bool UseWindow(SDL_Window* window);
void Close();
void OnLost();

}  // namespace Device
