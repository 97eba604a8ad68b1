// Points something out to the player: the screen darkens but for a hole around it, and a note says what it is for.
// Set what differs from `GuideOptions`, before or right after `Show`; all is forgotten when it closes.
//
//   a touch...          in the hole                     beside it
//   without OK button   closes, then presses the target closes if `canHide`
//   with it             closes, as OK does              nothing; closes if `canHide` and it would run no callbacks
//   after ActivateRaycast a touch does its work below, and its end closes. With OK button the hole still catches.
//                         Beside the hole a touch only closes where its work would cost something.
// A tap beside the hole that closes it also does what it meets below: PLAY, CLAIM or an X. One on the note does nothing
// below, wherever the note lies.
// The back key presses what lies below it, and closes it too.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Question.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "foundation/runtime/Singletons.h"

class GuideBgImage;
class LocalizedText;

// Lengths are design pixels, times real seconds.
struct GuideOptions {
  Ref<Object> target;                        // the hole follows it; the guide closes when it is destroyed
  std::optional<Vec3> directCenterPosition;  // in the world, in place of the target's middle
  double diameter = -1;                      // from the hole's middle to its rim; -1: around the target; 0: no hole
  bool bRect = false;                        // the hole is the target's rectangle
  bool targetFlag = false;                   // asks that the hole follow the target, which it always does

  bool showTip = true;
  bool useSecondaryTip = false;  // the note stands below the hole
  std::optional<Vec2> tipsPos;   // of the note, from the screen's middle; none: beside the hole
  bool showTipHand = true;
  std::optional<Vec3> targetHandPosition;  // in the world; none: on the hole
  double extraHandWaitTime = 0;
  bool showOKBtn = false;
  bool okOnlyGoesOn = false;  // so a touch beside does the same

  bool canHide = true;
  bool clickNoValidIsInvoke = true;  // closed from beside the hole, it runs its callbacks
  bool finalClickIsValid = true;     // the touch in the hole presses the target
  bool immediateFlag = false;        // it doesn't fade in, and touches count at once
  double activeClickCountDown = Input::kDoubleTap;
  double selfDestoryCountDown = 0;  // until it closes by itself; 0: never
};

class Guide : public ComponentSingleton<Guide>, public GuideOptions {
 public:
  using Action = std::function<void()>;

  Ref<Image> guideBgImage, guideBgImageRect;  // one dark layer draws both forms of the hole
  Ref<Object> catcher;                        // takes touches where the dark layer must not let them through
  Ref<Object> tipsGO;
  Ref<LocalizedText> tipsText;
  Ref<Object> tipsCenterGO;  // its first child is the hand
  Ref<Object> okButton, secondaryButton;
  FIELDS(Guide, guideBgImage, guideBgImageRect, catcher, tipsGO, tipsText, tipsCenterGO, okButton, secondaryButton)
  METHODS(Guide, HideGuide, OnSecondaryClick)

  void SetTipsText(const std::string& term);
  void SetTipsFontSize(int size);
  void ActivateRaycast() { guideBgImage->receivesTouches = false; }
  // Adds to what runs when it closes; an empty one clears that.
  void SetCallback(Action add);
  // Brings a second button beside OK, which runs only these.
  void SetSecondaryCallback(Action add);

  // The hole goes to what that level introduces: its prop's button, or the lamp or bubble. False when there is nothing.
  bool ActiveLevelGuide(int level, bool isUsingItemBarGuide = false);  // level/around/lessons/GuideInLevel.cpp
  void ActiveLevelGuide(Vec3 position, double holeDiameter, bool needCenter);
  static void ActiveCountDownClose();  // in 5 seconds

  static inline Question<void()> hasClosed;  // what stepped aside for it may come back

  bool TakesTouches() const;  // not in its first moment: a touch there was meant for what it covers
  // From a touch that its dark lets through: what its note hides, and beside the hole what costs something.
  bool KeepsBack(const Object& target, Vec2 pixel) const;
  static bool HasJustClosed();  // the second of two taps is still meant for it

  void Show() { object->SetActive(true); }
  void HideGuide() { Close(Ending::Confirmed); }
  void OnSecondaryClick() { Close(Ending::Secondary); }

  void OnEnable() override;
  void Frame() override;
  void LateFrame() override;

  // Nothing in the game calls these.

  // A copy of the button stands above the dark in its place. Its click closes the guide and goes to the original.
  void TakeOverOutsideButton(Object* button);

 private:
  enum class Ending { Pressed, Confirmed, Silent, Secondary };
  // In the guide's own space.
  struct Hole {
    Vec2 center, halfSize;
    bool isRound = true;
    bool Exists() const { return halfSize.x > 0; }
    bool Contains(Vec2 place) const;
  };

  // ----- GuideLayout.cpp
  Vec2 FromWorld(Vec2 place, const Object* seenWith) const;
  Hole FindHole() const;
  void Place();
  void PlaceHand(const Hole& hole);
  void PlaceNote(const Hole& hole);
  void PlaceCatcher(const Hole& hole);

  double Age() const;
  bool IsForGuide(Vec2 pixel) const;
  bool IsOnNote(Vec2 pixel) const;
  bool IsInHole(Vec2 pixel) const;
  void OnTouch(Vec2 pixel);
  void OnTouchBeside();
  void GiveButtonBack();
  void Close(Ending ending);

  double shownAt = 0, closedAt = -1;
  bool goesOn = false;  // right after another one, whose dark stays
  bool touched = false;
  std::optional<Ref<Object>> followed;  // the target of the last frame
  Ref<Object> takenButton, buttonCopy;
  Action callback, secondaryCallback;
};
