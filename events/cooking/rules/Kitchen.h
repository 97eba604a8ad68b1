// Cooking, and the chain of tasks that it advances. A dish is one save: the materials, its reward, and the rewards of
// all tasks that it completes. The answer is there to be shown.
#pragma once

#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "events/cooking/tables/AnnSecFoodTask.h"

namespace Kitchen {

struct DoneTask {
  AnnSecFoodTask task;
  Grant reward;
};
struct Dish {
  int flag = 0;
  bool isNew = false;
  Grant reward;
  std::vector<DoneTask> tasks;
};
std::optional<Dish> CookRecipe(int flag);  // none where materials are missing

// ----- the tasks
constexpr int kDifferentDishes = 2;  // a TaskType; any other counts dishes since the last task
std::vector<AnnSecFoodTask> Tasks();
int GetTaskLevel();  // of the present one, from 1; beyond the last when all are done
bool IsChainComplete();
AnnSecFoodTask PresentTask();  // when all are done, the last one stays
int GetTargetTaskProgress(int taskType);

// ----- for the console
void MaxiumMaterial();  // a full pantry, and nothing cooked yet
void SetTest();         // the last task, and more than it asks for

}  // namespace Kitchen
