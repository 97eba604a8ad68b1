#include "activities/page/CollectingEvent.h"

#include "activities/frame/Activities.h"
#include "activities/panels/SharedPanel.h"
#include "activities/shops/ActivityShop.h"
#include "engine/text/Text.h"
#include "shop/ProductCard.h"
#include "ui/kit/PanelTheme.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/panels/Panels.h"

PanelRequest CollectingEvent::RequestForPage() {
  auto show = [this](Object& panel) {
    page = panel.Get<EventPage>();
    page->Open(*this);
  };
  return RequestFor(opens, show, [this] { PageClosed(); });
}

bool CollectingEvent::HasMoreToDo() {
  const auto& goesOn = Activities::Find(activityName)->goesOn;
  return goesOn ? goesOn() : LevelIconActivity::HasMoreToDo();
}

void CollectingEvent::OpenPack() {
  if (!IsInTime()) return AnnotationController::Instance()->CreateAnnotation(EndNote());
  Panels::Open(RequestForPack());
}

PanelRequest CollectingEvent::RequestForPack() {
  bool isPair = largerPack != ShopItemType::None;
  auto show = [this, isPair](Object& panel) {
    ShowPrices(panel);
    PanelTheme& theme = *panel.GetBelow<PanelTheme>();
    theme.main = popups.main;
    theme.second = popups.second;
    theme.Apply();
    panel.Get<ProductCard>()->Show(pack);  // of two, the name and the picture
    if (isPair) panel.Get<ActivityShop>()->Offer(pack, largerPack, endTime);
  };
  return SharedPanelFor(*this, isPair ? "Activities/EventPacks" : "Activities/EventPack", activityName + "Pack", show);
}

Object* CollectingEvent::ItemCounter() { return page && page->owned ? page->owned->object : nullptr; }

void CollectingEvent::ShowArrived(int count) {
  LevelIconActivity::ShowArrived(count);
  if (page) page->Refresh();
}
