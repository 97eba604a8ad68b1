// The player's hammers, and what he gets for them. Fifty pieces are a hammer, three hammers a game.
#pragma once

#include "economy/Rewards.h"
#include "engine/time/DateTime.h"

namespace WhackAMoleModel {

constexpr const char* kPieces = "MoleHammerPieceNum";  // the saved count
constexpr int ExchangeHammerRatio = 50, consumeHammerNum = 3;

int HammerNum();
double NextHammer();  // how much of it there is, from 0 to 1
inline bool CanPlay() { return HammerNum() >= consumeHammerNum; }

// For the economy, inside a grant's save. All that shows hammers hears Update_WhackAMole_HammerGet.
void AddHammerPiece(int piece);
inline void AddHammer(int num) { AddHammerPiece(num * ExchangeHammerRatio); }

bool PayGame();           // false when there are too few
Grant PayHit(int coins);  // they are his at once
void ReportGame(int coins);

// One for an advert, once an hour.
DateTime FreeHammerTime();  // when the next one is there
bool IsFreeHammerReady();
void GiveFreeHammer();

}  // namespace WhackAMoleModel
