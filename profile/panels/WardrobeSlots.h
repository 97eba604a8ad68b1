// The slots in which the panels show figures and portraits. Each has the marks "select" (worn), "borderSelect" (looked
// at), "lock" and "new".
#pragma once

#include <string>
#include <vector>

#include "ui/kit/items/ItemSlot.h"

using WardrobeSlots = std::vector<Ref<ExtraExtendItemSlot>>;

void FillSlots(WardrobeSlots& slots, Object& origin, size_t count);  // with copies beside the origin, once
void MarkOnly(const WardrobeSlots& slots, const ExtraExtendItemSlot& marked, const char* mark);
// The lock, or else "new" the first time that it is shown as owned; `seenKey` saves that.
void ShowOwnership(ExtraExtendItemSlot& slot, bool isOwned, const std::string& seenKey);
