// An island on the map while the player isn't on it: its row behind EVENTS, its announcements, and the midnight that
// begins its next run.
#pragma once

#include <string>

#include "activities/frame/PermanentActivity.h"
#include "activities/hub/IActivityMessage.h"
#include "features/dungeons/rules/DungeonRun.h"

class GeneralDungeonManager : public PermanentActivity, public IActivityMessage {
 public:
  explicit GeneralDungeonManager(const char* dungeonName = "Dungeon") : name(dungeonName) {}

  DungeonRun Run() const { return DungeonRun(name); }

  std::string GetActivityName() override { return name; }
  bool IsActivityActive() override { return IsInActivity(); }
  DateTime ActivityEndTime() override { return Run().CloseTime(); }
  void EnterActivity() override;
  int GetSortingPriority() override { return Run().config.priority; }
  ActivityTabLook GetTabLook() override;

  bool IsInActivity() override;
  void InitActivity() override;

 private:
  Routine CheckTimerCountDown();
  void Announce(bool hasBegun);
  void ShowDungeonGuide();

  std::string name;
};

class FafnirDungeonManager : public GeneralDungeonManager {
 public:
  FafnirDungeonManager();
};

class MunarvagrDungeonManager : public GeneralDungeonManager {
 public:
  MunarvagrDungeonManager();
};

class CrackenDungeonManager : public GeneralDungeonManager {
 public:
  CrackenDungeonManager();
};
