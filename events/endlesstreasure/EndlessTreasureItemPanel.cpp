#include "events/endlesstreasure/EndlessTreasureItemPanel.h"

#include "engine/text/LocalizedText.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/endlesstreasure/EndlessTreasurePanel.h"
#include "shop/MenuRelocationText.h"

namespace {

constexpr double kPress = 0.15, kHook = 0.3, kLight = 0.4;
constexpr Color kBehindLock{0.62f, 0.7f, 0.9f};

}  // namespace

void EndlessTreasureItemPanel::InitItemPanel(int offer, int next, const TreasureOffer& shown) {
  index = offer;
  bool isTaken = offer < next;
  bool isLocked = offer > next;
  hidden = shown.box > 0 && !isTaken ? std::optional(shown.contents) : std::nullopt;
  shown.box > 0 ? items->InitItemSlotPanel(shown.box) : items->InitItemSlotPanel(shown.contents);
  shine->object->SetActive(!isLocked);
  preview->object->SetActive(false);
  claimBtn->SetActive(!isTaken);
  claimBtn->SetLocalScale(1);
  claimBtn->Get<Image>()->sprite = shown.IsGift() ? giftButton : pricedButton;
  hook->SetActive(isTaken);
  lock->object->SetActive(isLocked);
  ShowReady(!isLocked);
  freeText->object->SetActive(shown.IsGift());
  price->object->SetActive(!shown.IsGift());
  if (!shown.IsGift()) price->SetType(shown.product);
}

void EndlessTreasureItemPanel::ShowReady(bool isReady) {
  claimBtn->Get<Image>()->color = isReady ? Color() : kBehindLock;
  claimBtn->Get<ClipPlayer>()->SetEnabled(isReady);
}

void EndlessTreasureItemPanel::OnClaimPackage() { object->GetAbove<EndlessTreasurePanel>()->OnClaimPackage(*this); }

void EndlessTreasureItemPanel::OnShowPackageClick() {
  if (hidden && !preview->object->Active()) preview->ShowForAWhile(*hidden);
}

Routine EndlessTreasureItemPanel::ShowClaimed() {
  hidden.reset();
  preview->object->SetActive(false);
  claimBtn->Get<ClipPlayer>()->SetEnabled(false);
  co_await ScaleTo(claimBtn.Get(), 0, kPress).SetEase(Ease::InBack);
  claimBtn->SetActive(false);
  hook->SetActive(true);
  hook->SetLocalScale(0);
  co_await ScaleTo(hook.Get(), 1, kHook).SetEase(Ease::OutBack);
}

Routine EndlessTreasureItemPanel::Unlock() {
  auto isOpen = std::make_shared<bool>(false);
  lock->SpringOpen([isOpen] { *isOpen = true; });
  co_await Until([isOpen] { return *isOpen; });
  shine->object->SetActive(true);
  shine->color.a = 0;
  FadeTo(shine.Get(), 1, kLight);
  ShowReady(true);
}
