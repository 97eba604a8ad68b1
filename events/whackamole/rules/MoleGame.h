// One game: what comes out of the holes, for how long, and what a hit does. It knows no panel and pays nothing. The
// same seed and the same hits make the same game, so a simulated player tries a setting in no time.
#pragma once

#include <vector>

#include "engine/core/Enum.h"
#include "engine/time/Random.h"
#include "events/whackamole/rules/WhackAMoleSetting.h"

ENUM(MoleHoleState, ReadyToShow, Showing, Hiding, Cooling)
ENUM(MoleHoleType, None, Mole, Clock, Bomb, HelmetMole)

struct MoleHole {
  MoleHoleState state = MoleHoleState::ReadyToShow;
  MoleHoleType type = MoleHoleType::None;
  double countDown = 0;      // seconds to its next state
  bool helmetBreak = false;  // the mole has lost its helmet

  bool IsHittable() const { return state == MoleHoleState::Showing || state == MoleHoleState::Hiding; }
};

class MoleGame {
 public:
  struct Hit {
    MoleHoleType type = MoleHoleType::None;  // none: nothing was there
    int coins = 0;
  };

  MoleGame(const WhackAMoleSetting& setting, int holes, uint64_t seed);

  void Advance(double seconds);
  Hit HitObjectFromHole(int hole);

  bool IsOver() const { return countDownTime <= 0; }
  double CountDownTime() const { return countDownTime; }  // seconds left
  int CoinsWon() const { return coinsWon; }
  const std::vector<MoleHole>& Holes() const { return holes; }

 private:
  void Tick(double seconds);
  void TickHole(MoleHole& hole, double seconds) const;
  float NextInterval();
  void ShowRandomObject();
  MoleHoleType SelectRandomTypeByRate();
  bool CheckHoleTypeAvailable(MoleHoleType type);
  static void Empty(MoleHole& hole, double coolingTime);

  WhackAMoleSetting setting;
  RandomSource random;
  std::vector<MoleHole> holes;
  double countDownTime;
  double passedTime = 0;  // clocks and bombs don't change it
  double sinceTick = 0, sinceShow = 0;
  MoleHoleType lastAllowed = MoleHoleType::None;
  int inARow = 0;
  int coinsWon = 0;
};
