#include "economy/display/PageTitle.h"

#include "economy/display/MenuShop.h"

namespace {

bool AreCountersUp() {
  if (!MenuShop::Exists()) return false;
  const MenuShop& shop = *MenuShop::Instance();
  return shop.liftPanel->ChildCount() > 0 || shop.top->Active();
}

}  // namespace

void PageTitle::Frame() {
  bool isCovered = AreCountersUp();
  if (!title || isCovered == hasMadeRoom || (isCovered && !title->Active())) return;
  hasMadeRoom = isCovered;
  title->SetActive(!isCovered);
}
