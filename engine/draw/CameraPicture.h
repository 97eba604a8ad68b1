// One camera's picture in memory, for tools that make pictures.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Math.h"

class Camera;

struct PixelPicture {
  int width = 0, height = 0;
  std::vector<uint8_t> rgba;  // the top row first; colours not multiplied by alpha

  bool SavePng(const std::string& path);  // false, with a line in the log, when it can't
};

// What only that camera sees now, over an opaque colour; as large as the screen.
PixelPicture TakePicture(const Camera& camera, Color background);
