#include "foundation/plain/CoinText.h"

#include "engine/core/Str.h"
#include "engine/text/Localization.h"

std::string CoinText(int coins) {
  std::string text = Str(coins);
  std::string separator = Localization::Written("Shop_Thousands");
  for (int place = static_cast<int>(text.size()) - 3; place > 0; place -= 3) text.insert(place, separator);
  return text;
}
