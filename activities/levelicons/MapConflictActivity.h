// The base of an event whose item is won in levels: in the newest one, or, once all are won, in those that carry its
// icon. It puts the icon on the map and on the panel before such a level, and notices when one is started.
//
// Left as it is, a win pays GetRewardPackage on the next map, flying from the level's button. An event whose item jumps
// into its map button instead calls OfferOnLevels in its Init, and answers OnWinGameAttach and SynGetIconItem with
// EventItems.
#pragma once

#include <vector>

#include "activities/frame/BaseActivity.h"
#include "activities/levelicons/ActivityLevelMapModule.h"
#include "levelflow/start/MenuPlayHooks.h"

// All that doesn't depend on the event's class.
class LevelIconActivity : public TimedActivity, public IMenuPlayIcon {
 public:
  std::vector<int> levelModuleSerial;  // icons per chapter, for who has won all levels
  bool isBlockAutoGet = false;         // the event pays a won icon itself, in CanGetItemMethod
  FIELDS_ON(TimedActivity, levelModuleSerial, isBlockAutoGet)

  void Init(DateTime start, DateTime end) override;

  // ----- the icon, of the level whose panel is open
  bool CanShowIcon() override;
  TotalItemType GetIconType() override { return iconType; }
  int GetIconCount() override { return GetIconCountMethod(); }
  void StartPlay() override { ClearTempData(); }
  static void ClearTempData() { MenuPlayHooks::ClearAddItems(); }

  void OpenNextCanGetItemLevel() const;  // also among the levels of a competition

 protected:
  IconWin& canGetReward() const;  // outlasts the level

  virtual int GetIconCountMethod();
  virtual ItemPackage GetRewardPackage();
  virtual void OnWinGameAttach();     // a level with the icon starts. The event's object won't see its end
  virtual void CanGetItemMethod() {}  // on the map after its win

  // The panel, the question before giving up and the win screen show the icon's item, with its multiples.
  void OfferOnLevels();

  // ----- the steps of Init, for an event that has to order them itself
  void InitLevelIcons();
  void RemoveHasWinIcon();
  void PayWonIcon();
  void CheckGameStart();

 private:
  void NoteIconOnPanel();

  bool isInit = false;
};

template <class T>
class MapConflictActivity : public BaseActivity<T, LevelIconActivity> {};
