#include "level/around/props/PropTipPanel.h"

#include "economy/PropsJson.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/props/Prop.h"
#include "level/around/props/PropKinds.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr double kPanelUp = 105, kPanelDown = -329, kBarUp = 35, kBarDown = -325;  // design pixels
constexpr double kSlideSeconds = 0.4, kVisibleAfter = 1;

}  // namespace

void PropTipPanel::OnStart() {
  object->SetLocalPosition({0, kPanelDown, 0});
  for (auto& prop : props) {
    prop->afterPropSet = [self = Ref(this)](PropType type) { self->ShowTipPanel(type); };
  }
}

void PropTipPanel::ShowTipPanel(PropType type) {
  if (LevelData::LimitAmount() == 0) return;
  currentPropType = type;
  tipLoc->SetTerm(PropKind::Of(type).tip);
  SpriteManager::Instance()->ShowIcon(icon, PropKind::Of(type).item);
  MoveTipPanel(true, false);
}

void PropTipPanel::ForbidCancel() { cancelBtn->object->SetActive(false); }

void PropTipPanel::MoveTipPanel(bool isUp, bool invisible) {
  setInvisible = invisible;
  isShowTip = isUp;
  MoveLocalYTo(object, isUp ? kPanelUp : kPanelDown, kSlideSeconds);
  MoveLocalYTo(skillPanel.Get(), isUp ? kBarDown : kBarUp, kSlideSeconds);
  if (isUp) cancelBtn->object->SetActive(true);
  if (TurnbackClockManager* undo = TurnbackClockManager::Instance())
    isUp ? undo->HideTurnbackBtn({.isShut = true}) : undo->ShowTurnbackBtn();

  Ref<AlphaGroup> look = object->GetOrAdd<AlphaGroup>();
  look->interactive = look->receivesTouches = isUp && !invisible;
  if (isUp || invisible) {
    look->alpha = invisible ? 0 : 1;
  } else {
    CallAfter("Appear", kVisibleAfter, [this, look] { look->alpha = setInvisible ? 0 : 1; });
  }
  Object& swap = *mainscript::Instance()->launcher->changeBubbleColliderPos;
  if (Image* touch = swap.GetBelow<Image>(Inactive::Include)) touch->receivesTouches = !isUp;
}

void PropTipPanel::CancelProp() {
  PropsJson::ReturnPropNum();
  currentPropType = PropType::Null;
  MoveTipPanel(false, false);
  for (auto& prop : props) prop->GetPropData();
  mainscript::Instance()->launcher->CancelProp();
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
}
