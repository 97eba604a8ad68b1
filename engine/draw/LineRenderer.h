// A band through points.
#pragma once

#include <vector>

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

class LineRenderer : public Drawable {
 public:
  std::vector<Vec3> points;
  bool inWorld = true;  // points count from the world; else from the object
  double startWidth = 0.1, endWidth = 0.1;
  Color endColor;            // multiplied into the colour towards the last point
  Asset<Sprite> picture;     // laid along the line, its left side first; none: plain colour
  double pictureLength = 0;  // of one picture along the line; 0: one over the whole line
  double pictureOffset = 0;  // moves the pictures along the line
  FIELDS_ON(Drawable, points, inWorld, startWidth, endWidth, endColor, picture, pictureLength, pictureOffset)

  Rect LocalBounds() const override;
  Rect WorldBounds() const override;
  void Draw(Painter& painter) override;
};
