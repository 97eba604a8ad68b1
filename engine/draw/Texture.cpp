#include "engine/draw/Texture.h"

#include <algorithm>
#include <stdexcept>

#include "engine/draw/SpritePixels.h"

Texture::Texture(int width, int height)
    : width_(std::max(1, width)),
      height_(std::max(1, height)),
      pixels_(size_t{4} * width_ * height_),
      device_(std::make_shared<TexturePixels>()) {}

void Texture::Put(int x, int y, int width, int height, std::span<const uint8_t> rgba) {
  if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > width_ || y + height > height_ ||
      rgba.size() < size_t{4} * width * height) {
    throw std::out_of_range("pixels put beside their texture");
  }
  for (int row = 0; row < height; ++row) {
    std::copy_n(rgba.begin() + size_t{4} * row * width, size_t{4} * width,
                pixels_.begin() + 4 * (size_t(y + row) * width_ + x));
  }
  for (TexturePixels::Copy& copy : device_->copies) {
    if (copy.changedTop == copy.changedBottom) copy.changedTop = y, copy.changedBottom = y;
    copy.changedTop = std::min(copy.changedTop, y);
    copy.changedBottom = std::max(copy.changedBottom, y + height);
  }
}
