// The level in play, and what is known of all others.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Static.h"
#include "foundation/plain/ItemColor.h"
#include "level/plan/LevelDifficult.h"
#include "level/plan/LevelText.h"
#include "level/plan/TargetManager.h"

struct TemporaryLevelData {
  ::LevelDifficult LevelDifficult = ::LevelDifficult::NORMAL;
  ::TargetType TargetType = ::TargetType::AllEliminate;
  int TotalTargetCount = 0;
  FIELDS(TemporaryLevelData, LevelDifficult, TargetType, TotalTargetCount)
};

// A level that is played in another form.
struct TestLevelMap {
  int originLevel = 0, testLevel = 0;
  FIELDS(TestLevelMap, originLevel, testLevel)
};
struct TestLevelMaps {
  std::vector<TestLevelMap> testLevelMapList;
  FIELDS(TestLevelMaps, testLevelMapList)
};

class LevelData {
 public:
  // ----- of the level in play
  static inline Static<std::vector<int>> map{std::vector<int>(LevelText::kCells)};
  static inline Static<std::vector<int>> attachMap{std::vector<int>(LevelText::kCells)};
  static inline Static<float> limitAmount{40.f}, OriginLimitAmount{0.f};
  static inline Static<std::shared_ptr<TargetManager>> targetManager;
  static inline Static<std::vector<ItemColor>> colorsDict;  // in play
  static inline Static<int> colors{0}, star1{0}, star2{0}, star3{0}, maxCols{0}, maxRows{0};
  static inline Static<LevelDifficult> difficult{LevelDifficult::NORMAL};
  static inline Static<std::array<int, 4>> powerups;
  static inline Static<std::array<int, 5>> randomcolor;
  static inline Static<std::vector<int>> WebProperty;
  static inline Static<std::vector<ItemColor>> orderColors;  // of the launcher's first bubbles
  static inline Static<bool> IsUseEnergy{true};

  static float LimitAmount() { return limitAmount; }
  static void SetLimitAmount(float moves) { limitAmount = moves < 0 ? 0 : moves; }

  static inline Static<std::map<std::string, std::string>> recordLevelDict;  // texts by name; empty for a missing one

  // ----- reading
  // Takes a read level over as the one in play.
  static void Apply(const LevelText& level);
  // False, with a log line that names that level and the level in play untouched, when the text is malformed.
  static bool ProcessGameDataFromString(std::string_view text, int level = 0);
  static bool LoadLevel(const std::function<void(int rows, int columns)>& loaded, int level = 0);
  static bool LoadDataFromLocal(int level);
  static std::string LoadLevelData(int level);  // after the rule of designated levels; empty when there is none
  static std::string GetLevelstring(const std::string& name);
  static std::string GetLevelstring(int level) { return GetLevelstring(std::to_string(level)); }
  static int GetDesignatedTestLevel(int level);
  static std::vector<ItemColor> GetRandomColor(const std::array<int, 5>& allowed);
  static std::pair<std::vector<int>, std::vector<int>> LoadLevelLines(int level, int lines);
  static int GetColorFromRandom();
  static int GetDoubleColorFromRandom();
  static void MakeEndless();  // the level in play: no end of moves, no goal, all props, any first bubbles

  // ----- for those who make levels
  static bool LoadLevel(int level);
  static std::string LevelPath();  // where texts are kept

  // ----- the goal of the level in play
  static void SetTarget(TargetType type) { targetManager = std::make_shared<TargetManager>(type); }
  static void AddTargetCount(int increment);
  static void SetTargetCount(int value);
  static void SetTotalTargetCount(int value);
  static int GetTargetCount();
  static bool CheckTargetComplete();
  static int CheckTargetDelta();

  // ----- summaries: of the open level unless a level is given
  static const TemporaryLevelData* GetTemporaryLevelData(int level);  // null for a level without a text
  static TargetType GetTarget();
  static int GetTotalTargetCount();
  static TargetType GetTargetOnLevel(int level);
  static LevelDifficult GetDifficult();
  static LevelDifficult GetDiffcultyOnLevel_NoDeal(int level);
  static LevelDifficult GetDifficultyOnLevel(int level);
  static void ClearTemporaryLevelDataDict();
  static TemporaryLevelData Summarize(const LevelText& level);

  // Nothing in the game calls these.
  static int GetFleeTarget();
  static bool ProcessDataFromString(std::string_view text) { return ProcessGameDataFromString(text); }
  // Hands over the first pieces between the slashes of a text, each with its place; -1: all.
  static void LoadLineData(std::string_view text, const std::function<void(int, std::string_view)>& action,
                           int most = -1);
  static bool IsLevelType(TargetType type, int level);
  static std::vector<int> GetLevelList();  // those that lie there
  static bool IsTargetCubs();
  static bool IsHardOrSurpHardLevel(int level);
  static void SetTemporaryLevelDataDict() {}  // nothing to do: the build writes the summaries
  static std::vector<TestLevelMap> GetTestLevels();

  // Nothing in the game reads these.
  static inline Static<int> challengeLoad{-1};  // noted by the panel before a level

 private:
  static LevelText Before();
  // By level; filled from the built-in resource at the first use.
  static std::map<int, TemporaryLevelData>& Summaries();
  // Of the text that is played as that level: it may be another level's.
  static inline Static<std::pair<int, TemporaryLevelData>> played;
  static inline StaticObject<std::map<int, TemporaryLevelData>> temporaryLevelDataDict;
};
