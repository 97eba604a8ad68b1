#include "events/labourday/panels/LabourDayGamePanelManager.h"

#include "activities/tasks/TaskChainBar.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/labourday/LabourDaySystem.h"
#include "events/labourday/panels/ConstructionButton.h"
#include "events/labourday/rules/Hammers.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kGuide = "LabourDayHammerGuide";
constexpr double kFillSeconds = 0.6, kWorkSeconds = 1.5, kBeforeFinalReward = 0.5;
constexpr double kPrizeStands = 1;  // before it flies

}  // namespace

void SliderHammer::ChangeStatus(Status status) {
  normalImage->SetActive(status != Used);
  tickImage->SetActive(status == Used);
  shineEffect->SetActive(status == Available);
}

void LabourDayGamePanelManager::OnOpen(LabourDaySystem& owner) {
  labourDay = owner;
  progressSlider->fillAmount = Hammers::GetProgressEndValue(owner.chain);
  UpdateHammerProgressBar();
  UpdateSites();
  PlayTasks();
  CheckFinalReward();
}

// ----- the tasks

void LabourDayGamePanelManager::PlayTasks() {
  bool isOver = labourDay->chain.isTotalComplete();
  taskBar->object->SetActive(!isOver);
  startRow->SetActive(!isOver);
  if (isOver) return;
  taskBar->givePrize = [this](const ItemPackage& prize, auto claim, auto goOn) {
    showsPrize = true;
    auto landed = WhileThere(this, [this, goOn] {
      showsPrize = false;
      UpdateHammerProgressBar();
      UpdateSites();
      PlayConstructionTutorial();
      labourDay->chain.isTotalComplete() ? PlayTasks() : goOn();
    });
    Rewards::Give(prize, claim, {.source = LabourDaySystem::kName, .quickGet = kPrizeStands, .done = landed});
  };
  taskBar->Play(labourDay->chain);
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

void LabourDayGamePanelManager::PlayConstructionTutorial() {
  if (Hammers::GetUnlockHammerNum(labourDay->chain) == 0 || Preferences::GetInt(kGuide) != 0) return;
  Preferences::SetInt(kGuide, 1);
  MenuManager::Instance()->guideParams["showTipHand"] = true;
  MenuManager::Instance()->guideParams["showOKBtn"] = true;
  MenuManager::Instance()->QuickGuideTrigger(constructionButtons[1]->buttonHighlightBg->Get<Image>(),
                                             "LabourDay_HammerGuide");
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
  site->buttonHighlightBg->SetActive(false);
  constructionProcess->object->SetPosition(site->object->Position());
  constructionProcess->object->SetActive(true);
  constructionProcess->Play("active", true);
  co_await Seconds(kWorkSeconds);
  constructionProcess->object->SetActive(false);
  UpdateSites();
  co_await site->Rise();
  UpdateHammerProgressBar();
  co_await Seconds(kBeforeFinalReward);
  CheckFinalReward();
}

// Also at the next opening, when it was cut off.
void LabourDayGamePanelManager::CheckFinalReward() {
  bool isOwed = Hammers::GetCompletedConstructionNum() == Hammers::constructionAmount && !Hammers::IsFinalRewardGet();
  finalReward->SetActive(!Hammers::IsFinalRewardGet());
  if (!isOwed) return;
  Rewards::Give(
      Hammers::GetCompleteReward(), Hammers::SetFinalRewardGetData,
      {.source = LabourDaySystem::kName, .title = "LabourDay_Done", .chest = "", .done = WhileThere(this, [this] {
                                                                                   finalReward->SetActive(false);
                                                                                 })});
}

// ----- what opens over it

bool LabourDayGamePanelManager::IsPaying() const { return showsPrize || labourDay->chain.needPlayFullFill(); }

void LabourDayGamePanelManager::OnTutorialButtonClick() {
  if (!IsPaying()) labourDay->ShowRules();
}

void LabourDayGamePanelManager::OnShopClick() {
  if (!IsPaying()) labourDay->OpenLabourDayShopPanel();
}

void LabourDayGamePanelManager::ShowFinalRewardTipPanel() {
  labourDay->PopMountUI("LabourDayFinalRewardTipPanel", [](Object& panel) {
    panel.GetBelow<ModuleItemSlotPanel>()->InitItemSlotPanel(Hammers::GetCompleteReward());
  });
}
