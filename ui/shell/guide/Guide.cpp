#include "ui/shell/guide/Guide.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "ui/kit/Lettering.h"
#include "ui/shell/TapKeeper.h"

namespace {

constexpr double kCountDown = 5;  // seconds

void Append(Guide::Action& chain, Guide::Action add) {
  if (!add || !chain) {
    chain = std::move(add);
    return;
  }
  chain = [before = std::move(chain), add = std::move(add)] {
    before();
    add();
  };
}

// Not through the screen: a callback may have covered it with the next guide.
void Press(Object& target) {
  if (Pointers::Click(target)) return;
  if (Button* below = target.GetBelow<Button>()) Pointers::Click(*below->object);
}

}  // namespace

void Guide::SetTipsText(const std::string& term) { tipsText->SetTerm(term); }

void Guide::SetTipsFontSize(int size) { tipsText->object->Get<Text>()->fontSize = size; }

void Guide::SetCallback(Action add) { Append(callback, std::move(add)); }

void Guide::SetSecondaryCallback(Action add) {
  Append(secondaryCallback, std::move(add));
  if (secondaryCallback) showOKBtn = true;
}

void Guide::GiveButtonBack() {
  if (!buttonCopy) return;
  if (target == buttonCopy) target = takenButton;
  followed.reset();
  Destroy(std::exchange(buttonCopy, {}));
  SetActive(std::exchange(takenButton, {}), true);
}

// ----- in a level

void Guide::ActiveLevelGuide(Vec3 position, double holeDiameter, bool needCenter) {
  directCenterPosition = position;
  diameter = holeDiameter;
  if (needCenter) tipsPos = Vec2{};
}

void Guide::ActiveCountDownClose() {
  Guide* guide = Instance();
  if (guide && guide->object->Active()) guide->selfDestoryCountDown = guide->Age() + kCountDown;
}

// ----- while it is shown

double Guide::Age() const { return Time::RealNow() - shownAt; }

bool Guide::TakesTouches() const { return object->Active() && (immediateFlag || Age() >= activeClickCountDown); }

bool Guide::HasJustClosed() {
  Guide* guide = Instance();
  return guide && Time::RealNow() - guide->closedAt < Input::kDoubleTap;
}

void Guide::OnEnable() {
  shownAt = Time::RealNow();
  goesOn = closedAt == shownAt;
  touched = false;
  Place();
}

void Guide::LateFrame() {
  bool hasLostTarget = followed && !*followed && !target;
  if (hasLostTarget || (selfDestoryCountDown > 0 && Age() >= selfDestoryCountDown)) return HideGuide();
  followed = target ? std::optional(target) : std::nullopt;
  Place();
}

void Guide::Frame() {
  if (Input::BackPressed() && !guideBgImage->receivesTouches) return OnTouchBeside();
  if (Input::PointerPressed()) touched = TakesTouches() && IsForGuide(Input::PointerPosition());
  if (Input::PointerReleased() && std::exchange(touched, false)) OnTouch(Input::PointerPosition());
}

// Buttons on the guide, and all that lies over it, answer for themselves.
bool Guide::IsForGuide(Vec2 pixel) const {
  std::vector<PointerHit> hits = Pointers::At(pixel);
  Object* front = hits.empty() ? nullptr : hits.front().object.Get();
  if (front == guideBgImage->object || front == catcher.Get()) return true;
  return !guideBgImage->receivesTouches && !(front && front->IsBelow(object));
}

bool Guide::IsOnNote(Vec2 pixel) const {
  if (!tipsGO->ActiveInHierarchy()) return false;
  return tipsGO->Get<UIRect>()->ContainsWorld(Canvas::Above(object)->DrawnBy()->FromScreen(pixel));
}

bool Guide::IsInHole(Vec2 pixel) const {
  return FindHole().Contains(object->ToLocal(Canvas::Above(object)->DrawnBy()->FromScreen(pixel)));
}

// While the dark takes the touches, what else a finger meets lies over the guide.
bool Guide::KeepsBack(const Object& target, Vec2 pixel) const {
  if (guideBgImage->receivesTouches || target.IsBelow(object)) return false;
  return IsOnNote(pixel) || (TapKeeper::Costs(target) && !IsInHole(pixel));
}

void Guide::OnTouch(Vec2 pixel) {
  if (IsOnNote(pixel)) return OnTouchBeside();
  bool letsThrough = !guideBgImage->receivesTouches;
  if (IsInHole(pixel)) {
    return Close(finalClickIsValid && !showOKBtn && !letsThrough ? Ending::Pressed : Ending::Confirmed);
  }
  OnTouchBeside();
  if (!letsThrough && !object->Active()) TapKeeper::KeepBelow(pixel);
}

void Guide::OnTouchBeside() {
  bool closes = !guideBgImage->receivesTouches || (canHide && (!showOKBtn || okOnlyGoesOn || !clickNoValidIsInvoke));
  if (showOKBtn && !FindHole().Exists()) closes = false;
  if (closes) Close(clickNoValidIsInvoke ? Ending::Confirmed : Ending::Silent);
}

// All is as new before the callbacks run, so that one of them can show the next guide.
void Guide::Close(Ending ending) {
  GiveButtonBack();
  Ref<Object> shown = target;
  Action first = std::exchange(callback, {}), second = std::exchange(secondaryCallback, {});
  static_cast<GuideOptions&>(*this) = {};
  followed.reset();
  tipsText->object->Get<Lettering>()->Apply();
  guideBgImage->receivesTouches = true;
  closedAt = Time::RealNow();
  object->SetActive(false);
  if (const Action& run = ending == Ending::Secondary ? second : first; run && ending != Ending::Silent) run();
  if (ending == Ending::Pressed && shown) Press(*shown);
  hasClosed();
}

// ----- nothing in the game calls these

void Guide::TakeOverOutsideButton(Object* button) {
  GiveButtonBack();
  if (!button || !button->Get<Button>()) return;
  buttonCopy = InstantiateAsleep(button, object, Place::KeepWorld);
  buttonCopy->SetLocalPosition(FromWorld(button->Position(), button));
  buttonCopy->SetSiblingIndex(tipsCenterGO->SiblingIndex());
  Button& copy = *buttonCopy->Get<Button>();
  copy.clicked.clear();
  copy.SetListener(this, [this] { Close(Ending::Pressed); });
  buttonCopy->Activate();
  takenButton = button;
  button->SetActive(false);
  target = buttonCopy;
}
