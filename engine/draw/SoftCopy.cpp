#include "engine/draw/SoftCopy.h"

#include <algorithm>
#include <cstdint>
#include <utility>
#include <vector>

#include "engine/draw/Device.h"
#include "engine/draw/SoftPixels.h"

namespace {

// One direction of a rectangle.
struct Span {
  int from, length;
  bool isTurned = false;
};

// The two pixels of the picture that meet in one that is shown; the second's part is of 256.
struct Meeting {
  int first, second;
  uint16_t part;
};

// For so many pixels of the target.
std::vector<Meeting> MeetingsOf(Span picture, Span shown, int begin, int count) {
  std::vector<Meeting> all(count);
  double step = double(picture.length) / shown.length, last = picture.length - 1;
  for (int i = 0; i < count; ++i) {
    double place = std::clamp((begin + i - shown.from + 0.5) * step - 0.5, 0.0, last);
    if (picture.isTurned) place = last - place;
    int first = static_cast<int>(place);
    all[i] = {picture.from + first, picture.from + std::min(first + 1, picture.length - 1),
              static_cast<uint16_t>((place - first) * 256)};
  }
  return all;
}

// A picture's rows, as wide as they are shown. Neighbours are asked for again and again, so the last two are kept.
class WideRows {
 public:
  WideRows(const LockedPixels& picture, std::vector<Meeting> columns)
      : picture_(picture), columns_(std::move(columns)), kept_{Row(columns_.size()), Row(columns_.size())} {
    const Meeting &first = columns_.front(), &last = columns_.back();
    areAsTheyAre_ = first.part + last.part == 0 && last.first - first.first + 1 == std::ssize(columns_);
  }

  const uint8_t* At(int y) {
    if (areAsTheyAre_) return reinterpret_cast<const uint8_t*>(picture_.Row(y) + columns_.front().first);
    Row& row = kept_[y % 2];
    if (std::exchange(keeps_[y % 2], y) != y) {
      const uint32_t* from = picture_.Row(y);
      std::ranges::transform(columns_, row.begin(), [&](const Meeting& at) {
        return at.part ? MixPixels(from[at.first], from[at.second], at.part) : from[at.first];
      });
    }
    return reinterpret_cast<const uint8_t*>(row.data());
  }

 private:
  using Row = std::vector<uint32_t>;

  const LockedPixels& picture_;
  std::vector<Meeting> columns_;
  Row kept_[2];
  int keeps_[2] = {-1, -1};
  bool areAsTheyAre_;  // neither stretched nor mirrored
};

// Channel by channel in 16 bits, which the compiler turns into a few steps for many pixels at once.
void MixRows(const uint8_t* above, const uint8_t* below, uint16_t part, const std::vector<uint16_t>& tint,
             uint8_t* to) {
  for (size_t i = 0; i < tint.size(); ++i) {
    uint16_t mixed = above[i] * (256 - part) + below[i] * part;
    to[i] = static_cast<uint16_t>((mixed >> 8) * tint[i]) >> 8;
  }
}

}  // namespace

void SoftCopy::Draw() const {
  bool isPlain = from.w == to.w && from.h == to.h && !isMirrored && !isUpsideDown &&
                 (color.r & color.g & color.b & color.a) == 255;
  if (isPlain) {
    SDL_RenderCopy(Device::Renderer(), texture, &from, &to);
    return;
  }
  SDL_Rect clip, seen;
  SDL_RenderGetClipRect(Device::Renderer(), &clip);
  if (from.w <= 0 || from.h <= 0 || !SDL_IntersectRect(&clip, &to, &seen)) return;
  LockedPixels picture(texture);
  if (!picture.pixels) return;
  DrawTiles(texture, seen, [&](const LockedPixels& target, const SDL_Rect& tile) {
    std::vector<uint16_t> tint;  // of 256, in the order of the bytes
    for (int x = 0; x < tile.w; ++x) {
      for (uint8_t part : {color.b, color.g, color.r, color.a}) tint.push_back(part + (part >> 7));
    }
    WideRows rows(picture, MeetingsOf({from.x, from.w, isMirrored}, {to.x, to.w}, tile.x, tile.w));
    int y = 0;
    for (const Meeting& at : MeetingsOf({from.y, from.h, isUpsideDown}, {to.y, to.h}, tile.y, tile.h)) {
      const uint8_t *above = rows.At(at.first), *below = rows.At(at.second);
      MixRows(above, below, at.part, tint, reinterpret_cast<uint8_t*>(target.Row(y++)));
    }
  });
}
