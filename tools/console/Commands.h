// The console's own commands, by topic. Those of a feature lie with the feature.
#pragma once

#include "foundation/player/ConsoleWords.h"

namespace Commands {

void AddPlayerWords();    // levels, the wallet, saved values, the day
void AddServicesWords();  // adverts, remote settings, logs, the local services

// What words and quick buttons share.
void SetCoin(ConsoleCall& call, int coins);
void SetLife(ConsoleCall& call, int lives);
void SetAllProp(ConsoleCall& call, int count);
void SetAllBoost(ConsoleCall& call, int count);
void LevelChange(ConsoleCall& call, int targetLevelNum);  // kept within the map's levels

// A word that takes a number, and ends in silence without one.
void AddWithNumber(std::string word, std::function<void(ConsoleCall&, int)> command);
// A word that can't fail.
void AddPlain(std::string word, std::function<void(ConsoleCall&)> command);

inline std::string Orange(const std::string& text) { return "<color=#FF9D00>" + text + "</color>"; }

}  // namespace Commands
