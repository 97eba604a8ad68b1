#include "activities/tasks/TaskChainBar.h"

#include <algorithm>

#include "activities/tasks/TaskSystem.h"
#include "economy/RewardManager.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"

namespace {
constexpr double kContentsStand = 3;  // seconds
}  // namespace

void TaskChainBar::Show(const DataModel_Task& shown) {
  chain = shown;
  ShowTask();
  const TaskData& task = chain.preTask();
  int all = ShowsOneStage() ? task.taskConditions[PresentStage()].targetAmount : task.GetTotalConditionLength();
  bar->SetFillBarShow(chain.formerFill(), all);
}

void TaskChainBar::Play(const DataModel_Task& shown) {
  chain = shown;
  ShowTask();
  Fill();
}

void TaskChainBar::ShowTask() {
  const TaskData& task = chain.preTask();
  SpriteManager::Instance()->ShowIcon(icon, chain.GetTaskMenuPlayIcon(task));
  TaskSystem::SetTaskDescription(ShowsOneStage() ? task.taskConditions[PresentStage()] : task.taskConditions.back(),
                                 *sentence);
  ShowStages();
}

bool TaskChainBar::ShowsOneStage() const { return chain.preTask().taskType == TaskInfoType::StagePhase; }

int TaskChainBar::PresentStage() const { return std::min(chain.preSubState(), chain.preTask().ConditionCount() - 1); }

// Where the bar stands when a stage is full.
void TaskChainBar::ShowStages() {
  const TaskData& task = chain.preTask();
  bool isDone = chain.isTotalComplete();
  double width = UIRect::Of(bar->object)->Width(), all = task.GetTotalConditionLength();
  int first = ShowsOneStage() ? PresentStage() : 0, end = ShowsOneStage() ? first + 1 : task.ConditionCount();
  for (int i = first; i < end; ++i) {
    size_t place = i - first;
    if (place == stages.size()) stages.push_back(Instantiate(stage.Get(), stage->Parent())->Get<ItemSlot>());
    ItemSlot& slot = *stages[place];
    slot.object->SetActive(true);
    double part = ShowsOneStage() ? 1 : task.taskConditions[i].targetAmount / all;
    UIRect::Of(slot.object)->SetAnchoredX(width * (part - 0.5));
    if (i < static_cast<int>(task.taskRewards.size())) ShowReward(slot, i);
    slot.SetComplete(isDone || i < chain.preSubState());
  }
  for (size_t i = end - first; i < stages.size(); ++i) stages[i]->object->SetActive(false);
}

void TaskChainBar::ShowReward(ItemSlot& slot, int stageOfTask) {
  ItemPackage promised = ItemPackage::Promised(chain.preTask().taskRewards[stageOfTask].rewards);
  ItemPackage reward = RewardManager::AsPaidNow(promised);
  Button& button = *slot.object->Get<Button>();
  int chest = ChestOf(chain.preState(), stageOfTask);
  button.interactive = reward.GetItems().size() > 1;
  if (chest > 0) {
    slot.SetImage(chests[(chest - 1) % chests.size()]);
    slot.SetText("x1");
  } else {
    slot.ShowFirstReward(reward);
  }
  button.SetListener(this, [this, reward] { contents->ShowForAWhile(reward, kContentsStand); });
}

int TaskChainBar::ChestOf(int task, int stageOfTask) const {
  int number = 0;
  for (int i = 0; i <= task && i < std::ssize(chain.GetAllTask()); ++i) {
    const std::vector<TaskRewards>& stagesOfTask = chain.GetAllTask()[i].taskRewards;
    for (int k = 0; k < std::ssize(stagesOfTask); ++k) {
      bool isChest = !chests.empty() && stagesOfTask[k].rewards.size() > 1;
      number += isChest;
      if (i == task && k == stageOfTask) return isChest ? number : 0;
    }
  }
  return 0;
}

int TaskChainBar::ChestOfNext() const {
  return chain.isTotalComplete() ? 0 : ChestOf(chain.preState(), chain.preSubState());
}

void TaskChainBar::Fill() {
  auto offer = [this](const ItemPackage& prize, Action goOn, Action claim) {
    if (!AlphaGroup::AllowsUse(object)) return;  // the page is on its way out: it pays when it is open again
    auto next = WhileThere(this, [this, goOn] {
      ShowTask();
      if (!goOn) return Fill();
      goOn();
      if (!chain.needPlayFullFill()) DelegateX::InvokeSafely(rests);
    });
    givePrize ? givePrize(prize, claim, next) : Rewards::Give(prize, claim, {.done = next});
  };
  auto* rounds = dynamic_cast<MultiFillBar*>(bar.Get());
  bool pays = rounds ? chain.SynTaskFillBar(*rounds, offer) : chain.OneStepTaskFillBar(*bar, offer);
  if (!pays) DelegateX::InvokeSafely(rests);
}
