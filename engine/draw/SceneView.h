// What there is to see at one moment, and which cameras see it.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/DrawScope.h"
#include "engine/objects/Object.h"

class Camera;
class Drawable;

// Those of one object that count.
template <class Call>
void EachDrawScope(const Object& object, const Call& call) {
  for (Component* component : object.Components()) {
    auto asScope = component->Type().asDrawScope;
    if (asScope && component->Enabled()) call(*asScope(component));
  }
}

class SceneView {
 public:
  struct Thing {
    Drawable* what;
    int state;         // index into `states`
    uint32_t cameras;  // that see it, one bit each
  };

  SceneView();  // in the order of the hierarchy
  void SortForDrawing();
  std::pair<SortingLayer, int> SortingOf(const Thing& thing) const;

  std::vector<Camera*> cameras;
  std::vector<DrawState> states;
  std::vector<Thing> things;

 private:
  void Add(const Object& object, int state);
  uint32_t CamerasOf(const Drawable& what, const DrawState& state) const;
  std::vector<Rect> seen_;  // by camera
};
