// Builds the board when a level starts, and lets rows in at its top.
#include "content/remote/ConfigManager.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/FallToRecycle.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/road/AnimationManager.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kEnergyTutorialLevel = 17;  // whose board the tutorial's level plays

}  // namespace

void creatorBall::Wake() {
  if (Register()) useNewType = false;
}

int creatorBall::GetExceptLoadLevel() {
  int tutorial = ConfigManager::Instance().GetValue_int(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY);
  return tutorial == mainscript::Instance()->currentLevel ? kEnergyTutorialLevel : 0;
}

void creatorBall::Init() {
  mainscript& level = *mainscript::Instance();
  bool loaded = LevelData::LoadLevel(
      [this](int rowCount, int columnCount) {
        maxRows = rowCount;
        maxCols = columnCount;
      },
      GetExceptLoadLevel());
  if (!loaded) {
    level.SetEnabled(false);  // no board is no win
    return AnimationManager::LeaveForMap();
  }
  squares.assign(maxRows, std::vector<Ref<Square>>(maxCols));
  LevelRules::Now().BuildBoard(*this);
}

void creatorBall::LoadMap(const std::vector<int>& items, const std::vector<int>& attachments) {
  if (FallToRecycle* pots = FallToRecycle::Instance()) pots->ClearAllCoroutine();
  int count = 0;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      int cell = BoardRules::IndexOf({row, column}), item = items[cell];
      if (item == kGhostItem) {
        PlaceGhost(row, column);
      } else if (PlaceBall(row, column, item, attachments[cell])) {
        ++count;
      }
    }
  }
  if (LevelData::GetTarget() == TargetType::AllEliminate) mainscript::Instance()->TotalTargetNum = count;
  GamePrefabPool::Instance()->ballDespawnLimitAmount = count;
}

void creatorBall::LoadMap(const std::vector<std::vector<int>>& items, const std::vector<std::vector<int>>& attachments,
                          int lines) {
  for (int row = 0; row < lines; ++row) {
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      if (items[row][column] != kGhostItem) PlaceBall(row, column, items[row][column], attachments[row][column]);
    }
  }
}

void creatorBall::LoadMap(int level, int lines, int startRow) {
  auto [items, attachments] = LevelData::LoadLevelLines(level, lines);
  if (!items.empty()) PlaceLines(items, attachments, startRow, lines);
}

void creatorBall::PlaceLines(const std::vector<int>& items, const std::vector<int>& attachments, int first, int last) {
  for (int row = first; row < last; ++row) {
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      int cell = BoardRules::IndexOf({row, column});
      if (items[cell] != kGhostItem) PlaceBall(row, column, items[cell], attachments[cell]);
    }
  }
}

// False when the cell stays empty.
bool creatorBall::PlaceBall(int row, int column, int item, int attachment) {
  ItemKindRef kind = LevelEditorBase::THIS()->Item(item);
  Square* cell = GetSquareNullAble(row, column);
  if (!kind || !cell) return false;
  Ball* ball =
      createBall(cell->object->Position(), kind->color, false, kind, LevelEditorBase::THIS()->Attachment(attachment));
  cell->SetBusy(ball);
  ball->Row = row;
  ball->Col = column;
  if (ball->IfCanFly() && !BallManager::instance()->IsCrowBall(*ball)) ball->CubBallFlyScript();
  return true;
}

void creatorBall::LineInsertTop(const std::vector<std::vector<int>>& items,
                                const std::vector<std::vector<int>>& attachments, int lines, bool isStatic) {
  if (lines % 2) return;  // rows keep their shift
  MakeRoomAtTop(lines, isStatic);
  LoadMap(items, attachments, lines);
  TakeInRows(lines);
}

void creatorBall::LineInsertTop(int level, int lines, bool isStatic, int startRow) {
  auto [items, attachments] = LevelData::LoadLevelLines(level, lines);
  if (lines % 2 || items.empty()) return;
  MakeRoomAtTop(lines, isStatic);
  PlaceLines(items, attachments, startRow, lines);
  TakeInRows(lines - 1);
}

// The board moves down by so many rows; unless it is static, its top rises by as much.
void creatorBall::MakeRoomAtTop(int lines, bool isStatic) {
  mainscript& level = *mainscript::Instance();
  if (!isStatic) {
    Vec3 rise{0, level.gridSize.y * lines};
    Object* cells = GamePrefabPool::Instance()->GetGridPoolParent();
    level.topGo->SetPosition(level.topGo->Position() + rise);
    cells->SetPosition(cells->Position() + rise);
    level.view.fTopMeshPosY += rise.y;
  }
  for (int row = rows - 1; row >= lines; --row) {
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      Square* from = GetSquareNullAble(row - lines, column);
      Square* to = GetSquareNullAble(row, column);
      if (from && to) from->TransferSquare(*to);
    }
  }
}

// The new bubbles come first below their parent, as if the board had been built with them.
void creatorBall::TakeInRows(int last) {
  for (int row = last; row >= 0; --row) {
    for (int column = columns - 1; column >= 0; --column) {
      Square* cell = GetSquareNullAble(row, column);
      if (!cell || !cell->Busy()) continue;
      cell->Busy()->object->SetAsFirstSibling();
      cell->Busy()->ConnectNearBalls();
    }
  }
}
