// Looks at the world from the front. Several may be on at once; each draws its layers into its part of the screen.
// Screen places are in pixels from the bottom left.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Listed.h"
#include "engine/objects/Component.h"

class Camera : public Component, public Listed<Camera> {
 public:
  double size = 5;  // half the height of what it sees, in world units
  int order = 0;    // the lowest draws first
  int layers = -1;  // one bit each
  bool clears = false;
  Color background{0, 0, 0, 1};  // for one that clears
  Vec2 viewportCorner, viewportSize{1, 1};
  FIELDS(Camera, size, order, layers, clears, background, viewportCorner, viewportSize)

  Rect PixelRect() const;  // its part of the screen
  double Aspect() const;   // width by height of that
  Rect WorldRect() const;  // what it sees

  Vec3 ToScreen(Vec3 world) const;
  Vec3 FromScreen(Vec3 pixels) const;
  // Its part of the screen from 0, 0 to 1, 1.
  Vec3 ToViewport(Vec3 world) const;
  Vec3 FromViewport(Vec3 part) const;

  // The one on an object tagged "MainCamera"; without such a tag the first that draws. Null when none is on.
  static Camera* Main();
  static std::vector<Camera*> All();  // those that are on, in the order they draw

  // Nothing in the game calls these.
  static Camera* Find(std::string_view objectName);  // null when there is none
};
