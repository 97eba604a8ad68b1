/*
 * Copies a bone's place in the world to the object, on enabling and in each LateFrame. The object
 * keeps its own z, and stays put without a skeleton or bone.
 */
#include "engine/skeleton/BoneFollower.h"

#include <cmath>

#include "engine/objects/Object.h"
#include "engine/skeleton/Skeleton.h"

void BoneFollower::OnEnable() {
  if (!skeleton) skeleton = object->GetAbove<Skeleton>();
  LateFrame();
}

void BoneFollower::LateFrame() {
  if (!skeleton || !skeleton->HasBone(bone)) return;
  Affine place = skeleton->BoneToWorld(bone);
  object->SetPosition({place.tx, place.ty, object->Position().z});
  if (turns) object->SetAngle(std::atan2(place.b, place.a) * 180 / kPi);
}
