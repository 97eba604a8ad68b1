#include "features/cards/CardSet.h"

#include <algorithm>
#include <cctype>

NormalColor CardSet::GetColor(std::string_view name) {
  std::string upper(name);
  std::transform(upper.begin(), upper.end(), upper.begin(), [](unsigned char c) { return std::toupper(c); });
  auto color = FromName<NormalColor>(upper).value_or(NormalColor::DEFAULT);
  return color == NormalColor::YELLOW ? NormalColor::DEFAULT : color;  // no set is yellow
}
