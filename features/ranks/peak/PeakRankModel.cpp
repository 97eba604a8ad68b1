#include "features/ranks/peak/PeakRankModel.h"

#include "account/DatabaseArchive.h"
#include "engine/core/Str.h"
#include "engine/time/Random.h"
#include "features/ranks/core/RankRobots.h"
#include "features/ranks/core/RankTerm.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelModel.h"

namespace {

constexpr const char *kTerm = "ActivitySerialNumber", *kSerial = "PlayerSerialNumber", *kOwnEntry = "SelfRankData";
constexpr int kMostRobotCups = 999;

std::string Key(const char* name) { return PeakRankModel::ActivityRankType() + name; }

void SaveNumber(const char* name, int value) {
  Preferences::SetInt(Key(name), value);
  Preferences::Save();
}

void TakeGroup(const std::vector<DatabaseArchive::RaceEntry>& members) {
  PeakRankModel& model = PeakRankModel::Instance();
  if (model.PlayerSerialNumber() < 1) return;  // the term was concluded while the answer was on its way
  PeakRankModel::Group group;
  for (const auto& member : members)
    group.push_back({0, member.PlayerIndex, member.PlayerName, member.CupCount, member.HeadPortrait});
  Preferences::Together together;
  RankRobots::Fill(group, RankType::PeakRank, PeakRankTerm(model.ActivitySerialNumber()));
  model.SetPlayerRankDatasList(std::move(group));
  model.SyncGroupDateTime.SetValue(DateTimeExpend::Now());
}

}  // namespace

std::string PeakRankModel::ActivityRankType() { return Str(ActivityKey, "_", ToName(RankType)); }

void PeakRankModel::AnswerArchive() {
  DatabaseArchive::saveOwnRaceEntry.Answer([](auto& own) { Instance().SaveCurPlayerDataToLocal(own.CupCount, true); });
  DatabaseArchive::ownCups.Answer([] { return Instance().PlayerRankData().CupCount; });
  DatabaseArchive::raceGroupRead.Answer(TakeGroup);
}

int PeakRankModel::ActivitySerialNumber() const { return Preferences::GetInt(Key(kTerm)); }
void PeakRankModel::SetActivitySerialNumber(int term) { SaveNumber(kTerm, term); }
int PeakRankModel::PlayerSerialNumber() const { return Preferences::GetInt(Key(kSerial)); }
void PeakRankModel::SetPlayerSerialNumber(int serial) { SaveNumber(kSerial, serial); }
std::string PeakRankModel::PlayerName() const { return CommonModel::Instance().PlayerName(); }
bool PeakRankModel::IsPassAllLevel() const { return LevelModel::Instance().IsPassAllLevel(); }

// ----- his entry

PlayerRankData PeakRankModel::PlayerRankData() const {
  auto own = PlayerRankData::FromText(Preferences::GetText(Key(kOwnEntry)));
  own.PlayerName = PlayerName();
  own.PlayerIndex = PlayerSerialNumber();
  own.HeadPortrait = CommonModel::Instance().HeadPortrait();
  return own;
}

void PeakRankModel::SetPlayerRankData(const ::PlayerRankData& entry) {
  Preferences::SetText(Key(kOwnEntry), entry.GetStr());
  Preferences::Save();
  ClientNotifier::Instance().NotifyAll(NotifyType::AddCup);
}

void PeakRankModel::SaveCurPlayerDataToLocal(int cupCount, bool isOrder) {
  Preferences::Together together;
  auto own = PlayerRankData();
  own.CupCount = cupCount;
  SetPlayerRankData(own);
  if (!isOrder) return;
  playerRankDatasList = GetPlayerRankDatasList();
  OrderPlayerRankDatas(playerRankDatasList);
}

// ----- his group

PeakRankModel::Group PeakRankModel::GetPlayerRankDatasList() const {
  std::string text = Preferences::GetText(ActivityRankGroupLocalKey());
  Group group;
  if (text.starts_with('/')) {  // the older form
    for (const auto& part : Split(text, "/")) {
      if (!part.empty()) group.push_back(PlayerRankData::FromText(part));
    }
  } else if (!text.empty()) {
    group = SerializeTools::ListFromJson<::PlayerRankData>(text).value_or(Group());
  }
  return group.empty() ? Group{PlayerRankData()} : group;
}

void PeakRankModel::OrderPlayerRankDatas(Group& list) {
  if (!list.empty()) SetPlayerRankData(OrderGroup(list, PlayerRankData()));
}

void PeakRankModel::SetPlayerRankDatasList(Group list) {
  playerRankDatasList = std::move(list);
  OrderPlayerRankDatas(playerRankDatasList);
  SaveGroupAllPlayerDatasToLocal(playerRankDatasList);
}

void PeakRankModel::RenewRobots() {
  Preferences::Together together;
  Group group = GetPlayerRankDatasList();
  if (RankRobots::Renew(group, RankType, PeakRankTerm(ActivitySerialNumber()))) SetPlayerRankDatasList(group);
}

void PeakRankModel::SaveGroupAllPlayerDatasToLocal(const Group& list) {
  Preferences::SetText(ActivityRankGroupLocalKey(), list.empty() ? "" : SerializeTools::ListToJson(list));
  Preferences::Save();
}

// ----- the cloud

void PeakRankModel::RecordRankData(int cupCount, const std::string& playerName, std::function<void()> finishAction) {
  if (DatabaseArchive* archive = DatabaseArchive::Instance()) {
    archive->SyncPlayerDataToServerGroup(ActivityRankType(), ActivitySerialNumber(), cupCount, playerName, true,
                                         std::move(finishAction));
  }
}

void PeakRankModel::SendOwnEntry(int cupCount, std::function<void()> finishAction) {
  if (PlayerSerialNumber() < 1) return RecordRankData(cupCount, PlayerName(), std::move(finishAction));
  if (DatabaseArchive* archive = DatabaseArchive::Instance()) {
    archive->SaveCurPlayerDataToServerGroup(ActivityRankType(), ActivitySerialNumber(), cupCount, PlayerName(),
                                            PlayerSerialNumber(), true, true, std::move(finishAction));
  }
}

void PeakRankModel::SyncServerCurGroupAllPlayerDatas() {
  if (DatabaseArchive* archive = DatabaseArchive::Instance())
    archive->SyncServerCurGroupAllPlayerDatas(ActivityRankType());
}

void PeakRankModel::AddRobot() {
  int cups = Random::Int(1, kMostRobotCups + 1);
  if (DatabaseArchive* archive = DatabaseArchive::Instance())
    archive->SyncPlayerDataToServerGroup(ActivityRankType(), ActivitySerialNumber(), cups, Str("name", cups), false,
                                         {});
}

void PeakRankModel::Clear() {
  Preferences::Together together;
  SyncGroupDateTime.SetValue(DateTime::MinValue());
  SetActivitySerialNumber(0);
  SetPlayerSerialNumber(0);
  SetPlayerRankData({});
  SetPlayerRankDatasList({});
  RankRobots::Forget(RankType);
}

// ----- nothing in the game calls these

void PeakRankModel::SavePlayerName(const std::string& name) { DatabaseArchive::SavePlayerName(name); }
