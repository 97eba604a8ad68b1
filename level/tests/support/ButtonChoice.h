// What a button promises to somebody who wants to get on and pays for nothing. It is told by the words in its name, in
// the calls that it binds and on its face, so it holds for panels that are yet to be made.
#pragma once

class Object;

namespace ButtonChoice {

enum class Promise {
  Gift,      // Claim, Collect, Open
  GoOn,      // Continue, OK
  Level,     // Play, Next
  Again,     // Retry
  Anywhere,  // a layer over the whole screen
  Leave,     // Close, Later, GiveUp
  Unknown,
  // Not for him
  Offer,    // a purchase, an advert, an errand elsewhere: he is asked before it takes anything
  Counted,  // nothing but a number: a day, a door, or a price in whatever an event counts in
  Price,    // in coins, taken at once
  Harm      // what he has goes away
};

inline bool IsForHim(Promise promise) { return promise < Promise::Offer; }

Promise PromiseOf(Object& button);

}  // namespace ButtonChoice
