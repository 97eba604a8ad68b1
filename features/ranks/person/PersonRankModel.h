// What the player has of the person rank, and its database (PersonRankModelCloud.cpp). From his second term on he is
// grouped with players of like skill:
//
//   PersonTest/<term>/TotalPlayerNum
//   PersonTest/<term>/<group>/<index>/MedalCount, Name, HeadPortrait
//   PersonRankScoreType/<term>/PersonScore_<1 to 6>/ and below it the same
#pragma once

#include <functional>

#include "engine/services/Cloud.h"
#include "features/ranks/person/BaseRank.h"
#include "foundation/runtime/Singletons.h"

struct PersonRankData {
  int SerialNumber = 0;
  std::string Name;
  int MedalCount = 0, Rank = 0, HeadPortrait = 0;
  FIELDS(PersonRankData, SerialNumber, Name, MedalCount, Rank, HeadPortrait)

  bool IsSelf() const;
  RankEntry Entry() const { return {SerialNumber, Name, MedalCount, Rank, HeadPortrait}; }
  static PersonRankData Of(const RankEntry& e) { return {e.serial, e.name, e.score, e.rank, e.portrait}; }
};

class PersonRankModel : public BaseRank<PersonRankData, RankType::PersonTest>, public SingleTon<PersonRankModel> {
 public:
  using Action = std::function<void()>;

  bool IsPlayAnim = true;                                 // the rows of the list may slide in
  PlayerPrefLink<int> RecordLastRankTerm{"CurRankTerm"};  // the joined term; 0: none
  PlayerPrefLink<int> CurPlayerIndex{"CurPlayerIndex"};   // his serial in it; 0: none
  std::string PlayerName() const;
  void ClearData();  // of these two: the last list stays to be looked at

  // ----- his entry, with his name and portrait as they are now, and his group
  PersonRankData LocalPlayerData() const;
  void SavePlayerDataToLocal(int count);
  Group LocalAllPlayerList();  // ordered; he alone when none is saved
  void SetLocalAllPlayerList(Group list);
  void RenewRobots();                      // and with them his place
  void OrderPlayerRankDatas(Group& list);  // saves his place and tells of it

  // ----- his skill
  void SaveScore(int rank, int rewardCount);
  void Balance();                       // by the term that ends
  std::string PlayerScoreType() const;  // his bucket; empty before his first term has ended
  ::RankType CurRankType() const { return PlayerScoreType().empty() ? RankType : ::RankType::PersonRankScoreType; }

  // ----- the cloud. An action runs after a success only, and never for a robot
  static std::pair<int, int> GetGroupAndIndexByPlayerSerialNumber(int serial);
  void SyncPlayerDataServerData(Action action);  // joins, or writes his entry anew
  void GetAllPlayerServerData(Action action = nullptr);
  void FirstAddDataToServer(int count, const std::string& name, bool isRoobt, Action action);
  void SavePlayerDataToServer(const PersonRankData& entry, bool isRoobt, Action action);
  void AddRobot();  // for developers: one that takes a serial

 private:
  std::optional<Cloud::Reference> TermOnServer() const;  // none without a term or a database
  void TakeGroup(const Cloud::Node& members, int group);

  PlayerPrefLink<int> score{"PersonRank_PlayerScoreType"}, hasScore{"PersonRecordScore"};
  bool isJoining = false;
};
