#include "level/specials/SmallFirework.h"

#include "engine/draw/SpriteRenderer.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

void SmallFirework::Init(int num) {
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
