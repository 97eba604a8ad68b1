// Slots that were made by hand for one item, or for one kind of items.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"

ENUM(FactoryProductionTemplates, DEFAULT, DEFAULT_LIFE, HEADICON_GOLDEN)

struct ItemMatch {
  TotalItemType type = TotalItemType::None;
  OptionalRef<Object> matchOriginSlot;
  FIELDS(ItemMatch, type, matchOriginSlot)
};

struct TemplateMatch {
  FactoryProductionTemplates type = FactoryProductionTemplates::DEFAULT;
  Ref<Object> matchObject;
  FIELDS(TemplateMatch, type, matchObject)
};

// The slot of the first for that item; null when there is none.
inline Object* FindMatch(const std::vector<ItemMatch>& matches, TotalItemType type) {
  for (const ItemMatch& match : matches) {
    if (match.type == type) return match.matchOriginSlot.Get();
  }
  return nullptr;
}
