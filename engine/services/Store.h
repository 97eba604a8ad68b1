// The app store. Answers come on the main thread, never inside the call. A paid order stays with the store until it is
// told that the goods were delivered, also over the end of the program.
//
// The local form moves no money. It keeps its orders in store.json beside the saved game and asks the player in a
// dialogue, unless a test, the console or a start option has chosen the answer.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

namespace Store {

struct Listing {
  std::string productId, name, dollars;
  bool isLasting = false;  // bought once, and owned on every device
  int periodDays = 0;      // of a membership
};
struct Order {
  std::string token, productId;
  FIELDS(Order, token, productId)
};
struct Ownership {
  std::string productId;
  bool renews = false;
  DateTime end;  // of a membership's paid time; the minimum for what has no end
  FIELDS(Ownership, productId, renews, end)
};
enum class Answer { Bought, Refused, Cancelled, Failed };

// Connects; that may take long or never succeed. It may be called again.
void Start(std::vector<Listing> listings);
bool IsReady();

// ----- while it isn't ready these answer none, and a purchase fails
std::string PriceText(const std::string& productId);
void Buy(const std::string& productId, std::function<void(Answer, const Order&)> answer);
std::vector<Order> Pending();  // paid and not finished
std::vector<Ownership> Owned();
void Finish(const std::string& token);

// ----- the local form
enum class Course {
  Sell,
  Refuse,
  Cancel,
  Fail,
  SellLate  // it is paid, but the connection breaks; the order shows after the next start
};
struct Answers {
  std::deque<Course> next;                    // one a purchase; then the player is asked
  double delay = 0.5;                         // seconds until an answer
  std::optional<double> readyAfter = 0.5;     // seconds; none: never
  std::map<std::string, std::string> prices;  // by product, in place of its dollars
};
Answers& Pretend();
// By a word: "sell", "refuse", "cancel", "fail", "sell-late" for the next purchase; "never-ready" and "ready";
// "stop-renewing" for the memberships. False for any other.
bool Choose(std::string_view word);

// What the dialogue asks about, for who draws it.
std::optional<Listing> Asking();
void AnswerByPlayer(bool buys);

}  // namespace Store
