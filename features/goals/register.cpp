#include <algorithm>

#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/TypeRegistry.h"
#include "features/goals/beginner/BeginnerTaskItemPanel.h"
#include "features/goals/beginner/BeginnerTaskPanel.h"
#include "features/goals/beginner/BeginnerTaskSystem.h"
#include "features/goals/levelreward/LevelRewardSystem.h"
#include "features/goals/sevenday/SevenDayRewards.h"
#include "features/goals/sevenday/SevenDayTaskActivity.h"
#include "features/goals/sevenday/SevenDayTaskBar.h"
#include "features/goals/sevenday/SevenDayTaskMainPanel.h"
#include "features/goals/streak/WinningStreakBoost.h"
#include "features/goals/streak/WinningStreakPanels.h"
#include "features/goals/streak/WinningStreakSystem.h"
#include "features/goals/welcomeback/WelcomeBackPanel.h"
#include "features/goals/welcomeback/WelcomeBackSystem.h"
#include "foundation/player/LoginJson.h"
#include "level/around/BoostAnimController.h"
#include "level/road/results/LostItems.h"
#include "profile/Wardrobe.h"
#include "program/Subsystems.h"
#include "shop/Products.h"
#include "shop/Purchases.h"

namespace {

void RegisterStreak(TypeRegistry& types) {
  types.Add<WinningStreakSystem>();
  types.Add<WinningStreakBoost>();
  types.Add<WinningStreakMenuPlaySwitch>();
  types.Add<WinningStreakPanel>();
  Activities::Add({.name = WinningStreakSystem::kName, .lasting = {"WinningStreak*"}});
  LostItems::winningStreak.Answer(WinningStreakSystem::WinsAtStake);
  BoostAnimController::streakBoost.Answer(WinningStreakBoost::MakeBeside);
}

std::function<void()> WayToChallengeFigure(int characterId) {
  SevenDayTaskActivity* challenge = SevenDayTaskActivity::instance();
  auto givesIt = [&](const SevenDayTaskReward& row) { return row.reward.Contains(TotalItemType(characterId)); };
  if (!challenge || !challenge->GetMapButton() || std::ranges::none_of(SevenDayRewards::All(), givesIt)) return nullptr;
  return WhileThere(challenge, [challenge] { challenge->InstantiatePanel(false); });
}

void RegisterSevenDays(TypeRegistry& types) {
  using Challenge = SevenDayTaskActivity;
  constexpr ShopItemType kPack = ShopItemType::SevenDayChallenge_FeatherPack;
  types.Add<SevenDayTaskActivity>();
  types.Add<SevenDayTaskMainPanel>();
  types.Add<SevenDayTaskBar>();
  Activities::Add({.name = Challenge::kName,
                   .lasting = {"SevenDayTask_*", "SDT_HC_*", "TaskSave_*", "SevenTaskReward*", "ItemTypeNum_Feather"}});
  EventItems::Add({.item = TotalItemType::Feather,
                   .event = Challenge::kName,
                   .room = [] { return std::max(0, SevenDayRewards::GetFillMax() - Challenge::Feathers()); },
                   .coinsWhenOver = 100,
                   .coinsWhenLate = 100,
                   .coinsWhenBought = 100});
  Products::Add({.kind = kPack, .name = "SDC_Pack", .picture = "sdc:FeatherPack"});
  Purchases::granted.Answer([](ShopItemType kind) {
    if (kind == kPack && Challenge::instance()) Challenge::instance()->AwaitBoughtFeathers();
  });
  Wardrobe::wayTo.Answer(WayToChallengeFigure);
  LoginJson::resetForNewDay.Add(Challenge::NoteVisit);
}

void RegisterBeginnerTasks(TypeRegistry& types) {
  types.Add<BeginnerTaskSystem>();
  types.Add<BeginnerTaskPanel>();
  types.Add<BeginnerTaskItemPanel>();
  Activities::Add({.name = "BeginnerTask",
                   .kind = Activities::Kind::Permanent,
                   .lasting = {BeginnerTaskDataManager::BeginnerTaskClaimListKey}});
}

}  // namespace

void RegisterGoals(TypeRegistry& types) {
  RegisterStreak(types);
  RegisterSevenDays(types);
  RegisterBeginnerTasks(types);

  types.Add<LevelRewardSystem>();
  Activities::Add({"LevelReward"});

  types.Add<WelcomeBackSystem>();
  types.Add<WelcomeBackPanel>();
  Activities::Add({.name = "WelcomeBackSystem", .lasting = {"WelcomeBack*"}});
}
