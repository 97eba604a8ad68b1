/*
 * Copies the store's view of two memberships into the preferences, from which questions about them
 * are answered. AskTheStore saves a state for each and one common end; a membership counts while
 * its state isn't kNone and that end lies ahead.
 */
#include "shop/GameSubscriptionManager.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/services/Store.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "shop/IAPManager.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

// Saved as numbers, so another order would misread what players have saved already.
enum State { kNone, kRenewing, kRunningOut };

constexpr const char* kWeekly = "SubscriptionWeekly";
constexpr const char* kMonthly = "SubscriptionMonthly";
constexpr const char* kEnd = "SubscriptionEnd";

bool Runs(const char* key) {
  return Preferences::GetInt(key) != kNone && GameSubscriptionManager::PaidUntil() > Calendar::LocalNow();
}

// A new subscription, from kNone to kRenewing, reports nothing. Going from kRenewing straight to
// kNone counts as cancelled, just as kRunningOut does.
void ReportChange(int was, int is, bool isLonger) {
  if (was == kRenewing && is != kRenewing)
    FirebaseRecordManager::RecordDataByEvent(Event::App_Store_Subscription_Cancel);
  if (was == kRunningOut && is == kRenewing)
    FirebaseRecordManager::RecordDataByEvent(Event::App_Store_Subscription_Convert);
  if (was == kRenewing && is == kRenewing && isLonger)
    FirebaseRecordManager::RecordDataByEvent(Event::App_Store_Subscription_Renew);
}

}  // namespace

bool GameSubscriptionManager::IsSubscribedWeekly() { return Runs(kWeekly); }
bool GameSubscriptionManager::IsSubscribedMonthly() { return Runs(kMonthly); }

bool GameSubscriptionManager::IsTurntableVipPrivilege() {
  return IsSubscribed() && ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_ACTIVE_TURNTABLE_VIP_PRIVILEGE);
}

DateTime GameSubscriptionManager::PaidUntil() {
  return DateTime::Parse(Preferences::GetText(kEnd)).value_or(DateTime());
}

void GameSubscriptionManager::AskTheStore() {
  if (!Store::IsReady()) return;
  Preferences::Together together;
  std::vector<Store::Ownership> owned = Store::Owned();
  DateTime latest;
  for (auto [key, kind] :
       {std::pair{kWeekly, ShopItemType::MembershipWeekly}, {kMonthly, ShopItemType::MembershipMonthly}}) {
    auto mine =
        std::ranges::find(owned, MenuShop_IAP::GetGooglePlayProductId(kind, false), &Store::Ownership::productId);
    State state = mine == owned.end() ? kNone : mine->renews ? kRenewing : kRunningOut;
    // Comes before SetInt, which overwrites the old state. PaidUntil still gives the old end for
    // both kinds, since kEnd is written after the loop; asking again while the end is unchanged
    // therefore reports no renewal.
    ReportChange(Preferences::GetInt(key), state, state != kNone && mine->end > PaidUntil());
    Preferences::SetInt(key, state);
    if (state != kNone) latest = std::max(latest, mine->end);
  }
  // With neither owned, latest is still the default DateTime, so the former end doesn't linger.
  Preferences::SetText(kEnd, latest.FieldText());
}
