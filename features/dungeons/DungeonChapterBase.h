// An island in place of the map's chapter: its road, the fog over what is still ahead, and the chests beside it. What
// has happened since the last visit is shown step by step, each a process of the popup queue.
#pragma once

#include <functional>
#include <string>

#include "features/dungeons/rules/DungeonRun.h"
#include "map/Chapter.h"

class DungeonActivityBannerControler;
class DungeonChestManager;

class DungeonChapterBase : public Chapter {
 public:
  explicit DungeonChapterBase(const char* dungeonName = "Dungeon") : name(dungeonName) {}

  Ref<DungeonChestManager> chests;
  Ref<Object> fog;
  FIELDS_ON(Chapter, chests, fog)

  static Ref<DungeonChapterBase> Shown();  // none while the map shows its own land

  // The player is on the island once its land is shown, behind clouds where withCutScene says so. When it can't be
  // loaded all stays as it was, and `failed` runs.
  static void EnterDungeon(const std::string& dungeonName, bool withCutScene, std::function<void()> failed = nullptr);
  static void QuitDungeon(std::function<void()> arrived = nullptr);  // back to the map

  DungeonRun Run() const { return DungeonRun(name); }
  void Play(int level);  // opens the panel before it

  void Wake() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  void Furnish(const ChapterLand& land);
  void CloudsDisable(int level);  // those that lift after a level up to that one
  Routine Arrive();

  // ----- steps of the queue. False: there is nothing to show.
  bool CheckIfShowStartDialog();
  bool CheckIfShowFailDialog();
  bool CheckGetChest();
  bool CheckLifeConsume();
  bool LiftFog();
  bool CheckIfClearDungeon();
  bool QuitGuide();
  bool PopLastUnlockLevel();  // the panel before the next one to be won
  Routine PlayCloudDisapearAnim(int bank);

  std::string name;
  Ref<DungeonActivityBannerControler> banner;
  std::vector<Ref<Object>> clouds;  // a bank each, in the order of cloudInt
  std::function<void()> endStep;    // of the one that runs
};

class FafnirDungeonChapter : public DungeonChapterBase {
 public:
  FafnirDungeonChapter();
};

class MunarvagrDungeonChapter : public DungeonChapterBase {
 public:
  MunarvagrDungeonChapter();
};

class CrackenDungeonChapter : public DungeonChapterBase {
 public:
  CrackenDungeonChapter();
};
