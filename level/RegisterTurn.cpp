#include "engine/objects/TypeRegistry.h"
#include "level/around/GameSpeedChangeButton.h"
#include "level/around/VidirAimControl.h"
#include "level/board/BoardFit.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/ButtonMy.h"
#include "level/launcher/DottedLine.h"
#include "level/launcher/DrawLine.h"
#include "level/launcher/ShootGuideManager.h"
#include "level/plan/GameEvent.h"
#include "level/turn/mainscript.h"

void RegisterTurn(TypeRegistry& types) {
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
}
