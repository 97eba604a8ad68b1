// Coins as the player's language writes them: "3,600" and "140,000".
#pragma once

#include <string>

std::string CoinText(int coins);
