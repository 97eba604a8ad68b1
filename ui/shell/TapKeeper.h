// On whatever takes the touches while something only plays: a flight, a jump, a ceremony. A tap there ends it at once:
// time runs on unseen until the screen below takes taps again. One on PLAY or on an X isn't lost, and is done then. A
// finger that stays down ends it too: it aims as soon as there is a bubble.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"

class TapKeeper : public Component, public PointerDownHandler, public ClickHandler {
 public:
  // Which taps aren't lost, beside those on PLAY and on an X:
  bool keepsAll = false;
  OptionalRef<Object> keepsThisToo;  // a button
  FIELDS(TapKeeper, keepsAll, keepsThisToo)

  // A tap there has begun what plays, as on CLAIM, no more than so many seconds ago.
  bool HasBegunAt(Vec2 place, double within) const { return begunBy_.GoesOnAt(place, within); }

  static bool IsAt(Vec2 place);  // one of them would take a tap there
  static bool KeepsPlay();       // he wants to play now
  static double LastSeen();      // real time; a tap so soon after was meant for what played
  // For a tap that has just closed something else: on PLAY, CLAIM or an X below it, it isn't lost either.
  static void KeepBelow(Vec2 place);
  // For a panel that comes by itself: the button below a finger that is down is pressed once the panel has gone.
  static void KeepPressed();
  // Who taps on where he has closed a page or a popup doesn't mean the button that has come to light there.
  static bool IsMeantForWhatHasClosed(Object& target, Vec2 place);

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Input::Tap begunBy_;  // the last tap before it
};
