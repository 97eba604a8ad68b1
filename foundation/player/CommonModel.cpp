/*
 * Reads and writes the player's record in the preferences. Most values are read afresh at each
 * call, but the open level and the stars are cached in members. Whoever changes the cached ones
 * also registers a callback that empties the cache, so that the next getter reads the saved value
 * again. The stars are one packed list under a single key, built from the older key per level when
 * it is missing.
 */
#include "foundation/player/CommonModel.h"

#include <algorithm>
#include <cstdio>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/services/Device.h"
#include "engine/store/Encoding.h"
#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/FilterSensitiveWords.h"

namespace {

constexpr std::string_view kStarsKey = "Level.Whole.StarsCount";
constexpr int kMostStars = 3;
constexpr int kMostLevels = 1'000'000;  // leaves room for sums with a level's number
constexpr char kIntTag = 1;             // the first byte of a saved list of ints

// Writes the tag byte, then each int as four bytes with the lowest first, and turns it all into
// Base64. {3, 258} becomes the bytes 1, 3 0 0 0, 2 1 0 0.
std::string PackInts(const std::vector<int>& numbers) {
  std::string bytes(1, kIntTag);
  for (int number : numbers) {
    for (int shift = 0; shift < 32; shift += 8) bytes += static_cast<char>(number >> shift);
  }
  return ToBase64(bytes);
}

std::vector<int> UnpackInts(std::string_view key) {
  std::string bytes = FromBase64(Preferences::GetText(key)).value_or("");
  // A whole list has one tag byte and four per number, so 9 bytes pass and 8 don't. Text that
  // can't be decoded has become empty and fails here too, which is why bytes[0] can be read below.
  if (bytes.size() % 4 != 1) {
    LogError(Str("Corrupt preference file for ", key));
    Preferences::KeepAside(key);
    return {};
  }
  if (bytes[0] != kIntTag) {
    LogError(Str(key, " is not a Int32 array"));
    Preferences::KeepAside(key);
    return {};
  }
  std::vector<int> numbers(bytes.size() / 4);
  for (size_t i = 0; i < numbers.size(); ++i) {
    // From the highest byte down, each step making room for the next. The casts to unsigned keep
    // bytes above 127 from spreading their sign into the others.
    for (int part = 3; part >= 0; --part) {
      numbers[i] = static_cast<int>(static_cast<unsigned>(numbers[i]) << 8 |
                                    static_cast<unsigned char>(bytes[1 + i * 4 + part]));
    }
  }
  return numbers;
}

// Stars were once saved level by level.
std::vector<int> OldStars() {
  // One more than there are levels, so that a level's number is its index; slot 0 belongs to no
  // level.
  std::vector<int> stars(CommonModel::levelCount() + 1);
  for (size_t level = 0; level < stars.size(); ++level) {
    char key[40];
    // Pads to three digits: level 7 is read from "Level.007.StarsCount", level 1234 from
    // "Level.1234.StarsCount".
    snprintf(key, sizeof key, "Level.%03d.StarsCount", static_cast<int>(level));
    stars[level] = Preferences::GetInt(key);
  }
  return stars;
}

}  // namespace

void CommonModel::Write(std::string_view key, int value) {
  Preferences::SetInt(key, value);
  Preferences::Save();
}

int CommonModel::NowLevel() const {
  int level = Preferences::GetInt("NowLevel", 1);
  // A saved 0 is read as level 1, but isn't rewritten.
  if (level >= 0) return std::clamp(level, 1, kMostLevels);
  // No play leads to that: the stars tell how far the player has come.
  Preferences::KeepAside("NowLevel");
  // Goes down from the last level to the newest one with stars. With stars up to level 41 the
  // result is 42; with none at all it is 1. Saving it makes later calls take the short way above.
  level = levelCount();
  while (level > 0 && Instance().GetLevelStarsCount(level) == 0) --level;
  Write("NowLevel", level + 1);
  return level + 1;
}

int CommonModel::OpenLevel() {
  // -1 means not read yet.
  if (openLevel_ == -1) openLevel_ = Preferences::GetInt("OpenLevel", 1);
  return openLevel_;
}

void CommonModel::SetOpenLevel(int level) {
  openLevel_ = level;
  Write("OpenLevel", level);
  Preferences::IfTakenBack([this] { openLevel_ = -1; });
  GameUtils::Log(Str("OpenLevel ", level));
}

// Finds the first chapter that ends at or after the newest level. With chapters ending at 20, 45
// and 80, level 30 gives chapter 2. The last chapter isn't asked for its end, so levels beyond 80
// give 3.
int CommonModel::ChapterNum() const {
  int last = std::max(1, chapterCount());
  for (int chapter = 1; chapter < last; ++chapter) {
    if (chapterMaxLevel(chapter) >= NowLevel()) return chapter;
  }
  return last;
}

// The way to the star list for all other methods here, since it loads the list when the cache is
// empty. The reference is good only until the cache is cleared or grows.
std::vector<int>& CommonModel::Stars() {
  if (starNumArray_.empty()) {
    if (!Preferences::Has(kStarsKey)) Preferences::SetText(kStarsKey, PackInts(OldStars()));
    starNumArray_ = UnpackInts(kStarsKey);
  }
  size_t levels = levelCount() + 1;
  // Levels added since the list was saved start with 0 stars. A longer list is not cut, so no
  // stars are lost.
  if (starNumArray_.size() < levels) starNumArray_.resize(levels);
  return starNumArray_;
}

int CommonModel::GetLevelStarsCount(int level) {
  const std::vector<int>& stars = Stars();
  // Limits the value on reading, because SetLevelStarsCount stores what it is given.
  return level >= 0 && level < static_cast<int>(stars.size()) ? std::clamp(stars[level], 0, kMostStars) : 0;
}

void CommonModel::SetLevelStarsCount(int level, int stars) {
  std::vector<int>& all = Stars();
  if (level < 0 || level >= static_cast<int>(all.size())) {
    LogError(Str("SaveLevelStarsCount Unexpected level = ", level, " maxLevel = ", levelCount()));
    return;
  }
  all[level] = stars;
  SaveLevelStarsArray();
}

void CommonModel::SaveLevelStarsArray() {
  // Takes the list through Stars(), so an empty cache is loaded first and never overwrites the
  // saved stars.
  Preferences::SetText(kStarsKey, PackInts(Stars()));
  Preferences::IfTakenBack([this] { starNumArray_.clear(); });
}

std::string CommonModel::PlayerName() {
  // The random name is saved at once, so that later calls return the same one.
  if (!Preferences::Has("PlayerName")) SetPlayerName(Str("User", Random::Int(0, 999)));
  // Filtered again on reading, as the key can be written without SetPlayerName.
  return FilterSensitiveWords::FilterSensitiveWord(Preferences::GetText("PlayerName"));
}

void CommonModel::SetPlayerName(const std::string& name) {
  Preferences::SetText("PlayerName", FilterSensitiveWords::FilterSensitiveWord(name));
  Preferences::Save();
}

const HeadIconJsonData* CommonModel::HeadIconJsonData() const { return headIcon(HeadPortrait()); }

int CommonModel::StartGameDays() const { return (DateTimeExpend::Now() - RecordFirstTime.GetValue()).Days(); }

std::string CommonModel::SystemLanguage() const { return Device::Language(); }

// ----- nothing in the game calls these

bool CommonModel::UseItem(PlayerPerfsType type, int count) {
  // The entry's name is the key: PlayerPerfsType::Gems spends from "Gems".
  std::string key = ToName(type);
  int owned = Preferences::GetInt(key);
  if (owned < count) return false;
  Write(key, owned - count);
  return true;
}

std::string CommonModel::Country() const { return Device::Region(); }
std::string CommonModel::DeviceModel() const { return Device::Model(); }
