// The bar at the bottom of the map. Each of its five slots stands for a page; the pages lie side by side, a screen
// apart, and a tap or a swipe brings one to the middle. The bar doesn't know them. A feature names its own in its
// register.cpp:
//
//   SortingBarSlotPanel::SetPage(SortingBarSlotPanel::kCard, "cardsystem", "CardPage");
//
// A slot without a page answers with a note.
#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "foundation/runtime/Singletons.h"

class ItemSlot;
class SelfRectControl;

class SortingBarSlotPanel : public ComponentSingleton<SortingBarSlotPanel> {  // none outside the map
 public:
  enum Slot { kShop, kEvents, kMap, kCard, kSettings, kSlots };
  using Action = std::function<void()>;
  using Factory = std::function<Object*()>;  // null when it can't make its page now

  double focusWidth = 0, normalWidth = 0;  // of the slots
  std::vector<Ref<ItemSlot>> itemSlots;    // infinityImage is a slot's icon, backImage its red dot
  Ref<ItemSlot> forceFollowSlot;           // the focused slot's raised icon and name
  Ref<Object> followLight;                 // the plate under it
  Ref<Object> levelLocateBtn;              // shown only with the map
  FIELDS(SortingBarSlotPanel, focusWidth, normalWidth, itemSlots, forceFollowSlot, followLight, levelLocateBtn)

  bool isInCard = false;  // the slot asked for last was that of the cards

  // Whether that page is in the middle. Without a bar there is only the map.
  static bool IsInView(int flag) { return Instance() ? Instance()->focusFlag == flag : flag == kMap; }

  // ----- registrations. They outlive the map; a slot that doesn't exist is ignored.
  static void SetPage(int flag, const std::string& bundle, const std::string& name);  // an empty name takes it back
  static void SetMoveInTrigger(int flag, Factory moveIn);                             // comes before SetPage's
  static void SetMoveCompleteAction(int flag, Action action);                         // once, at the next arrival
  static void SetSlotBtnEvent(int flag, std::function<bool()> action);                // false stops a click

  // While popups are due, the first four clicks that are neither forced nor for the map are refused.
  void OnClick(int flag, bool force);
  void SetSlotRemind(int flag, bool isShow);
  void InstantiateTargetPanel(int flag, int delta);  // so many screens right of the middle
  void LayoutRevert();                               // puts the pages in order in the next frame
  int FocusFlag() const { return focusFlag; }
  bool Moving() const { return moving; }
  bool CheckMoving();  // the slots' widths still change
  Object* Page(int flag) const { return IsSlot(flag) ? canOperatorTargets[flag].Get() : nullptr; }

  // ----- a swipe, in world units
  void HandMoveChangeFill(bool right);  // makes that neighbour's page
  void DragMove(double xDelta);
  void MovingEnd(double useTime);

  void OnStart() override;
  void Frame() override;
  void OnFocus(bool hasFocus) override;

  // Nothing in the game calls these.
  static void SetMoveOutAction(int flag, Action action);

 private:
  struct Registration {
    Factory moveIn;
    Action moveOut, moveComplete;
    std::function<bool()> check;
  };
  static bool IsSlot(int flag) { return flag >= 0 && flag < kSlots; }
  static Factory FactoryOf(int flag);
  int Neighbour(int side) const;  // the next slot that has a page, to the left (-1) or right (1); else no slot
  bool PassesCheck(int flag, bool force);
  bool IsRefused(int flag, bool force);
  void ShowFocus(int from, int to);
  void ChangePanels(int from, int to);
  void SlideTo(int flag);
  void Arrive(int flag);
  void PutPagesInOrder();
  void PlacePage(int flag, int screens, double shift);
  SelfRectControl& WidthOf(int flag) const;

  static inline Static<std::array<Registration, kSlots>> registered;
  static inline Static<int> maxBlock{5};
  std::array<Ref<Object>, kSlots> canOperatorTargets;
  int focusFlag = kMap, lastFlag = kMap;
  int wishedFlag = kSlots;  // tapped while the pages moved; kSlots: none
  bool moving = false;
  bool isCanMoveFlg = false;  // the raised icon and its plate are on their way
};

// Brings horizontal swipes that begin on it, or on something below it, to the bar.
class SortingBarMoveArea : public Component {
 public:
  void Frame() override;

 private:
  enum class Mode { Undecided, Vertical, Swipe };
  void Drag(SortingBarSlotPanel& bar, Vec2 position);

  bool isDragging = false;
  Vec2 prevPosition, firstV;  // in pixels
  Mode movingMode = Mode::Undecided;
  double currentTime = 0;  // when the finger went down
};

// Slides sideways with the map's page, for what belongs to that page and lies elsewhere.
class MapPageFollower : public Component {
 public:
  void LateFrame() override;
};
