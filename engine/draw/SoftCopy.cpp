#include "engine/draw/SoftCopy.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <span>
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
    first_ = std::min(first.first, last.first);
    last_ = std::max(first.second, last.second);
    areAsTheyAre_ = first.part + last.part == 0 && last.first - first.first + 1 == std::ssize(columns_);
  }

  const uint8_t* At(int y) {
    if (areAsTheyAre_) return reinterpret_cast<const uint8_t*>(picture_.Row(y) + columns_.front().first);
    Row& row = kept_[y % 2];
    if (std::exchange(keeps_[y % 2], y) != y) {
      const uint32_t *from = picture_.Row(y), *first = from + first_, *last = from + last_;
      if (std::find_if(first, last, [=](uint32_t pixel) { return pixel != *last; }) == last) {
        std::ranges::fill(row, *last);  // as in the middle of most sliced pictures
      } else {
        std::ranges::transform(columns_, row.begin(), [&](const Meeting& at) {
          return at.part ? MixPixels(from[at.first], from[at.second], at.part) : from[at.first];
        });
      }
    }
    return reinterpret_cast<const uint8_t*>(row.data());
  }

 private:
  using Row = std::vector<uint32_t>;

  const LockedPixels& picture_;
  std::vector<Meeting> columns_;
  Row kept_[2];
  int keeps_[2] = {-1, -1};
  int first_, last_;   // columns of the picture
  bool areAsTheyAre_;  // neither stretched nor mirrored
};

// Channel by channel in 16 bits, which the compiler turns into a few steps for many pixels at once.
void MixRows(const uint8_t* above, const uint8_t* below, uint16_t part, std::span<const uint16_t> tint, uint8_t* to) {
  for (size_t i = 0; i < tint.size(); ++i) {
    uint16_t mixed = above[i] * (256 - part) + below[i] * part;
    to[i] = static_cast<uint16_t>((mixed >> 8) * tint[i]) >> 8;
  }
}

}  // namespace

void SoftCopy::Draw() const {
  bool isInItsSize = from.w == to.w && from.h == to.h && !isMirrored && !isUpsideDown;
  if (isInItsSize) return LayPixels(texture, from, {to.x, to.y}, color);
  SDL_Rect clip, seen;
  SDL_RenderGetClipRect(Device::Renderer(), &clip);
  if (from.w <= 0 || from.h <= 0 || !SDL_IntersectRect(&clip, &to, &seen)) return;
  LockedPixels picture(texture);
  if (!picture.pixels) return;
  std::vector<uint16_t> tint;  // of 256, in the order of the bytes
  for (int x = 0; x < seen.w; ++x) {
    for (uint8_t part : {color.b, color.g, color.r, color.a}) tint.push_back(part + (part >> 7));
  }
  WideRows rows(picture, MeetingsOf({from.x, from.w, isMirrored}, {to.x, to.w}, seen.x, seen.w));
  const std::vector<Meeting> lines = MeetingsOf({from.y, from.h, isUpsideDown}, {to.y, to.h}, seen.y, seen.h);
  const size_t size = sizeof(uint32_t) * seen.w;
  int last = -1;
  bool isEven = false;  // the picture's last row and the next are alike, and so is all between them
  DrawBands(texture, seen, [&](const LockedPixels& target, const SDL_Rect& band) {
    for (int y = 0; y < band.h; ++y) {
      const Meeting& at = lines[band.y - seen.y + y];
      uint32_t* row = target.Row(y);
      bool isNext = std::exchange(last, at.first) != at.first;
      if (!isNext && isEven && y > 0) {
        std::memcpy(row, row - target.stride, size);
        continue;
      }
      const uint8_t *above = rows.At(at.first), *below = rows.At(at.second);
      if (isNext) isEven = std::memcmp(above, below, size) == 0;
      MixRows(above, below, at.part, tint, reinterpret_cast<uint8_t*>(row));
    }
  });
}
