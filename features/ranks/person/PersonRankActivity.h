// The leaderboard of medals: each new level that is won in a term earns one, and the first makes the player take part.
// Its terms are in PersonRankActivity.cpp, its levels in PersonRankActivityPlay.cpp. What is static also holds in a
// level.
#pragma once

#include "features/ranks/core/RankActivity.h"
#include "features/ranks/core/RankTerm.h"
#include "level/road/start/MenuPlayHooks.h"

class PersonRankActivity : public RankActivity<PersonRankActivity>, public IMenuPlayIcon {
 public:
  static constexpr const char* kName = "PersonRank";

  struct Saved {
    OverTerms RecordHaveOverTerm{"PersonRank_RecordHaveOverTerm"};
    PlayerPrefLink<bool> IsRankOpen{"PersonRank_IsRankOpen"};  // he takes part in the recorded term
    PlayerPrefLink<int> OpenMessageCount{"PersonRank_OpenMessageCount"};
  };

  // ----- terms
  static int CurTermNum();  // 0 also when he has concluded it
  static std::optional<PersonRankTerm> CurDateTimeTerm() { return PersonRankTermUtil::GetPersonRankTerm(CurTermNum()); }
  static std::optional<PersonRankTerm> RecordLastTerm();
  static int LastRecordTermNum() { return RecordLastTerm() ? RecordLastTerm()->Term : 0; }
  static bool IsRankOpen() { return Saved().IsRankOpen.GetValue(); }
  static ItemPackage GetBalanceReward(int rank);
  static ItemPackage GetConsolatReward();

  void StartUp() override;
  void ClearPanel(bool removeButton) override;
  void ClearLocalAllPeakRankData(bool reloadMap) override;

  // ----- levels
  static inline Static<bool> IsPersonkRankMenuPlay_PersonkRank{false};  // the level that is played earns a medal
  void OpenNextCanGetRewardLevel();
  static void WinGame(int level, int mode);
  bool CanShowIcon() override { return false; }
  TotalItemType GetIconType() override { return iconType; }
  int GetIconCount() override;
  void StartPlay() override;

  static void AddWayOfTasks();  // where their go buttons lead

  // ----- for the console
  static void AddRobot(int count);
  static void AddSelfCupCount(int count);

 private:
  void BalanceActivity();
  Routine ShowTerm();
  void ShowMapBtn(bool isOver);
  void OnButtonClick();
  void PopMessagePanel(bool isAutoPop);
  void TellTermIsOver();
  void ActivityOver(bool clearLastData);
  static void ClearData();
  static void ClearLocalCurTermData();
  static void OpenPersonRankCurTerm();
  RewardLook LookOfPlace(int rank) const override;
  void AfterReward() override;
  void OnIconsSent() override;

  static void HookPlay();
  static void MenuPlayEvent();
  static void MenuPlayClose();
  static void UpdateData(int medals);

  RoutineHandle starting;
  bool isConsolationReward = false;  // this map has updated his skill
  bool hasIcon = false;
};
