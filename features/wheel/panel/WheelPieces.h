// Small components around the wheel's panel, and the two chests that it pays from.
#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/shell/hub/TurntableType.h"

class Image;
class TurntableControler;

// On an event's button: opens that event's wheel.
class QuickViewTurntableType : public Component {
 public:
  TurntableType openType = TurntableType::Activity;
  FIELDS(QuickViewTurntableType, openType)
  METHODS(QuickViewTurntableType, OnClick)
  void OnClick();
};

// Hides the layout that it is a child of.
class TurntableOnable : public Component {
 public:
  METHODS(TurntableOnable, CloseObj)
  void CloseObj();
};

struct ReplaceTurntable {
  Asset<Sprite> useSprite;
  std::string days;  // a remote window (ActivityRun.h)
  int useTurntableId = 0;
  TurntableType turntableType = TurntableType::Normal;
  FIELDS(ReplaceTurntable, useSprite, days, useTurntableId, turntableType)
};

// In certain days the normal wheel leads to another one than usual.
class TurntableTimeSwitch : public Component {
 public:
  Ref<Image> targetImage;
  Ref<TurntableControler> controller;
  std::vector<ReplaceTurntable> turntables;  // the first that fits counts
  FIELDS(TurntableTimeSwitch, targetImage, controller, turntables)
  void OnEnable() override;
};

class Turntable_BarChest : public BaseChestSpine {
 public:
  Ref<Skeleton> chestCurSkeAni;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni)
  void ShowChest(std::function<void()> onChestOpen) override;
};

class Turntable_Jackpot_Chest : public BaseChestSpine {
 public:
  Ref<Skeleton> chestCurSkeAni, chestCurSkeAni2;  // the chest, and the light that gathers around it
  OptionalRef<Object> chestFollowEffect2;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni, chestCurSkeAni2, chestFollowEffect2)
  void ShowChest(std::function<void()> onChestOpen) override;

 private:
  void EffectInit();
};
