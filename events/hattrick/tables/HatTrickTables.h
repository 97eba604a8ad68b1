// The hat game: its levels, what another try costs and what lies under the hats.
#pragma once

#include <optional>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"

namespace Orbis::Config {

// Levels run from 1 to the number of rows.
struct HatTrickLevelTemplate : IGeneratorObject<HatTrickLevelTemplate> {
  int ID = 0;
  int UseBelong = 0;  // its group of rewards; from 4 on the stage ends, and pays the chest of that group
  int HasCrown = 0;   // 1: the clown hides under a hat
  double FailPosibility = 0;
  FIELDS(HatTrickLevelTemplate, ID, UseBelong, HasCrown, FailPosibility)
};

class HatTrickLevelTemplateManager
    : public ConfigSingleExtend<HatTrickLevelTemplateManager, HatTrickLevelTemplate, &HatTrickLevelTemplate::ID> {
 public:
  int GetTargetBelong(int Id) const;  // 0 for an unknown level
  double GetTargetFailPosibility(int Id) const;
  bool IsTargetLevelHasChest(int Id) const;
  bool IsTargetLevelHasClown(int Id) const;
  int GetLevelsLength() const { return static_cast<int>(Indexed().size()); }
  // The first of the levels without a chest that lie nearest at or below this one; -1 when there is none.
  int GetLastAbleAfterChestLevel(int nowLevel) const;

  // Nothing in the game calls these.
  const HatTrickLevelTemplate* GetHatTrickLevelTemplate(int Id) const { return Find(Id); }
  static bool IsTargetLevelContain() { return false; }
  int GetFinalRewardBelong() const { return GetTargetBelong(GetLevelsLength()); }
};

struct HatTrickRetryTemplate : IGeneratorObject<HatTrickRetryTemplate> {
  int ID = 0;  // 1: the first time that he pays, 2: the second...
  int RetryCost = 0;
  FIELDS(HatTrickRetryTemplate, ID, RetryCost)
};

class HatTrickRetryTemplateManager
    : public ConfigSingleExtend<HatTrickRetryTemplateManager, HatTrickRetryTemplate, &HatTrickRetryTemplate::ID> {
 public:
  int GetTargetRetryCost(int level) const;  // that of the last row beyond the table

  // Nothing in the game calls these.
  const HatTrickRetryTemplate* GetHatTrickRetryTemplate(int Id) const { return Find(Id); }
};

struct HatTrickRewardTemplate : IGeneratorObject<HatTrickRewardTemplate> {
  int ID = 0;
  int Belong = 0;
  std::vector<ItemEntry> Rewards;
  int IconUse = 0;
  FIELDS(HatTrickRewardTemplate, ID, Belong, Rewards, IconUse)
};

class HatTrickRewardTemplateManager
    : public ConfigSingleExtend<HatTrickRewardTemplateManager, HatTrickRewardTemplate, &HatTrickRewardTemplate::ID> {
 public:
  using Rewards = std::vector<const HatTrickRewardTemplate*>;
  Rewards GetRewardList(int belong) const;
  // Different rows of a group of hats, by their IDs; the groups beyond the third draw as the third does.
  std::vector<int> GetRandomUseList(int needNum, int targetBelong) const;
  SubItemData GetTargetIdItemData(int id) const;                            // its first item; none for an unknown row
  std::optional<std::vector<SubItemData>> GetChestData(int needNum) const;  // none below 2
  std::vector<SubItemData> GetLastChestData() const;

  // Nothing in the game calls these.
  const HatTrickRewardTemplate* GetHatTrickRewardTemplate(int Id) const { return Find(Id); }
  const Rewards& GetPoolRewardList();  // of the first group

 private:
  std::vector<SubItemData> ChestOf(int belong) const;
  std::optional<Rewards> pool;
};

}  // namespace Orbis::Config
