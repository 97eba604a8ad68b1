// The base of an event that collects an item in the levels of the map: in the newest one, or, once all are won, in
// those that carry its icon. It does so by itself. The panel before the level offers the item, the win pays it in its
// own save, the next map flies it into the event's button, whose badge counts it. An event names the item in its
// register.cpp (economy/EventItems.h) and in its template, and has little to say of its own:
//
//   class MoleActivity : public MapConflictActivity<MoleActivity> {
//    public:
//     int ItemsOfWin(const PlayMode::Level& level) override { return 2 * MapConflictActivity::ItemsOfWin(level); }
//   };
//
// With `pictures` its icons lie on levels that are won already, for everybody: some are drawn each day, and each
// looks like one of those pictures until it is won again.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "activities/frame/BaseActivity.h"
#include "activities/levelicons/ActivityLevelMapModule.h"
#include "economy/RewardTargets.h"
#include "level/road/start/MenuPlayHooks.h"

// All that doesn't depend on the event's class.
class LevelIconActivity : public TimedActivity, public IMenuPlayIcon, public IGetRewardFlyItemAble {
 public:
  std::vector<int> levelModuleSerial;  // icons per chapter; the last count repeats
  std::vector<std::string> pictures;   // sprites
  std::string promise;                 // with pictures: a template for the panel before such a level
  FIELDS_ON(TimedActivity, levelModuleSerial, pictures, promise)

  void Init(DateTime start, DateTime end) override;
  void ActivityReset() override;
  bool HasMoreToDo() override;  // with pictures: until he has won all of today's

  // ----- what its levels pay. The icons, the panel before a level and the win ask CountOf alone
  int CountOf(const PlayMode::Level& level);  // with all multiples; 0: no icon, no payment
  // An event's own rule, also for what a win only counts: before the multiples of its item's record.
  virtual int ItemsOfWin(const PlayMode::Level& level);
  // What the win of a level with a drawn icon brings beside the item: inside the win's save, once an icon. The event's
  // object is gone by then, so capture nothing of it.
  virtual std::function<void()> IconBrings() { return nullptr; }
  virtual void OnWinGameAttach() {}  // a level that carries its icon or pays its item starts

  // ----- the icon, of the level whose panel is open. A dungeon's levels pay without one
  bool CanShowIcon() override;
  TotalItemType GetIconType() override { return iconType; }
  int GetIconCount() override;
  bool Marks(int level);  // with its icon, for who has won all levels
  void StartPlay() override { MenuPlayHooks::ClearAddItems(); }
  void OpenNextCanGetItemLevel() { OpenNext(""); }  // also among the levels of a competition
  void PlayFromPage() { OpenNext(activityName); }   // the same, and the next map opens its page again

  // ----- the items that it owns
  int CountOnButton() override;
  // While its page is open, they fly there instead of into the button.
  virtual Object* ItemCounter() { return nullptr; }
  virtual void ShowArrived(int count);  // they were credited before their flight
  bool SynGetIconItem(int count) override;
  void RenewBadge() override;  // and the icons on the map
  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int count) override;

  // Nothing in the game calls these.
  int GetIconCountMethod();  // of the icon on the map

 protected:
  virtual int MultipleOf(const PlayMode::Level& level);
  virtual bool PaysItem() { return iconType != TotalItemType::None; }  // else a win is only counted

 private:
  void OpenNext(const std::string& returnsTo);
  bool IsOnWonLevels() const { return !pictures.empty(); }
  void ShowIcons();
  void NotePayment();
  void OfferOnPanel();
  void CheckGameStart();

  bool isInit = false;
};

template <class T>
class MapConflictActivity : public BaseActivity<T, LevelIconActivity> {};
