#include "shop/offers/OfferGate.h"

#include <algorithm>
#include <functional>

#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/DelegateX.h"
#include "level/plan/PlayMode.h"
#include "shop/Buyer.h"
#include "shop/GooglePlayPurchaser.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

struct Offer {
  PanelRequest request;
  int importance;
};
Static<std::vector<Offer>> due;
Static<bool> isCollecting;

constexpr const char* kReturns = "OfferReturns";  // to the map, since the last offer
PlayerPrefLinkStringArray Waiting() { return PlayerPrefLinkStringArray("OffersDue"); }
PlayerPrefLinkStringArray Seen() { return PlayerPrefLinkStringArray("OffersSeen"); }  // each once, the latest last

void Open(Offer offer) {
  PanelRequest& request = offer.request;
  request.priority = offer.importance;
  // Asked at its turn: the store connects meanwhile.
  request.wanted = [wanted = request.wanted] { return GooglePlayPurchaser::IsInitialized() && (!wanted || wanted()); };
  request.opened = [opened = request.opened, name = std::string(request.process)](Object& panel) {
    OfferGate::Forget(name);
    OfferGate::NoteShown(name);
    if (opened) opened(panel);
  };
  Panels::Open(std::move(request));
}

int Setting(const char* key) { return ConfigManager::Instance().GetValue<int>(key); }
bool IsDayToSell() { return !Buyer::HasBoughtSince(DateTimeExpend::Now().Date()) && !OfferGate::IsNewPlayer(); }

}  // namespace

bool OfferGate::IsNewPlayer() { return CommonModel::Instance().StartGameDays() < Setting("Offer_QuietDays"); }

bool OfferGate::IsOpen() {
  bool hasRested = !Preferences::Has(kReturns) || Preferences::GetInt(kReturns) > Setting("Offer_QuietReturns");
  return GooglePlayPurchaser::IsInitialized() && hasRested && !PlayMode::IsInDungeon() && IsDayToSell();
}

void OfferGate::Forget(const std::string& offer) {
  std::vector<std::string> waiting = Waiting().GetStringList(), seen = Seen().GetStringList();
  if (std::erase(waiting, offer) == 0) return;
  Waiting().SetStringList(waiting);
  std::erase(seen, offer);
  seen.push_back(offer);
  Seen().SetStringList(seen);
}

void OfferGate::NoteShown(const std::string& offer) {
  LogInfo("offer " + offer);
  Preferences::SetInt(kReturns, 0);
  Preferences::Save();
}

void OfferGate::EnterMap() {
  due.Reset();
  isCollecting = true;
  GooglePlayPurchaser::Instance();  // which connects
  if (InitScript::isGameToMap && Preferences::Has(kReturns))
    Preferences::SetInt(kReturns, Preferences::GetInt(kReturns) + 1);
}

void OfferGate::Ask(PanelRequest request, const PopCounts& counts, int importance) {
  if (request.process.empty()) request.process = request.name;
  const std::string& name = request.process;
  std::vector<std::string> waiting = Waiting().GetStringList();
  if (!PopRule::CheckIfAutoPopQulified(counts, name) && std::ranges::count(waiting, name) == 0) return;
  request.mayWait = true;
  due->push_back({std::move(request), importance});
  if (!isCollecting) Choose();  // its event has begun late
}

// Who asks no more isn't due any more either: its event is over.
void OfferGate::Choose() {
  bool isLate = !std::exchange(*isCollecting, false);
  std::vector<Offer> offers = std::exchange(*due, {});
  std::vector<std::string> waiting = isLate ? Waiting().GetStringList() : std::vector<std::string>();
  for (const Offer& offer : offers) {
    const std::string& name = offer.request.process;
    if (std::ranges::count(waiting, name) == 0) waiting.push_back(name);
  }
  if (waiting != Waiting().GetStringList()) Waiting().SetStringList(waiting);
  if (offers.empty() || !IsDayToSell()) return;

  std::vector<std::string> seen = Seen().GetStringList();
  auto lastSeen = [&](const Offer& offer) {
    auto place = std::ranges::find(seen, std::string(offer.request.process));
    return place == seen.end() ? -1 : place - seen.begin();
  };
  std::ranges::sort(offers, {}, [&](const Offer& offer) { return std::pair(lastSeen(offer), -offer.importance); });
  for (size_t i = 0; i < offers.size(); ++i) {
    if (i == 0 || lastSeen(offers[i]) < 0) {
      offers[i].importance = PopupOrder::kOffer;
      Open(offers[i]);
    } else {
      DelegateX::InvokeSafely(offers[i].request.postponed);
    }
  }
}

void OfferGate::AskOnce(PanelRequest request, int importance) {
  if (request.process.empty()) request.process = request.name;
  Open({std::move(request), importance});
}
