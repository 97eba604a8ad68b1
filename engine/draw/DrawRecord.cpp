/*
 * Keeps what is drawn during one function call and plays it back with plain SDL calls. While the
 * constructor runs its function, the shared open_ points to the record, and Take appends to it; at
 * other times Take does nothing. Textures are kept as bare pointers, so they must still exist when
 * Replay runs.
 */
#include "engine/draw/DrawRecord.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/Device.h"

DrawRecord::DrawRecord(const std::function<void()>& draw) {
  open_ = this;
  draw();
  open_ = nullptr;
}

void DrawRecord::Take(SDL_Texture* texture, SDL_BlendMode blend, const SDL_Rect& clip,
                      std::span<const SDL_Vertex> vertices, std::span<const int> indices) {
  if (!open_) return;
  int width = 0, height = 0;
  if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
  Call call{texture, blend, clip, {}, {}};
  for (size_t i = 0; i + 2 < indices.size(); i += 3) {
    const SDL_Vertex &a = vertices[indices[i]], &b = vertices[indices[i + 1]], &c = vertices[indices[i + 2]];
    bool isQuad = i + 5 < indices.size() && indices[i + 3] == indices[i + 2] && indices[i + 5] == indices[i];
    // The indices run a b c, c d a, so a and c are opposite corners and describe the rectangle
    // alone. One with a slanting first side stays two triangles.
    if (isQuad && (a.position.x == b.position.x || a.position.y == b.position.y)) {
      auto between = [](SDL_FPoint one, SDL_FPoint other, int x, int y) {
        return SDL_FRect{std::min(one.x, other.x) * x, std::min(one.y, other.y) * y, std::abs(one.x - other.x) * x,
                         std::abs(one.y - other.y) * y};
      };
      // Texture coordinates become pixels: 0.25 to 0.75 of a width of 256 starts at 64 and is 128
      // wide.
      SDL_FRect from = between(a.tex_coord, c.tex_coord, width, height);
      call.rectangles.push_back({{int(from.x), int(from.y), int(std::lround(from.w)), int(std::lround(from.h))},
                                 between(a.position, c.position, 1, 1)});
      i += 3;
    } else {
      call.triangles.insert(call.triangles.end(), {a, b, c});
    }
  }
  open_->calls_.push_back(std::move(call));
}

void DrawRecord::Replay() const {
  SDL_Renderer* renderer = Device::Renderer();
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);
  for (const Call& call : calls_) {
    SDL_RenderSetClipRect(renderer, &call.clip);
    SDL_SetRenderDrawBlendMode(renderer, call.blend);
    // SDL copies with the texture's blend mode but fills with the renderer's, so both are set.
    if (call.texture) SDL_SetTextureBlendMode(call.texture, call.blend);
    for (const auto& [from, to] : call.rectangles) {
      call.texture ? SDL_RenderCopyF(renderer, call.texture, &from, &to) : SDL_RenderFillRectF(renderer, &to);
    }
    if (call.triangles.empty()) continue;
    SDL_RenderGeometry(renderer, nullptr, call.triangles.data(), static_cast<int>(call.triangles.size()), nullptr, 0);
  }
  SDL_RenderSetClipRect(renderer, nullptr);
  SDL_RenderPresent(renderer);
}
