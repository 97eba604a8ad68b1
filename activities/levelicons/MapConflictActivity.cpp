#include "activities/levelicons/MapConflictActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/levelicons/ActivityRewardModel.h"
#include "activities/levelicons/ButtonFlights.h"
#include "economy/EventItems.h"
#include "economy/RetrieveManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/PlayMode.h"
#include "map/LevelMapFindMoreBtn.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "ui/kit/items/EffectManager.h"

namespace {

Static<std::map<std::string, ListenerToken>> winListeners;

// Inside the win's save. The journal outlasts a kill, and the next map calls the event's SynGetIconItem.
void PayWin(const std::string& activityName) {
  auto [item, count] = ActivityRewardModel::Instance().RewardOf(activityName);
  if (count <= 0) return;
  ActivityRewardModel::Instance().NotePaid(activityName);
  ActivityManager::AddItemSnyDic(activityName, count);
  RetrieveManager::Instance().RecordItems(item, count);
}

// The listener stays until the way back to the map: a level that follows without it shows the item too, and pays it.
void PayAtWin(const std::string& activityName) {
  ListenerToken& listener = (*winListeners)[activityName];
  GameEvent::OnWinGame().Remove(listener);
  listener = GameEvent::OnWinGame().Add([activityName](int, int) { PayWin(activityName); });
}

void TakeIconAtWin(const std::string& activityName, int ofLevel, const std::function<void()>& brings) {
  GameEvent::OnWinGame().Add([=](int level, int) {
    MenuPlayHooks::tempLevelPrefab->clear();  // also for a panel that follows without the map
    if (level == ofLevel && ActivityLevelData::TakeOut(activityName, level) && brings) brings();
  });
}

}  // namespace

void LevelIconActivity::Init(DateTime start, DateTime end) {
  if (std::exchange(isInit, true)) return;
  TimedActivity::Init(start, end);
  ShowIcons();
  if (iconType != TotalItemType::None)
    RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this, {iconType});
  MenuPlayHooks::openPanelCheck->Add(this, [this](int) { OfferOnPanel(); });
  MenuPlayHooks::startGameCheck->Add(this, [this] { CheckGameStart(); });
  MenuPlayHooks::RegisterMapIconCheck(this, this);
}

void LevelIconActivity::ActivityReset() {
  RetrieveManager::Instance().ComfirmItems(iconType, -1, -1);
  TimedActivity::ActivityReset();
}

// ----- on the map

void LevelIconActivity::ShowIcons() {
  if (IsOnWonLevels()) {
    levelsMapModule = object->GetOrAdd<ActivityLevelMapModule>();
    return levelsMapModule->InitOnWonLevels(activityName, levelModuleSerial, pictures);
  }
  InitLevelsMapModule(iconType, levelModuleSerial);
  levelsMapModule->SetNewestLevelFlag(GetIconCount() - 1);
  levelsMapModule->RegisterLevelIconNewestLevel();

  auto openNext = [module = levelsMapModule] {
    if (module) module->OpenNextCanGetItemLevel();
    return static_cast<bool>(module);
  };
  LevelsMap::Instance()->RegisterActivityFindMore(0, openNext);
  (*LevelMapFindMoreBtn::handlers)[activityName] = openNext;
}

void LevelIconActivity::OpenNext(const std::string& returnsTo) const {
  if (LevelsMap::IsGameCleared() && !IsOnWonLevels() && MapFeatures::openPeakRankReward(returnsTo)) return;
  levelsMapModule->OpenNextCanGetItemLevel(returnsTo);
}

bool LevelIconActivity::Marks(int level) const {
  return !IsOnWonLevels() && LevelsMap::IsGameCleared() && IsInTime() && levelsMapModule &&
         levelsMapModule->IfContainLevel(level) >= 0;
}

// ----- before a level

bool LevelIconActivity::CanShowIcon() {
  if (PlayMode::IsInDungeon() || !IsInTime()) return false;
  int level = CommonModel::Instance().OpenLevel();
  if (IsOnWonLevels()) return levelsMapModule->IfContainLevel(level) >= 0;
  PlayMode::Kind kind = PlayMode::Played().kind;
  return kind == PlayMode::Kind::Newest || kind == PlayMode::Kind::Contest ||
         (kind == PlayMode::Kind::Marked && Marks(level));
}

bool LevelIconActivity::IsNewestOfDungeon() { return PlayMode::Played().kind == PlayMode::Kind::Island; }

void LevelIconActivity::OfferOnPanel() {
  int count = ItemsOfWin();
  ActivityRewardModel::Instance().SaveActivityReward(activityName,
                                                     count > 0 ? SubItemData(iconType, count) : SubItemData());
  if (!CanShowIcon()) return;
  if (!promise.empty()) MenuPlayHooks::tempLevelPrefab->push_back(Assets::Load<Template>(promise));
  MenuPlayHooks::SetTabItems(GetIconType(), GetIconCount());
  MenuPlayHooks::closeEvent->RemoveOwner(this);
  MenuPlayHooks::closeEvent->Add(this, MenuPlayHooks::ClearAddItems);
}

void LevelIconActivity::CheckGameStart() {
  bool hasIcon = CanShowIcon();
  if (!hasIcon && ItemsOfWin() == 0) return;
  int level = CommonModel::Instance().OpenLevel();
  if (hasIcon && levelsMapModule->IfContainLevel(level) >= 0) TakeIconAtWin(activityName, level, IconBrings());
  PayAtWin(activityName);
  OnWinGameAttach();
}

// ----- its items

int LevelIconActivity::CountOnButton() { return EventItems::Owned(iconType); }

bool LevelIconActivity::SynGetIconItem(int count) {
  NotePlayed();
  Rewards::Credit({{iconType, count}}, [&] { RetrieveManager::Instance().ComfirmItems(iconType, count, -1); });
  ButtonFlights::JumpIn(*this, iconType, count, [this] { Landed(); });
  return true;
}

Vec3 LevelIconActivity::GetFlyItemTarget() {
  Object* counter = ItemCounter();
  return counter ? MenuShop::PlaceOf(*counter) : ButtonFlights::Target(*this);
}

std::function<void()> LevelIconActivity::GetFlyItemAction(int count) {
  return WhileThere(this, [this, count] { ShowArrived(count); });
}

void LevelIconActivity::ShowArrived(int) {
  Object* counter = ItemCounter();
  counter ? EffectManager::Instance().PunchAnimPlayInTarget(counter) : ButtonFlights::Punch(*this);
  RenewBadge();
}
