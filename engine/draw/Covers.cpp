/*
 * Collects large opaque rectangles and cuts what they hide out of an area before it is drawn.
 * SeenParts splits the area around each cover of a higher order; DrawSeen runs the drawing once
 * for each part left, clipped to it.
 */
#include "engine/draw/Covers.h"

#include <SDL2/SDL_render.h>

#include <algorithm>
#include <utility>

#include "engine/draw/Device.h"

namespace {
constexpr int kLeastArea = 40'000;  // pixels
}  // namespace

void Covers::Add(const SDL_Rect& area, int order) {
  if (area.w * area.h >= kLeastArea) all_.push_back({area, order});
}

std::vector<SDL_Rect> Covers::SeenParts(const SDL_Rect& area, int order) const {
  std::vector<SDL_Rect> parts{area};
  for (const Cover& cover : all_) {
    if (cover.order <= order) continue;
    // Empties the list, so that each cover cuts the pieces left by those before it.
    for (const SDL_Rect& part : std::exchange(parts, {})) {
      SDL_Rect both;
      // Without an overlap, an empty one at the corner makes the lowest strip the whole part.
      if (!SDL_IntersectRect(&part, &cover.area, &both)) both = {part.x, part.y, 0, 0};
      int right = both.x + both.w, below = both.y + both.h;
      // Above, left, right, below: a 100 x 100 part at 0, 0 with a 40 x 50 overlap at 20, 30
      // leaves 100 x 30, 20 x 50, 40 x 50 and 100 x 20.
      for (const SDL_Rect& rest : {SDL_Rect{part.x, part.y, part.w, both.y - part.y},
                                   {part.x, both.y, both.x - part.x, both.h},
                                   {right, both.y, part.x + part.w - right, both.h},
                                   {part.x, below, part.w, part.y + part.h - below}}) {
        if (rest.w > 0 && rest.h > 0) parts.push_back(rest);
      }
    }
  }
  return parts;
}

void Covers::DrawSeen(const SDL_Rect& area, const SDL_Rect& clip, int order, const std::function<void()>& draw) const {
  auto hides = [&](const Cover& cover) { return cover.order > order && SDL_HasIntersection(&area, &cover.area); };
  // Draws under the clip already set, so the caller must have set it.
  if (std::ranges::none_of(all_, hides)) return draw();
  for (SDL_Rect& part : SeenParts(area, order)) {
    if (!SDL_IntersectRect(&part, &clip, &part)) continue;
    SDL_RenderSetClipRect(Device::Renderer(), &part);
    draw();
  }
  SDL_RenderSetClipRect(Device::Renderer(), &clip);
}
