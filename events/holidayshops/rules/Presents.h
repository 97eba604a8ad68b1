// Packages that come free with one that was paid for. They stay open until the player takes them, and what is still
// open at the event's end is given then, however late he returns.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/ShopItemType.h"

struct Presents {
  struct Present {
    ShopItemType kind;
    std::string takenKey{};  // none: the only one, which closes with `boughtKey`
  };

  const char* event;
  const char* source;  // for the analytics
  std::vector<ShopItemType> sold;
  std::string boughtKey;
  std::vector<Present> all;

  static const Presents* Of(const std::string& event);  // null where nothing comes free

  bool IsBought() const;  // and something is still open
  bool IsOpen(size_t present) const;
  // One save with its mark. After the last one the package can be bought again.
  void Give(size_t present, std::function<void()> done) const;
  void GiveLeft() const;

  // For its products. An order pays first what an earlier one has left open; and where no end would pay them any more,
  // its presents come with it.
  ItemPackage OrderOf(ShopItemType kind) const;
  void NoteBought() const;
  std::vector<std::string> Keys() const;

 private:
  ItemPackage Left() const;
  void SetAll(bool isOpen) const;
};

extern const Presents BlackFridayModle, RamadanModel, ThanksGivingModel;
