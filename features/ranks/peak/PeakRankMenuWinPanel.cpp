#include "features/ranks/peak/PeakRankMenuWinPanel.h"

#include "activities/levelicons/ActivityRewardModel.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "level/road/results/CommonMenuWin.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/kit/items/ItemSlot.h"

namespace {
constexpr double kMedalLands = 0.35, kLinesFollow = 0.2;  // seconds
}  // namespace

void PeakRankMenuWinPanel::Init() {
  ModeWinPanel::Init();
  ShowReward();
  StartRoutine(ShowMedal());
}

void PeakRankMenuWinPanel::ShowReward() {
  SetReward(TotalItemType::PeakCup, 1);
  if (std::optional<SubItemData> paid = MenuPlayHooks::activityReward()) SetReward(paid->type, paid->num);
  GameUtils::FillGameObjectWithFirstChild(RewardParent.Get(), package.GetItemCount(), [&](int index, Object& cell) {
    auto [type, num] = package.GetItem(index);
    cell.Get<ItemSlot>()->SetImageAndNumber(type, num);
  });

  auto [item, count] = ActivityRewardModel::Instance().GetWinLineReward();
  commonMenuWin->peakCupNum = [this] { return PeakCupNum(); };
  commonMenuWin->Init(false, true, ActivityRewardModel::IsFirstPassLevel(item) > 1, 0, count, 1, item, nullptr);
}

Routine PeakRankMenuWinPanel::ShowMedal() {
  co_await Seconds(kButtonComes);
  bool earnsMedal = MenuPlayHooks::hasFirstReward() && ActivityRewardModel::IsFirstTry();
  Preferences::Delete("NoFirstPassLevelActivity");
  if (!earnsMedal) co_return;

  firstPassMedal->object->SetActive(true);
  firstPassMedal->Play("active");
  co_await Seconds(kMedalLands);
  firstPassEffect->SetActive(true);
  co_await Seconds(kLinesFollow);
  commonMenuWin->ChangeShowReward();
}
