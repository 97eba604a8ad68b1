#include "engine/ui/Mirror.h"

#include <algorithm>

#include "engine/text/Localization.h"
#include "engine/ui/Image.h"

namespace {

Mirror* Nearest(const Object* object) { return object ? object->GetAbove<Mirror>(Inactive::Include) : nullptr; }

// Bars fill from the other side, and a frame with a socket at one end has it at the other.
bool HasSides(const Image& image) {
  if (!image.sprite || (image.kind == Image::Kind::Filled && image.fillMethod == Image::FillMethod::Horizontal))
    return true;
  return image.sprite->Borders().left != image.sprite->Borders().right;
}

}  // namespace

bool Mirror::Wants() const { return !keepsSides && Localization::IsRightToLeft(); }

bool Mirror::Covers(const Object* object) {
  Mirror* mirror = Localization::IsRightToLeft() ? Nearest(object) : nullptr;
  return mirror && mirror->Wants();
}

void Mirror::Follow() {
  if (Wants() && !pointing_) pointing_ = Assets::LoadRecord<PointingPictures>("Localization/Mirror");
  Vec3 angles = object->LocalAngles();
  double wanted = Wants() != Covers(object->Parent()) ? 180 : 0;
  if (angles.y != wanted) object->SetLocalAngles({angles.x, wanted, angles.z});
}

bool Mirror::TurnsBack(const Graphic& graphic) {
  const Affine& world = graphic.object->ToWorld();
  if (world.a * world.d >= world.b * world.c || !Covers(graphic.object)) return false;
  auto* image = dynamic_cast<const Image*>(&graphic);
  if (!image) return true;
  const auto& pointing = Nearest(graphic.object)->pointing_;
  return !HasSides(*image) && !(pointing && std::ranges::count(pointing->value.pictures, image->sprite));
}

Affine Mirror::DrawnPlace(const Graphic& graphic) {
  if (!TurnsBack(graphic)) return {};
  return {-1, 0, 0, 1, 2 * graphic.Rectangle().LocalRect().Center().x, 0};
}
