// The large opaque rectangles of a picture. What they hide needn't be drawn, which spares much time without a graphics
// chip.
#pragma once

#include <SDL2/SDL_rect.h>

#include <functional>
#include <vector>

class Covers {
 public:
  // It hides what comes before it in the picture's order. A small one is left out: it would cost more than it spares.
  void Add(const SDL_Rect& area, int order);
  void Clear() { all_.clear(); }

  // What none of them hides of an area in which something stands at that place of the order.
  std::vector<SDL_Rect> SeenParts(const SDL_Rect& area, int order) const;
  // Draws that within each of these parts.
  void DrawSeen(const SDL_Rect& area, const SDL_Rect& clip, int order, const std::function<void()>& draw) const;

 private:
  struct Cover {
    SDL_Rect area;
    int order;
  };
  std::vector<Cover> all_;
};
