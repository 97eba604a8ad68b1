#include "profile/panels/WardrobeSlots.h"

#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"

void FillSlots(WardrobeSlots& slots, Object& origin, size_t count) {
  while (slots.size() < count) {
    Object* slot = slots.empty() ? &origin : Instantiate(&origin, origin.Parent());
    slot->name = Str("Slot", slots.size());
    slots.push_back(slot->Get<ExtraExtendItemSlot>());
  }
}

void MarkOnly(const WardrobeSlots& slots, const ExtraExtendItemSlot& marked, const char* mark) {
  for (const auto& slot : slots) SetActive(slot->TryGetUI(mark), slot.Get() == &marked);
}

void ShowOwnership(ExtraExtendItemSlot& slot, bool isOwned, const std::string& seenKey) {
  SetActive(slot.TryGetUI("lock"), !isOwned);
  SetActive(slot.TryGetUI("shadow"), !isOwned);
  SetActive(slot.TryGetUI("new"), isOwned && !Preferences::Has(seenKey));
  if (isOwned) Preferences::SetInt(seenKey, 1);
}
