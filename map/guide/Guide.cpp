#include "map/guide/Guide.h"

#include <algorithm>

#include "board/LevelEditorBase.h"
#include "board/Square.h"
#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "gameplay/mainscript.h"
#include "levelflow/EnergySupple.h"
#include "ui/kit/Lettering.h"

namespace {

constexpr int kSpiderLevel = 42;
constexpr int kWeb = 5;                     // what spiders sit on, in the catalogue
constexpr double kTouchesCountAfter = 0.3;  // seconds
constexpr double kCountDown = 5;
constexpr double kNoteDistance = 190;  // from the hole's rim to the note's middle
constexpr double kMargin = 40;         // between the note and the screen's edge
constexpr double kSoftRim = 30, kAroundTarget = 10;

}  // namespace

bool Guide::ActiveLevelGuide(int level) {
  directCenterPosition.reset();
  if (level == kSpiderLevel) {
    Square* cell =
        mainscript::Instance()->FindItemKindSquareFromBottom(nullptr, LevelEditorBase::THIS()->Attachment(kWeb));
    if (cell) directCenterPosition = cell->object->Position();
  } else if (level == ConfigManager::Instance().GetValue_int(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY)) {
    if (EnergySupple* lamp = EnergySupple::Instance()) directCenterPosition = lamp->object->Position();
  }
  return directCenterPosition.has_value();
}

void Guide::SetTipsText(const std::string& term) { tipsText->SetTerm(term); }

void Guide::SetTipsFontSize(int size) { tipsText->object->Get<Text>()->fontSize = size; }

void Guide::ActivateRaycast() { guideBgImage->receivesTouches = false; }

void Guide::SetCallback(std::function<void()> closed) {
  callback = [before = std::move(callback), closed = std::move(closed)] {
    if (before) before();
    if (closed) closed();
  };
}

void Guide::ActiveCountDownClose() {
  Guide* guide = Instance();
  if (guide && guide->object->Active()) guide->CallAfter("close", kCountDown, [guide] { guide->HideGuide(); });
}

void Guide::OnEnable() {
  shownAt = Time::RealNow();
  touched = false;
  Place();
}

Vec3 Guide::Center() const {
  if (directCenterPosition) return *directCenterPosition;
  return target ? target->Position() : object->Position();
}

Vec2 Guide::HalfHole() const {
  UIRect* frame = bRect ? UIRect::Of(target.Get()) : nullptr;
  return frame ? frame->Size() / 2 + Vec2{kAroundTarget, kAroundTarget} : Vec2{diameter / 2, diameter / 2};
}

bool Guide::IsInHole(Vec2 pixel) const {
  Vec2 finger = Canvas::Above(object)->DrawnBy()->FromScreen(pixel);
  Vec2 away = object->ToLocal(finger) - object->ToLocal(Center()), half = HalfHole();
  return bRect ? std::abs(away.x) < half.x && std::abs(away.y) < half.y : away.Length() < half.x;
}

void Guide::Place() {
  tipsCenterGO->Child(0)->SetActive(showTipHand);
  okButton->SetActive(showOKBtn);
  Vec2 center = object->ToLocal(Center());
  guideBgImage->material.effect = "Hole";
  guideBgImage->material.vectors["_Center"] = {center.x, center.y, 0};
  guideBgImage->material.numbers["_Silder"] = bRect ? 0 : diameter / 2;
  guideBgImage->material.vectors.erase("_HalfSize");
  if (bRect) guideBgImage->material.vectors["_HalfSize"] = {HalfHole().x, HalfHole().y, 0};
  if (diameter > 0) guideBgImage->material.numbers["_Silder2"] = kSoftRim;
  tipsCenterGO->SetLocalPosition({center.x, center.y, 0});

  UIRect& note = *tipsBox->Get<UIRect>();
  Vec2 screen = object->Get<UIRect>()->Size();
  Vec2 most = (screen - note.Size()) / 2 - Vec2{kMargin, kMargin};
  double above = center.y + diameter / 2 + kNoteDistance;
  Vec2 beside{center.x, above <= most.y ? above : center.y - diameter / 2 - kNoteDistance};
  Vec2 place = tipsPos.value_or(beside);
  note.SetAnchoredPosition({std::clamp(place.x, -most.x, most.x), std::clamp(place.y, -most.y, most.y)});
}

void Guide::Frame() {
  Place();  // what it points at may move
  if (!immediateFlag && Time::RealNow() - shownAt < kTouchesCountAfter) return;
  if (Input::PointerPressed()) touched = true;
  if (!touched || !Input::PointerReleased()) return;
  touched = false;
  bool takesTouches = guideBgImage->receivesTouches, isInHole = IsInHole(Input::PointerPosition());
  if (isInHole || (!showOKBtn && (canHide || !takesTouches))) Close(isInHole && takesTouches && !showOKBtn);
}

void Guide::Close(bool pressed) {
  CancelCall("close");
  Ref<Object> shown = std::exchange(target, {});
  std::function<void()> closed = std::exchange(callback, {});
  directCenterPosition.reset();
  tipsPos.reset();
  diameter = 300;
  showTipHand = canHide = true;
  bRect = showOKBtn = immediateFlag = false;
  tipsText->object->Get<Lettering>()->Apply();
  guideBgImage->receivesTouches = true;
  object->SetActive(false);
  if (closed) closed();
  if (pressed && shown) Pointers::Click(*shown);
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(false);
}
