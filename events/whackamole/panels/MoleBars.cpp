#include "events/whackamole/panels/MoleBars.h"

#include <algorithm>

#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/whackamole/rules/WhackAMoleModel.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kAway = 300, kComes = 0.5, kGoes = 0.3;  // up behind the header
constexpr double kPriceRises = 90, kPriceSeconds = 0.7, kFlySeconds = 0.3, kFlyScale = 2;
constexpr Vec2 kFlyTo{266, -505};
constexpr double kPunchSeconds = 0.5, kPunchBy = 0.5, kSignStays = 1;
constexpr int kSwings = 3;

}  // namespace

void HammerNumDropControler::ShowConsumeHammerAnim() {
  Object* hammer = flyHammer.Get();
  hammer->SetActive(true);
  hammer->SetLocalPosition({});
  hammer->SetLocalScale(1);
  MoveLocalTo(hammer, {kFlyTo.x, kFlyTo.y, 0}, kFlySeconds);
  ScaleTo(hammer, kFlyScale, kFlySeconds);

  Object* price = decOneText.Get();
  price->SetActive(true);
  double rest = price->LocalPosition().y;
  MoveLocalYTo(price, rest + kPriceRises, kPriceSeconds).OnDone(this, [price = decOneText, rest] {
    price->SetActive(false);
    price->SetLocalPosition({price->LocalPosition().x, rest, 0});
  });
}

// Away it is hidden: on a tall screen it would hang in the sky below the header.
void HammerNumDropControler::ChangeDropShow(bool show) {
  flyHammer->SetActive(false);
  if (show) object->SetActive(true);
  MoveLocalYTo(object, show ? 0 : kAway, show ? kComes : kGoes).OnDone(this, [this, show] { object->SetActive(show); });
}

void WhackAMoleTimeSliderControler::FreshTimeUI(double countDownTime, int totalCountDownTime) {
  countDownText->content = Str(static_cast<int>(countDownTime));
  countDownSlider->fillAmount = static_cast<float>(std::clamp(countDownTime / totalCountDownTime, 0.0, 1.0));
}

void WhackAMoleTimeSliderControler::Punch() {
  CompleteTweens(object);
  PunchScale(object, {kPunchBy / 2, kPunchBy / 2, 0}, kPunchSeconds / 2, kSwings);
}

void WhackAMoleTimeSliderControler::ShowTimeUpAnim() {
  SoundBase::Instance()->PlaySound(AudioKind::MOLE_GAMEOVER);
  timeUpObject->SetActive(true);
  PunchScale(timeUpObject.Get(), {kPunchBy, kPunchBy, 0}, kPunchSeconds, kSwings);
  CallAfter("sign", kSignStays, [this] { timeUpObject->SetActive(false); });
}

void HammerPanel::Init() {
  HammerNumText->content = Str(WhackAMoleModel::HammerNum());
  HammerAmount->fillAmount = static_cast<float>(WhackAMoleModel::NextHammer());
}
