#include <algorithm>

#include "activities/frame/Activities.h"
#include "ads/LocalAdverts.h"
#include "engine/objects/TypeRegistry.h"
#include "features/castle/CastleBattleManager.h"
#include "features/castle/board/CastleBattleFloor.h"
#include "features/castle/board/CastleBattleMainPanel.h"
#include "foundation/player/CommonModel.h"
#include "program/Subsystems.h"

void RegisterCastleTables();

void RegisterCastle(TypeRegistry& types) {
  RegisterCastleTables();
  types.Add<CastleBattleManager>();
  types.Add<CastleBattleMainPanel>();
  types.Add<CastleBattleTower>();
  types.Add<CastleBattleTower_Player>();
  types.Add<CastleBattleFloor>();
  types.Add<CastleBattleDragOnSpace>();
  types.Add<CastleBattleDragablePlayer>();
  Activities::Add({.name = CastleBattleManager::kName,
                   .kind = Activities::Kind::Permanent,
                   .lasting = {"MiniGame_CastleBattle_*", "CastleBattle*"}});
  LocalAdverts::isYetToOpen.Answer([](const std::string& title) {
    auto isReached = [](int level) { return level <= CommonModel::Instance().NowLevel(); };
    return title == "CastleBattle_Title" &&
           std::ranges::none_of(CastleBattleManager::Levels(), isReached, &CastleBattleLevelData::activeLevel);
  });
}
