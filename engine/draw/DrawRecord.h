// The quads of one picture, for a benchmark to draw again by bare device calls:
//
//   DrawRecord record([] { Drawing::StepPicture(); });
//   record.Replay();
//
// What stands askew is filled with a plain colour: the device may crash over a turned picture.
#pragma once

#include <SDL2/SDL.h>

#include <functional>
#include <span>
#include <utility>
#include <vector>

class DrawRecord {
 public:
  explicit DrawRecord(const std::function<void()>& draw);
  // From who draws them: triangles that share a texture.
  static void Take(SDL_Texture* texture, SDL_BlendMode blend, const SDL_Rect& clip,
                   std::span<const SDL_Vertex> vertices, std::span<const int> indices);
  void Replay() const;

 private:
  struct Call {
    SDL_Texture* texture;
    SDL_BlendMode blend;
    SDL_Rect clip;
    std::vector<std::pair<SDL_Rect, SDL_FRect>> rectangles;  // of the texture and of the screen
    std::vector<SDL_Vertex> triangles;
  };
  static inline DrawRecord* open_ = nullptr;
  std::vector<Call> calls_;
};
