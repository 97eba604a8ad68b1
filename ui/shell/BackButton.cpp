#include "ui/shell/BackButton.h"

#include <optional>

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

// None off the screen, where nothing can cover it.
std::optional<Vec2> PlaceOf(Object& target) {
  Canvas* canvas = target.GetAbove<Canvas>();
  Camera* camera = canvas ? canvas->DrawnBy() : nullptr;
  if (!camera) return {};
  Vec2 pixel = camera->ToScreen(target.Position());
  bool isSeen = pixel.x >= 0 && pixel.y >= 0 && pixel.x < Screen::Width() && pixel.y < Screen::Height();
  return isSeen ? std::optional(pixel) : std::nullopt;
}

// What covers the object takes the click in its place.
void ClickWhereItIs(Object& target) {
  if (MenuHub::AreTouchesBlocked()) return;
  if (std::optional<Vec2> place = PlaceOf(target)) {
    Pointers::Click(*place);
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

bool BackButton::IsCovered() const {
  std::optional<Vec2> place = targetClickObject ? PlaceOf(*targetClickObject) : std::nullopt;
  std::vector<PointerHit> hits = place ? Pointers::At(*place) : std::vector<PointerHit>();
  return !hits.empty() && !hits.front().object->IsBelow(targetClickObject.Get());
}

void BackButton::OnEnable() {
  registeredAt = BackButtonManager::Instance();
  registeredAt->RegisterBackButton(*this);
}

void BackButton::OnDisable() {
  if (registeredAt) registeredAt->RemoveBackButton(*this);
}
