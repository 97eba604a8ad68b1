#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "events/worldcup/WorldCupActivity.h"
#include "events/worldcup/panels/WorldCupEndPanels.h"
#include "events/worldcup/panels/WorldCupItem.h"
#include "events/worldcup/panels/WorldCupMainPanel.h"
#include "events/worldcup/panels/WorldCupSelectTeamPanel.h"
#include "events/worldcup/panels/WorldCupTest.h"
#include "events/worldcup/rules/WorldCupFan.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "foundation/player/ConsoleWords.h"
#include "level/plan/DifficultyWorth.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "program/Subsystems.h"

void RegisterWorldCupTables();

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<WorldCupActivity>();
  types.Add<WorldCupDescription>();
  types.Add<WorldCupEndPanel>();
  types.Add<WorldCupItem>();
  types.Add<WorldCupMainPanel>();
  types.Add<WorldCupRewardPanel>();
  types.Add<WorldCupSelectSlot>();
  types.Add<WorldCupSelectTeamPanel>();
  types.Add<WorldCupTest>();
  types.Add<WorldCupWinPanel>();
  Assets::AddRecord<WorldCupMatchData>();
}

// By its own difficulty, also where that counts for nothing else: in the peak ranks.
int FootballsOf(const PlayMode::Level& level) {
  return DifficultyWorth(LevelData::GetDifficultyOnLevel(level.number)) * WorldCupFan::Multiple();
}

void AddItems() {
  EventItems::Add({.item = TotalItemType::WorldCupFootball,
                   .event = WorldCupActivity::kName,
                   .key = ToName(WorldCupPref::WORLDCUP_FOOTBALLS),
                   .coinsWhenOver = 0,
                   .multiple = FootballsOf});
  EventItems::Add({.item = TotalItemType::WorldCupExtraRate,
                   .event = WorldCupActivity::kName,
                   .receive = WorldCupFan::AddDoubleDateTime,
                   .room = WorldCupFan::RoomForDoubleTime,
                   .minutesOfOne = 60});
}

}  // namespace

void RegisterWorldcup(TypeRegistry& types) {
  RegisterWorldCupTables();
  AddTypes(types);
  AddItems();
  Activities::Add({.name = WorldCupActivity::kName, .saves = {"WORLDCUP_*"}});
  WorldCupActivity::AddProducts();
  ConsoleWords::Add("-wct", [](ConsoleCall&) { return WorldCupTest::Open(); });
}
