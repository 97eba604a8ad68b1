// Small forms of saved data that no one feature owns.
#pragma once

#include <cstdio>
#include <map>
#include <string>

#include "engine/core/Fields.h"
#include "engine/store/Preferences.h"

struct LevelRecordEntity {
  std::map<std::string, std::map<std::string, int>> dic;
  FIELDS(LevelRecordEntity, dic)
};

struct SerialInt {
  std::string ints;
  FIELDS(SerialInt, ints)
};

struct MyHashObject {
  std::string Key, Value;
  FIELDS(MyHashObject, Key, Value)
};

// How far the player has come in each level of a dungeon.
class PlayerPrefsDungeonLevelsManager {
 public:
  // Nothing in the game calls these.
  static void SaveLevelNumCount(int level, int value) { Preferences::SetInt(GetLevelKey(level), value); }
  static void ClearLevelNumProgress(int level) { Preferences::Delete(GetLevelKey(level)); }
  static std::string GetLevelKey(int number) {
    char key[40];
    std::snprintf(key, sizeof key, "DungeonLevel.%03d.PointToLevel", number);
    return key;
  }
  static int LoadLevelNumCount(int level) { return Preferences::GetInt(GetLevelKey(level)); }
};
