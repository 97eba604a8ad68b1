// The collection in the player's cloud record: a byte for each card and for each set, in the order of their tables.
#pragma once

#include <string>
#include <string_view>

#include "account/CloudRecord.h"

namespace CardCloud {

std::string GetCardsCompressStringData();
std::string GetCardsRewardCompressStringData();
// These only decode. The answer writes it; null when the text is damaged.
CloudRecord::Apply DepressStringToLocalData(std::string_view text);
CloudRecord::Apply DepressStringToRewardData(std::string_view text);

void AddFields();

}  // namespace CardCloud
