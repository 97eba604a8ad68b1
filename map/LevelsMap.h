// The map of all levels, chapter above chapter. Other parts of the game ask it how far the player has come.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"

class LocalizedText;
class MapLevel;
class ScrollView;
class Template;

class LevelsMap : public ComponentSingleton<LevelsMap> {  // none outside the map
 public:
  static constexpr int NORMAL_LEVEL_MAX = 10000;  // levels above are of other modes
  static int LEVEL_NUM();
  static int CHAPTER_NUM();
  static const std::vector<int>& CHAPTER_LEVEL_ARRAY();
  static int NowLevel();                       // the newest one, at least 1
  static int GetChapterMaxLevel(int chapter);  // the last level of the chapters up to that one
  static bool IsGameCleared();

  bool HasChapter() const { return !levels.empty(); }  // its land is built
  int GetTotalStars();
  MapLevel* GetTargetLevel(int level);  // null when there is no button of it
  MapLevel* GetNewestLevel(int delta = 0) { return GetTargetLevel(NowLevel() + delta); }
  void OnLevelSelected(int level);
  void PlayNewestLevel();
  METHODS(LevelsMap, PlayNewestLevel)

  Signal<int> LevelSelected;

  Ref<ScrollView> view;
  Asset<Template> land, levelButton;
  Ref<Object> newestEffect;      // under the newest level's button
  Ref<Object> hero;              // stands beside it
  Ref<LocalizedText> nextLevel;  // on the play button
  FIELDS(LevelsMap, view, land, levelButton, newestEffect, hero, nextLevel)

  void OnStart() override;

 private:
  static int NextLevel();  // that the play button starts
  void Build();
  void AddLevel(Vec2 place);
  void PlaceNewest();
  std::vector<Ref<MapLevel>> levels;  // by number, from level 1
};
