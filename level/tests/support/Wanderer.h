// Goes through the running game as a player who wants to get on: plays the map's levels, follows guides, claims or
// closes whatever pops up, and buys nothing. He knows no panel, only what a finger can reach (`ButtonChoice`). Without
// a life he waits for the next one: the calendar clock leaps.
//
//   TestBench bench("menu");
//   ASSERT_TRUE(Wanderer().Advance(3));
//
// When he is stuck he answers false, with an error that lists the screen.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "level/tests/support/ButtonChoice.h"
#include "level/tests/support/LevelBench.h"

class Wanderer {
 public:
  double patience = 300;    // seconds between two shots, after which he is stuck
  bool isInAHurry = false;  // leaves what he can leave, also a gift

  // For who looks over his shoulder.
  struct Watch {
    std::function<void()> look;    // four times a second
    std::function<void()> answer;  // before each tap on something that is open
  };
  explicit Wanderer(Watch watch = {}) : watch_(std::move(watch)) {}

  static bool IsAtRest();      // the map is shown, with nothing open and nothing to come
  static void WaitForALife();  // which a level takes: the calendar clock leaps

  // From wherever the game stands: wins the next levels of the map, and stops there with nothing open. With 0 he only
  // clears his way to the map.
  bool Advance(int levels);
  // The same way, but only until that holds: `AdvanceUntil([&] { return bench.Shows("Daily gift"); }, 5)`. It is asked
  // before each tap and shot. False when it hasn't held by the end of so many levels.
  bool AdvanceUntil(const std::function<bool()>& condition, int mostLevels);
  bool ReachFirstTurn();  // of the level that opens
  bool WinAtOnce();       // what is being played, up to the win screen

 private:
  bool Walk(int levels, const std::function<bool()>& stops);
  void Act(bool wantsLevel);
  void HurryOn();
  void TakeTurn();
  void StartNewestLevel();
  void AnswerWhatIsOpen(bool wantsLevel);
  int CostOf(ButtonChoice::Promise promise, bool wantsLevel) const;
  bool Stuck(const std::string& why);

  Watch watch_;
  LevelBench bench_{TestBench::Running{}};
  std::string screen_;  // as last seen, and since when
  double screenSince_ = 0;
  double tappedAt_ = 0;  // real seconds
  std::string lastAnswer_;
  std::map<std::string, int> taps_;  // since the last win, by screen and by button of a screen
  double withoutShot_ = 0;           // seconds since the last one
  int shots_ = 0;                    // since the last win
};
