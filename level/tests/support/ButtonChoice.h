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
  Harm  // a price, an advert, a way out of the game
};

Promise PromiseOf(Object& button);

}  // namespace ButtonChoice
