// Where the guide's hole lies in a level that introduces something.
#include "content/remote/ConfigManager.h"
#include "level/around/lessons/LevelTutorials.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/props/Prop.h"
#include "level/board/Square.h"
#include "level/turn/mainscript.h"
#include "ui/shell/guide/Guide.h"

bool Guide::ActiveLevelGuide(int level, bool isUsingItemBarGuide) {
  mainscript* game = mainscript::Instance().Get();
  target = nullptr;
  directCenterPosition.reset();
  if (!game) return false;
  if (isUsingItemBarGuide) {
    PropType prop = MenuAddProp::GetBoostType(level);
    if (MenuAddProp::Instance() && prop != PropType::Null) target = MenuAddProp::Instance()->ButtonOf(prop).object;
  } else if (level == ConfigManager::Instance().GetValue_int(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY)) {
    if (game->energyByImg) target = game->energyByImg->object;
  } else {
    for (const LevelTutorial& row : LevelTutorials::Of(level)) {
      if (Square* cell = target ? nullptr : row.FindCell()) target = cell->object;
    }
  }
  return static_cast<bool>(target);
}
