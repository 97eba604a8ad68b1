#include "shop/offers/OfferPanel.h"

#include <algorithm>

#include "engine/core/WhileThere.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/DelegateX.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/ProductCard.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/common/Notice.h"

namespace {

constexpr double kStoreWait = 4;  // seconds

}  // namespace

void OfferPanel::Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &OfferPanel::OnPurchase); }

void OfferPanel::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  end = End::Left;
  if (!std::exchange(isOpen, true)) {
    AddCallback([this] {
      isOpen = false;
      DelegateX::InvokeSafely(std::exchange(ended, nullptr), end);
    });
  }
  CallAfter("store", 0, [this] {  // who opens it may say that it needn't
    if (isOpen && waitsForStore && !GooglePlayPurchaser::IsInitialized()) WaitForStore();
  });
}

void OfferPanel::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void OfferPanel::WaitForStore() {
  end = End::NoStore;
  auto leave = WhileThere(this, [this] { CloseObj(); });
  auto failed = [leave] {
    Notice::ShowNoConnection();
    leave();
  };
  MenuLoading::instance()->LoadingWaitForGoogleplayPurchase(kStoreWait, WhileThere(this, [this] { end = End::Left; }),
                                                            failed, leave);
}

// An old order may be granted while it is open.
void OfferPanel::OnPurchase(const GameEventMessage& message) {
  std::vector<ProductCard*> cards = object->GetAllBelow<ProductCard>(Inactive::Include);
  if (!cards.empty() && std::ranges::count(cards, message.Get<ShopItemType>(0), &ProductCard::kind) == 0) return;
  end = End::Bought;
  OnBought();
}
