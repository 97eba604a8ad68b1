// The aim: follows the finger, traces the shot's path with its bounces, and chooses the cell where it will land.
// The finger and the picture stand in DrawLine.cpp, the path in DrawLineTrace.cpp, the marks in DrawLineMarks.cpp.
#pragma once

#include <array>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "level/plan/Kinds.h"

class Ball;
class LineRenderer;
class Square;

class DrawLine : public Component {
 public:
  // Marks of one look. Those that aren't needed are hidden until they are needed again.
  struct Marks {
    std::vector<Ref<Object>> all;
    size_t used = 0;
    void Begin();
    Object& Next(Object& parent, const Asset<Template>& look);
    void End();
  };
  static Single<DrawLine> Instance() { return *instance; }
  // What is drawn: the start, the first bounce or the end, the end or the second bounce.
  static inline Static<std::array<Vec2, 3>> waypoints;
  static inline Static<bool> IsUpdateRefresh{true};  // while false the aim does nothing

  bool draw = false;  // the finger is down on the board
  bool bAim = false;  // and points where a shot may go

  // ----- the line, in six styles: red, yellow, green, blue, violet, any other
  std::vector<Ref<Object>> lineGOs, AimLineParticaleGOs, AimLineParticaleSmallGOs, AimLineParticalePointGOs;
  Ref<Object> lineGO;                   // in use
  Ref<Object> AimLineParticaleGO;       // at its start
  Ref<Object> AimLineParticaleSmallGO;  // at its bounce
  Ref<Object> AimLineParticalePointGO;  // at its end
  std::vector<std::vector<Ref<LineRenderer>>> lineRenderers;

  // ----- marks
  Asset<Template> normalBallBase;    // the shot in its cell: a child per colour, the sixth for the wild card
  Asset<Template> specialBallBase;   // an empty cell that a power reaches
  Asset<Template> balleffect;        // a bubble that it reaches
  Asset<Template> simpleBallEffect;  // a bubble that the shot would match
  Ref<Object> targetball;            // the parent of all marks
  Marks targetballs, specialTargetBalls, balleffects, simpleBallEffects;
  bool bDrawTargetBall = false, lastDrawTargetBall = false;
  Ref<Square> lastFinalMesh;
  Ref<Ball> lastBallOnLine;

  // ----- the hold on a cell where the shot would match
  bool beAbsorbed = false;
  std::vector<Ref<Ball>> oldSameColorBalls;

  FIELDS(DrawLine, lineGOs, AimLineParticaleGOs, AimLineParticaleSmallGOs, AimLineParticalePointGOs, normalBallBase,
         specialBallBase, balleffect, simpleBallEffect, targetball)

  void Wake() override;
  void OnStart() override;
  void Frame() override;

  void HideAllPoints();  // until the next frame of aiming

  // Nothing in the game calls these.
  Vec3 FinalPoint() const;  // where the drawn line ends; far away when none is drawn

  // Nothing in the game reads these.
  bool isShooted = false;  // a shot is on its way

 private:
  struct Path;

  // ----- the finger and the picture
  void Follow();
  bool FollowFinger();  // false: this frame changes nothing
  void ShowHud(bool clear);
  void Rest();
  void Aim(int line);
  void CancelAim();
  void GeneratePositionsPoints();

  // ----- the path: line 0, or 1 and 2 beside it for a triple shot
  void Draw(Vec2 aim, int line);
  Path Trace(Vec2 start, Vec2 way);
  void DrawThrough(Vec2 start, Vec2 way);  // a shot that flies through bubbles
  void FindBox(Vec2 hit);                  // the cell for a shot that is stopped there
  void DropTarget();

  // ----- marks
  Routine PreloadEffects();
  void BallPos(Square& target);
  bool HoldsAlready(Powerups power);
  void ShowSimpleBallTarget(Square& cell, int look);
  void ShowSimpleBallTargetTips(Square& cell);
  void MarkCells(const std::vector<Ref<Square>>& cells);
  void MarkBalls(const std::vector<Ref<Ball>>& balls, Marks& marks, const Asset<Template>& look);
  void MarkWildCard(Square& cell);
  Routine WaitForAbsorb();

  static inline Static<Ref<DrawLine>> instance;
};
