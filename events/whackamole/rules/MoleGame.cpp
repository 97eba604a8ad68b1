#include "events/whackamole/rules/MoleGame.h"

#include <algorithm>
#include <cmath>

using enum MoleHoleState;
using enum MoleHoleType;

namespace {

constexpr double kTick = 0.1, kHiding = 0.8;  // seconds

}  // namespace

MoleGame::MoleGame(const WhackAMoleSetting& tuning, int holeCount, uint64_t seed)
    : setting(tuning), random(seed), holes(holeCount), countDownTime(tuning.totalCountDownTime) {}

// ----- the clock

void MoleGame::Advance(double seconds) {
  sinceTick += seconds;
  if (sinceTick < kTick || IsOver()) return;
  Tick(std::exchange(sinceTick, 0));
}

void MoleGame::Tick(double seconds) {
  countDownTime = std::max(0.0, countDownTime - seconds);
  passedTime += seconds;
  if (IsOver()) return;
  for (MoleHole& hole : holes) TickHole(hole, seconds);
  if (sinceShow < NextInterval()) {
    sinceShow += seconds;
  } else {
    sinceShow = 0;
    ShowRandomObject();
  }
}

void MoleGame::TickHole(MoleHole& hole, double seconds) const {
  if (hole.state == ReadyToShow) return;
  hole.countDown -= seconds;
  if (hole.countDown > 0) return;
  bool isMole = hole.type == Mole || hole.type == HelmetMole;
  if (hole.state == Cooling) {
    hole = {};
  } else if (hole.state == Showing && isMole) {
    hole = {.state = Hiding, .type = hole.type, .countDown = kHiding};
  } else {
    Empty(hole, setting.hideCoolingTime);
  }
}

void MoleGame::Empty(MoleHole& hole, double coolingTime) { hole = {.state = Cooling, .countDown = coolingTime}; }

// ----- what comes out

float MoleGame::NextInterval() {
  float drawn = random.Float(setting.minShowInterval, setting.maxShowInterval);
  if (!setting.useSpeedControl || passedTime <= setting.startPassedTime) return drawn;
  double speed = setting.defaultSpeed + passedTime / setting.increaseSpeedPerSec * setting.speedIncrease;
  return speed > 1 ? static_cast<float>(drawn / speed) : drawn;
}

void MoleGame::ShowRandomObject() {
  std::vector<MoleHole*> ready;
  for (MoleHole& hole : holes) {
    if (hole.state == ReadyToShow) ready.push_back(&hole);
  }
  if (ready.empty()) return;
  MoleHole& hole = *random.Pick(ready);
  hole.type = SelectRandomTypeByRate();
  hole.state = Showing;
  hole.countDown = hole.type == Clock        ? setting.clockShowTime
                   : hole.type == Bomb       ? setting.bombShowTime
                   : hole.type == HelmetMole ? setting.helmetMoleShowTime
                                             : setting.normalMoleShowTime;
}

// A kind that isn't allowed now leaves its place to the next one.
MoleHoleType MoleGame::SelectRandomTypeByRate() {
  float clock = setting.clockShowRate, helmet = clock + setting.helmetMoleShowRate,
        bomb = helmet + setting.bombShowRate;
  float drawn = random.Float(0, bomb + setting.normalMoleShowRate);
  if (drawn <= clock && CheckHoleTypeAvailable(Clock)) return Clock;
  if (drawn <= helmet && CheckHoleTypeAvailable(HelmetMole)) return HelmetMole;
  if (drawn <= bomb && CheckHoleTypeAvailable(Bomb)) return Bomb;
  return Mole;
}

bool MoleGame::CheckHoleTypeAvailable(MoleHoleType type) {
  auto [from, most] = type == Clock  ? std::pair(setting.clock_ShowPassedTime, setting.consecutive_ClockNum)
                      : type == Bomb ? std::pair(setting.bomb_ShowPassedTime, setting.consecutive_BombNum)
                                     : std::pair(setting.helmetMole_ShowPassedTime, setting.consecutive_HelmetMoleNum);
  if (setting.totalCountDownTime - countDownTime < from) return false;
  if (!setting.useConsecutiveControl) return true;
  inARow = std::exchange(lastAllowed, type) == type ? inARow + 1 : 1;
  return inARow <= most;
}

// ----- a hit

MoleGame::Hit MoleGame::HitObjectFromHole(int number) {
  MoleHole& hole = holes.at(number);
  if (IsOver() || !hole.IsHittable()) return {};
  Hit hit{.type = hole.type};
  switch (hole.type) {
    case HelmetMole:  // it stays for the rest of its time
      hole.type = Mole;
      hole.helmetBreak = true;
      return hit;
    case Mole:
      hit.coins = hole.helmetBreak ? setting.helmetMoleGetCoin : setting.normalMoleGetCoin;
      coinsWon += hit.coins;
      break;
    case Clock:
      countDownTime += std::trunc(setting.clockAddTime);
      break;
    case Bomb:
      countDownTime = std::max(0.0, countDownTime - std::trunc(setting.bombDeductTime));
      break;
    case None:
      break;
  }
  Empty(hole, setting.hittedCoolingTime);
  return hit;
}
