#include "engine/draw/Texture.h"

#include <algorithm>
#include <stdexcept>

#include "engine/draw/SpritePixels.h"

Texture::Texture(int width, int height, Kind kind)
    : width_(std::max(1, width)),
      height_(std::max(1, height)),
      pixelBytes_(kind == Kind::Shapes ? 1 : 4),
      pixels_(pixelBytes_ * width_ * height_),
      device_(std::make_shared<TexturePixels>()) {}

void Texture::Put(int x, int y, int width, int height, std::span<const uint8_t> pixels) {
  if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > width_ || y + height > height_ ||
      pixels.size() < pixelBytes_ * width * height) {
    throw std::out_of_range("pixels put beside their texture");
  }
  for (int row = 0; row < height; ++row) {
    std::copy_n(pixels.begin() + pixelBytes_ * row * width, pixelBytes_ * width,
                pixels_.begin() + pixelBytes_ * (size_t(y + row) * width_ + x));
  }
  for (TexturePixels::Copy& copy : device_->copies) {
    if (copy.changedTop == copy.changedBottom) copy.changedTop = y, copy.changedBottom = y;
    copy.changedTop = std::min(copy.changedTop, y);
    copy.changedBottom = std::max(copy.changedBottom, y + height);
  }
}
