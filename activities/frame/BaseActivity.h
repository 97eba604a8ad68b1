// The base of a timed event. Its object lives as long as one map: what must last is saved.
//
//   class MoleActivity : public BaseActivity<MoleActivity> {
//    public:
//     void Init(DateTime start, DateTime end) override {
//       BeginPeriod([] { MoleModel::DrawHoles(); });
//       BaseActivity::Init(start, end);
//     }
//   };
//
// Its button beside the map and its row in the hub are fields of its template:
//
//   "MoleActivity": {
//     "activityName": "Mole", "assetBundleName": "mole", "opens": "MolePanel",
//     "row": {"icon": "mole:Emblem", "title": "Mole_Title", "note": "Mole_Hub", "priority": 100},
//     "UIPanels": [{"uiName": "MoleButton", "panelPosition": "LEFT_UP"}]
//   }
//
// While its condition holds, every map calls Init. On the first map after the end it gets CheckDataCollection and
// ActivityShutDown instead, with the times of the run that is over.
#pragma once

#include <string>
#include <vector>

#include "activities/frame/Activity.h"
#include "activities/frame/EventPopups.h"
#include "activities/hub/IActivityMessage.h"
#include "engine/core/Static.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ItemData.h"
#include "level/plan/PlayMode.h"

class ActivityLevelMapModule;
class ActivityModule;
class ItemPackage;
enum class ActivityRemoteStringType : int;

// An event's row in the hub. Without a title it has none.
struct HubRow {
  std::string icon, title, note;
  int priority = 5;  // the highest first
  FIELDS(HubRow, icon, title, note, priority)

  ActivityTabLook Look() const { return {.icon = icon, .title = title, .note = note}; }
};

// All that doesn't depend on the event's class, and what the manager calls.
class TimedActivity : public Activity, public IActivityMessage {
 public:
  TotalItemType iconType = TotalItemType::None;  // what its levels pay
  std::string opens;                             // the panel behind its button and row; empty: it mounts its own
  HubRow row;
  EventPopups popups;
  FIELDS_ON(Activity, iconType, opens, row, popups)

  DateTime startTime, endTime;  // both the minimum for an event without dates
  int onItsWay = 0;             // what the last level has won and its button doesn't show yet

  // ----- its life
  virtual void Init(DateTime start, DateTime end);  // the times, the welcome, the modules
  virtual void SetTime(DateTime start, DateTime end);
  // Back from a level of its own, or one that was begun on its page (PlayMode::Level::PageAfter), after Init. Once,
  // also after a kill.
  virtual void OnLevelEnded(const PlayMode::Level& /*played*/, PlayMode::End /*end*/) {}
  // Whether its page opens by itself on this map. The frame asks each event, after Init, and nobody else opens one.
  virtual bool WantsPage(bool isBack) { return isBack; }  // isBack: from such a level
  virtual PanelRequest RequestForPage();
  // Back from a level, with what AddItemSnyDic has noted: lets it fly into its button, and then calls Landed.
  virtual bool SynGetIconItem(int /*count*/) { return false; }
  void Landed();
  virtual void CheckDataCollection(Action action);  // runs it once, when past the end
  virtual void ActivityShutDown();                  // resets the modules, and pops the END_PANEL piece
  virtual void ActivityReset();                     // its welcome comes again
  void KeepEnding() { keepsEnding = true; }         // the end isn't done: the next map asks again
  bool IsEnding() const { return isEnding; }
  bool IsInTime() const;
  bool HasLooked() const { return hasLooked; }  // he has opened it himself, on this map
  void StayAway();  // for an Init that finds it not wanted now: it is gone when this returns
  void CheckUpdateReward();

  // The first time in a run, `begin` is called, in one save with its mark, and the answer is true. The `saves` of the
  // run before (Activities.h) are gone by then.
  bool BeginPeriod(const Action& begin);

  // ----- its button and its row. The window may end while the player looks at them
  virtual void Open();                       // what both open, while it is in time: the page
  void OpenNewestLevel();                    // the next that is a step in its race (PlayMode::Level::IsStepOf)
  virtual int CountOnButton() { return 0; }  // on the badge: what he can use there now
  virtual bool HasPrize() { return false; }  // one waits on its page: its row calls him there
  // Any of its panels that shows a price in money closes at the end. So does one that is given here.
  PanelRequest RequestFor(const std::string& name, AfterCreate afterCreate = nullptr, Action closed = nullptr) override;
  void CloseAtEnd(Object& panel);
  void MountOwnButton();  // done by itself; again for one whose bundle comes late
  virtual void RenewBadge();
  void NotePlayed();  // he has opened it or won its item: then its end says farewell
  std::string GetActivityName() override { return activityName; }
  bool IsActivityActive() override { return !row.title.empty() && IsInTime(); }
  DateTime ActivityEndTime() override { return endTime; }
  int GetSortingPriority() override { return HasPrize() ? kRemindPriority : row.priority; }
  ActivityTabLook GetTabLook() override;  // invites only who has more to do
  void EnterActivity() override { OpenIfInTime(); }
  // The one place that chooses words. For "Over" that is the term "<activityName>_Over", or "Event_Over" where the
  // event has none of its own. What is true only for who has something to use there is called
  // "<activityName>_OverWithItems".
  std::string Word(const std::string& what);
  virtual std::string EndNote() { return Word("Over"); }  // why a page closes at its end, or opens no more

  // ----- its usual popups, if `popups` has a picture (TimedActivityPopups.cpp)
  // He hasn't finished. Else nothing calls him, its levels pay nothing and show no icon, and it sells nothing.
  virtual bool HasMoreToDo() { return true; }
  virtual bool HasMoreTomorrow() const;       // who has finished for today reads so in his row
  virtual bool IsLastRun() { return false; }  // none will follow: at its end a lasting item becomes coins, too
  virtual bool SaysFarewell() { return true; }
  bool RegisterShowUpdate() override;
  virtual void AfterWelcome() {}  // it was closed, and its gift is his
  void ShowRules();

  // ----- its icon on the map's levels
  Ref<ActivityLevelMapModule> levelsMapModule;
  virtual void InitLevelsMapModule(TotalItemType item, const std::vector<int>& iconsPerChapter, bool refresh = false);

  // ----- its shop
  virtual bool CanShowShop();      // the store is there, or he has seen its prices; and he has a use for what is sold
  bool hasLoadShopPrice() const;   // he has: then it opens without the store too
  void ShowPrices(Object& panel);  // as it opens
  void PopShop(const std::string& name, AfterCreate afterCreate = nullptr, Action closed = nullptr);  // for a tap

  // ----- its list of gifts: "Activities/<file>.data.json", or the remote text of that name
  void LoadItemData(const std::string& file = "");  // empty: its class without "Activity", then "ItemData"
  const std::vector<ItemDataChest>& itemdata();
  ItemPackage GetItemDataPackageOpened(int row);  // random kinds are drawn without repeats

  std::vector<ActivityModule*> modules() const;

  // Nothing in the game calls these.

  // As if the remote value had last said so.
  static void SetLocalActivityTime(const std::string& event, ActivityRemoteStringType which, DateTime moment);
  ItemPackage GetItemDataPackage(int row);  // empty where there is no such row

 private:
  friend class ActivityManager;

  void OpenIfInTime();
  PanelRequest WelcomeRequest(bool leadsToPage);
  bool IsGiftDue();
  void CallBack();
  void SayFarewell();

  std::vector<ItemDataChest> gifts;
  bool isEnding = false, keepsEnding = false, hasLooked = false;
};

template <class T, class Base = TimedActivity>
class BaseActivity : public Base {
 public:
  // Null while it doesn't run, and off the map: there ask Activities::IsRunning.
  static T* instance() { return *m_instance && !(*m_instance)->IsEnding() ? m_instance->Get() : nullptr; }
  // Also while it ends, for its own panels.
  static T* Present() { return m_instance->Get(); }

  // A derived Wake calls this one.
  void Wake() override {
    if (!instance()) m_instance = Ref<T>(static_cast<T*>(this));
  }

 private:
  static inline Static<Ref<T>> m_instance;
};
