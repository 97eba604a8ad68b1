#include "engine/objects/TypeRegistry.h"
#include "foundation/player/SavedKeys.h"
#include "gameplay/BoardFit.h"
#include "gameplay/BubbleLauncher.h"
#include "gameplay/ButtonMy.h"
#include "gameplay/DottedLine.h"
#include "gameplay/DrawLine.h"
#include "gameplay/GameEvent.h"
#include "gameplay/GameSpeedChangeButton.h"
#include "gameplay/ShootGuideManager.h"
#include "gameplay/VidirAimControl.h"
#include "gameplay/mainscript.h"
#include "program/Subsystems.h"

void RegisterPlay(TypeRegistry& types) {
  types.Add<BoardFit>();
  types.Add<BubbleLauncher>();
  types.Add<ButtonMy>();
  types.Add<DottedLine>();
  types.Add<DrawLine>();
  types.Add<GameEvent>();
  types.Add<GameSpeedChangeButton>();
  types.Add<ShootGuideManager>();
  types.Add<VidirAimControl>();
  types.Add<mainscript>();
  SavedKeys::KeepForGuest({"Score*", "PassChallengeLevel", "HasActiveEnergyTutorial", "LocalGameSpeed"});
}
