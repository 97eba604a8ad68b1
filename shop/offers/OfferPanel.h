// A panel that offers products, each on a ProductCard. It waits for the store, closes when one of them was bought, and
// tells how it was closed:
//
//   PopMountUI("SummerOffer", [](Object& panel) {
//     panel.Get<OfferPanel>()->ended = [](OfferPanel::End end) { ... };
//   });
//
// What a purchase gives is the Product's business (shop/Products.h). An offer that comes by itself asks for its turn
// with OfferGate::Ask.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class GameEventMessage;
class Observers;

class OfferPanel : public MenuPanel {
 public:
  enum class End { NoStore, Left, Bought };

  bool waitsForStore = true;  // not where the player finds something to do without it
  FIELDS_ON(MenuPanel, waitsForStore)

  std::function<void(End)> ended;  // once, as it closes

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual void OnBought() { CloseObj(); }

 private:
  void OnPurchase(const GameEventMessage& message);
  void WaitForStore();

  End end = End::Left;
  bool isOpen = false;
};
