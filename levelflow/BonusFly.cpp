/*
 * Changes the move limit at once, without a flight, and then clears mainscript's isBonusFly.
 */
#include "levelflow/BonusFly.h"

#include "board/LevelData.h"
#include "gameplay/mainscript.h"

Routine BonusFly::ShowBonus(int currentCount, Vec3, bool isAdd) {
  LevelData::SetLimitAmount(LevelData::LimitAmount() + (isAdd ? currentCount : -currentCount));
  mainscript::Instance()->isBonusFly = false;
  co_return;
}
