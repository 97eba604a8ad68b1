// Takes the colours out of pictures, and gives them back.
#pragma once

#include <vector>

#include "engine/ui/Image.h"

class UIGray {
 public:
  // Null pictures are passed over.
  static void SetUIGray(Image* image) { Set(image, Material::Grey()); }
  static void Recovery(Image* image) { Set(image, {}); }
  static void SetUIGray(const std::vector<Image*>& images) {
    for (Image* image : images) SetUIGray(image);
  }
  static void Recovery(const std::vector<Image*>& images) {
    for (Image* image : images) Recovery(image);
  }

 private:
  static void Set(Image* image, Material material) {
    if (image) image->material = std::move(material);
  }
};
