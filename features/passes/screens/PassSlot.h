// The row of one tier: the free reward, the tier's badge on the bar that links the rows, the golden reward. It claims
// what is tapped, or says why that can't be. The row that is being worked for is lit, between two bands.
#pragma once

#include "engine/objects/Object.h"
#include "features/passes/track/PassTrack.h"

class Image;
class PassPanel;
class PassRewardSlot;
class Sprite;
class Text;

class PassSlot : public Component {
 public:
  enum class Change { None, Left, Entered, Passed };  // by the player's progress

  Ref<PassRewardSlot> leftOriginSlot, rightOriginSlot;
  OptionalRef<Object> zeroStarIcon;  // stands for the number 0
  Ref<Image> middleIcon, middleFill, brightBg;
  Ref<Text> middleNumText;
  Ref<Object> subUpBar, subDownBar;
  std::vector<Asset<Sprite>> levelSprites;  // of the badge: reached, ahead
  FIELDS(PassSlot, leftOriginSlot, rightOriginSlot, zeroStarIcon, middleIcon, middleFill, brightBg, middleNumText,
         subUpBar, subDownBar, levelSprites)
  METHODS(PassSlot, ShowUIShiny)

  int selfNum = 0;  // its tier, counted from 1

  void InitSlot(PassPanel& owner, int tier);  // completely: the row may have shown another
  // These show a state of the replay in place of the saved one. What was claimed stays so.
  void StateChangeImmediate(GoldenPassTaskState state) { ShowState(state, false); }
  Routine StateChange(GoldenPassTaskState state, Change change);
  Routine PlaySlotUnlock();  // the golden lock opens, and the row shows what is saved
  Routine UnlockAnim();      // its badge celebrates that the player has come here
  void GetReward(bool isNormal);
  void ShowUIShiny();  // a gleam on each of its rewards

 protected:
  virtual bool PressesOn(bool /*isNormal*/) { return false; }  // true: the pass has its own answer to this tap
  virtual const char* LockedNote(bool isAhead) const = 0;      // a term
  int Tier() const { return selfNum - 1; }

  Ref<PassPanel> panel;

 private:
  PassRewardSlot& Side(bool isNormal) const;
  GoldenPassTaskState SavedState(bool isNormal) const;
  void ShowState(GoldenPassTaskState state, bool pops);
  void ShowSide(PassRewardSlot& side, GoldenPassTaskState state, bool pops);
  void InitMiddleBar(GoldenPassTaskState state);
  void Press(bool isNormal);
  void CallCreateAnnotation(bool isNormal);
  void SetBarSide(bool comesIn);
  Routine BarFillAnim();  // the link to the next row
};
