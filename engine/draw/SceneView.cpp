/*
 * Walks the active objects of all scenes once, parents before children, and lists what can be
 * drawn along with the state it inherits and the cameras that see it. Things refer to states by
 * index, so sorting the things afterwards leaves these references valid.
 */
#include "engine/draw/SceneView.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/objects/World.h"

constexpr size_t kSpare = 16;

SceneView::SceneView() : cameras(Camera::All()), states(1) {
  static size_t lastStates = 0, lastThings = 0;  // one view is much like the next, so its lists seldom have to grow
  states.reserve(lastStates + kSpare);
  things.reserve(lastThings + kSpare);
  // A thing's cameras are bits of a uint32_t, and seen_ must match this list index by index.
  if (cameras.size() > 32) cameras.resize(32);
  for (Camera* camera : cameras) seen_.push_back(camera->WorldRect());
  for (auto& scene : World::Get().Scenes()) {
    for (const Object* root : scene->Roots()) Add(*root, 0);
  }
  lastStates = states.size();
  lastThings = things.size();
}

void SceneView::Add(const Object& object, int state) {
  if (!object.ActiveInHierarchy()) return;
  EachDrawScope(object, [&](const DrawScope& scope) {
    // A copy, as push_back may move the list. The index is this call's own, so scopes reach the
    // object and its children but not its siblings.
    DrawState changed = states[state];
    scope.Apply(changed);
    state = static_cast<int>(states.size());
    states.push_back(changed);
  });
  for (Component* component : object.Components()) {
    auto asDrawable = component->Type().asDrawable;
    if (!asDrawable || !component->Enabled()) continue;
    Drawable* what = asDrawable(component);
    things.push_back({what, state, CamerasOf(*what, states[state])});
  }
  for (const Object* child : object.Children()) Add(*child, state);
}

uint32_t SceneView::CamerasOf(const Drawable& what, const DrawState& state) const {
  const Camera* only = state.camera.Get();
  Rect bounds = what.WorldBounds();
  uint32_t found = 0;
  for (size_t i = 0; i < cameras.size(); ++i) {
    // A camera set by the state replaces the test of layers. Otherwise layers of binary 101
    // include layer 2, since 101 >> 2 & 1 is 1.
    bool draws = only ? cameras[i] == only : cameras[i]->layers >> what.object->layer & 1;
    if (draws && bounds.Overlaps(seen_[i])) found |= 1u << i;
  }
  return found;
}

std::pair<SortingLayer, int> SceneView::SortingOf(const Thing& thing) const {
  return thing.what->SortsWithCanvas() ? states[thing.state].Sorting()
                                       : std::pair(thing.what->sortingLayer, thing.what->sortingOrder);
}

void SceneView::SortForDrawing() {
  // Stable, so things of equal layer and order stay in the order of the hierarchy.
  std::stable_sort(things.begin(), things.end(),
                   [&](const Thing& a, const Thing& b) { return SortingOf(a) < SortingOf(b); });
}
