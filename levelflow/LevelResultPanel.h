// Shows how a level went: its number, the stars one after the other, the score counting up and the coins won.
#pragma once

#include "engine/objects/Object.h"

class CountUp;
class LocalizedText;
class Skeleton;

class LevelResultPanel : public Component {
 public:
  Ref<LocalizedText> title;
  OptionalRef<Skeleton> winningStar;  // plays "01" to "03"
  OptionalRef<CountUp> score, coins;
  std::vector<Ref<Object>> notOffered;  // parts of the template that stay hidden
  FIELDS(LevelResultPanel, title, winningStar, score, coins, notOffered)

  void SkipWinMenuAnim();  // all of it is there at once

  void OnStart() override;

 private:
  Routine SoundStars(int count);
};
