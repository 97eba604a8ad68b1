// The run of an island as it is saved: fifteen levels, three jewels to lose, a chest after every third win. Won or
// lost, the island rests until midnight, and then another run begins. Each step is one save, and needs no object.
#pragma once

#include <functional>

#include "engine/time/DateTime.h"
#include "features/dungeons/rules/DungeonChapterConfig.h"
#include "foundation/plain/ItemPackage.h"
#include "level/plan/PlayMode.h"

ENUM(DungeonStatus, None,
     Open,   // a run is under way, or one that is over hasn't been told yet
     Clear,  // it rests
     LevelLimit, AssetBundleUnAvailable)

class DungeonRun {
 public:
  static constexpr int kJewels = 3, kLevelsPerChest = 3;
  static constexpr int kNewRunCost = 1000;  // coins, while the island rests

  explicit DungeonRun(const std::string& dungeonName);

  const DungeonChapterConfig config;

  // ----- its days
  bool IsOpenForPlayer() const;  // he has reached its level
  DungeonStatus Status() const;
  // On the map only: begins the first run as the island opens, and the next once its rest is over. True when it did.
  bool Renew();
  void ResetDungeon();         // a fresh run, whatever there was
  void Close();                // it rests until midnight
  DateTime CloseTime() const;  // when its rest ends; the minimum while it doesn't rest

  // ----- its levels
  int NowLevel() const;   // the newest one that is open
  int OpenLevel() const;  // the one chosen last
  void SetOpenLevel(int level);
  bool CheckIsDungeonLevelClear(int level) const;
  int LoadLevelNumCount(int level) const;    // the level of the map that is played there
  PlayMode::Level LevelAt(int level) const;  // the same as a record
  bool IsComplete() const { return CheckIsDungeonLevelClear(config.totalLevelNum); }
  bool IsFailed() const;  // without a jewel
  bool IsOver() const { return IsComplete() || IsFailed(); }
  void OpenDungeonAllLevel();  // for developers: all but the last are won

  // ----- its jewels and chests
  int LifeNum() const;
  int ChestLevel() const;                   // the chest that waits, from 1; 0: none does
  ItemPackage ContentsOf(int chest) const;  // from 1
  ItemPackage GetChestReward() const { return ContentsOf(ChestLevel()); }
  void GiveChest(std::function<void()> done);  // the last one ends the run in the same save

  // ----- marks
  bool IsMarked(const std::string& key) const;
  void Mark(const std::string& key);

 private:
  DateTime SavedCloseTime() const;
};
