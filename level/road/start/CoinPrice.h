// Where a purchase of the level flow leads a player who is short of coins.
#pragma once

#include <functional>
#include <string>

namespace CoinPrice {

// The coin shop opens at once, for that reason.
void OpenShopFor(const std::string& reason, std::function<void()> closed = nullptr);

}  // namespace CoinPrice
