#include "events/treasuredig/rules/SerialIntList.h"

#include <algorithm>

#include "engine/time/Random.h"
#include "foundation/plain/GameStrings.h"

SerialIntList::Layout SerialIntList::At(int index) const {
  if (index < 0 || index >= std::ssize(serialInts)) return {};
  return GameStrings::ConvertStringToIntArray(serialInts[index].ints);
}

SerialIntList::Layout SerialIntList::GetRandomSerial(std::span<const Band> bands, int& serialFlag, int except) const {
  serialFlag = -1;
  if (serialInts.empty()) return {};
  int chances = 0;
  for (const Band& band : bands) chances += band.chance;

  int lot = Random::Int(0, chances), first = 0;
  for (const Band& band : bands) {
    if (lot < band.chance) {
      do {
        serialFlag = Random::Int(first, first + band.size);
      } while (serialFlag == except && band.size > 1);
      break;
    }
    lot -= band.chance;
    first += band.size;
  }
  return At(serialFlag);
}

SerialIntList::Layout SerialIntList::GetRandomSerial(int maxRandomSize) const {
  return At(Random::Int(0, std::min<int>(maxRandomSize, std::ssize(serialInts))));
}
