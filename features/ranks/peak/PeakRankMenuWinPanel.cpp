#include "features/ranks/peak/PeakRankMenuWinPanel.h"

#include "activities/levelicons/ActivityRewardModel.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "features/ranks/peak/PeakRankActivity.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "foundation/sound/SoundBase.h"
#include "levelflow/AnimationManager.h"
#include "levelflow/results/CommonMenuWin.h"
#include "levelflow/results/WinQuestions.h"
#include "levelflow/start/MenuPlayHooks.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/MenuManager.h"

namespace {

// Seconds.
constexpr double kButtonComes = 0.4, kButtonFades = 0.3, kMedalLands = 0.35, kLinesFollow = 0.2, kLeaves = 0.2;

}  // namespace

bool PeakRankMenuWinPanel::IsShowPeakRankMenuWin(Object*) {
  return PeakRankActivity::IsPeakRank() && PeakRankActivity::Saved().IsHaveReward.GetValue();
}

void PeakRankMenuWinPanel::Init() {
  MenuManager::Instance()->HideSkipGameObject();
  LevelNumText->SetParameter("LEVEL_NUM", Str(PeakRankActivity::CurLevelNum() - 1));
  OkBtn->SetListener(this, [this] { Leave(); });
  ShowReward();
  UIParticle->SetActive(true);
  SoundBase::Instance()->PlaySound(AudioKind::MissionComplete);
  StartRoutine(ShowRest());
}

void PeakRankMenuWinPanel::ShowReward() {
  SetReward(TotalItemType::PeakCup, 1);
  TotalItemType paid = MenuPlayHooks::TargetItemType();
  if (paid != TotalItemType::None && paid != TotalItemType::PopBubbles && MenuPlayHooks::TargetItemCount() > 0)
    SetReward(paid, MenuPlayHooks::TargetItemCount());
  GameUtils::FillGameObjectWithFirstChild(RewardParent.Get(), package.GetItemCount(), [&](int index, Object& cell) {
    auto [type, num] = package.GetItem(index);
    cell.Get<ItemSlot>()->SetImageAndNumber(type, num);
  });

  auto [item, count] = ActivityRewardModel::Instance().GetWinLineReward();
  commonMenuWin->peakCupNum = [this] { return PeakCupNum(); };
  commonMenuWin->Init(false, true, ActivityRewardModel::IsFirstPassLevel(item) > 1, 0, count, 1, item, nullptr);
}

Routine PeakRankMenuWinPanel::ShowRest() {
  OkBtn->object->SetActive(false);
  co_await Seconds(kButtonComes);
  OkBtn->object->SetActive(true);
  AlphaGroup& button = OkBtn->object->GetOrAdd<AlphaGroup>();
  button.alpha = 0;
  FadeTo(&button, 1, kButtonFades);
  bool earnsMedal = MenuPlayHooks::hasFirstReward() && ActivityRewardModel::IsFirstTry();
  Preferences::Delete("NoFirstPassLevelActivity");
  if (!earnsMedal) co_return;

  firstPassMedal->object->SetActive(true);
  firstPassMedal->Play("active");
  co_await Seconds(kMedalLands);
  firstPassEffect->SetActive(true);
  co_await Seconds(kLinesFollow);
  WinQuestions::showFullRewards();
  commonMenuWin->ChangeShowReward();
}

void PeakRankMenuWinPanel::Leave() {
  object->GetOrAdd<AlphaGroup>().interactive = false;
  MenuManager::BlockTouches(true);
  CallAfter("leave", kLeaves, [this] {
    for (Object* part : object->Children()) part->SetActive(part == object->Child(0));
    MenuManager::BlockTouches(false);
    AnimationManager::LeaveForMap();
  });
}
