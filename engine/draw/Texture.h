// Pixels that triangles are filled with: a glyph atlas, a drawn picture, a capture of the screen. Texture coordinates
// run from 0, 0 at the bottom left to 1, 1 at the top right.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Math.h"

struct TexturePixels;

class Texture : public AssetData {
 public:
  // Shapes are white, for what draws them to colour: of those only alpha is kept.
  enum class Kind { Colors, Shapes };
  // See-through until something is put into it.
  Texture(int width, int height, Kind kind = Kind::Colors);

  int Width() const { return width_; }
  int Height() const { return height_; }

  // Puts pixels into a part of it: 4 bytes each (red, green, blue, alpha; colours not multiplied by alpha), or the one
  // of a shape; the top row first; x and y count from the top left.
  void Put(int x, int y, int width, int height, std::span<const uint8_t> pixels);

 private:
  friend class PictureStore;
  int width_, height_;
  size_t pixelBytes_;
  std::vector<uint8_t> pixels_;
  std::shared_ptr<TexturePixels> device_;
};
