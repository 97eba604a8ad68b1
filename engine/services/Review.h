// The app store's own sheet for a rating, over the game. A store never tells whether it was shown or what the player
// did. The local form shows nothing, and notes each showing in reviews.jsonl in the player's data folder.
#pragma once

#include <functional>

namespace Review {

void Request();  // has the store get the sheet ready
// Requests it first, where that is still to do. False: the store has refused.
void Show(std::function<void(bool isDone)> answer);

struct Answers {
  bool refuses = false;
};
Answers& Pretend();

// Nothing in the game calls these.
int TimesShown();  // since the start

}  // namespace Review
