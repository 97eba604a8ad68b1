#include "events/cooking/rules/Kitchen.h"

#include "content/FirebaseRecordManager.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/rules/FestivalGoods.h"
#include "events/cooking/rules/Pantry.h"
#include "events/cooking/tables/CookingTables.h"
#include "foundation/plain/Balance.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char *kTaskLevel = "AnnSecTaskLevel", *kCookCount = "AnnSec_CookCount";

std::optional<Kitchen::DoneTask> UpdateTaskAndGetReward() {
  std::vector<AnnSecFoodTask> tasks = Kitchen::Tasks();
  int level = Kitchen::GetTaskLevel(), count = static_cast<int>(tasks.size());
  if (level > count) return std::nullopt;
  const AnnSecFoodTask& task = tasks[level - 1];
  if (Kitchen::GetTargetTaskProgress(task.TaskType) < task.TargetAmount) return std::nullopt;

  FirebaseRecordManager::RecordDataByEvent(Event::Recipe_Task, {"TaskLevel", level});
  Balance::Set(kTaskLevel, level + 1);
  if (level < count) Balance::Set(kCookCount, 0);
  return Kitchen::DoneTask{task, Rewards::Credit(ItemPackage(task.Rewards), nullptr, FestivalGoods::kEvent)};
}

}  // namespace

std::optional<Kitchen::Dish> Kitchen::CookRecipe(int flag) {
  AnnSecRecipe recipe = CookBook::Recipes().at(flag);
  if (!Pantry::CheckRecipeAvaliable(recipe)) return std::nullopt;

  Preferences::Together together;
  Dish dish{.flag = flag, .isNew = !CookBook::CheckFlagHasComplete(flag)};
  Pantry::ConsumeRecipeMaterial(recipe);
  CookBook::NoteCooked(flag);
  Balance::Change(kCookCount, 1);
  dish.reward =
      Rewards::Credit(ItemPackage(recipe.reward), nullptr, dish.isNew ? "FoodReceipe" : FestivalGoods::kEvent);
  while (std::optional<DoneTask> done = UpdateTaskAndGetReward()) dish.tasks.push_back(std::move(*done));
  if (dish.isNew) {
    FirebaseRecordManager::RecordDataByEvent(Event::FoodRecipe_New,
                                             {"Order", Str(CookBook::GetRecipeSerialHasCompleteProgress())});
  }
  return dish;
}

// ----- the tasks

std::vector<AnnSecFoodTask> Kitchen::Tasks() {
  return Orbis::Config::FoodTasksTemplateManager::Instance().GetTaskList();
}

int Kitchen::GetTaskLevel() { return std::max(Preferences::GetInt(kTaskLevel, 1), 1); }
bool Kitchen::IsChainComplete() { return GetTaskLevel() > std::ssize(Tasks()); }

AnnSecFoodTask Kitchen::PresentTask() {
  std::vector<AnnSecFoodTask> tasks = Tasks();
  return tasks.at(std::min<size_t>(GetTaskLevel(), tasks.size()) - 1);
}

int Kitchen::GetTargetTaskProgress(int taskType) {
  return taskType == kDifferentDishes ? CookBook::GetRecipeSerialHasCompleteProgress() : Balance::Of(kCookCount);
}

// ----- for the console

void Kitchen::MaxiumMaterial() {
  for (TotalItemType material : Pantry::kMaterials) Balance::Change(Pantry::GetMaterialName(material), 999);
  CookBook::ForgetCooked();
  Balance::Set(kTaskLevel, 1);
  Balance::Set(kCookCount, 0);
}

void Kitchen::SetTest() {
  Balance::Set(kTaskLevel, 10);
  Balance::Set(kCookCount, 70);
}
