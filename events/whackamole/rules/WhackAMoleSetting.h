// How a game is tuned. "Activities/WhackAMoleSetting.data.json" has what is played; these values count for what it
// leaves out. Times are in seconds.
#pragma once

#include "engine/core/Fields.h"

struct WhackAMoleSetting {
  int totalCountDownTime = 60;
  float maxShowInterval = 0.5f, minShowInterval = 0.3f;  // from one that comes out to the next

  float normalMoleShowRate = 1.5f, helmetMoleShowRate = 1, bombShowRate = 1, clockShowRate = 0.1f;  // weights
  float normalMoleShowTime = 2, helmetMoleShowTime = 2, bombShowTime = 1, clockShowTime = 1;
  float hideCoolingTime = 3, hittedCoolingTime = 5;  // how long a hole then stays empty

  int normalMoleGetCoin = 10, helmetMoleGetCoin = 20;
  float bombDeductTime = 5, clockAddTime = 5;  // whole seconds count

  // What comes out comes faster and faster.
  bool useSpeedControl = false;
  float startPassedTime = 30, defaultSpeed = 1, speedIncrease = 0.2f, increaseSpeedPerSec = 5;

  // At most so many of a kind in a row.
  bool useConsecutiveControl = false;
  int consecutive_HelmetMoleNum = 10, consecutive_BombNum = 10, consecutive_ClockNum = 10;

  // None of a kind before that time.
  float helmetMole_ShowPassedTime = 0, clock_ShowPassedTime = 0, bomb_ShowPassedTime = 0;

  FIELDS(WhackAMoleSetting, totalCountDownTime, maxShowInterval, minShowInterval, normalMoleShowRate,
         helmetMoleShowRate, bombShowRate, clockShowRate, normalMoleShowTime, helmetMoleShowTime, bombShowTime,
         clockShowTime, hideCoolingTime, hittedCoolingTime, normalMoleGetCoin, helmetMoleGetCoin, bombDeductTime,
         clockAddTime, useSpeedControl, startPassedTime, defaultSpeed, speedIncrease, increaseSpeedPerSec,
         useConsecutiveControl, consecutive_HelmetMoleNum, consecutive_BombNum, consecutive_ClockNum,
         helmetMole_ShowPassedTime, clock_ShowPassedTime, bomb_ShowPassedTime)

  static WhackAMoleSetting Load();  // a remote one that can't be played gives way to the shipped one
  bool IsPlayable() const;
};
