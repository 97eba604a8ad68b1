// The player's progress as the cloud keeps it: fields under short codes, and "KV" for all other saved values but those
// that belong to the device (SavedKeys). So a feature's saved values travel without a word. One that needs a rule of
// its own for that adds a field in its register.cpp:
//
//   CloudRecord::Add("GPB", WriteBought, ReadBought, {"GoldenPassBuyed"});
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/services/Cloud.h"
#include "engine/time/DateTime.h"
#include "foundation/player/SavedKeys.h"

namespace CloudRecord {

using Apply = std::function<void()>;
using Write = std::function<std::optional<Cloud::Value>()>;  // none: the record goes without it
// Only decodes, and answers what will write it into the store; null when it is damaged. Others' fields are in `record`.
using Restore = std::function<Apply(const Cloud::Node& field, const Cloud::Node& record)>;
using SavedKeys::Keys;

// Fields are restored in the order in which they were added. `keys` are those that it carries in place of "KV".
void Add(std::string code, Write write, Restore restore, Keys keys);
void AddCoreFields();  // levels, wallet and name

Cloud::Node Capture();
// Decodes all of it now; the answer writes it in one save. A damaged field is left out, with a line in the log. What
// was read from the store before is out of date afterwards.
Apply Decode(const Cloud::Node& record);

// What a player chooses by.
struct Summary {
  int level = 0, stars = 0, coins = 0;
  DateTime saved;  // in local time
  bool HasNoMoreThan(const Summary& other) const;
  bool IsFurtherThan(const Summary& other) const;
};
Summary Summarize(const Cloud::Node& record);

// For keeping a record in the store.
std::string ToText(const Cloud::Node& record);
Cloud::Node FromText(const std::string& text);

}  // namespace CloudRecord
