#include "features/cards/panels/CardSetTargetPanel.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "features/cards/CardSystem.h"
#include "foundation/plain/ItemTypeRange.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/TutorialQuickOpen.h"

namespace {

constexpr double kAtOnce = 0.01, kForOtherPopups = 0.2;  // seconds
constexpr TotalItemType kHero = TotalItemType::CharacterIcon_13;

CardSystemTaskModel& Model() { return CardSystem::instance()->taskModel; }
TotalItemType FirstReward(const TaskOnceData& task) {
  return task.rewards.empty() ? TotalItemType::None : task.rewards[0].type;
}

std::vector<TaskOnceData> TasksAsListed() {
  std::vector<TaskOnceData> tasks = Model().data;
  std::ranges::stable_partition(tasks,
                                [](const TaskOnceData& task) { return !Model().IsTaskRewardGetted(task.taskID); });
  return tasks;
}

void ShowAgain() {
  if (CardSystem::instance()) CardSystem::instance()->ShowSetTarget(false);
}

}  // namespace

void CardSetTargetPanel::ShowTask() {
  if (!CardSystem::instance()) return;
  std::vector<TaskOnceData> tasks = TasksAsListed();
  GameUtils::FillGameObjectWithFirstChild(parent.Get(), static_cast<int>(tasks.size()),
                                          [&](int i, Object& row) { row.Get<CardSetTargetSlot>()->Init(tasks[i]); });
}

void CardSetTargetPanel::SetContentPos() {
  std::vector<TaskOnceData> tasks = TasksAsListed();
  auto hero = std::ranges::find(tasks, kHero, FirstReward);
  if (hero == tasks.end() || Model().IsTaskRewardGetted(hero->taskID)) return;
  Layout::Step();
  parent->GetAbove<ScrollView>()->Show(*parent->Child(static_cast<int>(hero - tasks.begin())));
}

void CardSetTargetPanel::TaskRewardReach(const TaskOnceData& taskData) {
  if (!Model().CanClaim(taskData.taskID)) return;
  object->SetActive(false);
  ItemPackage package(taskData.rewards);
  // A hero or a portrait brings a popup of its own, which goes first.
  bool isSpecial = kCharacterItems.Holds(FirstReward(taskData)) || kHeadIconItems.Holds(FirstReward(taskData));
  auto done = [self = Ref(this), isSpecial] {
    if (!self) return;
    if (!isSpecial) return ShowAgain();
    self->CallAfter("again", kForOtherPopups, [] { ProcessManager::Instance().InsertDefaultCallback(ShowAgain); });
  };
  Rewards::Give(package, [&] { Model().ComfirmGetReward(taskData.taskID); },
                {.source = "Card", .quickGet = kAtOnce, .done = done});
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Card_Set_Task_Claim,
                                           {"TaskId", taskData.taskID});
  CardSystem::instance()->RenewSlotRedPoint();
  ClientNotifier::Instance().NotifyAll(NotifyType::CardTask_GetReward);
}

void CardSetTargetSlot::Init(const TaskOnceData& taskData) {
  bool isClaimed = Model().IsTaskRewardGetted(taskData.taskID), canClaim = Model().CanClaim(taskData.taskID);
  completeIcon->SetActive(isClaimed);
  claimBtn->object->SetActive(canClaim);
  claimBtn->SetListener(this, [this, taskData] { object->GetAbove<CardSetTargetPanel>()->TaskRewardReach(taskData); });
  fillBar->object->SetActive(!isClaimed && !canClaim);
  fillBar->SetFillBarShow(taskData.nowAmount(), taskData.targetAmount);
  showText->SetParameter("Num", Str(taskData.targetAmount));
  if (!taskData.rewards.empty()) ShowReward(taskData.rewards.front());
}

void CardSetTargetSlot::ShowReward(const SubItemData& reward) {
  bool isHero = kCharacterItems.Holds(reward.type);
  rewardSlot->QuickSet(reward);
  if (isHero || kHeadIconItems.Holds(reward.type)) rewardSlot->SetText("");
  rewardSlot->object->Get<Button>()->interactive = isHero;
  if (isHero)
    rewardSlot->object->Get<TutorialQuickOpen>()->openLock =
        static_cast<int>(reward.type) - static_cast<int>(TotalItemType::CharacterIcon_1);
}
