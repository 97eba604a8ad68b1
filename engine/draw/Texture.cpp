#include "engine/draw/Texture.h"

#include <algorithm>
#include <stdexcept>

Texture::Texture(int width, int height)
    : width_(std::max(1, width)), height_(std::max(1, height)), pixels_(size_t{4} * width_ * height_) {
  changedBottom_ = height_;
}

Texture::~Texture() = default;

void Texture::Put(int x, int y, int width, int height, std::span<const uint8_t> rgba) {
  if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > width_ || y + height > height_ ||
      rgba.size() < size_t{4} * width * height) {
    throw std::out_of_range("pixels put beside their texture");
  }
  for (int row = 0; row < height; ++row) {
    std::copy_n(rgba.begin() + size_t{4} * row * width, size_t{4} * width,
                pixels_.begin() + 4 * (size_t(y + row) * width_ + x));
  }
  if (changedTop_ == changedBottom_) changedTop_ = y, changedBottom_ = y + height;
  changedTop_ = std::min(changedTop_, y);
  changedBottom_ = std::max(changedBottom_, y + height);
}
