#include "ui/kit/PriceLabel.h"

#include <map>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "foundation/plain/CoinText.h"

namespace {

// They belong to the program, not to one run of it.
std::map<std::string, int>& All() {
  static std::map<std::string, int> prices;
  return prices;
}

}  // namespace

void PriceLabel::Add(std::string name, int coins) {
  if (!All().emplace(name, coins).second) LogError(Str("the price ", name, " is added twice"));
}

void PriceLabel::OnEnable() {
  if (of.empty()) return;
  auto price = All().find(of);
  if (price == All().end()) return LogError(Str("nothing has a price called ", of));
  std::string coins = CoinText(price->second);
  if (auto* sentence = object->Get<LocalizedText>()) return sentence->SetParameter("PRICE", coins);
  object->Get<Text>()->content = coins;
}
