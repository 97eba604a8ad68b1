// Every configuration table, by its manager or, where nothing asks for one, by its row. The build takes the files'
// format from this list, and the content check reads them all.
#pragma once

#include "content/event_tables/CastleBattleTemplateManager.h"
#include "content/event_tables/CookingTables.h"
#include "content/event_tables/EdenLevelSetTables.h"
#include "content/event_tables/EndlessTreasureTables.h"
#include "content/event_tables/HalloweenClimbTaskTemplateManager.h"
#include "content/event_tables/HatTrickTables.h"
#include "content/event_tables/PassTables.h"
#include "content/event_tables/RankTables.h"
#include "content/event_tables/RobotTemplateManager.h"
#include "content/event_tables/RogueTables.h"
#include "content/event_tables/WorldCupTeamTemplateManager.h"
#include "content/tables/AdsIdDataTemplateManager.h"
#include "content/tables/BallTemplateManager.h"
#include "content/tables/CardTables.h"
#include "content/tables/ChapterTemplateManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "content/tables/ChestTemplateManager.h"
#include "content/tables/CyclicityActivityShopTemplateManager.h"
#include "content/tables/GlobalVarConfigTemplateManager.h"
#include "content/tables/HeadIconTemplateManager.h"
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"
#include "content/tables/PostPanelTemplateManager.h"
#include "content/tables/PurchaseItemTemplateManager.h"
#include "content/tables/SevenDayTaskRewardTables.h"
#include "content/tables/SpareTables.h"
#include "content/tables/SpinTemplateManager.h"
#include "content/tables/TaskOnceDataTemplateManager.h"

namespace Orbis::Config {

template <class... Tables>
struct TableList {
  template <class Call>
  static void Each(const Call& call) {
    (call.template operator()<Tables>(), ...);
  }
};

using AllTables = TableList<
    // play, economy and features
    BallTemplateManager, PropTemplate, GuideTemplate, LevelRewardTemplate, ActivityDataTemplate, ActivtyOpenTemplate,
    ChestTemplateManager, PurchaseItemTemplateManager, HeadIconTemplateManager, CardTemplateManager,
    CardSetTemplateManager, SevenDayTaskRewardTemplateManager, SevenDayTaskReward_NewTemplateManager,
    CyclicityActivityShopTemplateManager, PostPanelTemplateManager, GlobalVarConfigTemplate, ChapterTemplateManager,
    CharacterTemplateManager, MaxLevelTimeLimitTemplateManager, AdsIdDataTemplateManager, TaskOnceDataTemplateManager,
    SpinTemplateManager,
    // events and modes
    RogueBossTemplateManager, RogueChapterTemplateManager, RogueLevelTemplateManager, RogueSkillTemplateManager,
    RogueStatusTemplateManager, RogueTalentTemplateManager, CastleBattleTemplateManager, HatTrickLevelTemplateManager,
    HatTrickRetryTemplateManager, HatTrickRewardTemplateManager, FoodMaterialsTemplateManager,
    FoodRecipesTemplateManager, FoodRecipes_cardTemplateManager, FoodTasksTemplateManager, EdenLevelSetTemplateManager,
    EdenLevelSet_CardTemplateManager, HalloweenClimbTaskTemplateManager, WorldCupTeamTemplateManager,
    EndlessTreasureDatas_0Template, EndlessTreasureDatas_1Template, FarmPriceTemplate, PlantDataTemplate,
    ChristmasPassDataTemplateManager, GoldenPassSeasonRewardTemplateManager, PeakRankTemplateManager,
    PeakRankRewardTemplateManager, PersonRankTemplateManager, PersonRankRewardTemplateManager, RobotTemplateManager>;

template <class Table>
struct RowOfTable {
  using Type = Table;
};
template <class Table>
requires requires { typename Table::Row; }
struct RowOfTable<Table> {
  using Type = typename Table::Row;
};

}  // namespace Orbis::Config
