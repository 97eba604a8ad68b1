#include "features/goals/sevenday/SevenDayTaskBar.h"

#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskItemSlot.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/goals/sevenday/SevenDayTaskActivity.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/runtime/WidgetHelpers.h"

namespace {

constexpr float kLeastFill = 0.1f;  // of a task that has begun

void ShowReward(ItemSlot& slot, const TaskOnceData& task, size_t index) {
  slot.object->SetActive(index < task.rewards.size());
  if (slot.object->Active()) slot.QuickSet(task.rewards[index]);
}

}  // namespace

void SevenDayTaskBar::Init(const TaskOnceData& task) {
  selfTaskId = task.taskID;
  title->SetParameter("paramValue", Str(task.targetParam), false);
  title->SetParameter("targetNum", Str(task.targetAmount), false);
  title->SetTerm(RecordManager::GetI2Term(task.taskTarget));
  ShowReward(*slot_1, task, 0);
  ShowReward(*slot_2, task, 1);
  if (task.nowAmount() > task.targetAmount) task.SetNowAmount(task.targetAmount);
  countNumText->content = Str(task.nowAmount(), "/", task.targetAmount);
  float done = static_cast<float>(task.nowAmount()) / static_cast<float>(std::max(task.targetAmount, 1));
  sliderBar->fillAmount = done > 0 ? done * (1 - kLeastFill) + kLeastFill : 0;
  taskIcon->SetImage(task.taskTarget);
  UpdateBtn(task);
}

void SevenDayTaskBar::UpdateBtn(const TaskOnceData& task) {
  State state = SevenDayTaskActivity::CheckTargetTaskRewardHasGet(task.taskID) ? kClaimed
                : task.isComplete()                                            ? kClaim
                : task.taskTarget == RecordType::LOGIN                         ? kLoginPending
                                                                               : kGo;
  GameUtils::SetChildActive(*buttonSwitchArea, state);
}

void SevenDayTaskBar::SetBtnInteractive(bool isOpen) {
  if (!isOpen) GameUtils::SetChildActive(*buttonSwitchArea, kLocked);
}

void SevenDayTaskBar::Bind(State button, Action action) {
  GameUtils::SetBtnOnClick(buttonSwitchArea->Child(button)->GetBelow<Button>(Inactive::Include), std::move(action));
}

void SevenDayTaskBar::OnAdsWatched() {
  if (Action watched = adsCallBack) watched();
}

void SevenDayTaskBar::ConsoleComplete() {
  auto task = TaskOnceSystem::GetTaskById(selfTaskId);
  if (!task) return;
  task->SetNowAmount(ConsoleManager::HasOpenConsole() && task->isComplete() ? 0 : task->targetAmount);
  Init(*task);
}
