#include "board/ColorManager.h"

#include "board/Ball.h"
#include "board/LevelEditorBase.h"
#include "engine/core/Str.h"
#include "foundation/data/Debuger.h"

void ColorManager::SetColor(Ball& ball, ItemColor color) {
  Debuger::Log(Str("Replace color ", ToName(color)));
  ball.SetItemKind(LevelEditorBase::THIS()->FindItem(color));
}
