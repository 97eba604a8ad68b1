// On whatever takes the touches while something only plays: a flight, a jump, a ceremony. A tap there ends that at
// once, and what he meant below isn't lost: TAPS.md.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"

class TapKeeper : public Component, public PointerDownHandler, public ClickHandler {
 public:
  // Which taps aren't lost, beside those on PLAY, CLAIM and an X:
  bool keepsAll = false;
  OptionalRef<Object> keepsThisToo;  // a button
  FIELDS(TapKeeper, keepsAll, keepsThisToo)

  // A tap there has begun what plays, as on CLAIM, no more than so many seconds ago.
  bool HasBegunAt(Vec2 place, double within) const { return begunBy_.GoesOnAt(place, within); }

  static constexpr double kNotices = 0.5;  // seconds until a finger follows the eye

  static bool IsAt(Vec2 place);  // one of them would take a tap there
  static bool KeepsPlay();       // he wants to play now
  static double LastSeen();      // real time; a tap so soon after was meant for what played
  // For a tap that has just closed something else: on PLAY, CLAIM or an X below it, it isn't lost either.
  static void KeepBelow(Vec2 place);
  // For a panel that comes by itself: the button below a finger that is down is pressed once the panel has gone.
  static void KeepPressed();
  static bool Costs(const Object& target);  // the button that a tap on it presses
  // Whether a finger there can't mean that button: a guide keeps it back, or it has just come, or come to light where
  // he has closed something.
  static bool IsMeantForAnother(Object& target, Vec2 place);

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Input::Tap begunBy_;  // the last tap before it
};
