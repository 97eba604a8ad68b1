#include "features/ranks/person/PersonRankActivity.h"

#include "content/bundles/AssetBundleManager.h"
#include "features/ranks/core/RankRobots.h"
#include "features/ranks/person/PersonRankModel.h"
#include "features/ranks/tables/RankTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelModel.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kButtonComes = 0.2, kChestRests = 1;  // seconds
constexpr int kCardsLevel = 50;

PersonRankModel& Model() { return PersonRankModel::Instance(); }
int Medals() { return Model().LocalPlayerData().MedalCount; }

bool IsTermRunning() {
  auto term = PersonRankActivity::CurDateTimeTerm();
  return term && !term->IsOver();
}

bool CanUseCardsFrom(int level) {
  return CommonModel::Instance().NowLevel() >= level &&
         AssetBundleManager::Instance().CheckAssetPackAvailable("cardsystem");
}

}  // namespace

// ----- terms

int PersonRankActivity::CurTermNum() {
  int term = PersonRankTemplateManager::Instance().GetCurTermNum();
  return Saved().RecordHaveOverTerm.Contains(term) ? 0 : term;
}

std::optional<PersonRankTerm> PersonRankActivity::RecordLastTerm() {
  return PersonRankTermUtil::GetPersonRankTerm(Model().RecordLastRankTerm.GetValue());
}

ItemPackage PersonRankActivity::GetBalanceReward(int rank) {
  auto& table = PersonRankRewardTemplateManager::Instance();
  return table.GetRewards(rank, table.kPlaces);
}

ItemPackage PersonRankActivity::GetConsolatReward() {
  return PersonRankRewardTemplateManager::Instance().GetConsolationReward();
}

void PersonRankActivity::StartUp() {
  BalanceActivity();
  starting.Stop();
  starting = StartRoutine(ShowTerm());
}

void PersonRankActivity::BalanceActivity() {
  auto joined = RecordLastTerm();
  bool hasEnded = joined ? joined->IsOver() : Model().RecordLastRankTerm.GetValue() > 0;
  isHaveBalance = !IsRankOpen() || !hasEnded || Saved().RecordHaveOverTerm.Contains(LastRecordTermNum());
  if (isHaveBalance) return;
  if (!joined || joined->IsLongOver() || Medals() < 1) return ActivityOver(true);
  ShowMapBtn(true);
  PopRankPanel(true, true);
}

Routine PersonRankActivity::ShowTerm() {
  co_await Until([] { return *isHaveBalance; });
  co_await Seconds(kButtonComes);
  // Who has no new level left joins by the button, so the last term's list must make room.
  if (!IsRankOpen() && IsTermRunning() && LevelModel::Instance().IsPassAllLevel()) ClearLocalCurTermData();
  bool showsLastTerm = !IsRankOpen() && Medals() > 0 && !Model().GetAllPlayerLocalData().empty();
  ShowMapBtn(showsLastTerm);
  if (!IsTermRunning()) co_return;
  if (showsLastTerm || Saved().RecordHaveOverTerm.IsEmpty()) PopMessagePanel(true);
  if (!std::exchange(hasIcon, true)) MenuPlayHooks::RegisterMapIconCheck(this, this);
}

void PersonRankActivity::OpenPersonRankCurTerm() {
  GameUtils::Log(Str("PersonRank:开启个人赛，Term:", CurTermNum()));  // "opens the medal race"
  if (!IsTermRunning() || IsRankOpen()) return;
  if (!CanUseCardsFrom(kCardsLevel + 1)) PersonRankRewardTemplateManager::IsHaveCardReward().SetValue(false);
  PersonRankRewardTemplateManager::Instance().UpdateRewardData();
  ClearLocalCurTermData();
  Saved().IsRankOpen.SetValue(true);
  Model().RecordLastRankTerm.SetValue(CurTermNum());
  RankRobots::Begin(PersonRankModel::RankType, *RecordLastTerm());
}

void PersonRankActivity::ActivityOver(bool clearLastData) {
  Preferences::Together together;
  ClearPanel(clearLastData);
  ClearLocalAllPeakRankData(false);
  if (clearLastData) ClearLocalCurTermData();
}

void PersonRankActivity::ClearLocalAllPeakRankData(bool reloadMap) {
  Preferences::Together together;
  if (!std::exchange(isConsolationReward, true)) Model().Balance();
  Saved().RecordHaveOverTerm.Add(Model().RecordLastRankTerm.GetValue());
  Model().SyncGroupDateTime.SetValue(DateTime::MinValue());
  ClearData();
  if (!reloadMap) return;
  Saved().RecordHaveOverTerm.Clear();
  Preferences::Delete("PlayerName");
  ClearPanel(false);
  ReloadMap();
}

void PersonRankActivity::ClearData() {
  isHaveBalance = true;
  Saved().OpenMessageCount.SetValue(0);
  Saved().IsRankOpen.SetValue(false);
  IsPersonkRankMenuPlay_PersonkRank = false;
  PersonRankRewardTemplateManager::IsHaveCardReward().SetValue(CanUseCardsFrom(kCardsLevel));
  Model().ClearData();
}

void PersonRankActivity::ClearLocalCurTermData() {
  Preferences::Together together;
  Model().SavePlayerLocalData({});
  Model().SetLocalAllPlayerList({});
  ClientNotifier::Instance().NotifyAll(NotifyType::AddMedal);  // his button tells no place now
}

void PersonRankActivity::ClearPanel(bool removeButton) {
  DestroyRankPanel();
  if (!removeButton) return;
  RemoveMapButton();
  UnloadAssetBundle(true);
}

// ----- on the map

void PersonRankActivity::ShowMapBtn(bool isOver) {
  if (IsRankOpen()) Model().RenewRobots();
  if (isOver) return IsRankOpen() || Medals() > 0 ? ShowFinishedButton() : StartUp();
  auto term = IsRankOpen() ? RecordLastTerm() : CurDateTimeTerm();
  if (!term) return RemoveMapButton();  // between two terms
  ShowRunningButton(
      term->EndTime, [this] { OnButtonClick(); }, [this] { ShowMapBtn(true); });
}

void PersonRankActivity::OnButtonClick() {
  if (Medals() < 1) return PopMessagePanel(false);
  IsTermRunning() ? PopRankPanel(false, false) : TellTermIsOver();
}

void PersonRankActivity::PopMessagePanel(bool isAutoPop) {
  auto isDue = [] { return isHaveBalance && Saved().OpenMessageCount.GetValue() == 0; };
  if (isAutoPop && !isDue()) return;
  PanelRequest request = MessageRequest([this] { IsTermRunning() ? OpenNextCanGetRewardLevel() : TellTermIsOver(); },
                                        [] { Saved().OpenMessageCount.SetValue(1); });
  if (isAutoPop) {
    request.wanted = [self = Ref(this), isDue] { return self && isDue(); };
    // In the last two days, or he would first hear of the race when it is over.
    request.isUrgent = CurDateTimeTerm()->EndTime < DateTimeExpend::Now().AddDays(2);
  } else {
    request.priority.reset();
  }
  Panels::Open(std::move(request));
}

// It has ended under his finger. Medals still get their reward.
void PersonRankActivity::TellTermIsOver() {
  if (IsRankOpen() && Medals() > 0) return PopRankPanel(false, true);
  if (IsRankOpen()) ActivityOver(false);
  PopTipsPanel();
}

RewardLook PersonRankActivity::LookOfPlace(int rank) const {
  if (rank < 1 || rank > kPodium) return RankActivity::LookOfPlace(rank);
  return {.quickGet = kChestRests, .chest = Str("RankChest", rank)};
}

void PersonRankActivity::AfterReward() {
  GameUtils::Log(Str("结算回调：isHaveBalance：", isHaveBalance ? "True" : "False"));  // "after the settlement"
  if (isHaveBalance) StartUp();
}

void PersonRankActivity::OnIconsSent() {
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::ARROW_GAIN});
}

// ----- for the console

void PersonRankActivity::AddRobot(int count) {
  if (Model().PlayerName().empty() || Model().CurPlayerIndex.GetValue() < 1) return;
  for (int i = 0; i < count; ++i) Model().AddRobot();
}

void PersonRankActivity::AddSelfCupCount(int count) {
  if (instance()) UpdateData(Medals() + count);
}
