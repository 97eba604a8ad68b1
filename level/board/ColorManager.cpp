#include "level/board/ColorManager.h"

#include "engine/core/Str.h"
#include "engine/draw/SpriteRenderer.h"
#include "foundation/data/Debuger.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/plan/LevelEditorBase.h"

void ColorManager::SetColor(Ball& ball, ItemColor color) {
  Debuger::Log(Str("Replace color ", ToName(color)));
  ball.SetItemKind(LevelEditorBase::THIS()->FindItem(color));
}

// ----- nothing in the game calls these

void ColorManager::SetColor(int) {
  Ball* ball = object->Get<Ball>();
  if (ball && ball->ItemKind && ball->BallSpr()) ball->BallSpr()->sprite = ball->ItemKind->sprite;
}

void ColorManager::ChangeRandomColor() {
  Ball* ball = object->Get<Ball>();
  if (!ball) return;
  ball->DestroyPrefabs();
  creatorBall& builder = *creatorBall::Instance();
  ball->SetItemKind(builder.GetItemKindByColor(builder.GetRandomColor()));
}
