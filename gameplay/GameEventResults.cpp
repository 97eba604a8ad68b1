/*
 * Gives ClearLevelFailTimes an empty body, so calling it changes nothing.
 */
#include "gameplay/GameEvent.h"

void GameEvent::ClearLevelFailTimes() {}
