#include "events/labourday/panels/LabourDayGamePanelManager.h"

#include "activities/tasks/TaskChainBar.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "events/labourday/LabourDaySystem.h"
#include "events/labourday/panels/ConstructionButton.h"
#include "events/labourday/rules/Hammers.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr const char* kGuide = "LabourDayHammerGuide";
constexpr double kFillSeconds = 0.6, kWorkSeconds = 1.5, kBeforeFinalReward = 0.5;
constexpr double kPrizeStands = 1;  // before it flies
constexpr double kFade = 0.2;       // of what steps aside
constexpr int kFinalChest = 7;

void FadeAway(const Ref<AlphaGroup>& part) {
  FadeTo(part.Get(), 0, kFade).OnDone(part.Get(), [part] { part->object->SetActive(false); });
}

void FadeBack(const Ref<AlphaGroup>& part) {
  part->object->SetActive(true);
  FadeTo(part.Get(), 1, kFade);
}

}  // namespace

void SliderHammer::ChangeStatus(Status status) {
  normalImage->SetActive(status != Used);
  tickImage->SetActive(status == Used);
  shineEffect->SetActive(status == Available);
}

void LabourDayGamePanelManager::OnOpen(LabourDaySystem& owner) {
  labourDay = owner;
  countDown->CountTo(owner.endTime);
  progressSlider->fillAmount = Hammers::GetProgressEndValue(owner.chain);
  UpdateHammerProgressBar();
  UpdateSites();
  PlayTasks();
  CheckFinalReward();
}

// ----- the tasks

void LabourDayGamePanelManager::PlayTasks() {
  bool isOver = labourDay->chain.isTotalComplete();
  task->object->SetActive(!isOver);
  startRow->SetActive(!isOver);
  if (isOver) return Rest();
  taskBar->givePrize = [this](const ItemPackage& prize, auto claim, auto goOn) {
    showsPrize = true;
    int done = labourDay->chain.preState() + 1, chest = taskBar->ChestOfNext();
    auto landed = WhileThere(this, [this, goOn] {
      showsPrize = false;
      UpdateHammerProgressBar();
      UpdateSites();
      labourDay->chain.isTotalComplete() ? PlayTasks() : goOn();
    });
    RewardLook look{.source = "HorizontalTask", .quickGet = kPrizeStands, .done = landed};
    if (chest > 0) {
      SignInSpineChest::color.Set(chest);
      look.chest = "SignIn_Chest";
    }
    Rewards::Give(prize, claim, look);
    Hammers::ReportMission(done);
  };
  if (labourDay->chain.needPlayFullFill() && !blackBg->object->Active()) FadeBack(blackBg);
  taskBar->rests = [this] { Rest(); };
  taskBar->Play(labourDay->chain);
}

void LabourDayGamePanelManager::Rest() {
  FadeAway(blackBg);
  PlayConstructionTutorial();
}

void LabourDayGamePanelManager::OnStartButtonClick() {
  CloseObj();
  labourDay->OpenNextCanGetItemLevel();
}

// ----- the hammers

void LabourDayGamePanelManager::UpdateHammerProgressBar() {
  int used = Hammers::GetCompletedConstructionNum(), unlocked = Hammers::GetUnlockHammerNum(labourDay->chain);
  for (int i = 0; i < std::ssize(sliderHammers); ++i)
    sliderHammers[i]->ChangeStatus(i < used       ? SliderHammer::Used
                                   : i < unlocked ? SliderHammer::Available
                                                  : SliderHammer::Unavailable);
  ValueTo(this, progressSlider->fillAmount, Hammers::GetProgressEndValue(labourDay->chain), kFillSeconds,
          [this](double part) { progressSlider->fillAmount = static_cast<float>(part); });
}

Object* LabourDayGamePanelManager::LastHammer() const {
  int unlocked = Hammers::GetUnlockHammerNum(labourDay->chain);
  return unlocked > 0 ? sliderHammers.at(unlocked - 1)->object : nullptr;
}

void LabourDayGamePanelManager::PlayConstructionTutorial() {
  if (Hammers::GetUnusedHammerNum(labourDay->chain) < 1 || Preferences::GetInt(kGuide) != 0) return;
  Preferences::SetInt(kGuide, 1);
  MenuHub::PointAt(constructionButtons[1]->buttonHighlightBg->Get<Image>(), "LabourDay_HammerGuide",
                   {.hand = true, .okButton = true});
}

// ----- the sites

void LabourDayGamePanelManager::UpdateSites() {
  bool hasHammer = Hammers::GetUnusedHammerNum(labourDay->chain) > 0;
  using enum ConstructionButtonStatus;
  for (const Ref<ConstructionButton>& site : constructionButtons)
    site->ChangeStatus(Hammers::CheckConstructionIsComplete(site->index) ? Complete
                       : hasHammer                                       ? CanBuild
                                                                         : NotComplete);
}

void LabourDayGamePanelManager::Build(ConstructionButton& site) {
  if (!Hammers::Build(labourDay->chain, site.index)) return;
  SoundBase::Instance()->PlaySound(AudioKind::Construction_Build);
  StartRoutine(BuildAndShow(site));
}

Routine LabourDayGamePanelManager::BuildAndShow(Ref<ConstructionButton> site) {
  TouchHold hold;
  bool hasTasks = task->object->Active();
  if (hasTasks) FadeAway(task);
  FadeAway(hammerBar);
  site->buttonHighlightBg->SetActive(false);
  constructionProcess->object->SetPosition(site->object->Position());
  constructionProcess->object->SetLocalScale({site->index % 2 == 0 ? -1.0 : 1.0, 1, 1});
  constructionProcess->object->SetActive(true);
  constructionProcess->Play("active", true);
  co_await Seconds(kWorkSeconds);
  constructionProcess->object->SetActive(false);
  UpdateSites();
  SoundBase::Instance()->PlaySoundsRandom(riseSounds);
  co_await site->Rise();
  if (hasTasks) FadeBack(task);
  FadeBack(hammerBar);
  UpdateHammerProgressBar();
  CheckFinalReward();
}

// Also at the next opening, when it was cut off.
void LabourDayGamePanelManager::CheckFinalReward() {
  if (Hammers::IsFinalRewardGet()) return hammerBar->object->SetActive(false);
  if (Hammers::GetCompletedConstructionNum() == Hammers::constructionAmount) StartRoutine(GiveFinalReward());
}

// With the village finished the page has done its work, and closes behind the chest.
Routine LabourDayGamePanelManager::GiveFinalReward() {
  TouchHold hold;
  co_await Sequence(finalReward.Get())
      .Append(ScaleTo(finalReward.Get(), 1.1, kFade))
      .Append(ScaleTo(finalReward.Get(), 0, kFade));
  FadeAway(hammerBar);
  co_await Seconds(kBeforeFinalReward - 2 * kFade);
  passChest.Set(kFinalChest);
  Rewards::Give(
      Hammers::GetCompleteReward(), Hammers::SetFinalRewardGetData,
      {.source = "HammerProgressBar", .chest = "GoldenPass_Chest", .done = WhileThere(this, [this] { Close(); })});
}

// ----- what opens over it

bool LabourDayGamePanelManager::IsPaying() const { return showsPrize || labourDay->chain.needPlayFullFill(); }

void LabourDayGamePanelManager::OnTutorialButtonClick() {
  if (!IsPaying()) labourDay->ShowRules();
}

void LabourDayGamePanelManager::OnShopClick() {
  if (!IsPaying()) labourDay->OpenLabourDayShopPanel();
}

void LabourDayGamePanelManager::ShowFinalRewardTipPanel() { labourDay->ShowFinalRewardTipPanel(); }
