#include "level/tests/support/Undo.h"

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/specials/BlackHoles.h"
#include "level/specials/CountDownBombs.h"
#include "level/specials/Mirrors.h"
#include "level/specials/MoveBubbles.h"
#include "level/specials/Rings.h"
#include "level/specials/SnowMen.h"
#include "level/turn/BonusFly.h"
#include "level/turn/mainscript.h"

namespace {

std::string Describe(Ball& ball) {
  Object& bubble = *ball.object;
  std::string text = bubble.GetBelow<MirrorAnim>() ? "ring" : Str("item ", int{ball.ItemKind->editorBaseId});
  if (bubble.GetBelow<MirrorBallControl>()) text += " mirror";
  for (auto& worn : {ball.attachmentKind(), ball.SecondAttachmentKind()}) {
    if (worn) text += " " + ToName(worn->attachmentType);
  }
  if (ball.isHide) text += " hidden";
  if (ball.cloudCreator) text += " cloud creator";
  if (ball.isTarget) text += " pet";
  if (ball.isUnbreakable && !ball.IsAttach(AttachmentTypes::Shield)) text += " unbreakable";
  if (BallManager::instance()->IsCrowBall(ball)) text += " flies";
  if (auto* bomb = bubble.GetBelow<CountDownBombBall>()) text += Str(" ticks ", bomb->nowCount);
  if (auto* steps = bubble.GetBelow<BallStepCounter>()) text += Str(" moves ", steps->currentCount);
  if (auto* hole = bubble.GetBelow<BlackHoleBall>()) text += Str(" fed ", hole->suckBallCount);
  for (auto& held : ball.attachObject) {
    if (auto* snowMan = held ? held->Get<SnowMan>() : nullptr) text += Str(" snowman ", snowMan->hasMovedCount);
  }
  return text;
}

}  // namespace

void UnlockUndo(int owned) {
  Preferences::SetInt("NowLevel", 16);
  Preferences::SetInt("IsGetUpdateReward_TurnbackActivity", 1);
  Preferences::SetInt("HasGuideTurnback", 1);
  Preferences::SetInt("LeftTurnbackTime", owned);
}

std::string LevelAsSeen() {
  creatorBall& board = *creatorBall::Instance();
  std::string text;
  for (auto& row : board.squares) {
    for (auto& cell : row) {
      if (cell && cell->Busy()) text += Str(cell->row, ",", cell->col, " ", Describe(*cell->Busy()), "\n");
    }
  }
  if (board.ghostSquare) text += Str("ghost ", board.ghostSquare->row, ",", board.ghostSquare->col, "\n");
  const BubbleLauncher& launcher = *mainscript::Instance()->launcher;
  for (auto& cell : {launcher.boxCatapultSquare, launcher.boxSecondSquare}) {
    if (cell->Busy()) text += Str("loaded ", int{cell->Busy()->ItemKind->editorBaseId}, "\n");
  }
  float moves = LevelData::LimitAmount() + static_cast<float>(BonusFly::Instance()->Coming());
  if (launcher.propSquare->Busy()) --moves;  // it has brought its own
  return Str(text, "moves ", moves, "\nrescued ", LevelData::GetTargetCount(), "\n");
}
