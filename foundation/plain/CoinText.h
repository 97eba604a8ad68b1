// Coins as the player's language writes them: "3600", and from five digits on in groups, "140,000".
#pragma once

#include <string>

std::string CoinText(int coins);
