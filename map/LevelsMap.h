// The map of levels. It shows one chapter at a time, with the figure on the newest level; the rest of the game asks it
// how far the player has come. What happens when it is entered is told by MapEntry.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"
#include "level/plan/LevelModel.h"

class Chapter;
class MapCamera;
class MapLevel;
class Observers;
class WaypointsMover;
struct ChapterLand;

class LevelsMap : public ComponentSingleton<LevelsMap> {  // none outside the map
 public:
  using Action = std::function<void()>;

  Ref<MapCamera> mapCamera;
  Ref<WaypointsMover> waypointsMover;  // the figure
  Ref<Object> newestEffect;            // pulses under the newest level's button
  FIELDS(LevelsMap, mapCamera, waypointsMover, newestEffect)

  static constexpr int NORMAL_LEVEL_MAX = LevelModel::NORMAL_LEVEL_MAX;
  static inline Static<bool> isTestMode{false};  // nothing is locked
  static inline Static<int> standLevel{0};       // where the figure stood last; 0 before the first map
  Ref<Chapter> nowchapter;                       // the shown one; a dungeon's has a number below 0
  int openChapterNum = 1;                        // the newest level's, once it was entered
  std::vector<int> mapLevelStars;                // from level 1

  Signal<int> LevelSelected;
  Signal<> NowChapterSetComplete;
  Signal<int> OnChapterChange;

  // ----- how far the player has come: LevelsMapProgress.cpp
  static int LEVEL_NUM();
  static int CHAPTER_NUM();
  static const std::vector<int>& CHAPTER_LEVEL_ARRAY();
  static int NowLevel();                       // the newest one, at least 1; one beyond the last when all are won
  static int NewestMapLevel();                 // the same, but the last at most
  static int GetChapterMaxLevel(int chapter);  // the last level of the chapters up to that one
  static int GetChapterNumByLevel(int level);  // the last for a level beyond all
  static int GetChapterNumByLevel(int level, int& index);  // and the place in it, from 0
  static bool IsGameCleared();
  static bool IsLevelLocked(int level);
  static void ClearRetryRecord();
  int GetTotalStars() const;
  void LoadStarData(int level);  // those below that level count as won

  // ----- chapters: LevelsMapChapters.cpp
  // One that can't be loaded gives way to the next lower. `done` runs in any case, unless the scene ends first.
  void EnterChapter(int chapter, Action done = nullptr);
  void EnterChapterByCloud(int chapter, Action done = nullptr);
  // Puts it on the map in place of the shown one, with its buttons numbered. For a dungeon's own chapter.
  void ShowChapter(Chapter& chapter);
  bool HasChapter() const;
  static void SetCurChapterVisibility(bool on);  // also holds for chapters entered later
  void MapCameraFix();
  void SetCameraToLevel(int index);  // from 0 in the shown chapter
  void PlaceCharacterToLastUnlockedLevel(bool flash);
  void ShowFigure(bool on);  // never in a chapter where it doesn't stand
  void RefreshLevels();      // buttons and pulse

  // ----- buttons; null when the shown chapter has none of that level
  MapLevel* GetTargetLevel(int level) const;
  MapLevel* GetNewestLevel(int delta = 0) const;
  Object* GetLastFinishedMapLevel(int star) const;  // where the n-th new star of the open level lands

  // ----- the way into a level
  bool GetIsClickEnabled() const;
  void OnLevelSelected(int level);
  void PopAutoSelectLevel(int level);  // in a moment, unless a chest, a wheel or a guide is open
  // Of the newest level. The map after it opens that event's page.
  static void InsertOpenPlay(const std::string& returnsTo = "");
  // Who may take the play button over when all levels are won; the highest priority is asked first.
  // `nextLevel` is what it would open, for the button to show; 0 when it wouldn't.
  void RegisterActivityFindMore(int priority, std::function<bool()> handler, std::function<int()> nextLevel = nullptr);
  bool ActiveActivityFindMore();
  int NextLevel() const;  // what the play button opens, but for a competition's
  static void PlayOn();   // what the play button opens, for any other that sends him to play

  void GuidePopOrDailyReward(Action callback);

  void Observe(Observers& on);
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  struct FindMore {
    int priority;
    std::function<bool()> handler;
    std::function<int()> nextLevel;
  };
  void BuildChapter(int number, const ChapterLand& land);
  void AfterEnterChapter(int old);
  void OnWalkOver();

  std::vector<FindMore> findMores;
  int chapterRequests = 0;  // of loads that overlap, the last is shown
  bool isChapterVisible = true;
  bool wasNewestOpened = false;  // the panel before the newest level, on this map
};
