// Shows how a level went: its number, the stars one after the other, the score counting up and the coins won.
#pragma once

#include "engine/objects/Object.h"

class Image;
class LocalizedText;
class Text;

class LevelResultPanel : public Component {
 public:
  Ref<LocalizedText> title;
  std::vector<Ref<Image>> stars;  // shown as empty; lit ones pop in
  OptionalRef<Text> score, coins;
  FIELDS(LevelResultPanel, title, stars, score, coins)

  void SkipWinMenuAnim();  // all of it is there at once

  void OnStart() override;

 private:
  Routine ShowStars(int count);
  void Light(Image& star);
  size_t lit = 0;
};
