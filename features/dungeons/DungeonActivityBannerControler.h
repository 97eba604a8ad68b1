// What lies over an island in place of the map's columns, corners and bottom bar, which rest while it is there: the way
// out, the jewels, and the next level.
#pragma once

#include "engine/objects/Object.h"

class Button;
class DungeonLifeManager;
class LocalizedText;

class DungeonActivityBannerControler : public Component {
 public:
  Ref<Button> quitBtn, levelBtn;
  Ref<LocalizedText> textParams;  // of the level's button
  Ref<DungeonLifeManager> lives;
  FIELDS(DungeonActivityBannerControler, quitBtn, levelBtn, textParams, lives)
  METHODS(DungeonActivityBannerControler, QuitDungeon, PlayLevel)

  void SetText(int level);
  void QuitDungeon();
  void PlayLevel();

  void OnStart() override;
  void OnDestroy() override;
};
