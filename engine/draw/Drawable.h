// The base of every component that can be seen. Being seen is a game rule: when an object comes into a camera's view or
// leaves it, all its components hear OnVisible or OnInvisible, with or without a window.
#pragma once

#include "engine/core/Tinted.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Material.h"
#include "engine/objects/Component.h"

class Painter;

class Drawable : public Component, public Tinted {
 public:
  SortingLayer sortingLayer;
  int sortingOrder = 0;  // within the layer; equal ones in the order of the hierarchy
  Color color;
  Material material;
  FIELDS(Drawable, sortingLayer, sortingOrder, color, material)

  Color Tint() const override { return color; }
  void SetTint(Color tint) override { color = tint; }

  // Places and the rectangle count from the object, in its own units.
  virtual Rect LocalBounds() const = 0;
  virtual Rect WorldBounds() const;  // LocalBounds, seen from the world
  virtual void Draw(Painter& painter) = 0;
  // Interface elements sort with their canvas, by hierarchy; others by their own layer and order.
  virtual bool SortsWithCanvas() const { return false; }

  // Whether a camera saw it in the last frame.
  bool IsVisible() const { return visible_; }

 private:
  friend void Drawing::StepVisibility();
  bool visible_ = false;
};
