// The rules of a player's name, which all its editors share: how long, which words, and what a change costs.
#pragma once

#include <functional>
#include <string>

namespace PlayerNames {

constexpr int kLongest = 30;  // characters

bool HasNamedHimself();
int PriceAfter(int renames);  // in coins; the first is free
int Price();                  // of the next one
std::string Proposal();       // "User123"

// False, with a floating note that tells why, for an empty name and one with a forbidden word.
bool Check(const std::string& name);
// The name and the count of renames, in one save.
void Rename(const std::string& name);
// The same with the price in that save; `source` is for the analytics. With too few coins the shop opens instead.
bool BuyRename(const std::string& name, const std::string& source);

}  // namespace PlayerNames
