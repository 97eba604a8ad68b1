// Animations that keep time.
#pragma once

#include <functional>
#include <string>

#include "engine/time/DateTime.h"
#include "ui/shell/panels/UIPanelBase.h"

class Skeleton;

// "3, 2, 1, GO!" before a mini-game.
class ThreeTimeCountDown : public UIPanelBase {
 public:
  Ref<Object> root, blackBg;
  OptionalRef<Object> Three, Two, One, Go;
  Ref<Skeleton> skeletonGraphic;
  int countNum = 3;
  FIELDS(ThreeTimeCountDown, root, blackBg, Three, Two, One, Go, skeletonGraphic, countNum)

  void StartCountDown(std::function<void()> callback, int countNum = 3);
  void OnOpen() override { root->SetActive(true); }
  void OnClose() override { root->SetActive(false); }
};

// Starts a clock's animation when the device's second changes.
class ClockSyn : public Component {
 public:
  Ref<Skeleton> anim;
  std::string animStringName;
  FIELDS(ClockSyn, anim, animStringName)

  void OnEnable() override { hasStart = false; }
  void Frame() override;

 private:
  bool hasStart = false;
  DateTime priTime;
};
