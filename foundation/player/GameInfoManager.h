// The blackboard of one run: named values that features leave for each other, mostly across a scene change. Nothing of
// it is saved. Each name keeps one type; asking for another throws.
#pragma once

#include <any>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "engine/core/Enum.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/AnyValue.h"
#include "foundation/runtime/Singletons.h"

class ItemPackage;

class GameInfoManager : public SingleTon<GameInfoManager> {
 public:
  // ----- values by name
  template <class T>
  void AddGameTempData(std::string_view dataName, T&& data) {
    gameTempData_.insert_or_assign(std::string(dataName), ToAny(std::forward<T>(data)));
  }
  // Cleared at the next return to the map.
  template <class T>
  void AddOnceGameTempData(std::string_view dataName, T&& data) {
    autoRemoveTempData_.emplace(dataName);
    AddGameTempData(dataName, std::forward<T>(data));
  }
  // With coverage the value is taken off the board.
  template <class T>
  T GetGameTempData(std::string_view dataName, bool coverage, T defaultData) {
    auto found = gameTempData_.find(dataName);
    if (found == gameTempData_.end()) return defaultData;
    T data = FromAny<T>(found->second, dataName);
    if (coverage) gameTempData_.erase(found);
    return data;
  }
  std::string GetGameTempData(std::string_view dataName, bool coverage, const char* defaultData) {
    return GetGameTempData<std::string>(dataName, coverage, defaultData);
  }
  void AddNumGameTempData(std::string_view dataName, int data) {
    AddGameTempData(dataName, GetGameTempData(dataName, false, 0) + data);
  }
  void RemoveGameTempData(std::string_view dataName);
  void RemoveAllOnceGameData();

  // ----- levels entered
  int EnterGameTime = 0;                                          // in this run
  PlayerPrefLink<int> TodayEnterGameCount{"TodayEnterGameTime"};  // the day's check sets it back
  void AddEnterGameTime();

  // Reports what a reward gives: lives, boosters, props and undos, each kind as one event.
  static void FirebaseRecordItempackage(const ItemPackage& package, std::string_view source);

  // Nothing in the game reads these.
  int currentTestLevelNum = 0;  // the designated test level that was read in place of the one asked for

 private:
  std::map<std::string, std::any, std::less<>> gameTempData_;
  std::set<std::string, std::less<>> autoRemoveTempData_;
};
