/*
 * Draws one random mishap and hands it back as a log text and an action, without doing anything
 * yet. The draw picks a maker from a table, and the maker takes its details from the same random
 * source. Each action keeps its drawn values in its closure, so the text the caller logs
 * beforehand matches what then happens.
 */
#include "program/tests/support/Mishaps.h"

#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/services/Cloud.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "engine/time/Random.h"

namespace {

using Mishaps::Mishap;

// In seconds, the unit that every leap and absence below is counted in.
constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
// A little more forth than back, so that a long run stays near its first day for long, and still sees events end.
constexpr int kLeaps[] = {kMinute,  31 * kMinute, 3 * kHour,  11 * kHour, kDay,  kDay,     3 * kDay,
                          -kMinute, -2 * kHour,   -9 * kHour, -kDay,      -kDay, -2 * kDay};
constexpr int kFarLeaps[] = {8 * kDay, 40 * kDay, 370 * kDay, -8 * kDay, -40 * kDay};
// Width, then height; only 1920 by 1080 is wider than high.
constexpr std::pair<int, int> kSizes[] = {{1080, 1920}, {1080, 2520}, {720, 1280},
                                          {1536, 2048}, {1920, 1080}, {320, 480}};

// What holds until it is taken back is drawn more seldom than what takes it back.
constexpr const char* kStoreWords[] = {"sell",      "sell",        "refuse", "cancel", "fail",
                                       "sell-late", "never-ready", "ready",  "ready",  "stop-renewing"};
constexpr const char* kAdvertWords[] = {"no-fill", "load-fails", "silent",      "good",       "good",
                                        "good",    "good",       "close-early", "show-fails", "pay-twice"};
constexpr const char* kCloudWords[] = {"fail", "cancel", "offline", "online", "online", "online"};

// Relative to the present time, so leaps add up, and a negative one turns the clock back.
void Leap(int seconds) { Calendar::Advance(TimeSpan::FromSeconds(seconds)); }

// The text holds the time at the draw, before the leap. All thirteen leaps together come to 27 h
// 31 min forward.
Mishap ClockLeaps(RandomSource& chance) {
  int seconds = chance.Pick(kLeaps);
  return {Str("the clock leaps by ", seconds, " s from ", Calendar::LocalNow().Text()),
          [=](TestBench&) { Leap(seconds); }};
}

// The game starts on a far day, and then the clock is put right.
Mishap ClockIsWrong(RandomSource& chance) {
  int seconds = chance.Pick(kFarLeaps);
  // The leap comes before the restart, so that the game boots on the wrong day. It runs there for
  // 60 steps of 0.1 s, 6 s in all, and the opposite leap keeps that time.
  return {Str("a start with the clock wrong by ", seconds / kDay, " days"), [=](TestBench& bench) {
            Leap(seconds);
            bench.Restart("menu");
            bench.Step(60, 0.1);
            Leap(-seconds);
          }};
}

// Nothing sets the size back: it holds until another is drawn.
Mishap WindowChanges(RandomSource& chance) {
  std::pair<int, int> size = chance.Pick(kSizes);
  return {Str("size ", size.first, " ", size.second), [=](TestBench&) { Screen::SetSize(size.first, size.second); }};
}

Mishap GoesToTheBackground(RandomSource& chance) {
  int seconds = chance.Int(1, 2 * kHour);
  // The clock moves while the game is paused, so the absence is over at once, without a frame
  // stepped in between. Coming back undoes the two calls in reverse order.
  return {Str("in the background for ", seconds, " s"), [=](TestBench&) {
            App::Focus(false);
            App::Pause(true);
            Leap(seconds);
            App::Pause(false);
            App::Focus(true);
          }};
}

// The rarer ends are tried first, and a kill is what remains.
Mishap Ends(RandomSource& chance) {
  if (chance.Int(0, 40) == 0) return ClockIsWrong(chance);
  if (chance.Int(0, 6) == 0) return {"the system asks the game to end", [](TestBench&) { App::AskToExit(); }};
  return {"kill", [](TestBench& bench) { bench.Kill("menu"); }};
}

// The closure keeps only the pointer to the word, which must outlive the draw; the words in the
// tables are literals and do.
Mishap Answers(const char* service, bool (*choose)(std::string_view), const char* word) {
  return {Str(service, " ", word), [=](TestBench&) { choose(word); }};
}

Mishap StoreAnswers(RandomSource& chance) { return Answers("store", Store::Choose, chance.Pick(kStoreWords)); }
Mishap AdvertsAnswer(RandomSource& chance) { return Answers("advert", Adverts::Choose, chance.Pick(kAdvertWords)); }
Mishap CloudAnswers(RandomSource& chance) { return Answers("cloud", Cloud::Choose, chance.Pick(kCloudWords)); }

// The ways to end share one entry, so together they weigh as much as the clock leaps alone.
constexpr Mishap (*kKinds[])(RandomSource&) = {ClockLeaps,   WindowChanges, GoesToTheBackground, Ends,
                                               StoreAnswers, AdvertsAnswer, CloudAnswers};

}  // namespace

Mishap Mishaps::Draw(RandomSource& chance) { return chance.Pick(kKinds)(chance); }
