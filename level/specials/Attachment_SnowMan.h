// Snowmen: after every shot each one in view jumps onto another bubble and turns it to snow. After two jumps he melts.
#pragma once

#include "engine/objects/Object.h"
#include "level/board/AttachmentBase.h"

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
