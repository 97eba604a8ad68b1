#include "features/cards/panels/CardExchangePanel.h"

#include <optional>

#include "economy/InitScript.h"
#include "economy/Rewards.h"
#include "economy/display/MenuShop.h"
#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardSystem.h"
#include "features/cards/panels/CardView.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/UIGray.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/fx/CyclePool.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using Bar = SortingBarSlotPanel;

// Seconds.
constexpr double kNoteStays = 2, kNoteFades = 1;
constexpr double kBeforeSlide = 0.1, kBeforeChest = 0.6, kBeforeChoice = 0.3;
constexpr double kPreviewAbove = 1;  // world units

void SetLabel(Button& button, int number) {
  button.object->GetBelow<Text>(Inactive::Include)->content = CoinText(number);
}

Routine PayChest(ExchangeChest chest, std::map<int, int> copies, std::function<void()> end) {
  std::optional<TouchHold> hold(std::in_place);
  co_await Seconds(kBeforeSlide);
  Bar::Instance()->OnClick(Bar::kMap, true);
  co_await Seconds(kBeforeChest);
  hold.reset();
  auto pay = [&] {
    CardCollection::ArrayCardChange(copies, true);
    chest.StartRest();
  };
  Grant grant = Rewards::Credit(chest.GetNowTargetReward(), pay, "CardExchange");
  MenuShop::Instance()->ShowInChest(grant, {.chestPath = Str("CardChest", chest.index + 1)}, end);
}

Routine ReturnToChests(std::function<void()> end) {
  TouchHold hold;
  co_await Seconds(kBeforeSlide);
  Bar::Instance()->OnClick(Bar::kCard, true);
  co_await Seconds(kBeforeChoice);
  CardSystem::instance()->ShowPanel("CardExchangePanel",
                                    [](Object& panel) { panel.Get<CardExchangePanel>()->InitShowChoosePanel(); });
  end();
}

}  // namespace

void CardExchangeChestBar::SetChooseSlot(ExchangeChest shown) {
  std::optional<DateTime> restEnd = shown.RestEnd();
  bool isOpen = !shown.IsLocked() && !restEnd;
  lock->SetActive(!isOpen);
  isOpen ? UIGray::Recovery(chest.Get()) : UIGray::SetUIGray(chest.Get());
  levelText->object->SetActive(shown.IsLocked());
  levelText->SetParameter("NumValue", Str(shown.chestLevelNum()));
  starsButton->object->SetActive(isOpen);
  SetLabel(*starsButton, shown.chestTargetNum());
  skipArea->object->SetActive(restEnd.has_value());
  SetLabel(*skipArea, shown.buyNum());
  countDown->object->SetActive(restEnd.has_value());
  if (!restEnd) return;
  countDown->attachAction = [this, shown] { SetChooseSlot(shown); };
  countDown->CountTo(*restEnd);
}

// ----- the chests

void CardExchangePanel::InitShowChoosePanel() {
  reviewPanel->SetActive(false);
  rewardShowPanel->object->SetActive(false);
  choosePanel->SetActive(true);
  for (int i = 0; i < ExchangeChest::kCount; ++i) chestBars.at(i)->SetChooseSlot({i});
  starText->SetParameter("NumValue", Str(CardCollection::GetExchangeAvailableStars()));
}

void CardExchangePanel::BuyTargetNumToSkipCountDown(int chest) {
  auto endRest = [chest, bar = chestBars.at(chest)] {
    ExchangeChest{chest}.ActiveBuyCompleteCooldown();
    if (bar) bar->SetChooseSlot({chest});
  };
  auto rests = [chest] { return ExchangeChest{chest}.RestEnd().has_value(); };
  InitScript::Instance()->TrySpendGems(ExchangeChest{chest}.buyNum(), endRest, rests);
}

void CardExchangePanel::OnRewardShowBtnClick(int chest) {
  ExchangeChest shown = chest < 0 ? targetLevel : ExchangeChest{chest};
  rewardShowPanel->ShowForAWhile(shown.GetNowTargetReward());
  int order = 0;
  for (const std::string& range : shown.Ranges()) rewardShowPanel->SetExtraTextReplace(order++, range);
  Object& bubble = *rewardShowPanel->object;
  Vec3 place = bubble.Position();
  place.y = (chest < 0 ? targetChestImage : chestBars.at(chest)->chest)->object->Position().y + kPreviewAbove;
  bubble.SetPosition(place);
}

// ----- the copies

void CardExchangePanel::InitShowReviewPanel(int chest) {
  targetLevel = {chest};
  choice = StarChoice(targetLevel.chestTargetNum());
  targetChestImage->sprite = chestBars.at(chest)->chest->sprite;
  choosePanel->SetActive(false);
  rewardShowPanel->object->SetActive(false);
  reviewPanel->SetActive(true);
  noCardTip->SetActive(choice.nowExchangeCardList.empty());
  slotPool->ClearPool();
  slotPool->instanceProcessAct = [this](Object& slot, int order) { InitCycleSlot(slot, order); };
  for (size_t i = 0; i < choice.nowExchangeCardList.size(); ++i) slotPool->FillTargetContentWithSlot(slotContent.Get());
  slotContent->GetAbove<ScrollView>()->SetVerticalPart(1);
  SetAutoFillOn(true);
}

void CardExchangePanel::InitCycleSlot(Object& slot, int order) {
  slot.SetActive(true);
  slot.Get<CardView>()->Show(choice.nowExchangeCardList.at(order));
  slot.Find("AddButton")->Get<Button>()->SetListener(this, [this, order] { ChangeTargetCard(true, order); });
  slot.Find("MinusButton")->Get<Button>()->SetListener(this, [this, order] { ChangeTargetCard(false, order); });
  SetExchangeSlotNum(slot, order);
}

void CardExchangePanel::SetExchangeSlotNum(Object& slot, int order) {
  int chosen = choice.Chosen(order);
  slot.Get<CardView>()->ShowCount(Str(chosen, " / ", choice.Surplus(order)));
  slot.Get<CardView>()->SetGrey(chosen == 0);
  slot.Find("AddButton")->SetActive(chosen < choice.Surplus(order));
  slot.Find("MinusButton")->SetActive(chosen > 0);
}

void CardExchangePanel::ChangeTargetCard(bool isAdd, int order) {
  choice.ChangeTargetCard(isAdd, order, 1);
  ShowChoice();
}

void CardExchangePanel::SetAutoFillOn(bool value) {
  choice.SetAutoFillOn(value);
  ShowChoice();
}

void CardExchangePanel::ShowChoice() {
  autoFill->SetQuietly(choice.isCompleteAuto);
  for (int order = 0; order < std::ssize(choice.nowExchangeCardList); ++order) {
    if (Object* slot = slotPool->GetTargetSlotGameObject(order)) SetExchangeSlotNum(*slot, order);
  }
  ChangeBarFill();
}

void CardExchangePanel::ChangeBarFill() {
  starBar->SetFillBarShow(choice.nowNum, choice.targetNum);
  claim->interactive = choice.IsEnough();
  auto* note = overflowTip->object->Get<AlphaGroup>();
  KillTweens(note->object);
  note->alpha = choice.nowNum > choice.targetNum;
  overflowTip->SetParameter("NumValue", Str(choice.nowNum - choice.targetNum));
  FadeTo(note, 0, kNoteFades).SetDelay(kNoteStays);
}

// The chest opens on the map, and its packs; then the player is led back.
void CardExchangePanel::OnClaimGetRewardClick() {
  if (!choice.IsEnough() || !object->Active()) return;
  object->SetActive(false);
  ProcessManager& queue = ProcessManager::Instance();
  auto pay = [&queue, chest = targetLevel, copies = choice.cardChangeDic] {
    CardSystem::instance()->StartRoutine(PayChest(chest, copies, queue.EndOf(ProcessType::ReachItemPackage)));
  };
  queue.ForceInsertRegister(ProcessType::ReachItemPackage, pay, nullptr, false, true);
  queue.ForceInsertRegister("temp",
                            [&queue] { CardSystem::instance()->StartRoutine(ReturnToChests(queue.EndOf("temp"))); });
}
