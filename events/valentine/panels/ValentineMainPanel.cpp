#include "events/valentine/panels/ValentineMainPanel.h"

#include "activities/tasks/TaskChainBar.h"
#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/valentine/ValentineActivity.h"
#include "events/valentine/panels/ValentineSpineChest.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr const char* kGuide = "Guide_ValentineActivityMainPanel_Button";
constexpr double kPrizeStands = 1;                                                   // seconds before it flies
constexpr double kFlight = 1, kAfterLanding = 0.5;                                   // of a chocolate
constexpr double kBeforePreview = 0.2, kPunch = 0.3, kHomeway = 0.6, kShrink = 0.5;  // of the last reward's button

TotalItemType ChocolateOf(int task) {
  return static_cast<TotalItemType>(static_cast<int>(TotalItemType::Chocolate1) + task);
}

}  // namespace

void ValentineMainPanel::OnOpen(ValentineActivity& owner) {
  valentine = owner;
  countDown->CountTo(owner.endTime);
  UpdateChocolatesCollection();
  if (owner.chain.isTotalComplete()) {
    ChangeToFinishUI();
    return owner.GetFinalReward(false);
  }
  ShowTask();
  Preferences::Has(kGuide) ? PlayTasks() : ShowFirstEnter();
}

void ValentineMainPanel::UpdateChocolatesCollection() {
  for (int i = 0; i < std::ssize(chocolates); ++i) chocolates[i]->SetActive(i < valentine->GetNowTaskState(true));
}

// ----- the task

void ValentineMainPanel::ShowTask() {
  SpriteManager::Instance()->ShowIcon(rewardIcon, ChocolateOf(valentine->GetNowTaskState(true)));
  taskBar->Show(valentine->chain);
}

void ValentineMainPanel::PlayTasks() {
  if (valentine->chain.needPlayFullFill()) whilePaying.emplace();
  taskBar->rests = [this] { whilePaying.reset(); };
  taskBar->givePrize = [this](const ItemPackage& prize, auto claim, auto goOn) { Pay(prize, claim, goOn); };
  taskBar->Play(valentine->chain);
}

void ValentineMainPanel::Pay(const ItemPackage& prize, const Action& claim, const Action& goOn) {
  int had = valentine->GetNowTaskState(true);
  GameInfoManager::Instance().AddGameTempData(ValentineSpineChest::kStage, valentine->chain.preSubState());
  auto landed = WhileThere(this, [=, this] {
    if (valentine->GetNowTaskState(true) == had) return goOn();
    StartRoutine(ShowChocolateCollectAnim(chocolates[had], [=, this] { RefreshPanel(goOn); }));
  });
  Rewards::Give(prize, claim,
                {.source = ValentineActivity::kName, .quickGet = kPrizeStands, .chest = "Pack_Chest", .done = landed});
}

void ValentineMainPanel::RefreshPanel(const Action& goOn) {
  if (!valentine->chain.isTotalComplete()) {
    ShowTask();
    return goOn();
  }
  ChangeToFinishUI();
  valentine->GetFinalReward(false);
}

Routine ValentineMainPanel::ShowChocolateCollectAnim(Ref<Object> slot, Action landed) {
  Object* flying = rewardIcon->object;
  Vec3 home = flying->LocalPosition();
  ScaleTo(flying, slot->LocalScale().x, kFlight);
  co_await MoveTo(flying, slot->Position(), kFlight).SetEase(Ease::OutQuad);
  SoundBase::Instance()->PlaySoundsRandom(putSounds);
  slot->SetActive(true);
  EffectManager::Instance().PunchAnimPlayInTarget(slot.Get());
  PunchScale(slot.Get(), {0.2, 0.2, 0.2}, kPunch, 1);
  flying->SetActive(false);
  co_await Seconds(kAfterLanding);
  flying->SetLocalPosition(home);
  flying->SetLocalScale(1);
  flying->SetActive(true);
  landed();
}

void ValentineMainPanel::ChangeToFinishUI() {
  whilePaying.reset();
  task->SetActive(false);
  lastRewardBtn->SetActive(false);
  tipHand->SetActive(false);
  findMoreBtn->interactive = false;
  findMoreText->SetTerm("Finished");
  for (const Ref<Object>& chocolate : chocolates) chocolate->SetActive(true);
}

// ----- his first visit: what waits for him at the end, and then how he gets there. Until then the bar stands still.

void ValentineMainPanel::ShowFirstEnter() {
  CallAfter("preview", kBeforePreview, [this] {
    lastRewardBtn->SetActive(false);
    valentine->ShowFinalReward(WhileThere(this, [this] { StartRoutine(BringLastRewardHome()); }));
  });
}

Routine ValentineMainPanel::BringLastRewardHome() {
  TouchHold hold;
  Object* button = lastRewardBtn.Get();
  Vec3 home = button->LocalPosition();
  button->SetPosition(object->Position());
  button->SetLocalScale(2);
  button->SetActive(true);
  co_await PunchScale(button, {1, 1, 1}, kPunch, 7, 0.5);
  ScaleTo(button, 1, kShrink);
  co_await MoveLocalTo(button, home, kHomeway).SetEase(Ease::OutQuad);
  EffectManager::Instance().PunchAnimPlayInTarget(button);
  co_await Seconds(kBeforePreview);
  CheckButtonGuide();
}

void ValentineMainPanel::CheckButtonGuide() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Valentine_Day_Task,
                                           {"TaskLevel", 0, "FillNum", 0});
  Preferences::SetInt(kGuide, 1);
  Preferences::Save();
  MenuHub::PointAt(guideArea.Get(), "Valentine_Tutorial_2", {.isRect = true}, WhileThere(this, [this] {
                     tipHand->SetActive(true);
                     PlayTasks();
                   }));
}

// ----- buttons

void ValentineMainPanel::OnFindMoreClick() {
  CloseObj();
  valentine->OpenNextCanGetItemLevel();
}

void ValentineMainPanel::OnLastRewardClick() { valentine->ShowFinalReward(); }

void ValentineMainPanel::OnInfoClick() { valentine->ShowRules(); }
