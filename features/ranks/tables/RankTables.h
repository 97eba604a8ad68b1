// The terms of the two leaderboards and what their places earn.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/TableDay.h"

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

class PeakRankTemplateManager : public ConfigSingleExtend<PeakRankTemplateManager, Orbis::Config::PeakRankTemplate,
                                                          &Orbis::Config::PeakRankTemplate::Term> {};
class PersonRankTemplateManager
    : public ConfigSingleExtend<PersonRankTemplateManager, Orbis::Config::PersonRankTemplate,
                                &Orbis::Config::PersonRankTemplate::Term> {};
class PeakRankRewardTemplateManager
    : public ConfigSingle<PeakRankRewardTemplateManager, Orbis::Config::PeakRankRewardTemplate> {};
class PersonRankRewardTemplateManager
    : public ConfigSingle<PersonRankRewardTemplateManager, Orbis::Config::PersonRankRewardTemplate> {};
