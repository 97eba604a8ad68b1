/*
 * Hands out rectangles of a page from a list of free ones and joins them again as they come back.
 * Take and Give must be paired with the same rectangle, since the count of rasters decides when
 * the page is whole again.
 */
#include "engine/draw/PicturePage.h"

#include <algorithm>

bool PicturePage::Take(int width, int height, SDL_Rect& place) {
  auto best = free_.end();
  int least = kWidth;
  for (auto it = free_.begin(); it != free_.end(); ++it) {
    int left = std::min(it->w - width, it->h - height);
    if (left >= 0 && left < least) best = it, least = left;
  }
  if (best == free_.end()) return false;
  SDL_Rect whole = *best;
  free_.erase(best);
  place = {whole.x, whole.y, width, height};
  SDL_Rect beside{whole.x + width, whole.y, whole.w - width, height};
  SDL_Rect below{whole.x, whole.y + height, whole.w, whole.h - height};
  // The longer rest stays in one piece: 100 by 50 from a fresh page leaves 924 by 512 beside it
  // and 100 by 462 below.
  if (whole.w - width > whole.h - height) beside.h = whole.h, below.w = width;
  if (beside.w > 0 && beside.h > 0) free_.push_back(beside);
  if (below.w > 0 && below.h > 0) free_.push_back(below);
  ++rasters;
  return true;
}

// It grows together with the free ones beside it, or a page in steady use would end in slivers.
void PicturePage::Give(SDL_Rect place) {
  auto findBeside = [&] {
    return std::ranges::find_if(free_, [&](const SDL_Rect& other) {
      bool inRow = other.y == place.y && other.h == place.h, inColumn = other.x == place.x && other.w == place.w;
      return (inRow && (other.x + other.w == place.x || place.x + place.w == other.x)) ||
             (inColumn && (other.y + other.h == place.y || place.y + place.h == other.y));
    });
  };
  // A join may make the rectangle match another neighbour, so the search starts over.
  for (auto other = findBeside(); other != free_.end(); other = findBeside()) {
    SDL_UnionRect(&*other, &place, &place);
    free_.erase(other);
  }
  free_.push_back(place);
  if (--rasters == 0) free_ = {{0, 0, kWidth, kHeight}};
}
