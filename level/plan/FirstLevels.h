// In which level the player first meets each entry of the catalogue, read from the levels' texts.
#pragma once

#include <map>

struct FirstLevels {
  std::map<int, int> ofItem, ofAttachment;  // by the place in the catalogue; what is in no level is missing

  // Reads all levels: for checks and tests, not for the running game.
  static FirstLevels Find();
};
