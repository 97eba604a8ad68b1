// The portraits that players can choose.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "foundation/plain/HeadIconJsonData.h"

namespace Orbis::Config {

struct HeadIconTemplate : IGeneratorObject<HeadIconTemplate> {
  int ID = 0;  // its TotalItemType
  std::string HeadName;
  int RareLevel = 0, AccessMethod = 0;
  FIELDS(HeadIconTemplate, ID, HeadName, RareLevel, AccessMethod)
};

class HeadIconTemplateManager
    : public ConfigSingleExtend<HeadIconTemplateManager, HeadIconTemplate, &HeadIconTemplate::ID> {
 public:
  static HeadIconJsonData TransferData(const HeadIconTemplate& row) {
    // Filled by position: RareLevel and AccessMethod are both ints, so swapping them would still
    // compile.
    return {row.ID, row.HeadName, row.RareLevel, row.AccessMethod};
  }
  // The same list every time.
  const std::vector<HeadIconJsonData>& GetData() {
    // Converted at the first call and kept, since nothing in a row depends on the time. Callers
    // get a reference to the member itself, so it must not be refilled while they hold it.
    if (recordData.empty()) recordData = Each(TransferData);
    return recordData;
  }

 private:
  std::vector<HeadIconJsonData> recordData;
};

}  // namespace Orbis::Config
