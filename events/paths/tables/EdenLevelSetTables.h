// The stages of the garden path, and those of its edition with cards.
#pragma once

#include <numeric>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"

namespace Orbis::Config {

template <class Self>
struct EdenLevelSetRow : IGeneratorObject<Self> {
  int Id = 0;
  int LevelUse = 0;    // how many levels the stage takes...
  int LevelRange = 0;  // ...out of how many
  std::vector<ItemEntry> Rewards;
  FIELDS(EdenLevelSetRow, Id, LevelUse, LevelRange, Rewards)
};

template <class T, class T1>
class EdenLevelSets : public ConfigSingleExtend<T, T1, &T1::Id> {
 public:
  ItemPackage GetReward(int id) const {
    const T1* stage = this->Find(id);
    return stage ? ToStrictPackage(stage->Rewards) : ItemPackage();
  }
  std::vector<int> GetLevelUse() const {
    return this->Each([](const T1& row) { return row.LevelUse; });
  }
  std::vector<int> GetLevelRange() const {
    return this->Each([](const T1& row) { return row.LevelRange; });
  }

  // Nothing in the game calls these.
  int GetTotalLevelNum() const {
    std::vector<int> levels = GetLevelUse();
    return std::accumulate(levels.begin(), levels.end(), 0);
  }
};

struct EdenLevelSetTemplate : EdenLevelSetRow<EdenLevelSetTemplate> {};
struct EdenLevelSet_CardTemplate : EdenLevelSetRow<EdenLevelSet_CardTemplate> {};

class EdenLevelSetTemplateManager : public EdenLevelSets<EdenLevelSetTemplateManager, EdenLevelSetTemplate> {
 public:
  // Nothing in the game calls these.
  const EdenLevelSetTemplate* GetEdenLevelSetTemplate(int Id) const { return Find(Id); }
};
class EdenLevelSet_CardTemplateManager
    : public EdenLevelSets<EdenLevelSet_CardTemplateManager, EdenLevelSet_CardTemplate> {
 public:
  // Nothing in the game calls these.
  const EdenLevelSet_CardTemplate* GetEdenLevelSet_CardTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
