// The leaderboard for those who have won every level: they replay hard ones under numbers of their own, a cup for each.
// Its terms are in PeakRankActivity.cpp, its levels in PeakRankActivityPlay.cpp. What is static also holds in a level.
#pragma once

#include "features/ranks/core/RankActivity.h"
#include "features/ranks/core/RankTerm.h"

class PeakRankActivity : public RankActivity<PeakRankActivity> {
 public:
  static constexpr const char* kName = "PeakRank";
  std::vector<int> AllHardAndSurpHardLevels;  // the levels of the map that it draws from
  FIELDS_ON(TimedActivity, AllHardAndSurpHardLevels)

  struct Saved {
    OverTerms RecordHaveOverTerm{"PeakRank_RecordHaveOverTerm"};
    PlayerPrefLink<int> OpenMessageCount{"PeakRank_OpenMessageCount"};
    PlayerPrefLink<std::vector<int>> RecordFixedLevels{"PeakRank_FixedLevels"};  // not yet won in this round
    PlayerPrefLink<int> RecordWinLevel{"PeakRank_RecordWinLevel"};               // offered until it is won; 0: none
    PlayerPrefLink<bool> IsHaveReward{"PeakRank_IsHaveReward"};                  // a cup is yet to be shown
    PlayerPrefLink<int> RecordUseLevelNum{"PeakRank_RecordUseLevelNum"};
    PlayerPrefLink<bool> IsPeakRankOpen{"PeakRank_IsPeakRankOpen"};  // he has entered the joined term
  };

  // ----- terms
  static int CurTermNum();  // 0 also when he has concluded it
  static std::optional<PeakRankTerm> CurPeakRankTerm() { return PeakRankTermUtil::GetPeakRankTerm(CurTermNum()); }
  static std::optional<PeakRankTerm> RecordLastTerm();  // the joined one
  static DateTime GetActivityEndTime();
  static bool IsNewPeakRank();  // the joined term is behind the calendar
  static bool IsActive();
  static bool IsPeakRankActive();     // and its button is on the map
  static bool IsShowLevelLocalBtn();  // the map's play button leads to its levels
  static ItemPackage GetRewards(int rank);
  static ItemPackage GetParticipationReward();

  void StartUp() override;
  void ClearPanel(bool isUnload) override;
  void ClearLocalAllPeakRankData(bool isReLoadMap) override;
  static void ClearData();

  // ----- levels
  static int CurLevelNum() { return Saved().RecordUseLevelNum.GetValue(1); }
  // The map after it opens the page of the event that `returnsTo` names.
  void OpenNextCanGetRewardLevel(Action action = nullptr, const std::string& returnsTo = "");
  int RandomLevel();
  static void WinGame(const PlayMode::Level& level, PlayMode::End end);

  // ----- for the console
  static void AddRobot(int count);
  static void AddSelfCupCount(int count);

  // ----- its row in the hub
  bool IsActivityActive() override;
  DateTime ActivityEndTime() override { return endTime; }
  void EnterActivity() override { ClickMapButton(); }
  int GetSortingPriority() override { return 100; }
  ActivityTabLook GetTabLook() override { return {"Icons/PeakCup", "PeakRank_Title", "PeakRank_HubNote"}; }

 private:
  void BalanceActivity();
  Routine EnterTerm();
  void ShowMapBtn(bool isOver);
  void AutoPopMessagePanel();
  void PlayOrShowList();
  void OnIconsSent() override { Saved().IsHaveReward.SetValue(false); }

  void SetPeakRankLevel();
  static void RemoveLevel(int level);
  static void SyncDataToServer();
};
