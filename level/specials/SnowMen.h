// A snowman's part of the turn and of the undo, and his figure. What he does stands in SnowMen.cpp.
#pragma once

#include "engine/objects/Object.h"
#include "level/board/AttachmentBase.h"

class ParticleSystem;
class Skeleton;
class SnowMan;

class Attachment_SnowMan : public AttachmentBase {
 public:
  int needMove = 0;  // jumps under way

  void Init() override;
  int CheckBelonging(Ball& ball) override { return GetAttachment(ball) ? selfNum : 0; }
  void RestoreBelonging(Ball& ball) override { AttachmentCreate(ball); }
  void BallStateRestore(Ball& ball, int ballState) override;
  void AttachmentCreate(Ball& ball) override;
  void NewTurnAction() override;

 private:
  Routine JoinTurns();
  Routine CountedJump(Ref<Ball> from, Ref<Ball> to);
  Routine Jump(Ref<Ball> from, Ref<Ball> to);
  void Settle(SnowMan& snowMan, Ball& from, Ball& to);
};

// The figure on a bubble. His count of jumps is also that bubble's state.
class SnowMan : public Component {
 public:
  int hasMovedCount = 0;
  Ref<Skeleton> snowManAnimation;
  Ref<ParticleSystem> effect;  // the flurry in which a bubble turns to snow
  FIELDS(SnowMan, snowManAnimation, effect)

  void SetState(int state);
};
