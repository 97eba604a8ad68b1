#include "activities/frame/BaseActivity.h"

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityModule.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/EventReminder.h"
#include "activities/frame/EventTable.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "activities/hub/FinishedLook.h"
#include "activities/levelicons/ActivityLevelMapModule.h"
#include "content/remote/ConfigManager.h"
#include "economy/EventItems.h"
#include "engine/objects/Object.h"
#include "engine/text/Localization.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/plain/ItemPackage.h"
#include "level/plan/LevelModel.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/MenuRelocationText.h"
#include "shop/offers/OfferPanel.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/MenuPanel.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

// Neither weekly nor for some days of a player's life, and no shop, which has no row of its own.
bool IsOfSeason(const TimedActivity& event) {
  auto* condition = event.object->Get<BaseLaunchCondition>();
  return condition && &condition->Type() == &ComponentTypeOf<TimeLaunchCondition>() && !event.row.title.empty();
}

std::string GiftFileOf(std::string className) {
  constexpr std::string_view kWord = "Activity";
  if (size_t at = className.find(kWord); at != std::string::npos) className.erase(at, kWord.size());
  return className + "ItemData";
}

// Also where the event itself goes on, to offer more days. Who has bought these goes on, too.
Routine CloseAfterEnd(Ref<MenuPanel> panel, Ref<TimedActivity> event) {
  do {
    co_await Until(
        [window = ActivityWindow{event->startTime, event->endTime}] { return window.IsOver(DateTimeExpend::Now()); });
  } while (event && event->IsInTime() && event->HasMoreToDo());
  if (event) AnnotationController::Instance()->CreateAnnotation(event->EndNote());
  panel->CloseObj();
}

}  // namespace

void TimedActivity::Init(DateTime start, DateTime end) {
  SetTime(start, end);
  CheckUpdateReward();
  CallBack();
  for (ActivityModule* module : modules()) module->StartIfActive();
  MountOwnButton();
  ActivitiesUIPanelSystem::SubscribeActivityMessage(this);
}

// ----- its button and its row

void TimedActivity::MountOwnButton() {
  if (opens.empty()) return;
  auto open = [this] { OpenIfInTime(); };
  MountMapButton(endTime, open, [this] {
    MapEntrance& entrance = GetMapButton()->object->GetOrAdd<MapEntrance>();
    if (entrance.place == EntrancePlace::None && IsOfSeason(*this)) entrance.place = EntrancePlace::Season;
    entrance.rank = row.priority;
    RenewBadge();
  });
}

PanelRequest TimedActivity::RequestForPage() {
  return RequestFor(opens, nullptr, [this] { RenewBadge(); });
}

void TimedActivity::Open() { Panels::Open(RequestForPage()); }

// Who has won all levels goes on in the competition, or in an old one that then is the event's own.
void TimedActivity::OpenNewestLevel() {
  if (MapFeatures::openPeakRankReward("")) return;
  if (!LevelsMap::IsGameCleared()) return LevelsMap::InsertOpenPlay();
  MenuHub::QueuePlay(PlayMode::Level{.number = LevelModel::Instance().FromUpperHalf(), .owner = activityName});
}

void TimedActivity::OpenIfInTime() {
  if (!IsInTime()) return AnnotationController::Instance()->CreateAnnotation(EndNote());
  if (HasMoreToDo()) NotePlayed();
  EventReminder::NoteShown(activityName);
  hasLooked = true;
  if (IsGiftDue()) {
    Panels::Open(WelcomeRequest(true));
  } else {
    Open();
  }
}

ActivityTabLook TimedActivity::GetTabLook() {
  ActivityTabLook look = row.Look();
  if (HasMoreToDo() || HasPrize()) return look;
  if (!HasMoreTomorrow()) return FinishedLook(look);
  look.note = "Event_Tomorrow";
  return look;
}

bool TimedActivity::HasMoreTomorrow() const {
  return levelsMapModule && levelsMapModule->ComesDaily() && DateTimeExpend::Now().Date() < endTime.Date();
}

void TimedActivity::RenewBadge() {
  if (ActivityMapUI* button = GetMapButton()) button->SetRemindImg(CountOnButton());
}

PanelRequest TimedActivity::RequestFor(const std::string& name, AfterCreate afterCreate, Action closed) {
  auto show = [this, afterCreate](Object& panel) {
    if (afterCreate) afterCreate(panel);
    bool sells = panel.GetBelow<MenuRelocationText>(Inactive::Include);
    if (sells && !isEnding) CloseAtEnd(panel);  // what it sells as it ends is a last chance
  };
  return Activity::RequestFor(name, show, std::move(closed));
}

void TimedActivity::CloseAtEnd(Object& panel) {
  Ref menu(panel.Get<MenuPanel>());
  menu->StartRoutine(CloseAfterEnd(menu, Ref(this)));
}

std::string TimedActivity::Word(const std::string& what) {
  std::string own = Str(activityName, "_", what), withItems = own + "WithItems";
  if (CountOnButton() > 0 && Localization::HasTerm(withItems)) return withItems;
  return Localization::HasTerm(own) ? own : "Event_" + what;
}

// ----- its life

void TimedActivity::SetTime(DateTime start, DateTime end) {
  startTime = start;
  endTime = end;
}

bool TimedActivity::IsInTime() const { return ActivityWindow{startTime, endTime}.Holds(DateTimeExpend::Now()); }

void TimedActivity::Landed() {
  onItsWay = 0;
  RenewBadge();
}

void TimedActivity::StayAway() {
  Activities::SetRunning(activityName, false);
  RemoveMapButton();
  DestroyNow(object);
}

void TimedActivity::CheckUpdateReward() {
  if (IsInTime()) Welcome();
}

void TimedActivity::CheckDataCollection(Action action) {
  std::string key = ActivityRun::CollectionKey(activityName);
  if (DateTimeExpend::Now() <= endTime || Preferences::GetInt(key) == 1) return;
  Preferences::Together save;
  Preferences::SetInt(key, 1);
  if (action) action();
}

void TimedActivity::ActivityShutDown() {
  for (ActivityModule* module : modules()) module->LocalDataReset();
  AutoPopTargetPositionPanel(PanelPosition::END_PANEL, {}, PopupOrder::kEnd);
  SayFarewell();
  keepsEnding = false;
}

void TimedActivity::ActivityReset() { Preferences::Delete(ActivityRun::WelcomeKey(activityName)); }

bool TimedActivity::BeginPeriod(const Action& begin) {
  std::string mark = ActivityRun::BeginningKey(activityName);
  if (Preferences::Has(mark)) return false;
  Preferences::Together save;
  begin();
  Preferences::SetInt(mark, 1);
  return true;
}

void TimedActivity::InitLevelsMapModule(TotalItemType item, const std::vector<int>& iconsPerChapter, bool refresh) {
  levelsMapModule = object->GetOrAdd<ActivityLevelMapModule>();
  levelsMapModule->Init(activityName, item, iconsPerChapter, refresh);
}

bool TimedActivity::CanShowShop() {
  return HasMoreToDo() && (GooglePlayPurchaser::IsInitialized() || hasLoadShopPrice());
}
bool TimedActivity::hasLoadShopPrice() const { return Preferences::GetInt(activityName + "CheckShopLink") == 1; }

void TimedActivity::ShowPrices(Object& panel) {
  if (auto* offer = panel.Get<OfferPanel>(); offer && hasLoadShopPrice()) offer->waitsForStore = false;
  if (!GooglePlayPurchaser::IsInitialized() || hasLoadShopPrice()) return;
  Preferences::SetInt(activityName + "CheckShopLink", 1);
  Preferences::Save();
}

void TimedActivity::PopShop(const std::string& name, AfterCreate afterCreate, Action closed) {
  if (!IsInTime()) return AnnotationController::Instance()->CreateAnnotation(EndNote());
  auto show = [this, afterCreate](Object& panel) {
    ShowPrices(panel);
    if (afterCreate) afterCreate(panel);
  };
  PopMountUI(name, show, std::move(closed));
}

void TimedActivity::LoadItemData(const std::string& file) {
  std::string name = file.empty() ? GiftFileOf(std::string(Type().name)) : file;
  gifts = LoadEventTable<ItemDataChestList>(name).itemDataChests;
}

const std::vector<ItemDataChest>& TimedActivity::itemdata() {
  if (gifts.empty()) LoadItemData();
  return gifts;
}

ItemPackage TimedActivity::GetItemDataPackageOpened(int row) {
  return row >= 0 && row < std::ssize(itemdata()) ? ItemPackage(gifts[row], true, true) : ItemPackage();
}

std::vector<ActivityModule*> TimedActivity::modules() const {
  return object->GetAllBelow<ActivityModule>(Inactive::Include);
}

// ----- nothing in the game calls these

void TimedActivity::SetLocalActivityTime(const std::string& event, ActivityRemoteStringType which, DateTime moment) {
  ConfigManager::Instance().BackupStorage(event + GameStrings::GetActivityRemoteString(which), moment);
}

ItemPackage TimedActivity::GetItemDataPackage(int row) {
  return row >= 0 && row < std::ssize(itemdata()) ? ItemPackage(gifts[row]) : ItemPackage();
}
