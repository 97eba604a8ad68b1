// A floor of the enemies' tower: one or two of them, and the place where the hero is dropped. It plays the fights; who
// wins is a matter of numbers alone.
#pragma once

#include <functional>
#include <vector>

#include "features/castle/CastleBattleLevelData.h"
#include "ui/kit/fx/Dragging.h"

class ExtraExtendItemSlot;
class Skeleton;

class CastleBattleDragOnSpace : public Component, public IDragOnAble {
 public:
  Ref<Object> playerPosition;  // where he stands then
  bool canDragOn = false;
  FIELDS(CastleBattleDragOnSpace, playerPosition, canDragOn)

  std::function<void()> afterDragOn;
  void SetAfterDragOn(std::function<void()> action) { afterDragOn = std::move(action); }

  bool CanDragOn(DragAbleItem&) override { return canDragOn; }
  bool DragOn(DragAbleItem& fromTarget) override;
};

class CastleBattleDragablePlayer : public DragAbleItem {
 public:
  FIELDS_ON(DragAbleItem)

  bool isDragAble = true;
  std::function<void()> dragStartAction, dragEndAction;

  bool IsDragAble() override { return isDragAble; }
  void DragStart() override { dragStartAction(); }
  void DragEnd() override { dragEndAction(); }
};

class CastleBattleFloor : public Component {
 public:
  using PowerGain = std::function<void(int enermyPower)>;
  using AfterBattle = std::function<void(bool hasWon)>;

  Ref<Object> enermySlot_1, enermySlot_2;
  Ref<Skeleton> selectEffect;  // "01": may be chosen, "02": is under the finger
  Ref<CastleBattleDragOnSpace> dragControlArea;
  std::vector<Ref<Object>>
      characterPositions;  // for one small enemy; before two; before the first of them; for a big one
  FIELDS(CastleBattleFloor, enermySlot_1, enermySlot_2, selectEffect, dragControlArea, characterPositions)

  void Init(const CastleBattleLevelData::CastleBattleFloorData& floor);
  void SetAfterDragOn(std::function<void()> action) { dragControlArea->SetAfterDragOn(std::move(action)); }
  int GetEnermyNum(size_t index) const;  // that one's power; 0 past the end

  // The second enemy comes first. `enermyPowerResult` gets the power of each that is beaten, when he falls.
  void ActiveBattle(int playerNum, Ref<ExtraExtendItemSlot> hero, AfterBattle afterBattle, PowerGain enermyPowerResult);

  void TryActiveChooseAble();
  void SetNowFocus(bool isUnderFinger);
  void HideChoice();

  // Nothing in the game calls these.
  int EnermyPower() const;

 private:
  Routine Battle(int playerNum, Ref<ExtraExtendItemSlot> hero, AfterBattle afterBattle, PowerGain enermyPowerResult);
  void InitEnermySlot(Object& anchor, const CastleBattleLevelData::CastleBattleEnermyData& enemy);
  Object& GetSlot(size_t targetNum) const { return targetNum == 2 ? *enermySlot_2 : *enermySlot_1; }
  void PlayAttackAnim(Object& hero, Object& enemy);
  void EnermyFailed(Object& enemy);

  CastleBattleLevelData::CastleBattleFloorData data;
};
