#include "foundation/plain/CoinText.h"

#include <algorithm>
#include <utility>

#include "engine/core/Str.h"
#include "engine/text/Localization.h"

std::string CoinText(int coins) {
  std::string text = Str(coins);
  std::string separator = Localization::Written("Shop_Thousands");
  for (int place = static_cast<int>(text.size()) - 3; place > 0; place -= 3) text.insert(place, separator);
  return text;
}

std::string DecimalText(std::string number) {
  // Who doesn't part the thousands with a comma has it before the decimals.
  if (Localization::Written("Shop_Thousands") != ",") std::ranges::replace(number, '.', ',');
  return number;
}

std::string PercentText(std::string number) {
  return Localization::Written("Offer_Percent", {{"NUMBER", DecimalText(std::move(number))}});
}
