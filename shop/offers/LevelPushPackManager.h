// The beginner's package, offered once before a hard level.
#pragma once

class LevelPushPackManager {
 public:
  static bool IsShowPushPack();
  static void OpenLevelPushPack();  // the level's own panel follows on every path
};
