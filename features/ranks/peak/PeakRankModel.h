// What the player has of the peak rank: the term that he has joined, his serial in it, his entry and the last list of
// his group. DatabaseArchive talks to the cloud for it.
#pragma once

#include <functional>

#include "features/ranks/peak/PlayerRankData.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/runtime/Singletons.h"

class PeakRankModel : public SingleTon<PeakRankModel> {
 public:
  using Group = std::vector<::PlayerRankData>;

  static constexpr ::RankType RankType = ::RankType::PeakRank;
  static constexpr const char* ActivityKey = "PeakRank";
  static std::string ActivityRankType();  // begins its saved keys and its paths in the cloud
  static std::string ActivityRankGroupLocalKey() { return ActivityRankType() + "_GroupDatas"; }
  static void AnswerArchive();

  bool IsPlayAnim = true;                                                    // the rows of the list may slide in
  PlayerPrefLink<DateTime> SyncGroupDateTime{"PeakRank_SyncGroupDateTime"};  // when the group was last read

  int ActivitySerialNumber() const;  // the joined term; 0: none
  void SetActivitySerialNumber(int term);
  int PlayerSerialNumber() const;  // 0 until the cloud has given him one
  void SetPlayerSerialNumber(int serial);
  std::string PlayerName() const;
  bool IsPassAllLevel() const;

  // ----- his entry: the saved cups and place, with his serial, name and portrait as they are now
  ::PlayerRankData PlayerRankData() const;
  void SetPlayerRankData(const ::PlayerRankData& entry);
  void SaveCurPlayerDataToLocal(int cupCount, bool isOrder);

  // ----- his group
  Group playerRankDatasList;               // as last ordered
  Group GetPlayerRankDatasList() const;    // as saved; he alone when none is
  void OrderPlayerRankDatas(Group& list);  // saves his place
  void SetPlayerRankDatasList(Group list);
  void RenewRobots();  // and with them his place
  void SaveGroupAllPlayerDatasToLocal(const Group& list);

  // ----- the cloud
  void RecordRankData(int cupCount, const std::string& playerName, std::function<void()> finishAction);  // joins
  void SendOwnEntry(int cupCount, std::function<void()> finishAction);  // joins, if he hasn't yet
  void SyncServerCurGroupAllPlayerDatas();
  void AddRobot();  // for developers: one that takes a serial

  void Clear();

  // Nothing in the game calls these.
  void SavePlayerName(const std::string& name);
};
