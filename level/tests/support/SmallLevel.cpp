#include "level/tests/support/SmallLevel.h"

#include "engine/core/Str.h"

std::string SmallLevel(std::string_view rows, const LevelTraits& traits) {
  std::string order = traits.order.empty() ? "" : Str("OrderColor ", traits.order, "\n");
  std::string difficulty = traits.difficulty == 0 ? "" : Str("DIFFICULT ", traits.difficulty, "\n");
  return Str("MODE ", traits.mode, "\nSIZE 11/200\n", difficulty, "LIMIT 0/", traits.moves, "\nCOLOR LIMIT ",
             traits.colors, "\nSTARS ", traits.stars, "\nPOWERUPS 1/1/1/1\nRANDOMCOLOR ", traits.randomColors, "\n",
             order, "UseEnergy ", traits.usesEnergy ? 1 : 0, "\n", rows);
}
