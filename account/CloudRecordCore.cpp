// The fields that every player's record has.
#include <algorithm>
#include <numeric>
#include <tuple>

#include "account/CloudRecord.h"
#include "account/OutsideName.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/core/Str.h"
#include "engine/store/Encoding.h"
#include "engine/time/Calendar.h"
#include "foundation/data/CompressString.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"

namespace {

using Cloud::Node;
using CloudRecord::Apply;

constexpr int kMostStars = 3;
constexpr size_t kMostLevels = 100'000;
constexpr int64_t kLatestSecond = 32'503'680'000;  // the year 3000
constexpr std::string_view kItemCounters = "ItemTypeNum_";

void AddCount(const char* code, const std::string& key, std::function<int()> get, std::function<void(int)> set,
              int least = 0) {
  auto restore = [set, least](const Node& field, const Node&) -> Apply {
    int count = field.Int().value_or(-1);
    if (count < least) return nullptr;
    return [set, count] { set(count); };
  };
  CloudRecord::Add(code, get, restore, {key});
}

void AddBalance(const char* code, const std::string& key) {
  AddCount(
      code, key, [key] { return Balance::Of(key); }, [key](int count) { Balance::Set(key, count); });
}

void AddProp(const char* code, int PropsJson::DateMessage::*prop) {
  auto set = [prop](int count) {
    PropsJson::DateMessage stock = PropsJson::GetData();
    stock.*prop = count;
    PropsJson::SaveData(stock);
  };
  AddCount(
      code, "PropData", [prop] { return PropsJson::GetData().*prop; }, set);
}

// ----- stars: a byte for each level, from level 0 on

Cloud::Value WriteStars() {
  std::vector<int> stars;
  for (int level = 0; level <= CommonModel::levelCount(); ++level) {
    stars.push_back(CommonModel::Instance().GetLevelStarsCount(level));
  }
  return CompressIntsToString::CompressIntsToCompressString(stars);
}

std::optional<std::string> StarsIn(const Node& field) {
  std::optional<std::string> stars = Gunzip(FromBase64(field.Text()).value_or(""), kMostLevels);
  bool areStars = stars && std::ranges::all_of(*stars, [](unsigned char count) { return count <= kMostStars; });
  return areStars ? stars : std::nullopt;
}

Apply RestoreStars(const Node& field, const Node&) {
  std::optional<std::string> stars = StarsIn(field);
  if (!stars) return nullptr;
  return [stars = *stars] {
    for (int level = 0; level <= CommonModel::levelCount(); ++level) {
      CommonModel::Instance().SetLevelStarsCount(level, level < std::ssize(stars) ? stars[level] : 0);
    }
  };
}

// ----- item counters: "type:count,type:count"

Cloud::Value WriteItems() {
  std::string text;
  for (const std::string& key : Preferences::Keys(kItemCounters)) {
    std::optional<TotalItemType> type = FromName<TotalItemType>(key.substr(kItemCounters.size()));
    if (type) text += Str(text.empty() ? "" : ",", static_cast<int>(*type), ":", InitScript::GetItemTypeNum(*type));
  }
  return text;
}

Apply RestoreItems(const Node& field, const Node&) {
  std::map<int, int> counts;
  std::string text = field.Text();
  for (std::string_view entry : Split(text, ",")) {
    if (entry.empty()) continue;
    std::vector<std::string_view> halves = Split(entry, ":");
    std::optional<int> type = ToNumber<int>(halves.front()), count = ToNumber<int>(halves.back());
    if (halves.size() != 2 || !type || !count || *count < 0) return nullptr;
    counts[*type] = *count;
  }
  return [counts] {
    for (const std::string& key : Preferences::Keys(kItemCounters)) Preferences::Delete(key);
    for (auto [type, count] : counts) InitScript::SetItemTypeNum(static_cast<TotalItemType>(type), count);
  };
}

Apply RestoreName(const Node& field, const Node&) {
  std::string name = OutsideName(field.Text());
  if (name.empty()) return nullptr;
  return [name] { CommonModel::Instance().SetPlayerName(name); };
}

Cloud::Value WriteTime() {
  return Str(static_cast<int64_t>((Calendar::UtcNow() - DateTime::UnixEpoch()).TotalSeconds()));
}

}  // namespace

void CloudRecord::AddCoreFields() {
  using Stock = PropsJson::DateMessage;
  AddCount(
      "LV", "NowLevel", InitScript::nowLevel, [](int level) { Preferences::SetInt("NowLevel", level); }, 1);
  Add("ST", WriteStars, RestoreStars, {"Level.Whole.StarsCount"});
  AddBalance("CO", "Gems");
  AddCount("LI", "Lifes", InitScript::GetLife, [](int lives) { Balance::Set("Lifes", lives); });
  AddBalance("B0", "BoostNum_0");
  AddBalance("B1", "BoostNum_1");
  AddBalance("B2", "BoostNum_2");
  AddBalance("TB", "LeftTurnbackTime");
  AddProp("P0", &Stock::BombNum);
  AddProp("P1", &Stock::HorizontalNum);
  AddProp("P2", &Stock::VerticalNum);
  AddProp("P3", &Stock::UniversalNum);
  Add("IT", WriteItems, RestoreItems, {Str(kItemCounters, "*")});
  Add("NM", [] { return CommonModel::Instance().PlayerName(); }, RestoreName, {"PlayerName"});
  Add("TM", WriteTime, [](const Node&, const Node&) { return [] {}; }, {});  // only shown
}

CloudRecord::Summary CloudRecord::Summarize(const Node& record) {
  std::string stars = StarsIn(record["ST"]).value_or("");
  int64_t second = std::clamp<int64_t>(ToNumber<int64_t>(record["TM"].Text()).value_or(0), 0, kLatestSecond);
  DateTime saved = DateTime::UnixEpoch().AddSeconds(static_cast<double>(second));
  return {.level = std::max(1, record["LV"].Int().value_or(1)),
          .stars = std::accumulate(stars.begin(), stars.end(), 0),
          .coins = std::max(0, record["CO"].Int().value_or(0)),
          .saved = saved + (Calendar::LocalNow() - Calendar::UtcNow())};
}

bool CloudRecord::Summary::HasNoMoreThan(const Summary& other) const {
  return level <= other.level && stars <= other.stars && coins <= other.coins;
}

bool CloudRecord::Summary::IsFurtherThan(const Summary& other) const {
  return std::tie(level, stars, coins) > std::tie(other.level, other.stars, other.coins);
}
