// Things that shake: a camera's picture, a camera's place on the screen, a picture that wants attention, a bubble.
#pragma once

#include <vector>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "ui/kit/ShakeController.h"

class Camera;

// A longer shake of the picture, which dies down in its second half. It is off while nothing shakes.
class AdvanceShakeController : public PictureShake {
 public:
  double m_shakeTime = 1.1;
  FIELDS_ON(PictureShake, m_shakeTime)

  void Wake() override { originSize = m_size; }
  void Frame() override;
  void OnDisable() override { m_size = originSize; }

 private:
  float originSize = 1;
};

// Jitters a camera's part of the screen: for a moment the first time, for a second ever after.
class ShakeCamera : public Component {
 public:
  static inline Static<Ref<ShakeCamera>> instance;  // the one that woke last

  Ref<Camera> cam;
  FIELDS(ShakeCamera, cam)
  METHODS(ShakeCamera, ShakeOpen)

  void ShakeOpen() { isshakeCamera = true; }

  void Wake() override { instance = Ref(this); }
  void Frame() override;

 private:
  static constexpr double kFirstFrameTime = 0.03;  // so that the first frame jitters already
  bool isshakeCamera = false;
  double shakeTime = 0.2;              // left
  double frameTime = kFirstFrameTime;  // since the last jitter
};

// Wobbles in bursts, with pauses between them.
class ShakeRemindImg : public Component {
 public:
  Vec3 positionShake, angleShake;  // how far
  double cycleTime = 0.2;
  int cycleCount = 6;
  bool fixShake = false;  // else each cycle is smaller than the last
  bool unscaleTime = false;
  bool bothDir = true;
  double shakeBetweenTime = 0;
  FIELDS(ShakeRemindImg, positionShake, angleShake, cycleTime, cycleCount, fixShake, unscaleTime, bothDir,
         shakeBetweenTime)
  METHODS(ShakeRemindImg, Restart)

  void Restart();

  void OnEnable() override;
  void OnDisable() override;

 private:
  Routine Wobble();
  void Swing(double by);

  RoutineHandle wobble_;
  Vec3 startPosition, startAngles;
};

// A bubble of the scenery that rocks through a round of turns, after a random wait, until it is hidden.
class BallShakeSelf : public Component {
 public:
  struct SelfRotate {
    double time = 0;
    Vec3 targetRotation;
    FIELDS(SelfRotate, time, targetRotation)
  };
  float maxRandomWaitTime = 0, minRandomWaitTime = 0;
  std::vector<SelfRotate> rotates;
  FIELDS(BallShakeSelf, maxRandomWaitTime, minRandomWaitTime, rotates)
  METHODS(BallShakeSelf, Start, ShowParticle)

  void Start();
  void ShakeSelf();
  void ShowParticle();  // its first child, for a moment

  void OnStart() override { Start(); }

 private:
  size_t flag = 0;  // the next turn
};
