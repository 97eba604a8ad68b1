#include "engine/ui/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"

Canvas* Canvas::Above(const Object* object) { return object ? object->GetAbove<Canvas>(Inactive::Include) : nullptr; }

bool Canvas::IsRoot() const { return !Above(object->Parent()); }

UIRect& Canvas::Rectangle() const { return object->GetOrAdd<UIRect>(); }

Camera* Canvas::DrawnBy() const {
  if (Camera* own = camera.Get()) return own;
  Canvas* above = Above(object->Parent());
  return above ? above->DrawnBy() : Camera::Main();
}

double Canvas::Scale() const { return object->ToWorld().Direction({1, 0}).Length(); }

void Canvas::OnEnable() {
  fittedTo_ = {};
  Fit();
}

void Canvas::Fit() {
  if (!IsRoot() || (!rides && !fitsCamera)) return;
  Camera* by = DrawnBy();
  if (!by) return;
  Vec2 pixels = by->PixelRect().Size();
  if (pixels.x <= 0 || pixels.y <= 0 || (!rides && pixels == fittedTo_)) return;
  fittedTo_ = pixels;
  Vec2 size = pixels / std::min(pixels.x / kDesignWidth, pixels.y / kDesignHeight);
  Rectangle().SetSize(size);
  double scale = 2 * by->size / size.y;
  if (Object* parent = object->Parent()) {
    double above = parent->ToWorld().Direction({1, 0}).Length();
    if (above > 0) scale /= above;
  }
  if (object->LocalScale().x != scale) object->SetLocalScale(scale);
  if (!rides) return;
  Vec3 place = by->object->Position(), now = object->Position();
  if (place.x != now.x || place.y != now.y) object->SetPosition({place.x, place.y, now.z});
}

void Canvas::Apply(DrawState& state) const {
  bool root = IsRoot();
  if (root || camera) {
    if (Camera* by = DrawnBy()) state.camera = by;
  }
  if (root || ownOrder) {
    state.layer = sortingLayer;
    state.order = sortingOrder;
  }
}
