// Carries the stars that a win has newly earned: into the star chest's bar on the win screen or, where the chest
// stands on the map, onto the level's button there. It outlives the scenes; a restart of the game forgets the counts.
#pragma once

#include <functional>

#include "foundation/runtime/Singletons.h"

class StarsFlyControlerManager : public PersistentComponentSingleTon<StarsFlyControlerManager> {
 public:
  using Action = std::function<void()>;

  static StarsFlyControlerManager* Instance();  // made at its first use
  static bool isShowStarChestMap();

  // ----- the last win
  static int CurrentLevel();  // whose new stars are still to be shown; 0 for none. Saved
  static void SetCurrentLevel(int level);
  static inline Static<int> previousStarNum{0}, newStarNum{0};

  void StarsFly(const Action& callback, bool isOldPlayer);  // on the win screen
  // On the map. The callback comes when the stars have flown, or at once when there are none, which answers false.
  bool IsFlyStar(Action callback);

 private:
  Routine StarsFly(Action callback);
  void StarsFlyOfStarChestBtn(int deltaNum, bool isOldPlayer);
  void StarFly(int index, double waitSeconds, Action punchOverAction);
  void FlyComplete();
};
