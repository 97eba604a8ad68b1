// Objects that wander by themselves.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "engine/time/Tween.h"
#include "ui/kit/anim/Movements.h"

class Camera;

// Drifts from its middle to one random place after another, tilting as it goes. A remote setting can forbid it.
class RandomFloatImage : public Component {
 public:
  bool playing = false, autoStart = false;
  float radius = 0;  // the most that it tilts, in degrees
  float randomAreaLength = 0;
  double speed = 0;
  FIELDS(RandomFloatImage, playing, autoStart, radius, randomAreaLength, speed)
  METHODS(RandomFloatImage, Play)

  void Play();

  void OnStart() override;
  void Frame() override;

 private:
  Vec3 centerPosition, targetPosition;
  double totalDistance = 0;  // gone towards the target
};

// Drifts up and down.
class StraightFloatImage : public Component {
 public:
  Ease ease = Ease::InOutSine;
  double duration = 1;       // until it turns
  double sizeDeltaY = 500;   // pixels
  OptionalRef<Camera> temp;  // in whose world those are measured; none: the main one
  FIELDS(StraightFloatImage, ease, duration, sizeDeltaY, temp)
  METHODS(StraightFloatImage, StartPlayAnim)

  void StartPlayAnim();

  void OnEnable() override;
  void Frame() override;
  void OnDisable() override;

 private:
  Routine Drift();

  Vec3 selfPosition;
  RoutineHandle drift_;
  Tween move_;
};

// Moves by one offset after another. A unit that is no local move ends the row.
class SelfAnimation : public Component {
 public:
  bool loop = false;
  bool play = false;  // when it is enabled
  std::vector<DOAnimUnit> anims;
  FIELDS(SelfAnimation, loop, play, anims)
  METHODS(SelfAnimation, Play)

  void Play() { StartUnit(0); }

  void OnEnable() override;

 private:
  void StartUnit(size_t index);

  size_t flag = 0;  // units started
  Tween move_;
};
