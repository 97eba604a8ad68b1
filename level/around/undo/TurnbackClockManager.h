// The undo: every shot first records the board and the level's running values, and a button puts them back.
// The button and what an undo costs stand in TurnbackClockManager.cpp, record and restore in TurnbackSnapshot.cpp.
#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"
#include "level/plan/Kinds.h"

class Ball;
class Button;
class Square;
class Text;
class TurnbackEffectManager;

class TurnbackClockManager : public ComponentSingleton<TurnbackClockManager> {
 public:
  static constexpr int kFirstLevel = 16;  // the newest level from which a player has it
  static constexpr int kPrice = 500, kFreeUndos = 10;

  // One cell. Kinds are places in the catalogue, 0 for none.
  struct BallBucket {
    uint8_t row = 0, col = 0;
    uint8_t ballItemkind = 0, attachmentkind = 0, secondAttachmentkind = 0;
    uint8_t ballState = 0, attachmentState = 0;
    uint8_t belonging = 0;  // what it carries beside its attachments: a hook's answer
    ItemColor color{};      // of one that has taken on a colour's kind
    bool operator==(const BallBucket&) const = default;

    // Nothing in the game calls these.
    void Clear() { *this = {}; }
  };

  Ref<Button> turnbackClockBtn;
  Ref<Text> remainTurnbackTimeText;  // its parent is the badge
  Ref<Object> turnbackPrize;         // the price tag
  Ref<TurnbackEffectManager> turnbackEffect;
  bool isInfinite = false;
  Vec3 btnUpperPos{416.4, 121.6, 0};  // with the price tag below it
  FIELDS(TurnbackClockManager, turnbackClockBtn, remainTurnbackTimeText, turnbackPrize, turnbackEffect, isInfinite,
         btnUpperPos)

  bool isTurnbackDataReady = false;  // a snapshot serves one undo
  bool isHide = true;                // the button is shut or can't be pressed
  int leftTurnbackTime = 0;          // as last read; one more while an undo that coins have paid is pending
  int thisLevelTurnbackTime = 0;
  bool isGuideLevel = false;             // the next undo is the one that its lesson asks for
  bool isGuideLevelUseTurnback = false;  // that lesson came in this level
  // Moves at the snapshot, with those on their way. Add those bought since: an undo doesn't take them.
  float limitAmount = 0;
  Signal<> dataSaveEvent, dataLoadEvent;

  static bool IsUnlocked();

  // ----- the button
  void FollowTurn();  // shows it between two shots, and dims it during one
  void ShowTurnbackBtn();
  struct Hiding {
    bool untilThisTurnEnd = false;  // gives up the snapshot: this turn's shot can't be undone any more
    bool isShut = false;            // takes the button away, which else stays and is dim
  };
  void HideTurnbackBtn(Hiding how);
  void HideTurnbackBtn() { HideTurnbackBtn({}); }
  void RefreshTurnbackTimeText();
  void OnClick();
  METHODS(TurnbackClockManager, OnClick)

  // ----- undos
  void TurnBack();
  void BuyTurnbackTime();  // and uses it at once; with too few coins the shop opens
  void AddTurnbackTime(int num);
  bool ConsumeTurnbackTime();

  // ----- the snapshot
  void StoreCurrentLevelData();
  static BallBucket Record(const Square& cell);
  static bool IsSkillBall(const ItemKindRef& kind);

  void Wake() override;
  void OnStart() override;

  // Nothing in the game calls these.
  static void DisableMeshColider();  // of every cell
  static void ReFixedShootBallPos();

 private:
  bool CanTurnBack() const;
  void RemoveCurrentProcess();
  Routine TurnBackLevelData();
  void RestoreGoal();
  void ReLoadMap(const std::vector<BallBucket>& records);
  void RestoreValues();
  void RestoreLauncher();
  void TurnbackShootBall(Square& shootSquare, const ItemKindRef& oldItemKind, Vec3 scaleSize);
  void AmendEnergy();

  std::vector<BallBucket> ballsList;  // a record for every cell of the grid, filled afresh by each shot
  int dragonTargetCount = 0;
  Ref<Square> ghostSquare;
  int score = 0, destoryCombo = 0, createNum = 0;
  float energyPercent = 0;
  ItemKindRef boxCapulateBallItemKind, boxSecondBallItemKind, boxFirstBallItemKind, boxProp;
  Vec3 btnOriginalPos;
};
