// What the chests among the item types hold.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"

namespace Orbis::Config {

// So many of that item, drawn evenly whenever the chest is opened.
struct DrawnEntry {
  std::string Name;
  int Least = 0, Most = 0, Step = 1;
  FIELDS(DrawnEntry, Name, Least, Most, Step)
};

struct ChestTemplate : IGeneratorObject<ChestTemplate> {
  int ID = 0;  // its TotalItemType
  std::string TypeName;
  std::string ChestName;  // of its template and animation
  int ChestParam = 0;     // for that template
  std::vector<ItemEntry> Rewards;
  std::vector<DrawnEntry> Draws;  // beside those
  FIELDS(ChestTemplate, ID, TypeName, ChestName, ChestParam, Rewards, Draws)
};

class ChestTemplateManager : public ConfigSingleExtend<ChestTemplateManager, ChestTemplate, &ChestTemplate::ID> {
 public:
  const ChestTemplate* GetChestTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
