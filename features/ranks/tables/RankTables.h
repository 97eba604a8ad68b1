// The terms of the two leaderboards and what their places earn.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/TableDay.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"

namespace Orbis::Config {

struct PeakRankTime {
  int Year = 0, Month = 0, Day = 0, Hour = 0;
  FIELDS(PeakRankTime, Year, Month, Day, Hour)
};

struct PeakRankTemplate : IGeneratorObject<PeakRankTemplate> {
  int Term = 0, IsOpen = 0, PanelVersion = 0;
  // A term lasts until a day after its end.
  std::optional<PeakRankTime> StartTime_Android, EndTime_Android, StartTime_iOS, EndTime_iOS;
  int RewardType = 0, ConsolationRewards = 0;
  FIELDS(PeakRankTemplate, Term, IsOpen, PanelVersion, StartTime_Android, EndTime_Android, StartTime_iOS, EndTime_iOS,
         RewardType, ConsolationRewards)
};

struct PersonRankTemplate : IGeneratorObject<PersonRankTemplate> {
  int Term = 0, PanelVersion = 0;
  std::optional<TableDay> StartTime, EndTime;  // both days belong to the term
  int RewardType = 0, ConsolationRewardType = 0;
  FIELDS(PersonRankTemplate, Term, PanelVersion, StartTime, EndTime, RewardType, ConsolationRewardType)
};

struct RankRewardEntry {
  std::string RewardType;  // of a TotalItemType
  int Num = 0;
  FIELDS(RankRewardEntry, RewardType, Num)
};

template <class Self>
struct RankRewardRow : IGeneratorObject<Self> {
  using Reward = RankRewardEntry;
  int Type = 0;                    // 1 for the places; 0 for having taken part, on place 1
  int StartRank = 0, EndRank = 0;  // both included
  std::vector<Reward> Rewards;
  FIELDS(RankRewardRow, Type, StartRank, EndRank, Rewards)
};

struct PeakRankRewardTemplate : RankRewardRow<PeakRankRewardTemplate> {};
struct PersonRankRewardTemplate : RankRewardRow<PersonRankRewardTemplate> {};

}  // namespace Orbis::Config

// The current term is the first in the table whose window holds the game's clock.
class PeakRankTemplateManager : public ConfigSingleExtend<PeakRankTemplateManager, Orbis::Config::PeakRankTemplate,
                                                          &Orbis::Config::PeakRankTemplate::Term> {
 public:
  const Row* GetCurDateTimeTemplate() const;  // of those that are open; null when there is none
  int GetCurTermNum() const;                  // 0 when there is none
  const Row* GetPeakRankTemplate(int term) const { return GetItemTemplate(term); }
  static bool IsInDateTime(const Row& row);
};

class PersonRankTemplateManager
    : public ConfigSingleExtend<PersonRankTemplateManager, Orbis::Config::PersonRankTemplate,
                                &Orbis::Config::PersonRankTemplate::Term> {
 public:
  const Row* GetCurDateTimeTemplate() const;
  int GetCurTermNum() const;
  const Row* GetPersonRankTemplate(int term) const { return GetItemTemplate(term); }
  static bool IsInDateTime(const Row& row);

  // Nothing in the game calls these.
  static ItemPackage GetConsolationRewardsByRewardType(int rewardType);
};

// Packages by reward type and place. Of two rows for one place the later counts.
template <class T, class RewardRow>
class RankRewardManager : public ConfigSingle<T, RewardRow> {
 public:
  static constexpr int kPlaces = 1, kConsolation = 0;  // the reward types
  using Packages = std::map<int, std::map<int, ItemPackage>>;

  // Empty where no row names that place.
  ItemPackage GetRewards(int rank, int rewardType) {
    auto places = RecordDict().find(rewardType);
    return places != recordDict->end() && places->second.contains(rank) ? places->second.at(rank) : ItemPackage();
  }
  ItemPackage GetConsolationReward() { return GetRewards(1, kConsolation); }

  const Packages& RecordDict() {
    if (recordDict) return *recordDict;
    recordDict.emplace();
    for (const RewardRow& row : this->Items()) {
      ItemPackage package = T::GetItemPackage(row);
      for (int rank = row.StartRank; rank <= row.EndRank; ++rank) (*recordDict)[row.Type][rank] = package;
    }
    return *recordDict;
  }
  void UpdateRewardData() { recordDict.reset(); }

 private:
  std::optional<Packages> recordDict;
};

class PeakRankRewardTemplateManager
    : public RankRewardManager<PeakRankRewardTemplateManager, Orbis::Config::PeakRankRewardTemplate> {
 public:
  static ItemPackage GetItemPackage(const Row& row);
};

class PersonRankRewardTemplateManager
    : public RankRewardManager<PersonRankRewardTemplateManager, Orbis::Config::PersonRankRewardTemplate> {
 public:
  // While it is false, the packages are made without cards.
  static PlayerPrefLink<bool> IsHaveCardReward() { return PlayerPrefLink<bool>("PresonRank_IsHaveCardReward"); }
  static ItemPackage GetItemPackage(const Row& row);
};
