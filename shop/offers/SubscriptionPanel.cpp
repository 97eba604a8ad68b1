#include "shop/offers/SubscriptionPanel.h"

#include "content/remote/ConfigManager.h"
#include "engine/text/LocalizedText.h"
#include "shop/GameSubscriptionManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kBundle = "subscription";
constexpr const char* kTemplate = "SubscriptionPanel_New";

}  // namespace

void SubscriptionPanel::Show(Action afterShown, Action closed) {
  Panels::Show({.bundle = kBundle,
                .name = kTemplate,
                .opened =
                    [afterShown](Object&) {
                      if (afterShown) afterShown();
                    },
                .closed = std::move(closed)});
}

SubscriptionPanel* SubscriptionPanel::Shown() {
  Object* panel = Panels::Find(kBundle, kTemplate);
  return panel && panel->ActiveInHierarchy() ? panel->Get<SubscriptionPanel>() : nullptr;
}

void SubscriptionPanel::OnEnable() {
  OfferPanel::OnEnable();
  RenewAllText();
}

void SubscriptionPanel::RenewAllText() {
  bool isMember = GameSubscriptionManager::IsSubscribed();
  prices->SetActive(!isMember);
  tips->SetActive(isMember);
  std::string end = GameSubscriptionManager::PaidUntil().Text();
  paidUntil->SetParameter("DATE", end.substr(0, end.find(' ')));
  coinPerk->SetParameter("NUMBER",
                         Str(ConfigManager::Instance().GetValue_int(RemoteConfigType::MULTIPLE_OF_GOLD_PRIZE)));
}
