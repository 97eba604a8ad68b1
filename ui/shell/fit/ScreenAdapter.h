// Lets what a scene's author placed grow on screens that are taller than the design.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class ScreenAdapter : public Component {
 public:
  static inline Static<double> screenAdaptDelta{0};  // by how much the one in the scene has grown, in parts

  // The scale at the design's own form, and what it is multiplied with on taller screens once that is more.
  double devGaemOjectWidth = 1, devGaemOjectHeigh = 0.9;
  int devWidth = 1080, devHeight = 1920;
  FIELDS(ScreenAdapter, devGaemOjectWidth, devGaemOjectHeigh, devWidth, devHeight)

  void Wake() override;
  void OnDisable() override { screenAdaptDelta = 0; }
};

// Where an object stands while the main camera sees so much.
struct RatioPosElement {
  float cameraSize = 0;
  Vec3 pos;
  FIELDS(RatioPosElement, cameraSize, pos)
};

struct RatioPos {
  Ref<Object> gameObject;
  std::string name;
  std::vector<RatioPosElement> ratioList;  // the first that fits holds; none: it stays where it is
  FIELDS(RatioPos, gameObject, name, ratioList)

  void Apply() const;
};
