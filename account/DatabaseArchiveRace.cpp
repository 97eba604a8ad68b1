// The leaderboards' groups (RaceGroups.h) in the cloud:
//
//   <rank type>/<term>/TotalPlayerNum
//   <rank type>/<term>/<group>/<place in it>/CupCount, PlayerName, HeadPortrait
#include "account/DatabaseArchive.h"
#include "account/OutsideName.h"
#include "account/RaceGroups.h"
#include "engine/time/Calendar.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"

namespace {

using Cloud::Answer;
using Cloud::Node;
using RaceGroups::GroupOf;

constexpr double kLongestJoin = 200;  // seconds after which one without an answer is given up
constexpr const char *kSerial = "PlayerSerialNumber", *kJoinedTerm = "ActivitySerialNumber";

std::vector<DatabaseArchive::RaceEntry> EntriesOf(const Node& members, int group) {
  std::vector<DatabaseArchive::RaceEntry> entries;
  RaceGroups::ForEachMember(members, group, [&](int serial, const Node& member) {
    entries.push_back({serial, OutsideName(member["PlayerName"].Text()), member["CupCount"].Int().value_or(0),
                       member["HeadPortrait"].Int().value_or(0)});
  });
  return entries;
}

}  // namespace

void DatabaseArchive::SyncPlayerDataToServerGroup(const std::string& rankType, int term, int cups,
                                                  const std::string& name, bool isSelf, Action finish) {
  if (term == 0 || !raceRoot) return;
  if (isSelf) {
    saveOwnRaceEntry({Preferences::GetInt(rankType + kSerial), name, cups, CommonModel::Instance().HeadPortrait()});
    if (joinBegan && (Calendar::UtcNow() - *joinBegan).TotalSeconds() <= kLongestJoin) return;
    joinBegan = Calendar::UtcNow();
  }
  auto joined = [=, self = Ref(this)](Answer answer, const Node& total) {
    if (!self) return;
    if (isSelf) self->joinBegan.reset();
    if (answer != Answer::Done) return;
    int cupsNow = isSelf ? ownCups().value_or(cups) : cups;
    self->SaveCurPlayerDataToServerGroup(rankType, term, cupsNow, name, *total.Int(), isSelf, true, finish);
  };
  RaceGroups::DrawSerial(raceRoot->Child(rankType).Child(term), joined);
}

void DatabaseArchive::SaveCurPlayerDataToServerGroup(const std::string& rankType, int term, int cups,
                                                     const std::string& name, int serial, bool isSelf, bool notify,
                                                     Action finish) {
  if (term == 0 || !raceRoot) return;
  int portrait = CommonModel::Instance().HeadPortrait();
  if (isSelf) {
    Preferences::Together together;
    Preferences::SetInt(rankType + kSerial, serial);
    Preferences::SetInt(rankType + kJoinedTerm, term);
    SetPlayerName(name);
    saveOwnRaceEntry({serial, name, cups, portrait});
  }
  if (serial < 1) return;
  Cloud::Reference entry =
      raceRoot->Child(rankType).Child(term).Child(GroupOf(serial)).Child(RaceGroups::IndexOf(serial));
  entry.Update({{"CupCount", cups}, {"PlayerName", name}, {"HeadPortrait", portrait}}, [=](Answer answer, const Node&) {
    if (answer == Answer::Done && notify && isSelf && finish) finish();
  });
}

void DatabaseArchive::SyncServerCurGroupAllPlayerDatas(const std::string& rankType) {
  int term = Preferences::GetInt(rankType + kJoinedTerm), group = GroupOf(Preferences::GetInt(rankType + kSerial));
  if (term == 0 || group == 0 || !raceRoot) return;
  raceRoot->Child(rankType).Child(term).Child(group).Read([group](Answer answer, const Node& members) {
    if (answer != Answer::Done) return ClientNotifier::Instance().NotifyAll(NotifyType::SyncServerRankDataToLocalFail);
    if (members.children.empty()) return;
    raceGroupRead(EntriesOf(members, group));
    ClientNotifier::Instance().NotifyAll(NotifyType::SyncServerRankDataToLocalSuccess);
  });
}

void DatabaseArchive::ClearRaceAllDatas(const std::string& rankType, Action action) {
  if (!raceRoot) return;
  raceRoot->Child(rankType).Remove([action](Answer answer, const Node&) {
    if (answer == Answer::Done && action) action();
  });
}
