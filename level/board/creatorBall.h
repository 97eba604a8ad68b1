// Builds the board of a level, makes its bubbles and answers questions about the grid.
// The grid stands in creatorGrid.cpp, the board in creatorBoard.cpp, the bubbles in creatorBubbles.cpp.
#pragma once

#include "foundation/runtime/Singletons.h"
#include "level/plan/BoardRules.h"

class Ball;
class Square;

class creatorBall : public OnlyComponentSingleton<creatorBall> {
 public:
  // ----- the grid
  static constexpr int columns = LevelText::kColumns;  // of an even row; odd rows have one cell less
  static constexpr int rows = LevelText::kRows;
  int maxCols = 0, maxRows = 0;                   // of the level
  double offsetStep = 0.067;                      // how far odd rows are shifted
  std::vector<std::vector<Ref<Square>>> squares;  // [row][column]

  // ----- the builder
  Asset<Template> attachPrefab;
  Ref<Object> nowghost, ghostBorder;  // of levels with the escaping ghost
  Ref<Square> ghostSquare;
  std::vector<ItemColor> EliminatiedBallColors;  // by the energy lamp: the launcher keeps off them
  bool useNewType = false;
  bool AllBallRecycle = false;  // all bubbles are being taken back
  FIELDS(creatorBall, offsetStep, ball_hd, attachPrefab, ghostBorder)

  void Wake() override;

  void Init();
  void createMesh();
  void LoadMap(const std::vector<int>& items, const std::vector<int>& attachments);
  void LoadMap(const std::vector<std::vector<int>>& items, const std::vector<std::vector<int>>& attachments, int lines);
  void LoadMap(int level, int lines, int startRow);
  // Makes a bubble, or gives an existing object a new skin.
  Ball* createBall(Vec3 position, ItemColor color, bool newball, ItemKindRef kind = nullptr,
                   AttachmentKindRef attachment = nullptr, Object* existing = nullptr, bool rebuildAttachments = true);
  ItemColor RandomNewBallColor(const std::vector<ItemColor>& colors);
  void ConfirmSpecialBall(Ball& ball);
  void ChangeSpecificBallImage(Ball& ball);
  void ChangeBallColorWithoutAttach(Ball& ball, ItemColor color);
  ItemKindRef GetItemKindByColor(ItemColor color);
  // Gives an entry the two colours that a pair stands for; with any other value a missing second one is its first.
  static void ColorChance(ItemKind& kind, ItemColor value);
  void RecycleBall(Ball& ball);
  void RecycleAllBalls();
  void LineInsertTop(const std::vector<std::vector<int>>& items, const std::vector<std::vector<int>>& attachments,
                     int lines, bool isStatic);
  void LineInsertTop(int level, int lines, bool isStatic, int startRow);
  void PreLoadBallDestroyEffect();
  int GetExceptLoadLevel();

  Square* GetSquare(int row, int column);          // clamped into the grid
  Square* GetSquareNullAble(int row, int column);  // null outside
  Square* GetDirectionSquare(Square& square, Direction direction);
  bool IsSquareNearByTarget(const Square& square, const Square& target, int radius);
  bool IsSquareNearByTarget(int row, int column, int targetRow, int targetColumn, int radius);
  std::vector<Ref<Square>> GetSquaresAround(const Square& square, int radius);  // the centre included
  std::vector<Ref<Square>> GetNearSquaresAround(const Square& square, int radius) {
    return GetSquaresAround(square, radius);
  }
  std::vector<Ref<Square>> GetSquaresCircle(const Square& square, int radius);  // exactly that far
  void EnableGridCollidersAroundSquare(const Square& square);
  std::vector<Ref<Square>> GetLineSquare(int row);
  bool CheckLineHasBall(int row);
  int GetLastLineRow();  // -1 for an empty board
  std::vector<Ref<Square>> GetLastLineSquares(int lines, bool occupiedOnly);
  std::vector<Ref<Square>> WorldPositionToSquare(Vec3 point, double radius, int givenRow = -1);
  Square* NearestEmptySquare(Vec3 point, double radius);  // of those; null when there is none

  // Nothing in the game calls these.
  void createRow(int row);  // of random colours, below the builder
  // Without the first and the last `s`, and as far away as the bubble.
  static std::vector<Ref<Object>> ArrayChange(int s, const std::vector<Ref<Object>>& objects, const Ball& ball);
  static Direction GetDirection(const Square& target, const Square& center);  // as seen from the centre
  std::vector<Ref<Square>> GetSquares(int sectionX, int sectionY, int originX, int originY, bool withEmpty);
  ItemColor GetRandomColor() const { return ItemColor::BLUE; }
  static Direction DirectionRotate(Direction direction, bool forward);
  static Direction DirectionRotate(Direction direction, int times, bool forward);

  // Nothing in the game reads these.
  Asset<Template> ball_hd;  // the bubble, which the pool has, too

 private:
  void PlaceLines(const std::vector<int>& items, const std::vector<int>& attachments, int first, int last);
  void MakeRoomAtTop(int lines, bool isStatic);
  void TakeInRows(int last);
  bool PlaceBall(int row, int column, int item, int attachment);
  void PlaceGhost(int row, int column);
  ItemColor NewLauncherColor(ItemColor wanted);
  void KeepOffEliminatedColors(ItemColor lamp, std::vector<ItemColor>& colors);
  Ball& Dress(Ball& ball, bool newball, const ItemKindRef& kind, const AttachmentKindRef* attachment);  // null: its own
};
