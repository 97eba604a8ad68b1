// A component that changes how everything at and below its object is drawn: a canvas, an alpha group, a mask.
#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

class Camera;

// Drawn back to front: "Default", then "UI layer". Letter case doesn't count.
struct SortingLayer {
  int index = 0;

  SortingLayer() = default;
  SortingLayer(const char* name) : SortingLayer(std::string_view(name)) {}
  SortingLayer(std::string_view name);  // an unknown name is logged and counts as "Default"
  std::string FieldText() const;
  bool ReadFieldText(std::string_view text);
  auto operator<=>(const SortingLayer&) const = default;
};

// What holds for everything below, until the next scope changes it.
struct DrawState {
  double alpha = 1;          // multiplied into every vertex
  double light = 1;          // multiplied into every colour
  bool grey = false;         // drawn in grey, whatever its materials
  std::optional<Rect> mask;  // in the world; what lies outside isn't drawn
  Ref<Camera> camera;        // draws all of it, whatever its layers; none: the cameras that have the object's layer
  // Where the interface elements of a canvas sort, as one block.
  SortingLayer layer;
  int order = 0;

  void AddMask(const Rect& world);  // what both leave free
  // What compares greater is drawn later; equal ones in the order of the hierarchy.
  std::pair<SortingLayer, int> Sorting() const { return {layer, order}; }
};

class DrawScope {
 public:
  virtual ~DrawScope() = default;
  virtual void Apply(DrawState& state) const = 0;
};
