#include "ui/kit/PriceLabel.h"

#include <algorithm>

#include "engine/text/Text.h"
#include "foundation/plain/CoinText.h"

void PriceLabel::OnEnable() {
  std::string& price = Ref(object->Get<Text>())->content;
  bool isNumber = !price.empty() && std::ranges::all_of(price, [](char c) { return c >= '0' && c <= '9'; });
  if (isNumber) price = CoinText(std::stoi(price));
}
