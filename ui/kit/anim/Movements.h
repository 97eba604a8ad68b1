// Moves as data.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/time/Ease.h"

ENUM(DOAnimType, DOMOVE, DOLOCALMOVE)

// One move of a SelfAnimation.
struct DOAnimUnit {
  Vec3 param;  // where to
  double duration = 0;
  // Data that names no type gets DOMOVE, and likewise the ease below.
  DOAnimType type = DOAnimType::DOMOVE;
  Ease ease = Ease::OutQuad;
  // Lists the members in the order of their declaration; a member added above has to be named here
  // too, or FIELDS does not cover it.
  FIELDS(DOAnimUnit, param, duration, type, ease)
};

ENUM(MovementType, NONE, MOVE_TO, MOVE_SELF, SCALE_TO, SCALE_SELF, FADE_TO, ROTATE_TO, ROTATE_SELF)

struct ScriptAbleMovementUnit {
  // A unit left at its defaults has no kind of movement, no wait and no duration.
  MovementType movementType = MovementType::NONE;
  Vec3 movementParams;
  int externalParamsOverride = 0;
  Ease ease = Ease::OutQuad;
  bool isParallel = false;
  double waitTime = 0, duration = 0;
  FIELDS(ScriptAbleMovementUnit, movementType, movementParams, externalParamsOverride, ease, isParallel, waitTime,
         duration)
};

// A named row of moves. Nothing plays one.
struct ScriptAbleMovement {
  int order = 0;
  std::string movementName;
  int screenX = 1080, screenY = 1920;
  int selfPostionX = 0, selfPostionY = 0;
  std::vector<ScriptAbleMovementUnit> movements;
  FIELDS(ScriptAbleMovement, order, movementName, screenX, screenY, selfPostionX, selfPostionY, movements)
};
