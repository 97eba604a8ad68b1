// The sheet that an interface hangs on, drawn by one camera. Its rectangle is the camera's view in design pixels: 1080
// x 1920, higher on a taller screen, wider on a wider one.
#pragma once

#include "engine/core/Listed.h"
#include "engine/draw/DrawScope.h"
#include "engine/ui/UIRect.h"

class Camera;

class Canvas : public Component, public DrawScope, public Listed<Canvas> {
 public:
  OptionalRef<Camera> camera;  // none: the main camera
  // A riding canvas takes its camera's place and size every frame. One that doesn't stands still in the world; it takes
  // its scale from the camera when the screen changes, or keeps its own when `fitsCamera` is off.
  bool rides = true;
  bool fitsCamera = true;
  // A canvas sorts as one block. One below another sorts with it, unless it has an order of its own.
  bool ownOrder = false;
  SortingLayer sortingLayer = "UI layer";
  int sortingOrder = 0;
  bool receivesTouches = true;
  FIELDS(Canvas, camera, rides, fitsCamera, ownOrder, sortingLayer, sortingOrder, receivesTouches)

  Camera* DrawnBy() const;  // null when there is none
  bool IsRoot() const;      // no canvas above it
  UIRect& Rectangle() const;
  void Fit();

  void Apply(DrawState& state) const override;
  void OnEnable() override;

  static Canvas* Above(const Object* object);  // the nearest, the object's own included; null when there is none

  // Nothing in the game calls these.
  double Scale() const;  // design pixels to world units

 private:
  Vec2 fittedTo_;  // the camera's pixels that a standing canvas has its scale from
};
