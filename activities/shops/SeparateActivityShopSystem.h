// The shops of the table cyclicityActivityShopsConfig, which need no event: in its days a shop has a button beside the
// map, and pops up now and then. "Activities/SeparateShops.SeparateABResData.json" tells the bundle of each template.
#pragma once

#include <string>

#include "activities/frame/PermanentActivity.h"
#include "foundation/plain/CyclicityActivityShopData.h"
#include "foundation/player/ClientNotifier.h"
#include "shop/offers/OfferPanel.h"

class SeparateActivityShopSystem : public PermanentActivity {
 public:
  static bool IsTargetShopAble(const std::string& panel);  // it is in its days, and its bundle is there
  static void PopupTargetShop(const std::string& panel);

  bool IsInActivity() override { return true; }
  void InitActivity() override;

  void Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &SeparateActivityShopSystem::HideSoldOut); }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }

 private:
  void MountButton(const CyclicityActivityShopData& shop);
  void Call(const std::string& panel, bool isOn);  // "!" on its button, while it finds no room to pop up
  void HideSoldOut();

  std::vector<std::pair<CyclicityActivityShopData, Ref<Object>>> buttons;
};

// The root of such a shop's panel. The ProductCards below it show the row's products in their order, its CountDownBar
// the end, and the children that the row names their terms. It closes when something was bought.
class SeparateShopPanel : public OfferPanel {
 public:
  FIELDS_ON(OfferPanel)

  void Show(const CyclicityActivityShopData& shop);
};
