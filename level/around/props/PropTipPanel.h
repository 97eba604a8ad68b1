// Takes the place of the props' bar while one is armed: says what it does, and lets the player put it back.
#pragma once

#include <vector>

#include "foundation/runtime/Singletons.h"
#include "level/plan/PropType.h"

class Button;
class Image;
class LocalizedText;
class Prop;

class PropTipPanel : public ComponentSingleton<PropTipPanel> {
 public:
  std::vector<Ref<Prop>> props;
  Ref<Object> skillPanel;  // the bar that holds them
  Ref<LocalizedText> tipLoc;
  Ref<Image> icon;
  Ref<Button> cancelBtn;
  FIELDS(PropTipPanel, props, skillPanel, tipLoc, icon, cancelBtn)
  METHODS(PropTipPanel, CancelProp)

  bool isShowTip = false;  // it is up

  void ShowTipPanel(PropType type);
  void ForbidCancel();  // the armed one was a gift
  void MoveTipPanel(bool isUp, bool invisible);
  void CancelProp();

  void OnStart() override;

  // Nothing in the game reads these.
  PropType currentPropType = PropType::Null;   // whose tip it shows
  PropType infinitePropType = PropType::Null;  // costs nothing in this level

 private:
  bool setInvisible = false;
};
