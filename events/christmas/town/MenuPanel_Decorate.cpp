#include "events/christmas/town/MenuPanel_Decorate.h"

#include "activities/tasks/TaskChainBar.h"
#include "economy/InitScript.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/christmas/town/ChristmasSmallTownActivity.h"
#include "events/christmas/town/DecorateLocalDataItem.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr const char* kGuide = "CHRISTMAS_ACTIVITY_TUTORIAL";
constexpr double kPrizeStands = 1;    // before it flies
constexpr double kContentsStand = 3;  // seconds

}  // namespace

void MenuPanel_Decorate::Init(ChristmasSmallTownActivity* owner) {
  town = owner;
  for (const Ref<DecorateLocalDataItem>& spot : decorateButtons) {
    spot->dataModel = owner ? &owner->decorate : nullptr;
    spot->begun = [this] { ShowHammers(); };
    spot->decorated = [this] {
      RefreshButtons();
      EffectManager::Instance().PunchAnimPlayInTarget(townPrize.Get());
      CheckFinished();
    };
  }
  atTop->SetActive(owner && !SmallTown::IsPrizeTaken());
  RefreshButtons();
  countDown->object->SetActive(owner != nullptr);
  if (!owner) {
    doubleShopBtn->object->SetActive(false);
    for (const Ref<Object>& part : whileTasks) part->SetActive(false);
    return;
  }
  countDown->CountTo(owner->endTime);
  PlayTasks();
  CheckFinished();
}

// ----- the tasks

void MenuPanel_Decorate::PlayTasks() {
  if (town->chain.isTotalComplete()) return Rest();
  if (town->chain.needPlayFullFill()) whilePaying.emplace();
  fillBar->givePrize = [this](const ItemPackage& prize, auto claim, auto goOn) {
    TriggerGetItemReward(prize, claim, goOn);
  };
  fillBar->rests = [this] { Rest(); };
  fillBar->Play(town->chain);
}

void MenuPanel_Decorate::TriggerGetItemReward(const ItemPackage& prize, const Action& claim, const Action& goOn) {
  auto mark = [this, claim] {
    claim();
    town->CheckResult();
  };
  auto landed = WhileThere(this, [this, goOn] {
    RefreshButtons();
    goOn();
  });
  Rewards::Give(prize, mark, {.source = "Decorate", .quickGet = kPrizeStands, .done = landed});
}

void MenuPanel_Decorate::Rest() {
  whilePaying.reset();
  RefreshButtons();
  TriggerGuideActive();
}

void MenuPanel_Decorate::TriggerGuideActive() {
  if (!town->decorate.canDecorate() || Preferences::GetInt(kGuide) == 1) return;
  Preferences::SetInt(kGuide, 1);
  Preferences::Save();
  MenuHub::PointAt(decorateButtons[1]->buttonIcon.Get(), "Christmas_Town_Guide",
                   {.hand = true, .letsTouchesThrough = true});
}

// ----- the town

void MenuPanel_Decorate::RefreshButtons() {
  for (const Ref<DecorateLocalDataItem>& spot : decorateButtons) spot->Refresh();
  if (!town) return;
  bool isOver = town->chain.isTotalComplete();
  ShowHammers();
  townBar->SetFillBarShow(SmallTown::AllSteps(), SmallTown::kPlaces * SmallTown::kSteps);
  for (const Ref<Object>& part : whileTasks) part->SetActive(!isOver);
  doubleShopBtn->object->SetActive(ChristmasSmallTownActivity::kDouble.IsOffered(*town));
  toBuild->SetActive(isOver && !SmallTown::IsFinished());
  finished->SetActive(isOver && SmallTown::IsFinished());
}

void MenuPanel_Decorate::ShowHammers() {
  hammers->content = Str("x", InitScript::GetItemTypeNum(town->decorate.consumeType));
}

// Also at the next opening, when it was cut off.
void MenuPanel_Decorate::CheckFinished() {
  if (!SmallTown::IsPrizeDue()) return;
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_TREECOMPLETE);
  town->GiveTownPrize(WhileThere(this, [this] { atTop->SetActive(false); }));
}

// ----- buttons

void MenuPanel_Decorate::OnPlayClick() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  CloseObj();
  town->PlayFromPage();
}

void MenuPanel_Decorate::OnPrizeClick() {
  prizeContents->ShowForAWhile(ItemPackage::Promised(town->townPrize), kContentsStand);
}

void MenuPanel_Decorate::OnDoubleBtnClick() {
  ChristmasSmallTownActivity::kDouble.Offer(*town, WhileThere(this, [this] { RefreshButtons(); }));
}

void MenuPanel_Decorate::OnInfoClick() {
  if (town) town->ShowRules();
}
