// The race: platforms over lava, and the crowd on them. It opens after each level that counts, and shows how all jump
// on, who misses, and how the platform behind them goes down.
#pragma once

#include <vector>

#include "events/lavaquest/rules/LavaDungeonModel.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class Image;
class LavaDungeonActivity;
class LocalizedText;
class Text;

class LavaDungeonMapPanel : public MenuPanel {
 public:
  Ref<Object> position;                // its children are the places, from the far shore to this one
  Ref<Object> headIconArea, headIcon;  // the icon is copied
  Ref<Text> LevelText, peopleText;
  Ref<Image> levelPlate, peoplePlate, startBtn;
  Ref<LocalizedText> headline;
  Ref<CountDownBar> downBar;
  FIELDS_ON(MenuPanel, position, headIconArea, headIcon, LevelText, peopleText, levelPlate, peoplePlate, startBtn,
            headline, downBar)
  METHODS_ON(LavaDungeonMapPanel, MenuPanel, OnStartClick, OnInfoClick)

  void Init(LavaDungeonActivity& event);
  void OnStartClick();
  void OnInfoClick();

 private:
  Object& Place(int number);
  void Stand(int levels, int people, bool isInRace);
  void SayHowItStands();
  void ShowEnd();  // of the ceremony
  void ShowGuide(int step);
  Routine PlayOutcome(LavaDungeonModel::Outcome before);
  void Jump(Object& head, int from, int place, double delay, bool falls);

  Ref<LavaDungeonActivity> activity;
  std::vector<Ref<Object>> heads;  // his own first
};
