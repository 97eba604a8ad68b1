// The layouts from which a dig's boards are drawn: a number for each card, 1 where a part of the treasure lies.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/core/Fields.h"

struct SerialInt {
  std::string ints;  // joined by ","
  FIELDS(SerialInt, ints)
};

struct SerialIntList {
  using Layout = std::vector<int>;
  // The next `size` layouts of the list, and their weight among the bands.
  struct Band {
    int chance, size;
  };

  std::vector<SerialInt> serialInts;
  FIELDS(SerialIntList, serialInts)

  Layout At(int index) const;  // empty when there is none, or it is no list of numbers

  // A band by its chance, then one of its layouts: not `except`, unless the band has no other. Tells its index in
  // serialFlag, -1 with an empty list.
  Layout GetRandomSerial(std::span<const Band> bands, int& serialFlag, int except) const;
  Layout GetRandomSerial(int maxRandomSize) const;  // one of the first so many
};
