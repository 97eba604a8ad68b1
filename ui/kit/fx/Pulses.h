// Small endless motions on the spot.
#pragma once

#include "engine/objects/Object.h"

class Image;

// A picture's alpha goes down and up.
class ImageBreathEffect : public Component {
 public:
  Ref<Image> targetImage;
  double maxPercent = 1, minPercent = 0;
  double speed = 1;  // ways a second
  FIELDS(ImageBreathEffect, targetImage, maxPercent, minPercent, speed)

  void Frame() override;

 private:
  double nowPercent = 1, isRight = 1;
};

// Grows for a second, and shrinks for one.
class UIBeat : public Component {
 public:
  Ref<Object> beatItem;
  double scale = 1.1;
  FIELDS(UIBeat, beatItem, scale)

  void OnEnable() override;
  void Frame() override;
  void OnDisable() override;

 private:
  Vec3 originalScale;
  double timer = 0;
  bool dir = false;  // it shrinks
};

// Turns clockwise, from an angle of its own.
class RotateMyself : public Component {
 public:
  double rotY = 0;
  double scale = 50;  // degrees a second
  bool isAutoPlay = true;
  FIELDS(RotateMyself, rotY, scale, isAutoPlay)

  void Frame() override;
};

// Turns on from however it stands.
class SelfRotate : public Component {
 public:
  double RotateSpeed = 0;  // degrees a second, counter-clockwise
  FIELDS(SelfRotate, RotateSpeed)

  void Frame() override;
};
