#include "events/holidayshops/rules/Presents.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "economy/Rewards.h"
#include "engine/store/Preferences.h"
#include "shop/IAPManager.h"

using enum ShopItemType;

const Presents BlackFridayModle{
    .event = "BlackFriday",
    .source = "BlackFriday",
    .sold = {BlackFriday_2022},
    .boughtKey = "BlackFridayLeftPackage",
    .all = {{BlackFriday_2022_Free1, "BlackFridayMiddlePackage"}, {BlackFriday_2022_Free2, "BlackFridayRightPackage"}}};
const Presents RamadanModel{
    .event = "Ramadan", .source = "IAP_Buy", .sold = {Ramadan}, .boughtKey = "RamadanPackage", .all = {{Ramadan}}};
const Presents ThanksGivingModel{.event = "PresentShop",
                                 .source = "ThanksGiving",
                                 .sold = {OnePlusOne, ThanksGiving_Pack},
                                 .boughtKey = "ThanksGivingPresentIsNeedGet",
                                 .all = {{OnePlusOne}}};

namespace {

ItemPackage RowOf(ShopItemType kind) { return IAPManager::GetRewardPackage(kind).value_or(ItemPackage()); }

}  // namespace

const Presents* Presents::Of(const std::string& event) {
  for (const Presents* presents : {&BlackFridayModle, &RamadanModel, &ThanksGivingModel}) {
    if (presents->event == event) return presents;
  }
  return nullptr;
}

bool Presents::IsBought() const { return Preferences::GetInt(boughtKey) == 1; }

bool Presents::IsOpen(size_t present) const {
  const std::string& taken = all.at(present).takenKey;
  return IsBought() && (taken.empty() || Preferences::GetInt(taken) == 0);
}

void Presents::Give(size_t present, std::function<void()> done) const {
  if (!IsOpen(present)) return;
  auto take = [&] {
    if (const std::string& taken = all[present].takenKey; !taken.empty()) Preferences::SetInt(taken, 1);
    if (all.size() == 1 || Left().GetItemCount() == 0) SetAll(false);
  };
  Rewards::Give(RowOf(all[present].kind), take, {.source = source, .done = std::move(done)});
}

void Presents::GiveLeft() const {
  if (ItemPackage left = Left(); left.GetItemCount() > 0)
    Rewards::Give(left, [this] { SetAll(false); }, {.source = source, .title = "Reminder", .note = "ReminderText"});
}

ItemPackage Presents::OrderOf(ShopItemType kind) const {
  ItemPackage order = RowOf(kind) + Left();
  if (Activities::IsRunning(event)) return order;
  for (const Present& present : all) order = order + RowOf(present.kind);
  return order;
}

void Presents::NoteBought() const { SetAll(Activities::IsRunning(event)); }

std::vector<std::string> Presents::Keys() const {
  std::vector<std::string> keys{boughtKey};
  for (const Present& present : all) {
    if (!present.takenKey.empty()) keys.push_back(present.takenKey);
  }
  return keys;
}

ItemPackage Presents::Left() const {
  ItemPackage left;
  for (size_t i = 0; i < all.size(); ++i) {
    if (IsOpen(i)) left = left + RowOf(all[i].kind);
  }
  return left;
}

void Presents::SetAll(bool isOpen) const {
  Preferences::Together together;
  for (const std::string& key : Keys()) Preferences::SetInt(key, 0);
  Preferences::SetInt(boughtKey, isOpen);
}
