// The base of an event's panel of packages, whose contents stand in a JSON list that the remote settings may replace.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "foundation/plain/ItemPackage.h"

class ItemSlot;

class CabinetPackageBase : public Component {
 public:
  std::string packageName;
  std::vector<Ref<ItemSlot>> itemSlots;
  FIELDS(CabinetPackageBase, packageName, itemSlots)
  METHODS(CabinetPackageBase, OnOpen, OnClose)

  // Needs no panel, so that a product can ask it. A rank past the list gives the first row.
  static ItemPackage GetShopData(const std::string& packageName, int rank);
  ItemPackage GetShopData(int rank) const { return GetShopData(packageName, rank); }

  void OnOpen();
  void OnClose();

  // Nothing in the game calls these.
  ItemPackage OnBuyComplete(int rank);

 protected:
  virtual void AfterOpenPackageAction() {}
  virtual void BeforeClosePackageAction() {}
  virtual void AfterBuyComplete() { OnClose(); }
};
