// Numbers as the player's language writes them.
#pragma once

#include <string>

std::string CoinText(int coins);  // "3,600" and "140,000"
// Of a number as Str writes it: "1.5", in German "1,5"; and "20%", in Turkish "%20".
std::string DecimalText(std::string number);
std::string PercentText(std::string number);
inline std::string PercentText(int number) { return PercentText(std::to_string(number)); }
