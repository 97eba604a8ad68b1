#include "activities/panels/ActivityEndTip.h"

#include "economy/EventItems.h"
#include "economy/Rewards.h"
#include "engine/text/LocalizedText.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/panels/NextPopup.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

void ActivityEndTip::Open(int count, TotalItemType type, const std::string& title, Action callback) {
  Panels::Open(
      {.name = "Activities/ActivityEndTip",
       .process = title + "ActivityEndTip",
       .priority = PopupOrder::kNews,
       .opened = [=](Object& panel) { panel.Get<ActivityEndTip>()->InitPanel(count, type, title, callback); }});
}

void ActivityEndTip::InitPanel(int count, TotalItemType type, const std::string& titleTerm, Action callback) {
  worth = EventItems::Of(type).CoinsFor(count, &EventItem::coinsWhenOver);
  takeLeftovers = std::move(callback);
  title->SetTerm(titleTerm);
  leftovers->SetImageAndNumber(type, count);
  coins->SetImageAndNumber(TotalItemType::Coin, worth);
}

void ActivityEndTip::Claim() {
  if (worth > 0) {
    Rewards::Give({{TotalItemType::Coin, std::exchange(worth, 0)}}, takeLeftovers,
                  {.quickGet = 0.5, .done = HoldNextPopup()});
  }
  CloseObj();
}
