// The two things at the top of the garden: the hammers before a game, and the time in it.
#pragma once

#include "engine/objects/Object.h"

class Image;
class Text;

class HammerNumDropControler : public Component {
 public:
  Ref<Object> decOneText;  // the price, which rises from the counter as it is paid
  Ref<Object> flyHammer;   // leaves it then for the field
  FIELDS(HammerNumDropControler, decOneText, flyHammer)

  void ShowConsumeHammerAnim();
  void ChangeDropShow(bool show);
};

class WhackAMoleTimeSliderControler : public Component {
 public:
  Ref<Image> countDownSlider;
  Ref<Text> countDownText;
  Ref<Object> timeUpObject;
  FIELDS(WhackAMoleTimeSliderControler, countDownSlider, countDownText, timeUpObject)

  void FreshTimeUI(double countDownTime, int totalCountDownTime);
  void Punch();  // a clock or a bomb has changed it
  void ShowTimeUpAnim();
};

// How many hammers the player has, and how much of the next one.
class HammerPanel : public Component {
 public:
  Ref<Text> HammerNumText;
  Ref<Image> HammerAmount;
  FIELDS(HammerPanel, HammerNumText, HammerAmount)

  void Init();
};
