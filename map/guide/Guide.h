// Points something out to the player: the screen darkens but for a hole around it, and a note says what it is for. A
// touch closes it; one in the hole also reaches what is shown there.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "foundation/runtime/Singletons.h"

class Image;
class LocalizedText;

class Guide : public ComponentSingleton<Guide> {
 public:
  Ref<Image> guideBgImage;  // dark, with the hole
  Ref<LocalizedText> tipsText;
  Ref<Object> tipsBox;
  Ref<Object> tipsCenterGO;  // its first child is the hand
  Ref<Object> okButton;
  FIELDS(Guide, guideBgImage, tipsText, tipsBox, tipsCenterGO, okButton)
  METHODS(Guide, HideGuide)

  // ----- of the next showing; forgotten when it closes
  Ref<Object> target;
  std::optional<Vec3> directCenterPosition;  // in the world, in place of the target's
  std::optional<Vec2> tipsPos;               // of the note, from the screen's middle; none: beside the hole
  double diameter = 300;                     // of the hole, in design pixels
  bool bRect = false;                        // the hole is the target's rectangle
  bool showTipHand = true;
  bool showOKBtn = false;      // then only that or a touch in the hole closes it, and the target isn't pressed
  bool canHide = true;         // a touch beside the hole closes it too
  bool immediateFlag = false;  // touches count at once

  // The hole goes where that level has something new. False when there is nothing.
  bool ActiveLevelGuide(int level);
  void SetTipsText(const std::string& term);
  void SetTipsFontSize(int size);
  void ActivateRaycast();  // touches do their work below; the first one's end closes the guide
  void SetCallback(std::function<void()> closed);
  static void ActiveCountDownClose();  // in 5 seconds
  void Show() { object->SetActive(true); }
  void HideGuide() { Close(false); }

  void OnEnable() override;
  void Frame() override;

 private:
  Vec3 Center() const;
  Vec2 HalfHole() const;
  bool IsInHole(Vec2 pixel) const;
  void Place();
  void Close(bool pressed);
  double shownAt = 0;
  bool touched = false;
  std::function<void()> callback;
};
