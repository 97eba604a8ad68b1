#include "engine/ui/TouchMap.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/SceneView.h"
#include "engine/objects/World.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace {

constexpr double kRounding = 1e-6;  // world units; a box must not miss what lies on its rectangle's edge

// The places among their siblings from the root down: what compares greater is drawn later.
std::vector<int> DrawPath(const Object* object) {
  std::vector<int> path;
  const Object* top = object;
  for (const Object* at = object; at; top = at, at = at->Parent()) path.push_back(at->SiblingIndex());
  const auto& scenes = World::Get().Scenes();
  Scene* scene = const_cast<Object*>(top)->InScene();
  for (size_t i = 0; i < scenes.size(); ++i) {
    if (scenes[i].get() == scene) path.push_back(static_cast<int>(i));
  }
  std::reverse(path.begin(), path.end());
  return path;
}

// How an object is drawn: by all scopes above it, the outermost first.
DrawState DrawnAs(const Object* object) {
  if (!object) return {};
  DrawState state = DrawnAs(object->Parent());
  EachDrawScope(*object, [&](const DrawScope& scope) { scope.Apply(state); });
  return state;
}

}  // namespace

struct TouchMap::Depth {
  explicit Depth(const Object* object) : state(DrawnAs(object)), path(DrawPath(object)) {
    Canvas* canvas = Canvas::Above(object);
    if (canvas && canvas->receivesTouches && AlphaGroup::AllowsTouches(object)) camera = canvas->DrawnBy();
  }

  bool IsBefore(const Depth& other) const {
    if (camera->order != other.camera->order) return camera->order > other.camera->order;
    if (state.Sorting() != other.state.Sorting()) return state.Sorting() > other.state.Sorting();
    return path > other.path;
  }

  Camera* camera = nullptr;  // none when something above it refuses touches
  DrawState state;
  std::vector<int> path;
};

TouchMap::TouchMap() : cameras_(Camera::All()) {
  Graphic::Each([&](Graphic& graphic) {
    if (!graphic.receivesTouches || !graphic.IsOn()) return;
    Rect box = graphic.Rectangle().WorldRect();
    areas_.push_back({&graphic, Rect::Around(box.Center(), box.Size() + Vec2{kRounding, kRounding}), nullptr});
  });
}

TouchMap::~TouchMap() = default;

bool TouchMap::Takes(Area& area, const Camera& camera, Vec2 world) {
  Graphic& graphic = *area.graphic;
  if (!graphic.Rectangle().ContainsWorld(world)) return false;
  if (!area.depth) area.depth = std::make_unique<Depth>(graphic.object);
  const std::optional<Rect>& mask = area.depth->state.mask;
  return area.depth->camera == &camera && (!mask || mask->Contains(world)) &&
         graphic.IsHit(graphic.object->ToLocal(world));
}

std::vector<PointerHit> TouchMap::At(Vec2 position) {
  found_.clear();
  for (Camera* camera : cameras_) {
    if (!camera->PixelRect().Contains(position)) continue;
    Vec2 world = camera->FromScreen(position);
    for (Area& area : areas_) {
      if (area.box.Contains(world) && Takes(area, *camera, world)) found_.push_back(&area);
    }
  }
  std::ranges::sort(found_, [](const Area* a, const Area* b) { return a->depth->IsBefore(*b->depth); });
  std::vector<PointerHit> hits;
  hits.reserve(found_.size());
  for (const Area* area : found_) hits.push_back({area->graphic->object, area->graphic, area->depth->camera});
  return hits;
}
