// The ten chapters as a ring of five drums: the chosen one stands in the middle, larger. The arrows and a tap on a side
// turn it by one place; a tap also opens the chapter.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Text;

class ThreeStateTab : public Component {
 public:
  Ref<Object> passShow, nowShow, lockShow;
  Ref<Object> remindObject;  // its prize waits
  Ref<Text> number;
  FIELDS(ThreeStateTab, passShow, nowShow, lockShow, remindObject, number)
  METHODS(ThreeStateTab, OnObjectClick)

  int lv = 0;  // the chapter, from 0
  void Show(int chapter);
  void OnObjectClick();
};

class RingScrollView : public Component {
 public:
  std::vector<Ref<ThreeStateTab>> tabs;  // from the left, each at its place
  FIELDS(RingScrollView, tabs)
  METHODS(RingScrollView, OnLeftClick, OnRightClick)

  void InitChild(int index);  // with that chapter in the middle
  void Renew() { InitChild(curChooseIndex); }
  void OnLeftClick() { StartRoutine(Turn(-1)); }
  void OnRightClick() { StartRoutine(Turn(1)); }
  void OnTabClick(ThreeStateTab& tab);

 private:
  Routine Turn(int by);
  Routine TurnAndOpen(int by, int lv);

  std::vector<Vec3> aniPoint;
  int curChooseIndex = 0;
};
