#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "ui/kit/AnchoreTrackText.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"
#include "ui/kit/ShakeController.h"
#include "ui/kit/SkeletonPlayers.h"

void RegisterKit(TypeRegistry& types) {
  types.Add<AnchoreTrackText>();
  types.Add<ManualUpdateSkeletonAnimation>();
  types.Add<ShakeController>();
  types.Add<SkeletonAnimationSerial>();
  types.Add<SpineAnimControler>();
  types.Add<SpineAnimationAttach>();
}
