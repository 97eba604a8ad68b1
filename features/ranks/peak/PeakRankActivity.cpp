#include "features/ranks/peak/PeakRankActivity.h"

#include "account/DatabaseArchive.h"
#include "account/RaceGroups.h"
#include "activities/frame/ActivityMapUI.h"
#include "features/ranks/core/RankRobots.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "features/ranks/tables/RankTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/ClientNotifier.h"
#include "map/LevelsMap.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kPlayButtonPriority = 99;

PeakRankModel& Model() { return PeakRankModel::Instance(); }
int Cups() { return Model().PlayerRankData().CupCount; }

bool IsTermRunning() {
  auto term = PeakRankActivity::CurPeakRankTerm();
  return term && term->IsInTimeExtent() && Model().IsPassAllLevel();
}

}  // namespace

// ----- terms

int PeakRankActivity::CurTermNum() {
  int term = PeakRankTemplateManager::Instance().GetCurTermNum();
  return Saved().RecordHaveOverTerm.Contains(term) ? 0 : term;
}

std::optional<PeakRankTerm> PeakRankActivity::RecordLastTerm() {
  return PeakRankTermUtil::GetPeakRankTerm(Model().ActivitySerialNumber());
}

DateTime PeakRankActivity::GetActivityEndTime() { return PeakRankTerm(Model().ActivitySerialNumber()).EndTime; }

bool PeakRankActivity::IsNewPeakRank() {
  int joined = Model().ActivitySerialNumber();
  return joined >= 1 && (joined < CurTermNum() || CurTermNum() == 0 || !RecordLastTerm());
}

bool PeakRankActivity::IsActive() {
  auto term = RecordLastTerm();
  return term && term->IsInTimeExtent() && Model().IsPassAllLevel();
}

bool PeakRankActivity::IsPeakRankActive() {
  ActivityMapUI* button = instance() ? instance()->GetMapButton() : nullptr;
  return button && button->object->Active() && IsActive();
}

bool PeakRankActivity::IsShowLevelLocalBtn() { return !IsNewPeakRank() && IsTermRunning(); }

ItemPackage PeakRankActivity::GetRewards(int rank) {
  auto& table = PeakRankRewardTemplateManager::Instance();
  ItemPackage package = table.GetRewards(rank, table.kPlaces);
  return package.GetItemCount() > 0 ? package : table.GetConsolationReward();
}

ItemPackage PeakRankActivity::GetParticipationReward() { return GetRewards(RaceGroups::kSize); }

void PeakRankActivity::StartUp() {
  // The clock was set back: his cups and his serial wait for their own term.
  if (auto joined = RecordLastTerm(); joined && DateTimeExpend::Now() < joined->StartTime) return;
  BalanceActivity();
  StartRoutine(EnterTerm());
}

void PeakRankActivity::BalanceActivity() {
  auto current = CurPeakRankTerm();
  isHaveBalance = !IsNewPeakRank() && !(Saved().IsPeakRankOpen.GetValue() && current && current->IsOver());
  if (isHaveBalance) return;
  if (auto joined = RecordLastTerm(); joined && !joined->IsLongOver() && Cups() != 0) {
    ShowMapBtn(true);
    return PopRankPanel(true, true);
  }
  ClearPanel(false);
  ClearLocalAllPeakRankData(false);
}

Routine PeakRankActivity::EnterTerm() {
  if (!isHaveBalance) co_await Until([] { return *isHaveBalance; });
  if (!IsTermRunning()) {
    ClearPanel(true);
    co_return;
  }
  Saved().IsPeakRankOpen.SetValue(true);
  Model().SetActivitySerialNumber(CurTermNum());
  RankRobots::Begin(PeakRankModel::RankType, *RecordLastTerm());
  SetTime(RecordLastTerm()->StartTime, GetActivityEndTime());
  ShowMapBtn(false);
  ClientNotifier::Instance().NotifyAll(NotifyType::AddCup);  // the map's play button takes the number of its level
  if (LevelsMap* map = LevelsMap::Instance()) {
    map->RegisterActivityFindMore(kPlayButtonPriority, [] {
      if (!instance() || !IsShowLevelLocalBtn()) return false;
      instance()->OpenNextCanGetRewardLevel();
      return true;
    });
  }
  // An island has other levels: he is told on his way back.
  if (PlayMode::IsInDungeon()) co_await Until([] { return !PlayMode::IsInDungeon() && !GameLoading::loadingBlock; });
  AutoPopMessagePanel();
}

void PeakRankActivity::ClearPanel(bool isUnload) {
  DestroyRankPanel();
  RemoveMapButton();
  ClientNotifier::Instance().NotifyAll(NotifyType::ClosePeakRank);
  if (isUnload) UnloadAssetBundle(false);
}

void PeakRankActivity::ClearLocalAllPeakRankData(bool isReLoadMap) {
  Preferences::Together together;
  Saved().RecordHaveOverTerm.Add(Model().ActivitySerialNumber());
  Model().Clear();
  ClearData();
  if (!isReLoadMap) return;
  Saved().RecordHaveOverTerm.Clear();
  ClearPanel(false);
  ReloadMap();
}

void PeakRankActivity::ClearData() {
  Saved saved;
  isHaveBalance = true;
  saved.OpenMessageCount.SetValue(0);
  saved.IsHaveReward.SetValue(false);
  saved.RecordWinLevel.SetValue(0);
  saved.RecordFixedLevels.RemoveKey();
  saved.RecordUseLevelNum.SetValue(1);
  saved.IsPeakRankOpen.SetValue(false);
}

// ----- on the map

void PeakRankActivity::ShowMapBtn(bool isOver) {
  Model().RenewRobots();
  if (isOver) return ShowFinishedButton();
  ShowRunningButton(
      GetActivityEndTime(), [this] { PlayOrShowList(); },
      [this] { Cups() != 0 ? ShowMapBtn(true) : ClearLocalAllPeakRankData(true); });
}

void PeakRankActivity::PlayOrShowList() { Cups() != 0 ? PopRankPanel(false, false) : OpenNextCanGetRewardLevel(); }

void PeakRankActivity::AutoPopMessagePanel() {
  if (!isHaveBalance || Saved().OpenMessageCount.GetValue() >= 1) return;
  PanelRequest request = MessageRequest([this] { IsActive() ? PlayOrShowList() : PopTipsPanel(); },
                                        [] { Saved().OpenMessageCount.SetValue(1); });
  // The map's play button says LEVEL 1 from now on, and only this tells why.
  request.mayWait = false;
  Panels::Open(std::move(request));
}

bool PeakRankActivity::IsActivityActive() {
  DatabaseArchive* archive = DatabaseArchive::Instance();
  return GetMapButton() && Model().IsPassAllLevel() && archive && archive->IsRaceOrNotNull();
}

// ----- for the console

void PeakRankActivity::AddRobot(int count) {
  if (Model().PlayerSerialNumber() < 1) return;
  for (int i = 0; i < count; ++i) Model().AddRobot();
}

void PeakRankActivity::AddSelfCupCount(int count) {
  if (!instance()) return;
  Preferences::Together together;
  Saved().RecordUseLevelNum.SetValue(CurLevelNum() + count);
  Model().SaveCurPlayerDataToLocal(Cups() + count, true);
  Model().SendOwnEntry(Cups(), nullptr);
  ReloadMap();
}
