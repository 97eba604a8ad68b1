/*
 * Plays the app store with one JSON file. Start connects after a delay; Buy then settles the
 * purchase by the next chosen course or, with none chosen, leaves it in asking until
 * AnswerByPlayer. Settle writes the order and the ownership at once and answers later. A paid
 * order stays in the file until Finish removes it by its token.
 */
#include "engine/services/Store.h"

#include <algorithm>
#include <set>
#include <utility>

#include "engine/core/Json.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/Device.h"
#include "engine/services/MainThread.h"
#include "engine/store/Files.h"
#include "engine/time/Calendar.h"

using namespace Store;

namespace {

using BuyCall = std::function<void(Answer, const Order&)>;

struct Account {
  int orderCount = 0;
  std::vector<Order> pending;
  std::vector<Ownership> owned;
  FIELDS(Account, orderCount, pending, owned)
};

struct State {
  std::map<std::string, Listing> listings;
  bool connected = false;
  std::set<std::string> untoldTokens;  // of orders that this run has not heard of
  // Set and taken together with waiting: the one purchase that the player is being asked about.
  std::optional<Listing> asking;
  BuyCall waiting;
};
StaticObject<State> state;

std::filesystem::path AccountFile() { return Files::In(Files::Folder::Data, "store.json"); }

Account ReadAccount() {
  Account account;
  if (std::optional<std::string> text = Files::Read(AccountFile())) FromJson(*text, account);
  return account;
}

bool WriteAccount(const Account& account) { return Files::Write(AccountFile(), ToJson(account, true)); }

std::optional<Order> Charge(const Listing& listing) {
  Account account = ReadAccount();
  DateTime now = Calendar::LocalNow();
  // The count goes on in the file, so two orders in the same tick still get different tokens.
  Order order{Str(now.Ticks(), "-", ++account.orderCount), listing.productId};
  account.pending.push_back(order);
  // Bought again, a product replaces its former ownership instead of standing there twice.
  std::erase_if(account.owned, [&](const Ownership& one) { return one.productId == listing.productId; });
  if (listing.periodDays > 0) account.owned.push_back({listing.productId, true, now.AddDays(listing.periodDays)});
  if (listing.isLasting) account.owned.push_back({listing.productId, false, {}});
  return WriteAccount(account) ? std::optional(order) : std::nullopt;
}

// Failed is also the start for Sell and SellLate, and stays when the account can't be written.
// Until a sale is told, untoldTokens hides its order from Pending. For SellLate the token stays
// there for the rest of the run, so the order shows after the next start, when the set is empty
// again.
void Settle(const Listing& listing, Course course, BuyCall answer) {
  Answer result = course == Course::Refuse   ? Answer::Refused
                  : course == Course::Cancel ? Answer::Cancelled
                                             : Answer::Failed;
  std::optional<Order> order;
  if (course == Course::Sell || course == Course::SellLate) order = Charge(listing);
  if (order) state->untoldTokens.insert(order->token);
  if (order && course == Course::Sell) result = Answer::Bought;
  MainThread::PostLater(Pretend().delay, [=] {
    if (result == Answer::Bought) state->untoldTokens.erase(order->token);
    answer(result, result == Answer::Bought ? *order : Order{});
  });
}

}  // namespace

Answers& Store::Pretend() {
  static Answers answers;
  return answers;
}

void Store::Start(std::vector<Listing> listings) {
  for (Listing& listing : listings) state->listings[listing.productId] = listing;
  // Without a readyAfter no timer is set, and a later Start can still connect.
  if (!state->connected && Pretend().readyAfter)
    MainThread::PostLater(*Pretend().readyAfter, [] { state->connected = true; });
}

bool Store::IsReady() { return state->connected && Pretend().readyAfter && Device::IsReachable(); }

std::string Store::PriceText(const std::string& productId) {
  if (!IsReady() || !state->listings.contains(productId)) return "";
  return Pretend().prices.contains(productId) ? Pretend().prices[productId] : "$" + state->listings[productId].dollars;
}

void Store::Buy(const std::string& productId, BuyCall answer) {
  if (!IsReady() || state->asking) return Settle({}, Course::Fail, answer);
  if (!state->listings.contains(productId)) return Settle({}, Course::Refuse, answer);
  const Listing& listing = state->listings[productId];
  if (Pretend().next.empty()) {
    state->asking = listing;
    state->waiting = std::move(answer);
    return;
  }
  Settle(listing, Pretend().next.front(), answer);
  Pretend().next.pop_front();
}

std::vector<Order> Store::Pending() {
  if (!IsReady()) return {};
  std::vector<Order> orders = ReadAccount().pending;
  std::erase_if(orders, [](const Order& order) { return state->untoldTokens.contains(order.token); });
  return orders;
}

std::vector<Ownership> Store::Owned() {
  if (!IsReady()) return {};
  std::vector<Ownership> owned = ReadAccount().owned;
  DateTime now = Calendar::LocalNow();
  for (Ownership& one : owned) {
    int days = state->listings.contains(one.productId) ? state->listings[one.productId].periodDays : 0;
    // Renewals are reckoned at each look, not written here. With periods of 30 days and an end 45
    // days ago, 45 / 30 + 1 = 2 periods move it to 15 days ahead. The added 1 also carries an end
    // that is exactly now into the future.
    if (one.renews && days > 0 && one.end <= now) one.end = one.end.AddDays(((now - one.end).Days() / days + 1) * days);
  }
  // The minimum date marks what has no end, so it must not count as run out.
  std::erase_if(owned, [&](const Ownership& one) { return one.end != DateTime() && one.end <= now; });
  return owned;
}

void Store::Finish(const std::string& token) {
  if (!IsReady()) return;
  Account account = ReadAccount();
  std::erase_if(account.pending, [&](const Order& order) { return order.token == token; });
  WriteAccount(account);
}

bool Store::Choose(std::string_view word) {
  static const std::map<std::string_view, Course> courses{{"sell", Course::Sell},
                                                          {"refuse", Course::Refuse},
                                                          {"cancel", Course::Cancel},
                                                          {"fail", Course::Fail},
                                                          {"sell-late", Course::SellLate}};
  if (courses.contains(word)) {
    Pretend().next.push_back(courses.at(word));
  } else if (word == "ready") {
    // Takes the default delay back. If the store had connected before, nothing more is needed;
    // otherwise a Start has to connect it.
    Pretend().readyAfter = Answers().readyAfter;
  } else if (word == "never-ready") {
    Pretend().readyAfter.reset();
  } else if (word == "stop-renewing") {
    Account account = ReadAccount();
    // Writes the renewed ends first: once renews is false, an old end would count as run out and a
    // running membership would vanish.
    if (IsReady()) account.owned = Owned();
    for (Ownership& one : account.owned) one.renews = false;
    WriteAccount(account);
  } else {
    return false;
  }
  return true;
}

std::optional<Listing> Store::Asking() { return state->asking; }

void Store::AnswerByPlayer(bool buys) {
  // Asking is emptied first, so a second answer finds nothing to settle.
  if (std::optional<Listing> listing = std::exchange(state->asking, std::nullopt))
    Settle(*listing, buys ? Course::Sell : Course::Cancel, std::exchange(state->waiting, nullptr));
}
