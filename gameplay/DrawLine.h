// The aim: follows the finger, traces the shot's path with its bounces, and chooses the cell where it will land.
// The path stands in DrawLine.cpp, the way through clear bubbles in DrawLineClear.cpp, the marks in DrawLineMarks.cpp.
#pragma once

#include <array>

#include "board/Kinds.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Ball;
class LineRenderer;
class Square;

class DrawLine : public Component {
 public:
  using Points = std::array<Vec2, 3>;  // the start, the first bounce or the end, the end or the second bounce
  static DrawLine* Instance() { return instance->Get(); }
  static inline Static<Points> waypoints;
  static inline Static<bool> IsUpdateRefresh{true};  // while false the aim does nothing

  bool draw = false;                                                              // the finger is down on the board
  Asset<Template> normalBallBase, specialBallBase, balleffect, simpleBallEffect;  // marks
  Ref<Object> targetball;                                                         // their parent
  // One of each per style.
  std::vector<Ref<Object>> lineGOs, AimLineParticaleGOs, AimLineParticaleSmallGOs, AimLineParticalePointGOs;
  Ref<Object> lineGO, AimLineParticaleGO, AimLineParticaleSmallGO, AimLineParticalePointGO;  // in use
  std::vector<std::vector<Ref<LineRenderer>>> lineRenderers;
  bool isShooted = false;  // a shot is on its way
  std::vector<Ref<Object>> targetballs, specialTargetBalls, balleffects, simpleBallEffects;
  bool bDrawTargetBall = false, lastDrawTargetBall = false;
  bool bAim = false;
  Ref<Square> lastFinalMesh;
  Ref<Ball> lastBallOnLine;
  Vec2 glassHitPos;  // the first clear bubble on the way; zero when there is none
  bool beAbsorbed = false;
  std::vector<Ref<Ball>> oldSameColorBalls;
  bool boostEnabled = false;
  std::vector<Ref<Square>> targetpos, LineSquare;
  FIELDS(DrawLine, normalBallBase, specialBallBase, balleffect, simpleBallEffect, targetball, lineGOs,
         AimLineParticaleGOs, AimLineParticaleSmallGOs, AimLineParticalePointGOs)

  void OnStart() override;
  void Frame() override;

  void Draw(Points& points, int num);
  Square* FindBox(Vec3 point);
  void GeneratePositionsPoints(const Points& points, int num);
  void HideAllPoints();
  void GetReversSquare(Vec2 first, Vec2 end, int num);

  // ----- marks
  Routine PreloadEffects();
  Object* CreateTargetBall();
  Object* CreateSpecialTargetBall();
  Object* CreateBallEffect();
  Object* CreateSimpleBallEffect();
  Object* GetTargetBall(int i);
  Object* GetBalleffect(int i);
  Object* GetSimpleBallEffect(int i);
  void HideAllTargetsAndEffects();
  void BallPos(Square* target);
  void ShowSimpleBallTarget(Square* cell, int index);
  void ShowSimpleBallTargetTips(Square* cell);
  Routine WaitForAbsorb();

 private:
  static inline Static<Ref<DrawLine>> instance;
};
