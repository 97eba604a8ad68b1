// What comes later holds a copy of the chain, since a bar may outlive its event.
#include <algorithm>
#include <numeric>

#include "activities/tasks/DataModel_Task.h"
#include "activities/tasks/TaskSystem.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/kit/bars/BaseFillBar.h"

std::vector<int> DataModel_Task::GetTaskMiddlePassedStages() const {
  int reached = nowRewardStateLink().GetValue();
  int lastTask = reached / MAX_LEVEL_STATE, task = preState(), condition = preSubState();
  std::vector<int> targets;
  auto appendUpTo = [&](int last) {
    const TaskData& passed = TaskAt(task);
    for (; condition <= last && condition < passed.ConditionCount(); ++condition)
      targets.push_back(passed.taskConditions[condition].targetAmount);
  };
  for (; task < lastTask && lastTask < TaskCount(); ++task, condition = 0) appendUpTo(MAX_LEVEL_STATE);
  appendUpTo(reached % MAX_LEVEL_STATE);
  return targets;
}

int DataModel_Task::needFillTaskNum() const {
  int progress = TaskSystem::GetTaskSubProgress(GetCurrentTask(), -1).first;
  if (!hasNextStateReward()) return std::max(0, progress - formerFill());
  std::vector<int> stages = GetTaskMiddlePassedStages();
  if (stages.size() > 1) stages.pop_back();
  return std::reduce(stages.begin(), stages.end()) - formerFill() + progress;
}

int DataModel_Task::ClaimTarget() const { return TaskSystem::GetTaskSubProgress(preTask(), preSubState()).second; }

// fillAfter: what the bar is to begin with once the reward is claimed.
void DataModel_Task::Offer(const FillComplete& fillComplete, Action goOn, std::optional<int> fillAfter) const {
  fillComplete(GetNextReward(false).value_or(ItemPackage()), std::move(goOn), [chain = *this, fillAfter] {
    if (fillAfter) chain.formerFillLink().SetValue(*fillAfter);
    chain.RewardGetComplete();
  });
}

void DataModel_Task::FillTo(BaseFillBar& bar, int progress, int max, bool inNextFrame) const {
  int shown = formerFill();
  bar.SetFillBarShow(std::min(shown, progress), max);
  if (shown >= progress) return;
  auto fill = [&bar, shown, progress, max, former = formerFillLink()] {
    bar.PlayBarFillAnim(nullptr, shown, progress, max,
                        [link = former, progress]() mutable { link.SetValue(progress); });
  };
  inNextFrame ? CoroutineManager::StartFrameDelayedCoroutine(&bar, fill) : fill();
}

void DataModel_Task::FillRounds(MultiFillBar& bar, FillComplete fillComplete) const {
  bar.rounds = GetTaskMiddlePassedStages();
  if (bar.rounds.empty()) bar.rounds = {ClaimTarget()};
  auto nextRound = [held = Ref(&bar)] {
    if (held) held->FillNextBar();
  };
  bar.completeNowBar = [chain = *this, fillComplete, nextRound] { chain.Offer(fillComplete, nextRound, 0); };
  // By the saved record: a chain's last task has left the engine when its bar fills.
  int target = std::min(TaskSystem::GetTaskSubProgress(GetCurrentTask(), -1).first, bar.rounds.back());
  auto arrived = [chain = *this, fillComplete, target] {
    if (chain.HasLastRewardLeft())
      return chain.Offer(
          fillComplete, [] {}, std::nullopt);
    chain.formerFillLink().SetValue(target);
  };
  bar.SetFillBarShow(formerFill(), bar.rounds.front());
  CoroutineManager::StartFrameDelayedCoroutine(&bar, [&bar, from = formerFill(), target, max = ClaimTarget(), arrived] {
    bar.PlayBarFillAnim(nullptr, from, target, max, arrived);
  });
}

bool DataModel_Task::SynTaskFillBar(MultiFillBar& bar, FillComplete fillComplete) const {
  if (hasNextStateReward()) {
    FillRounds(bar, std::move(fillComplete));
  } else if (HasLastRewardLeft()) {
    int last = GetCurrentTask().taskConditions.back().targetAmount;
    bar.rounds = {last};
    bar.PlayBarFillAnim(nullptr, formerFill(), last, last, [chain = *this, fillComplete, last] {
      chain.Offer(
          fillComplete, [] {}, last);
    });
  } else {
    auto [progress, target] = TaskSystem::GetTaskSubProgress(GetCurrentTask(), -1);
    FillTo(bar, progress, target, true);
  }
  return needPlayFullFill();
}

bool DataModel_Task::OneStepTaskFillBar(BaseFillBar& bar, FillComplete fillComplete) const {
  int max = preTask().GetTotalConditionLength();
  if (hasNextStateReward()) {
    int after = preSubState() + 1 >= preTask().ConditionCount() ? 0 : ClaimTarget();
    bar.PlayBarFillAnim(nullptr, formerFill(), ClaimTarget(), max, [chain = *this, fillComplete, after] {
      chain.formerFillLink().SetValue(after);
      chain.Offer(fillComplete, nullptr, std::nullopt);
    });
  } else if (HasLastRewardLeft()) {
    bar.PlayBarFillAnim(nullptr, formerFill(), max, max,
                        [chain = *this, fillComplete, max] { chain.Offer(fillComplete, nullptr, max); });
  } else {
    FillTo(bar, TaskSystem::GetTaskSubProgress(preTask(), -1).first, max, false);
  }
  return needPlayFullFill();
}

// ----- nothing in the game calls these

int DataModel_Task::GetMulTaskNeedFillNum() const {
  if (!hasNextStateReward()) return needFillTaskNum();
  if (preState() == nowRewardStateLink().GetValue() / MAX_LEVEL_STATE)
    return TaskSystem::GetTaskSubProgress(GetCurrentTask(), -1).first - formerFill();
  return preTask().taskConditions.back().targetAmount - formerFill();
}
