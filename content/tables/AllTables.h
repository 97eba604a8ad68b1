// Every configuration table, by its manager. The build takes the files' format from this list, and the content check
// reads them all.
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

// Carries a list of types without making an object of any. Each wants a callable whose operator()
// is a template over one type and takes no arguments, such as [&]<class Manager>() { ... }, and
// calls it once per table from left to right. For TableList<A, B> it runs with A, then with B; an
// empty list runs nothing. Results are dropped, so a call has to hand on what it finds through its
// captures. The word template before operator() is needed because the callable's type is itself a
// parameter; without it the < would be read as a comparison. The callable is const, so a mutable
// lambda doesn't fit.
template <class... Tables>
struct TableList {
  template <class Call>
  static void Each(const Call& call) {
    (call.template operator()<Tables>(), ...);
  }
};

using AllTables = TableList<
    // play, economy and features
    BallTemplateManager, PropTemplateManager, GuideTemplateManager, LevelRewardTemplateManager,
    ActivityDataTemplateManager, ActivtyOpenTemplateManager, ChestTemplateManager, PurchaseItemTemplateManager,
    HeadIconTemplateManager, CardTemplateManager, CardSetTemplateManager, SevenDayTaskRewardTemplateManager,
    SevenDayTaskReward_NewTemplateManager, CyclicityActivityShopTemplateManager, PostPanelTemplateManager,
    GlobalVarConfigTemplateManager, ChapterTemplateManager, CharacterTemplateManager, MaxLevelTimeLimitTemplateManager,
    AdsIdDataTemplateManager, TaskOnceDataTemplateManager, SpinTemplateManager,
    // events and modes
    RogueBossTemplateManager, RogueChapterTemplateManager, RogueLevelTemplateManager, RogueSkillTemplateManager,
    RogueStatusTemplateManager, RogueTalentTemplateManager, CastleBattleTemplateManager, HatTrickLevelTemplateManager,
    HatTrickRetryTemplateManager, HatTrickRewardTemplateManager, FoodMaterialsTemplateManager,
    FoodRecipesTemplateManager, FoodRecipes_cardTemplateManager, FoodTasksTemplateManager, EdenLevelSetTemplateManager,
    EdenLevelSet_CardTemplateManager, HalloweenClimbTaskTemplateManager, WorldCupTeamTemplateManager,
    EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_1TemplateManager, FarmPriceTemplateManager,
    PlantDataTemplateManager, ChristmasPassDataTemplateManager, GoldenPassSeasonRewardTemplateManager,
    PeakRankTemplateManager, PeakRankRewardTemplateManager, PersonRankTemplateManager, PersonRankRewardTemplateManager,
    RobotTemplateManager>;

}  // namespace Orbis::Config
