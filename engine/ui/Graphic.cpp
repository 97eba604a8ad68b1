#include "engine/ui/Graphic.h"

#include <algorithm>

#include "engine/objects/World.h"
#include "engine/ui/Mirror.h"
#include "engine/ui/Rebuilds.h"

void MeshModifier::MarkMeshChanged() {
  if (Graphic* graphic = object->Get<Graphic>()) graphic->MarkMeshChanged();
}

UIRect& Graphic::Rectangle() const {
  if (!rect_) rect_ = object->GetOrAdd<UIRect>();
  return *rect_;
}

void Graphic::RebuildMesh() {
  UIRect& rect = Rectangle();
  if (rebuilds->HasListeners()) rebuilds->Raise(*object);
  stale_ = false;
  builtColor_ = color;
  builtSize_ = rect.Size();
  builtPivot_ = rect.pivot;
  mesh_.clear();
  BuildMesh(mesh_);
  for (Component* one : std::vector(object->Components())) {
    auto* modifier = one->IsOn() ? dynamic_cast<MeshModifier*>(one) : nullptr;
    if (modifier) World::Guard(*one, "ModifyMesh", [&] { modifier->ModifyMesh(mesh_); });
  }
  Rect local = rect.LocalRect();
  Vec2 low{local.x, local.y}, high{local.Right(), local.Top()};
  for (const Vertex& vertex : mesh_) {
    low = {std::min(low.x, vertex.place.x), std::min(low.y, vertex.place.y)};
    high = {std::max(high.x, vertex.place.x), std::max(high.y, vertex.place.y)};
  }
  bounds_ = {low.x, low.y, high.x - low.x, high.y - low.y};
}

void Graphic::RebuildIfChanged() {
  UIRect& rect = Rectangle();
  Vec2 size = rect.Size(), pivot = rect.pivot;
  if (stale_ || color != builtColor_ || size.x != builtSize_.x || size.y != builtSize_.y || pivot.x != builtPivot_.x ||
      pivot.y != builtPivot_.y || HasChanged())
    RebuildMesh();
}

Rect Graphic::LocalBounds() const { return stale_ ? Rectangle().LocalRect() : bounds_; }

void Graphic::Draw(Painter& painter) {
  if (mesh_.empty()) return;
  if (Mirror::TurnsBack(*this)) painter.SetPlace(object->ToWorld() * Mirror::DrawnPlace(*this));
  DrawMesh(painter, mesh_);
}
