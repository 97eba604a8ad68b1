// The person rank's database. Answers may come after the term was concluded: those are dropped.
#include "account/DatabaseArchive.h"
#include "account/OutsideName.h"
#include "account/RaceGroups.h"
#include "content/FirebaseRecordManager.h"
#include "engine/time/Random.h"
#include "features/ranks/core/RankRobots.h"
#include "features/ranks/core/RankTerm.h"
#include "features/ranks/person/PersonRankModel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/DelegateX.h"

namespace {

using Cloud::Answer;
using Cloud::Node;
using Event = FirebaseRecordManager::RecordType;

constexpr int kRobotMedalStep = 5, kMostRobotSteps = 9;

}  // namespace

std::pair<int, int> PersonRankModel::GetGroupAndIndexByPlayerSerialNumber(int serial) {
  return {RaceGroups::GroupOf(serial), RaceGroups::IndexOf(serial)};
}

std::optional<Cloud::Reference> PersonRankModel::TermOnServer() const {
  DatabaseArchive* archive = DatabaseArchive::Instance();
  if (!archive || !archive->race_person_root || RecordLastRankTerm.GetValue() == 0) return std::nullopt;
  Cloud::Reference term = archive->race_person_root->Child(ToName(CurRankType())).Child(RecordLastRankTerm.GetValue());
  std::string bucket = PlayerScoreType();
  return bucket.empty() ? term : term.Child(bucket);
}

void PersonRankModel::SyncPlayerDataServerData(Action action) {
  PersonRankData own = LocalPlayerData();
  if (own.Name.empty()) return;
  if (own.SerialNumber < 1) return FirstAddDataToServer(own.MedalCount, own.Name, false, std::move(action));
  SavePlayerDataToServer(own, false, std::move(action));
}

void PersonRankModel::FirstAddDataToServer(int count, const std::string& name, bool isRoobt, Action action) {
  auto server = TermOnServer();
  // A second join while the first is on its way would leave a double of him in the group.
  if (!server || (!isRoobt && std::exchange(isJoining, true))) return;
  RaceGroups::DrawSerial(*server, [=, term = RecordLastRankTerm.GetValue()](Answer answer, const Node& serial) {
    PersonRankModel& model = Instance();
    if (!isRoobt) model.isJoining = false;
    if (answer != Answer::Done) {
      bool isCancelled = answer == Answer::Cancelled;
      // "the first entry into the leaderboard failed"
      return GameUtils::Log(Str("数据第一次塞入排行榜失败，u.IsFaulted：", isCancelled ? "False" : "True",
                                "，u.IsCanceled：", isCancelled ? "True" : "False"));
    }
    if (model.RecordLastRankTerm.GetValue() != term) return;
    PersonRankData entry{*serial.Int(), name, count, 0, CommonModel::Instance().HeadPortrait()};
    if (!isRoobt) {
      Preferences::Together together;
      entry.MedalCount = std::max(count, model.LocalPlayerData().MedalCount);  // he may have won meanwhile
      entry.Rank = model.LocalPlayerData().Rank;
      model.CurPlayerIndex.SetValue(entry.SerialNumber);
      model.SavePlayerLocalData(entry);
    }
    model.SavePlayerDataToServer(entry, isRoobt, action);
  });
}

void PersonRankModel::SavePlayerDataToServer(const PersonRankData& entry, bool isRoobt, Action action) {
  auto server = TermOnServer();
  if (!server || entry.SerialNumber < 1) return;
  auto [group, index] = GetGroupAndIndexByPlayerSerialNumber(entry.SerialNumber);
  FirebaseRecordManager::RecordDataByEvent(Event::Person_Rank_Data_Upload);
  std::string portrait = Str(CommonModel::Instance().HeadPortrait());
  server->Child(group).Child(index).Update(
      {{"MedalCount", entry.MedalCount}, {"Name", entry.Name}, {"HeadPortrait", portrait}},
      [=](Answer answer, const Node&) {
        if (answer == Answer::Done && !isRoobt) DelegateX::InvokeSafely(action);
      });
}

void PersonRankModel::GetAllPlayerServerData(Action action) {
  auto server = TermOnServer();
  int group = RaceGroups::GroupOf(CurPlayerIndex.GetValue());
  if (!server || group < 1) return;
  FirebaseRecordManager::RecordDataByEvent(Event::Person_Rank_Data_Download);
  server->Child(group).Read([=, term = RecordLastRankTerm.GetValue()](Answer answer, const Node& members) {
    if (answer != Answer::Done) {
      GameUtils::Log(Str("PersonRank: group ", group, " of term ", term, " could not be read"));
      return ClientNotifier::Instance().NotifyAll(NotifyType::SyncServerRankDataToLocalFail);
    }
    if (members.children.empty() || Instance().RecordLastRankTerm.GetValue() != term) return;
    FirebaseRecordManager::RecordDataByEvent(Event::Person_Rank_Data_Download_Success);
    Instance().TakeGroup(members, group);
    ClientNotifier::Instance().NotifyAll(NotifyType::SyncServerRankDataToLocalSuccess);
    DelegateX::InvokeSafely(action);
  });
}

void PersonRankModel::TakeGroup(const Node& members, int group) {
  Group list;
  RaceGroups::ForEachMember(members, group, [&](int serial, const Node& member) {
    list.push_back({serial, OutsideName(member["Name"].Text()), member["MedalCount"].Int().value_or(0), 0,
                    member["HeadPortrait"].Int().value_or(0)});
  });
  Preferences::Together together;
  RankRobots::Fill(list, RankType, PersonRankTerm(RecordLastRankTerm.GetValue()));
  SetLocalAllPlayerList(std::move(list));
  SyncGroupDateTime.SetValue(DateTimeExpend::Now());
}

void PersonRankModel::AddRobot() {
  int medals = kRobotMedalStep * Random::Int(1, kMostRobotSteps + 1);
  FirstAddDataToServer(medals, Str("Name", medals), true, nullptr);
}
