/*
 * Adds the points straight to mainscript's score; no popup is shown.
 */
#include "levelflow/GameScoreSystem.h"

#include "gameplay/mainscript.h"

void GameScoreSystem::PopupScore(int value, Vec3, const Asset<Template>&, bool) {
  mainscript::SetScore(mainscript::Score() + value);
}

void GameScoreSystem::FadePopupTexts() {}
