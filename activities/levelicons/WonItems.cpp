#include "activities/levelicons/WonItems.h"

#include "activities/frame/ActivityManager.h"
#include "activities/levelicons/ActivityRewardModel.h"
#include "economy/RetrieveManager.h"
#include "economy/Rewards.h"
#include "gameplay/GameEvent.h"

namespace {

Static<std::map<std::string, ListenerToken>> winListeners;

void NoteWin(const std::string& activityName) {
  auto [item, count] = ActivityRewardModel::Instance().RewardOf(activityName);
  if (count <= 0) return;
  ActivityRewardModel::Instance().NotePaid(activityName);
  ActivityManager::AddItemSnyDic(activityName, count);
  RetrieveManager::Instance().RecordItems(item, count);
}

}  // namespace

// The listener stays until the way back to the map: a level that follows without it shows the item too, and pays it.
void WonItems::PayAtWin(const std::string& activityName) {
  ListenerToken& listener = (*winListeners)[activityName];
  GameEvent::OnWinGame().Remove(listener);
  listener = GameEvent::OnWinGame().Add([activityName](int, int) { NoteWin(activityName); });
}

void WonItems::Collect(TotalItemType item, int count) {
  Rewards::Credit({{item, count}}, [=] { RetrieveManager::Instance().ComfirmItems(item, count, -1); });
}

void WonItems::Forget(TotalItemType item) { RetrieveManager::Instance().ComfirmItems(item, -1, -1); }
