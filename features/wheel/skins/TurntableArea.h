// A field of a wheel, and the pointer that passes over the fields.
#pragma once

#include <functional>
#include <string>

#include "engine/objects/Object.h"
#include "foundation/plain/ItemData.h"

class ItemSlot;
class TurntableUIPart;

// Shows one prize.
class TurntableArea : public Component {
 public:
  // The template of the wheel's bundle that shows it.
  static std::string GetPrefab(TotalItemType type, int num, bool& needSetSprite);

  // In place of the one before. isStrongly: it jumps in.
  void InitSlotByItemData(const SubItemData& itemData, int number, TurntableUIPart* skin, bool isStrongly);
  Object* GetImage() const;  // the prize's icon; null without a prize
  void PointerChange(bool value);
  void FadeRemoveSlot(double seconds);

  SubItemData prize;
  int areaNum = 0;

 private:
  Ref<ItemSlot> selfSlot;
  Ref<TurntableUIPart> turntablePanel;
};

// Turns in the middle of a skin. While it is enabled it tells the skin's areas that it enters and leaves them. That
// goes by its angle, so no frame is too long for it.
class TurntablePointer : public Component {
 public:
  static constexpr double kAtFirstSlot = 180, kSlotAngle = 45;  // degrees; the slots follow clockwise

  int Slot() const;  // that it points at, from 0
  // So many whole turns and on to some place inside that slot, counted from 1.
  void Spin(int rotNum, int cycles, double seconds, std::function<void()> stopped);
  void TurnHome(double seconds);

  void OnDisable() override { Enter(-1); }
  void LateFrame() override { Enter(Slot()); }

 private:
  void TurnTo(double angle, double seconds, std::function<void()> stopped);
  void Enter(int slot);

  int entered = -1;
};
