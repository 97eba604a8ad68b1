#include "features/cards/CardSet.h"

#include "engine/core/Utf8.h"

NormalColor CardSet::GetColor(std::string_view name) {
  auto color = FromName<NormalColor>(Uppered(name)).value_or(NormalColor::DEFAULT);
  return color == NormalColor::YELLOW ? NormalColor::DEFAULT : color;  // no set is yellow
}
