// The castles on the map: which of them can be fought, their icons on the levels' buttons, and the panels around the
// board. A castle is open from the moment that its level is the newest, for good.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "activities/frame/PermanentActivity.h"
#include "activities/hub/IActivityMessage.h"
#include "features/castle/CastleBattleLevelData.h"
#include "map/LevelSigns.h"

class CastleBattleManager : public PermanentActivity, public IActivityMessage {
 public:
  static constexpr const char* kName = "CastleBattle";
  static constexpr const char* kBundle = "castlebattle";
  static constexpr const char* kProcess = "MiniGame_CastleBattle";

  static CastleBattleManager* Instance();  // none outside the map

  // ----- what is saved: CastleBattleProgress.cpp. These need no object.
  static std::vector<CastleBattleLevelData> Levels();  // all towers, by rising level
  static std::string GetPrefPrevName(int level);
  static bool IsTargetLevelCanPlay(int level);  // not won or skipped yet
  static bool HasCompleteAllLevel();
  static int NowAbleLevels();        // towers that wait for the player
  static bool CheckIsTargetLevel();  // the newest level has one
  static bool IsNowLevelFailed();    // a fight was begun, and the castle is neither won nor skipped
  static void NoteFight();
  static void ForgetFight();  // another try was paid for
  static void SkipLevel(int level);
  static void WinLevel(int level);  // for the save of its reward

  // ----- the way in
  void OpenNextCanOpenLevel();
  void ShowPreGamePanel(int level, int stageNum);
  // Closing it leads nowhere unless afterClose is given.
  void ShowRetryPanel(std::function<void()> afterRetry, std::function<void()> afterQuit,
                      std::function<void()> afterClose, const CastleBattleLevelData& data);
  void ShowTipPanel();  // the rules, over the board
  void ShowCompletePanel();
  void ShowMiniGamePopAnim(int level);            // the castle's gate closes over the map, and opens on the board
  void RefreshMapButton(bool isCompleteRefresh);  // after a fight; true: it is won or skipped
  void SetChapterIcon();

  // ----- for the frame and the hub
  bool IsInActivity() override;
  void InitActivity() override;
  std::string GetActivityName() override { return kName; }
  bool IsActivityActive() override { return IsInActivity(); }
  DateTime ActivityEndTime() override { return {}; }
  void EnterActivity() override { OpenNextCanOpenLevel(); }
  int GetSortingPriority() override;
  ActivityTabLook GetTabLook() override;

 private:
  bool FlyIcon();  // false: there is none to fly
  Routine FlyIntoHub(Ref<Object> icon);
  Routine OpenBattle(int level);
  void OpenMiniGameMainPanel(int level);

  LevelSigns signs;
};
