// A block's five gems in a row: "weekenddungeon:Gems". Those of the levels that he has won are alight.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Image;

class WeekEndGems : public Component {
 public:
  std::vector<Ref<Image>> gems;
  FIELDS(WeekEndGems, gems)

  void Show(int won);
  void Light(int gem, bool isLit);
  double PlaceOf(int gem) const;  // from the row's middle
};
