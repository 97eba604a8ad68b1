#include "ui/shell/BackButton.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/BackButtonManager.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

// What covers the object takes the click in its place. Off the screen nothing can.
void ClickWhereItIs(Object& target) {
  if (MenuHub::AreTouchesBlocked()) return;
  Canvas* canvas = target.GetAbove<Canvas>();
  Camera* camera = canvas ? canvas->DrawnBy() : nullptr;
  Vec3 pixel = camera ? camera->ToScreen(target.Position()) : Vec3{-1, -1, 0};
  bool isSeen = pixel.x >= 0 && pixel.y >= 0 && pixel.x < Screen::Width() && pixel.y < Screen::Height();
  if (isSeen) {
    Pointers::Click({pixel.x, pixel.y});
  } else {
    Pointers::Click(target);
  }
}

}  // namespace

void BackButton::ActiveBack() {
  if (PanelMotion::IsOnItsWay(*object, Input::kDoubleTap)) return;  // as a finger couldn't press it yet
  if (targetClickObject) {
    SoundBase::Instance()->PlaySound(AudioKind::UIClose);
    SoundBase::Instance()->ForbidSound(AudioKind::UIClose, 0);  // the panel that closes would play it too
    ClickWhereItIs(*targetClickObject);
  } else {
    Invoke(backEvent, *this);
  }
}

void BackButton::OnEnable() {
  registeredAt = BackButtonManager::Instance();
  registeredAt->RegisterBackButton(*this);
}

void BackButton::OnDisable() {
  if (registeredAt) registeredAt->RemoveBackButton(*this);
}
