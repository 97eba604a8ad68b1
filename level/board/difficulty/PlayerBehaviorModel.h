// Counts what the player did in each level, and runs what others want to happen after such a thing.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "foundation/runtime/Singletons.h"

ENUM(PlayerBehaviorType, NormalLevelRepeat = 1, WatchAdsAddStepNum, UseCoinAddStepNum, UseProp, UseBoost,
     EveryDayFirstLevel, LevelWin, LevelFail, LastLevelUseCoinAddStepNum)

class PlayerBehaviorModel : public SingleTon<PlayerBehaviorModel> {
 public:
  static constexpr const char* LogKey = "#关卡难度调整#";  // "level difficulty"
  using Counts = std::map<PlayerBehaviorType, int>;

  void SetAction(PlayerBehaviorType type, std::function<void()> action, bool isJustOnce);
  void PlayAction(PlayerBehaviorType type);
  void ClearAction();  // forgets the actions, and the counts in memory

  const Counts& GetPlayerBehaviorByLevel(int level);
  void SavePlayerBehaviorByLevel(int level, const Counts& increments);
  static Counts GetPlayerBehaviorLocalData(int level);
  static void SavePlayerBehaviorLocalData(int level, const Counts& counts);  // without any the key goes
  static void ClearLocalDataByLevel(int level);                              // what is saved; the counts in memory stay
  static void ClearAllLocalData();

  static std::string ToString(const Counts& counts);  // "|1/2|4/1"; empty for none
  static Counts ToDictionary(std::string_view text);  // skips what it can't read

 private:
  struct PlayerBehaviorAction {
    bool IsJustUseOnce = false, IsHavePlay = false;
    std::function<void()> Action;
  };
  std::map<PlayerBehaviorType, std::vector<PlayerBehaviorAction>> RecordPlayerBehaviorEvents;
  std::map<int, Counts> playerBehavoirs;
};
