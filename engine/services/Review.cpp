/*
 * Answers the game as a store would: Request notes whether the sheet is ready, and Show uses that
 * up, counts and logs the showing, and answers on the main thread.
 */
#include "engine/services/Review.h"

#include <string>
#include <utility>

#include "engine/core/Json.h"
#include "engine/core/Static.h"
#include "engine/services/EventFile.h"
#include "engine/services/MainThread.h"
#include "engine/time/Calendar.h"

namespace {

Static<bool> isReady{false};
Static<int> shown{0};

struct Line {
  std::string shownAt;
  FIELDS(Line, shownAt)
};

}  // namespace

Review::Answers& Review::Pretend() {
  static Answers answers;
  return answers;
}

void Review::Request() { isReady = !Pretend().refuses; }

void Review::Show(std::function<void(bool)> answer) {
  if (!isReady) Request();
  // The readiness is taken at the call, not when the answer runs, so a second Show in the same
  // frame requests anew.
  MainThread::Post([answer = std::move(answer), isDone = std::exchange(*isReady, false)] {
    if (isDone) {
      ++*shown;
      AppendEvent("reviews.jsonl", ToJson(Line{Calendar::LocalNow().Text()}));
    }
    answer(isDone);
  });
}

int Review::TimesShown() { return shown; }
