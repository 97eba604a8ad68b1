// The spring garden with the board's path. It decides and pays nothing: it rolls with EasterModel, and plays back what
// that answers.
#pragma once

#include <vector>

#include "activities/page/EventPage.h"
#include "events/diceboard/rules/EasterModel.h"

class AnimDice;
class BaseFillBar;
class EasterActivity;
class EggScene;
class LocalizedText;
class ModuleItemSlotPanel;
class Skeleton;

class EasterActivityPanel : public EventPage {
 public:
  std::vector<Vec2> fields;  // from the garden's middle, the start first. tools/art draws the path through them
  Ref<Skeleton> dragon, chest;
  std::vector<Ref<Object>> eggs;  // as many as the board has
  Ref<AnimDice> die;
  Ref<Object> dieLands, lapLight;
  Ref<EggScene> eggScene;
  Ref<LocalizedText> title, playText;
  Ref<BaseFillBar> fillBar;  // laps of the stage
  Ref<ModuleItemSlotPanel> prize;
  Ref<Object> playBtn;
  FIELDS_ON(EventPage, fields, dragon, chest, eggs, die, dieLands, lapLight, eggScene, title, playText, fillBar, prize,
            playBtn)
  METHODS_ON(EasterActivityPanel, EventPage, OnPlayClick, OnGardenClick, OnMoreClick, OnInfoClick)

  // ----- its buttons
  void OnPlayClick();    // rolls; without a die it leads to a level
  void OnGardenClick();  // rolls
  void OnMoreClick();
  void OnInfoClick();

  void Frame() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Vec3 PlaceOf(int field) const;
  void Opened() override;
  void Show() override;
  void ShowStage(const EasterStage& stage);
  void LayEggs(int dragonOn);
  void ShowGuide();

  Routine Roll();
  Routine Hop(int to, int step, int coins);
  Routine CelebrateLap(EasterRoll roll);
  Routine CrackEgg(int field, Grant prize);
  Routine Present(Grant prize, int chestColor = 0);

  Ref<EasterActivity> activity;
  bool isRolling = false, isPresenting = false, canRoll = false;
};
