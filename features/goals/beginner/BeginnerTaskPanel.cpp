#include "features/goals/beginner/BeginnerTaskPanel.h"

#include <optional>

#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "features/goals/GoalSounds.h"
#include "features/goals/beginner/BeginnerTaskDataManager.h"
#include "features/goals/beginner/BeginnerTaskItemPanel.h"
#include "features/goals/beginner/BeginnerTaskSystem.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/BaseItemShow.h"
#include "ui/shell/TouchHold.h"

using Ladder = BeginnerTaskDataManager;

namespace {

constexpr const char* kSource = "BeginnerTask";
constexpr double kRewardStands = 0.5, kBeforeChest = 0.5, kShadeFades = 0.3, kChestMoves = 0.6;  // seconds
constexpr double kChestScale = 0.7;
constexpr Vec3 kChestPlace{-0.1, -2.198, 0};  // from the panel's middle, in the world
constexpr Vec3 kContentsBelow{0, -1.35, 0};   // the chest, in the world
constexpr TotalItemType kPacks[] = {TotalItemType::CommonPack, TotalItemType::RarePack, TotalItemType::EpicPack};

BeginnerTaskSystem& System() { return *PermanentActivityManager::TryGetActivity<BeginnerTaskSystem>(); }

}  // namespace

void BeginnerTaskPanel::ShowPanel() {
  object->SetActive(true);
  PlaySoundButton();
  InitPanel();
}

void BeginnerTaskPanel::InitPanel() {
  ProgressBarInit();
  ItemDaysInit();
}

void BeginnerTaskPanel::ProgressBarInit() {
  ProgressBar->fillAmount = static_cast<float>(Ladder::ClaimCount()) / Ladder::kGoals;
  ProgressText->content = Str("( ", Ladder::ClaimCount(), " / ", Ladder::kGoals, " )");
}

void BeginnerTaskPanel::ItemDaysInit() {
  for (int day = 0; day < std::ssize(ItemPanels); ++day) {
    ItemPanels[day]->InitPanel(Ladder::Instance().GetRewardForDays(day));
    if (Ladder::IsClaimed(day)) ItemPanels[day]->object->SetAsLastSibling();
  }
}

void BeginnerTaskPanel::ShowContents() {
  contents->OnRewardShowBtnClick(Ladder::FinalPackage(), *PackageImg, kContentsBelow);
}

void BeginnerTaskPanel::ClaimTargetReward(const BeginnerTaskTarget& row) {
  if (!Ladder::Instance().GetDaysCanClaim(row.LoginDays)) return;
  ItemPackage reward{row.Reward()};
  Grant grant;
  std::optional<Grant> finalGrant;
  {
    // The last claim switches the ladder off, so its chest is paid in the same save.
    Preferences::Together together;
    auto mark = [&] { Ladder::RecordClaimDay(row.LoginDays); };
    grant = Rewards::Credit(reward, mark, kSource);
    if (Ladder::ClaimCount() == Ladder::kGoals) finalGrant = Rewards::Credit(Ladder::FinalPackage(), nullptr, kSource);
  }
  System().InitMapBtnProgress();
  SoundBase::Instance()->PlaySound(GoalSounds::kReached);

  object->SetActive(false);
  auto comeBack = [this, finalGrant] {
    if (!finalGrant && !ComeBack()) return;
    ShowPanel();
    if (finalGrant) StartRoutine(ShowPackageRewardOpen(*finalGrant));
  };
  if (reward.Contains(kPacks)) MenuShop::Instance()->SetApplauseStopOnce();
  MenuShop::Instance()->ShowReward(grant, {.quickGet = kRewardStands, .done = WhileThere(this, comeBack)});
}

Routine BeginnerTaskPanel::ShowPackageRewardOpen(Grant grant) {
  System().DestroyMapBtn();
  std::optional<TouchHold> hold(std::in_place);  // closed now, the panel would take the chest with it
  co_await Seconds(kBeforeChest);
  Vec3 place = MainRoot->Position() + kChestPlace;
  packageChest->SetParent(object);
  packageChest->SetActive(true);
  PackageImg->SetActive(false);
  MainRoot->SetActive(false);
  double shade = std::exchange(Bg->color.a, 0);
  FadeTo(Bg.Get(), shade, kShadeFades);
  MoveTo(packageChest.Get(), place, kChestMoves);
  co_await ScaleTo(packageChest.Get(), kChestScale, kChestMoves);

  // The chest of the reward's own popup takes over in the same place.
  hold.reset();
  Destroy(packageChest, kShadeFades);
  FadeTo(Bg.Get(), 0, kShadeFades);
  MenuShop::Instance()->ShowInChest(grant, {}, WhileThere(this, [this] { Destroy(object); }));
}
