/*
 * Turns the object along its movement since the last frame, and keeps it listed with the level as
 * a flying object while enabled.
 */
#include "specials/SmallFirework.h"

#include "engine/draw/SpriteRenderer.h"
#include "gameplay/mainscript.h"
#include "specials/Mechanics.h"

void SmallFirework::Init(int num) {
  // A number past the last sprite keeps the current one.
  if (num < std::ssize(canUseSprites)) renderer->sprite = canUseSprites[num];
  lastPosition = object->Position();
}

void SmallFirework::OnEnable() {
  if (mainscript* level = mainscript::Instance()) level->AddFlyingSubObject(object);
}

void SmallFirework::LateFrame() {
  Mechanics::PointUpAlong(*object, object->Position() - lastPosition);
  lastPosition = object->Position();
}

void SmallFirework::OnDisable() {
  if (mainscript* level = mainscript::Instance()) level->RemoveFlyingSubObject(object);
}
