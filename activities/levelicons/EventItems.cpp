#include "activities/levelicons/EventItems.h"

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityRun.h"
#include "activities/levelicons/ActivityRewardModel.h"
#include "economy/RetrieveManager.h"
#include "economy/RewardManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "gameplay/GameEvent.h"

namespace {

Static<std::map<std::string, ListenerToken>> winListeners;

// A late order may be granted before the first map has started the event again.
bool TakesItems(const std::string& activityName) {
  if (Activities::IsRunning(activityName)) return true;
  std::optional<ActivityRun> run = ActivityRun::Load(activityName);
  return !ActivityManager::Instance() && run && run->Window().Holds(DateTimeExpend::Now());
}

void NoteWin(const std::string& activityName) {
  auto [item, count] = ActivityRewardModel::Instance().RewardOf(activityName);
  if (count <= 0) return;
  ActivityManager::AddItemSnyDic(activityName, count);
  RetrieveManager::Instance().RecordItems(item, count);
}

}  // namespace

void EventItems::Add(const std::string& activityName, TotalItemType item, std::function<void(int)> receive) {
  auto isInUse = [=](TotalItemType type) { return type == item && TakesItems(activityName); };
  RewardManager::isItemInUse.Answer(isInUse);
  RewardManager::creditItem.Answer([=](TotalItemType type, int count) {
    if (!isInUse(type)) return false;
    receive(count);
    return true;
  });
}

// The listener stays until the way back to the map: a level that follows without it shows the item too, and pays it.
void EventItems::PayAtWin(const std::string& activityName) {
  ListenerToken& listener = (*winListeners)[activityName];
  GameEvent::OnWinGame().Remove(listener);
  listener = GameEvent::OnWinGame().Add([activityName](int, int) { NoteWin(activityName); });
}

void EventItems::Collect(TotalItemType item, int count) {
  Rewards::Credit({{item, count}}, [=] { RetrieveManager::Instance().ComfirmItems(item, count, -1); });
}

void EventItems::Forget(TotalItemType item) { RetrieveManager::Instance().ComfirmItems(item, -1, -1); }
