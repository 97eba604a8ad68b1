// What a package does with the wallet and the running events.
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "foundation/plain/ItemPackage.h"

void ItemPackage::AchieveAllPropAndBoost() const {
  auto count = [this](TotalItemType type) { return std::max(GetItemNum(type), 0); };
  InitScript::Instance()->AddBoostsByThree(count(BoostTypes[0]), count(BoostTypes[1]), count(BoostTypes[2]));
  PropsJson::AddBalls(count(PropTypes[0]), count(PropTypes[1]), count(PropTypes[2]), count(PropTypes[3]));
}

void ItemPackage::AchieveUnlimitedTime() const {
  for (int i = 0; i < InitScript::kOwnedBoosts; ++i) {
    if (int minutes = GetItemNum(InfiniteBoostTypes[i]); minutes > 0)
      InitScript::Instance()->AddBoostUnlimitedTime(i, minutes);
  }
}

void ItemPackage::UnableItemChange() { EventItems::ExchangeLost(*this, &EventItem::coinsWhenLate); }
