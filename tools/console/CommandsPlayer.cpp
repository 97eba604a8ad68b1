// Commands that change what the player has and how far he has come.
#include <algorithm>
#include <map>

#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/Rewards.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "map/LevelsMap.h"
#include "tools/console/Commands.h"

namespace Commands {
namespace {

constexpr int kForceSlots = 10;
constexpr int kMostDays = 36500;  // keeps the game's clock inside the calendar

using PropCount = int PropsJson::DateMessage::*;
// Member pointers let ChangePref pick the count to change by its key. A key that isn't in this
// table, nor Gems or Lifes, is stored as a plain preference.
const std::map<std::string, PropCount> kPropKeys = {{"Prop_Bomb", &PropsJson::DateMessage::BombNum},
                                                    {"Prop_Line", &PropsJson::DateMessage::HorizontalNum},
                                                    {"Prop_All", &PropsJson::DateMessage::UniversalNum},
                                                    {"Prop_Vert", &PropsJson::DateMessage::VerticalNum}};

// Without a number nothing changes and the answer is false, which makes the panel print its fail
// text.
bool OpenLevel(ConsoleCall& call) {
  std::optional<int> level = call.Number(1);
  if (level) LevelChange(call, *level);
  return level.has_value();
}

// Needs a key and a text after the word; both are read from tokens only once Has(2) has confirmed
// them.
bool ChangeStringPref(ConsoleCall& call) {
  if (!call.Has(2)) return false;
  const std::string& key = call.tokens[1];
  if (key == "Gems" || key == "Lifes") return false;  // a text there would wipe the balance
  Preferences::SetText(key, call.tokens[2]);
  return true;
}

// The form of the value decides: "-p Foo 7" stores a whole number, "-p Foo bar" falls back to a
// text, and "-p Gems 50" goes through SetCoin. "-p Gems bar" fails, since the fallback refuses
// that key.
bool ChangePref(ConsoleCall& call) {
  std::optional<int> number = call.Number(2);
  if (!number) return ChangeStringPref(call);
  const std::string& key = call.tokens[1];
  if (key == "Gems") {
    SetCoin(call, *number);
  } else if (key == "Lifes") {
    SetLife(call, *number);
  } else if (auto prop = kPropKeys.find(key); prop != kPropKeys.end()) {
    // The whole stock is read, changed in one place and written back, so the other props keep
    // their counts. A value of -5 becomes 0.
    PropsJson::DateMessage stock = PropsJson::GetData();
    stock.*prop->second = std::max(0, *number);
    PropsJson::SaveData(stock);
  } else {
    Preferences::SetInt(key, *number);
  }
  return true;
}

// Reads the key as whole number, fraction and text in turn, as the type it was stored with isn't
// known here.
bool PrintPref(ConsoleCall& call) {
  if (!call.Has(1)) return false;
  const std::string& key = call.tokens[1];
  call.print(Str(key, ":", Preferences::GetInt(key)));
  call.print(Str(key, ":", Preferences::GetFloat(key)));
  call.print(Str(key, ":", Preferences::GetText(key)));
  return true;
}

// Collects one of each named item type except None and gives them as a single package.
void GetAllReward(ConsoleCall& call) {
  std::vector<SubItemData> items;
  for (const auto& [value, name] : NamesOf<TotalItemType>().byValue) {
    if (auto type = static_cast<TotalItemType>(value); type != TotalItemType::None) items.push_back({type, 1});
  }
  Rewards::Give(ItemPackage(items), nullptr);
  call.print("尝试获取所有奖励");  // "tries to get all rewards"
}

// The limit holds both ways: 50000 becomes 36500, and -50000 becomes -36500.
void ChangeDay(ConsoleCall& call, int days) {
  days = std::clamp(days, -kMostDays, kMostDays);
  DateTimeExpend::SetDayChange(days);
  call.print(Str("DayChange", days));
}

// Takes the event out of the list of forced ones, or puts it in. Answers which.
const char* ToggleForceFlag(const std::string& event) {
  // Remembers the lowest empty slot, but the search goes on to the last one: the event may lie
  // behind a gap. With slot 0 empty and the event in slot 3, stopping early would store it twice
  // instead of removing it.
  std::string free;
  for (int slot = 0; slot < kForceSlots; ++slot) {
    std::string key = Str("Console_Force_Activity_", slot), held = Preferences::GetText(key);
    if (held == event) {
      Preferences::Delete(key);
      return " shutDown";
    }
    if (held.empty() && free.empty()) free = key;
  }
  if (free.empty()) return " fail(list is Full)";
  Preferences::SetText(free, event);
  return " active";
}

// An empty name must be refused here, because ToggleForceFlag would take an empty slot for a
// match.
bool ForceActiveActivity(ConsoleCall& call) {
  if (!call.Has(1) || call.tokens[1].empty()) return false;
  call.print(Str("Force Activity ", call.tokens[1], ToggleForceFlag(call.tokens[1])));
  return true;
}

}  // namespace

// Spends the whole balance before adding, so the amount is set and not added: from 30 to 100 it
// spends 30, then adds 100. The message reads the balance back.
void SetCoin(ConsoleCall& call, int coins) {
  InitScript::Instance()->SpendGems(InitScript::Gems());
  InitScript::Instance()->AddGems(coins);
  call.print(Orange(Str("Change coin To ", InitScript::Gems(), " Complete")));
}

void SetLife(ConsoleCall& call, int lives) {
  InitScript::SetLifes(lives);
  call.print(Orange(Str("Change life To ", InitScript::Lifes(), " Complete")));
}

void SetAllProp(ConsoleCall& call, int count) {
  PropsJson::SaveData({count, count, count, count});
  call.print(Orange(Str("Change Prop Num To ", count, " Complete")));
}

// Boosts are numbered from 0 to kOwnedBoosts - 1, and all get the same count.
void SetAllBoost(ConsoleCall& call, int count) {
  for (int boost = 0; boost < InitScript::kOwnedBoosts; ++boost) InitScript::SaveBoostNum(boost, count);
  call.print(Orange(Str("Change Boost Num To ", count, " Complete")));
}

// Rewrites the saved progress first and then brings an open map in line with it. Without a map the
// saved values alone change.
void LevelChange(ConsoleCall& call, int targetLevelNum) {
  // With 200 levels, 500 becomes 200 and -3 becomes 1.
  int target = std::max(1, std::min(targetLevelNum, LevelsMap::LEVEL_NUM()));
  int chapter = LevelsMap::GetChapterNumByLevel(target);
  Preferences::SetInt("OpenChapterNum", chapter);
  Preferences::SetInt("NowLevel", target);
  // For target 5, levels 1 to 4 get three stars and all from 5 on get none, so a jump back also
  // wipes the stars of later levels.
  for (int level = 1; level <= LevelsMap::LEVEL_NUM(); ++level)
    CommonModel::Instance().SetLevelStarsCount(level, level < target ? 3 : 0);
  LevelsMap::standLevel = target;  // else the figure would walk all the way
  if (Ref<LevelsMap> map = LevelsMap::Instance()) {
    map->LoadStarData(target);
    map->openChapterNum = chapter;
    // The map is checked again inside the callback, as it may be gone by the time that runs.
    map->EnterChapter(chapter, [map] {
      if (map) map->SetCameraToLevel(0);
    });
  }
  call.print(Orange(Str("Change Open Level To ", target, " Complete")));
  // ConsolePanel keeps this flag and reloads the scene once it is closed.
  call.needReInMap = true;
}

// Words that can fail go straight to ConsoleWords::Add; the other two helpers always report
// success.
void AddPlayerWords() {
  ConsoleWords::Add("levelopen", OpenLevel);
  ConsoleWords::Add("-l", OpenLevel);
  AddWithNumber("-c", SetCoin);
  ConsoleWords::Add("-p", ChangePref);
  ConsoleWords::Add("-ps", ChangeStringPref);
  ConsoleWords::Add("-pp", PrintPref);
  // Unlike "-p" it writes the number under the key as it stands, with no special path for Gems,
  // Lifes or props. Without a number it does nothing.
  AddPlain("-sald", [](ConsoleCall& call) {
    if (auto number = call.Number(2)) Preferences::SetInt(call.tokens[1], *number);
  });
  AddPlain("-tgar", GetAllReward);
  AddWithNumber("-hth", [](ConsoleCall&, int hats) { InitScript::SetItemTypeNum(TotalItemType::HatTrick_Hat, hats); });
  AddWithNumber("-dc", ChangeDay);
  ConsoleWords::Add("-fa", ForceActiveActivity);
  AddPlain("-dcs", [](ConsoleCall&) { GameInfoManager::Instance().AddGameTempData("DifficultControlShow", 1); });
}

}  // namespace Commands
