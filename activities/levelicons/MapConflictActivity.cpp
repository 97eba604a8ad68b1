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
#include "level/road/start/LevelEntry.h"
#include "map/LevelMapFindMoreBtn.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/shell/common/AnnotationController.h"

using PlayMode::Kind;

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

bool LevelIconActivity::HasMoreToDo() { return !IsOnWonLevels() || !levelsMapModule || levelsMapModule->HasIcons(); }

// ----- on the map

void LevelIconActivity::ShowIcons() {
  if (IsOnWonLevels()) {
    levelsMapModule = object->GetOrAdd<ActivityLevelMapModule>();
    return levelsMapModule->InitOnWonLevels(activityName, levelModuleSerial, pictures);
  }
  InitLevelsMapModule(iconType, levelModuleSerial);
  levelsMapModule->RegisterLevelIconNewestLevel([this](const PlayMode::Level& level) { return CountOf(level); });

  auto openNext = [module = levelsMapModule] {
    if (module) module->OpenNextCanGetItemLevel();
    return static_cast<bool>(module);
  };
  LevelsMap::Instance()->RegisterActivityFindMore(
      0, openNext, [module = levelsMapModule] { return module ? module->NextLevel() : 0; });
  (*LevelMapFindMoreBtn::handlers)[activityName] = openNext;
}

void LevelIconActivity::OpenNext(const std::string& returnsTo) {
  if (!IsInTime() || (IsOnWonLevels() && !levelsMapModule->HasIcons()))
    return AnnotationController::Instance()->CreateAnnotation(HasMoreTomorrow() ? "Event_Tomorrow" : Word("Over"));
  if (LevelsMap::IsGameCleared() && !IsOnWonLevels() && MapFeatures::openPeakRankReward(returnsTo)) return;
  levelsMapModule->OpenNextCanGetItemLevel(returnsTo);
}

// ----- what its levels pay

int LevelIconActivity::CountOf(const PlayMode::Level& level) {
  return IsInTime() && HasMoreToDo() ? ItemsOfWin(level) * MultipleOf(level) : 0;
}

int LevelIconActivity::ItemsOfWin(const PlayMode::Level& level) {
  bool isDrawn = IsOnWonLevels() || level.kind == Kind::Marked;
  if (isDrawn) return levelsMapModule && levelsMapModule->IfContainLevel(level.number) >= 0 ? 1 : 0;
  return level.kind == Kind::Newest || level.kind == Kind::Contest ? 1 : 0;
}

int LevelIconActivity::MultipleOf(const PlayMode::Level& level) {
  return ActivityRewardModel::MultipleOf(EventItems::Of(iconType, activityName), level);
}

bool LevelIconActivity::CanShowIcon() { return !PlayMode::IsInDungeon() && GetIconCount() > 0; }
int LevelIconActivity::GetIconCount() { return CountOf(PlayMode::Played()); }

bool LevelIconActivity::Marks(int level) {
  return !IsOnWonLevels() && LevelsMap::IsGameCleared() && CountOf(LevelEntry::OfKind(level, Kind::Marked)) > 0;
}

// ----- before a level

// For all panels that tell of it. At the start once more, for those in the level: the panel before it may have stood
// open past the event's end, and StartPlay has cleared its icon.
void LevelIconActivity::NotePayment() {
  int items = PaysItem() && CountOf(PlayMode::Played()) > 0 ? ItemsOfWin(PlayMode::Played()) : 0;
  ActivityRewardModel::Instance().SaveActivityReward(activityName,
                                                     items > 0 ? SubItemData(iconType, items) : SubItemData());
  if (CanShowIcon()) MenuPlayHooks::SetTabItems(GetIconType(), GetIconCount());
}

void LevelIconActivity::OfferOnPanel() {
  NotePayment();
  if (!CanShowIcon()) return;
  if (!promise.empty()) MenuPlayHooks::tempLevelPrefab->push_back(Assets::Load<Template>(promise));
  MenuPlayHooks::closeEvent->RemoveOwner(this);
  MenuPlayHooks::closeEvent->Add(this, MenuPlayHooks::ClearAddItems);
}

void LevelIconActivity::CheckGameStart() {
  NotePayment();
  const PlayMode::Level& level = PlayMode::Played();
  if (CountOf(level) == 0) return;
  if (CanShowIcon() && levelsMapModule->IfContainLevel(level.number) >= 0)
    TakeIconAtWin(activityName, level.number, IconBrings());
  if (PaysItem()) PayAtWin(activityName);
  OnWinGameAttach();
}

// ----- its items

int LevelIconActivity::CountOnButton() { return EventItems::Of(iconType, activityName).Owned(); }

bool LevelIconActivity::SynGetIconItem(int count) {
  NotePlayed();
  Rewards::Credit({{iconType, count}}, [&] { RetrieveManager::Instance().ComfirmItems(iconType, count, -1); });
  ButtonFlights::JumpIn(*this, iconType, count, [this] { Landed(); });
  return true;
}

void LevelIconActivity::RenewBadge() {
  TimedActivity::RenewBadge();
  if (levelsMapModule) levelsMapModule->Refresh();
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

// ----- nothing in the game calls these

int LevelIconActivity::GetIconCountMethod() { return CountOf(LevelEntry::Newest()); }
