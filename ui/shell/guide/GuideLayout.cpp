// Where the guide's hole, hand and note go.
#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/services/Adverts.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/fit/ScreenPositionUtil.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/guide/GuideBgImage.h"

namespace {

constexpr double kDarkness = 0.7, kFadeSeconds = 0.3;

// Design pixels.
constexpr double kAroundTarget = 10;
constexpr double kAroundBubble = 84;   // the hole's radius where the target has no rectangle
constexpr double kNoteDistance = 250;  // from the hole's rim to the note's middle
constexpr double kLowNote = -400;      // the second place of a note without a hole
constexpr double kMargin = 40;         // between the note and the screen's edge
constexpr double kButtonsBelow = 72;   // what they need below the note
constexpr Vec2 kHandReach{150, 210};

// Hand and note come once what they point at stands still.
bool IsOnItsWay(const Ref<Object>& target) { return target && PanelMotion::IsOnItsWay(*target); }

}  // namespace

bool Guide::Hole::Contains(Vec2 place) const {
  Vec2 away = place - center;
  return isRound ? away.Length() < halfSize.x : std::abs(away.x) < halfSize.x && std::abs(away.y) < halfSize.y;
}

// Over the screen, since another camera may draw that object.
Vec2 Guide::FromWorld(Vec2 place, const Object* seenWith) const {
  Camera* own = Canvas::Above(object)->DrawnBy();
  if (!own) return {};
  Canvas* canvas = seenWith ? Canvas::Above(seenWith) : nullptr;
  Camera* camera = canvas ? canvas->DrawnBy() : Camera::Main();
  return object->ToLocal(own->FromScreen((camera ? camera : own)->ToScreen(place)));
}

Guide::Hole Guide::FindHole() const {
  if (!target && !directCenterPosition) return {};
  Hole hole{.halfSize = {kAroundBubble, kAroundBubble}};
  if (UIRect* frame = target ? UIRect::Of(target.Get()) : nullptr) {
    Rect box = frame->WorldRect();
    hole.center = FromWorld(box.Center(), target.Get());
    Vec2 corner = FromWorld(box.Center() + box.Size() / 2, target.Get());
    hole.halfSize = corner - hole.center + Vec2{kAroundTarget, kAroundTarget};
    hole.isRound = !bRect;
  } else if (target) {
    hole.center = FromWorld(target->Position(), target.Get());
  }
  if (directCenterPosition) hole.center = FromWorld(*directCenterPosition, target.Get());
  if (hole.isRound || diameter == 0) {
    double radius = diameter >= 0 ? diameter : std::max(hole.halfSize.x, hole.halfSize.y);
    hole.halfSize = {radius, radius};
  }
  return hole;
}

void Guide::Place() {
  Hole hole = FindHole();
  if (IsOnItsWay(target)) shownAt = Time::RealNow();
  GuideBgImage& dark = *guideBgImage->object->Get<GuideBgImage>();
  if (hole.isRound || !hole.Exists()) {
    dark.SetRoundHole(hole.center, hole.halfSize.x);
  } else {
    dark.SetHole(hole.center, hole.halfSize);
  }
  double shown = immediateFlag || goesOn ? 1 : std::min(1.0, Age() / kFadeSeconds);
  dark.SetTint(dark.Tint().WithAlpha(kDarkness * shown));
  PlaceHand(hole);
  PlaceNote(hole);
  PlaceCatcher(hole);
}

// It comes from the lower right, or from where the screen has room for it.
void Guide::PlaceHand(const Hole& hole) {
  bool hasPlace = target || directCenterPosition || targetHandPosition;
  tipsCenterGO->Child(0)->SetActive(showTipHand && hasPlace && !IsOnItsWay(target) && Age() >= extraHandWaitTime);
  Vec2 tip = targetHandPosition ? FromWorld(*targetHandPosition, target.Get()) : hole.center;
  Vec2 most = object->Get<UIRect>()->Size() / 2 - kHandReach;
  tipsCenterGO->SetLocalPosition(tip);
  tipsCenterGO->SetLocalScale({tip.x > most.x ? -1.0 : 1.0, tip.y < -most.y ? -1.0 : 1.0, 1});
}

void Guide::PlaceNote(const Hole& hole) {
  tipsGO->SetActive(showTip && !IsOnItsWay(target));
  okButton->SetActive(showOKBtn);
  secondaryButton->SetActive(showOKBtn && secondaryCallback);
  UIRect& note = *tipsGO->Get<UIRect>();
  Vec2 room = (object->Get<UIRect>()->Size() - note.Size()) / 2;
  Vec2 most{std::max(0.0, room.x - kMargin), std::max(kButtonsBelow, room.y - kMargin)};
  double lowest = kButtonsBelow - most.y + Adverts::BannerHeight() * ScreenPositionUtil::DesignPerPixel();

  Vec2 place{hole.center.x, useSecondaryTip ? kLowNote : 0};
  if (target || directCenterPosition) {
    double distance = hole.halfSize.y + kNoteDistance;
    double above = hole.center.y + distance + (showOKBtn ? kButtonsBelow : 0);
    double below = hole.center.y - distance - kButtonsBelow;
    bool isBelow = useSecondaryTip ? below >= lowest : above > most.y;
    place.y = isBelow ? below : above;
  }
  place = tipsPos.value_or(place);
  note.SetAnchoredPosition({std::clamp(place.x, -most.x, most.x), std::clamp(place.y, lowest, most.y)});
}

// With an OK button no touch may reach the target; without a hole, none may reach anything.
void Guide::PlaceCatcher(const Hole& hole) {
  catcher->SetActive(showOKBtn && !guideBgImage->receivesTouches);
  UIRect& area = *catcher->Get<UIRect>();
  area.SetAnchoredPosition(hole.Exists() ? hole.center : Vec2{});
  area.SetSize(hole.Exists() ? hole.halfSize * 2 : object->Get<UIRect>()->Size());
}
