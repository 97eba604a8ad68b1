#include "map/Guide.h"

#include <algorithm>

#include "board/LevelEditorBase.h"
#include "board/Square.h"
#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "gameplay/mainscript.h"
#include "levelflow/EnergySupple.h"

namespace {

constexpr int kSpiderLevel = 42;
constexpr int kWeb = 5;                     // what spiders sit on, in the catalogue
constexpr double kTouchesCountAfter = 0.3;  // seconds
constexpr double kCountDown = 5;
constexpr double kNoteDistance = 190;  // from the hole's rim to the note's middle
constexpr double kMargin = 40;         // between the note and the screen's edge
constexpr double kSoftRim = 30;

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
  tipsCenterGO->Child(0)->SetActive(showsHand);
  Place();
}

Vec3 Guide::Center() const {
  if (directCenterPosition) return *directCenterPosition;
  return target ? target->Position() : object->Position();
}

void Guide::Place() {
  Vec2 center = object->ToLocal(Center());
  guideBgImage->material.effect = "Hole";
  guideBgImage->material.vectors["_Center"] = {center.x, center.y, 0};
  guideBgImage->material.numbers["_Silder"] = diameter / 2;
  guideBgImage->material.numbers["_Silder2"] = kSoftRim;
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
  if (Time::RealNow() - shownAt < kTouchesCountAfter) return;
  if (Input::PointerPressed()) touched = true;
  if (!touched || !Input::PointerReleased()) return;
  Vec2 finger = mainscript::Instance()->mainCamera->FromScreen(Input::PointerPosition());
  Vec2 away = object->ToLocal(finger) - object->ToLocal(Center());
  Close(guideBgImage->receivesTouches && away.Length() <= diameter / 2);
}

void Guide::Close(bool pressed) {
  CancelCall("close");
  Ref<Object> shown = std::exchange(target, {});
  std::function<void()> closed = std::exchange(callback, {});
  directCenterPosition.reset();
  tipsPos.reset();
  diameter = 300;
  showsHand = true;
  guideBgImage->receivesTouches = true;
  object->SetActive(false);
  if (closed) closed();
  if (pressed && shown) Pointers::Click(*shown);
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(false);
}
