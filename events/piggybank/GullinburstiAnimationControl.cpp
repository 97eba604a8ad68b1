#include "events/piggybank/GullinburstiAnimationControl.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/AudioKind.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Square.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/turn/mainscript.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr int kBubbles = 16;
constexpr int kExplained = 3;  // times that he sees it whole until the plate no longer tells what it is for
constexpr const char* kTimesSeen = "GullinburstiTimesSeen";
constexpr double kApart = 0.06, kRise = 0.85, kFall = 0.7, kBoarComes = 1.1, kTail = 0.3;  // seconds
// Design pixels.
constexpr double kBirthHeight = 88, kBow = 60, kSwing = 20;
constexpr float kLeastDrop = 400, kMostDrop = 520;  // from the top of a throw down to the slot
constexpr float kLeastAside = 80, kMostAside = 280;

Vec3 LauncherWithin(Object& layer) {
  Vec3 onScreen = ScreenPositionUtil::OnScreen(*mainscript::Instance()->launcher->boxCatapultSquare->object);
  Vec2 place = layer.ToLocal(Vec2(Canvas::Above(&layer)->DrawnBy()->FromScreen({onScreen.x, onScreen.y})));
  return {place.x, place.y + kBirthHeight, 0};
}

}  // namespace

Routine GullinburstiAnimationControl::GullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction) {
  SetSkip(isCanSkip, std::move(skipAction));
  if (isCanSkip && Preferences::GetInt(kTimesSeen) >= kExplained) label->SetTerm("Tap to skip");
  object->SetActive(true);
  graphic->object->SetActive(false);
  CallAfter("come", kBoarComes, [this] {
    graphic->object->SetActive(true);
    graphic->Play("run", true);
  });
  SoundBase::Instance()->PlaySound(AudioKind::GULLINBURSTI_COIN);

  Vec3 birth = LauncherWithin(*object);
  pending = kBubbles;
  for (int i = 0; i < kBubbles && IsOn(); ++i) {
    StartRoutine(Throw(birth, GetFutureGullinburstiPosition(kRise + kFall + kApart * i - kBoarComes) + fixDelta));
    co_await Seconds(kApart);
  }
  co_await Until([this] { return pending == 0 || !IsOn(); });
  if (IsOn()) Preferences::SetInt(kTimesSeen, Preferences::GetInt(kTimesSeen) + 1);
  co_await Seconds(kTail);
  object->SetActive(false);  // the next panel comes below it
}

void GullinburstiAnimationControl::SetSkip(bool isCanSkip, std::function<void()> skipAction) {
  BgBtn->onClick.Clear();
  if (!isCanSkip) return;
  BgBtn->onClick.Add(this, [this, skipAction] {
    object->SetActive(false);
    DelegateX::InvokeSafely(skipAction);
  });
}

Routine GullinburstiAnimationControl::Throw(Vec3 from, Vec3 to) {
  Ref<Object> bubble = Instantiate(ball.Get(), ball->Parent());
  bubble->Get<Image>()->sprite = Random::Pick(ballSprites);
  bubble->SetLocalPosition(from);
  bubble->SetActive(true);
  Vec3 peak{from.x + Random::Float(kLeastAside, kMostAside), to.y + Random::Float(kLeastDrop, kMostDrop), 0};
  co_await MoveLocalAlong(bubble.Get(), {(from + peak) / 2 + Vec3{kBow, 0, 0}, peak}, kRise).SetEase(Ease::OutExpo);
  ScaleTo(bubble.Get(), 0.5, kFall).SetEase(Ease::InExpo);
  co_await MoveLocalAlong(bubble.Get(), {peak + (to - peak) / 4 - Vec3{kSwing, 0, 0}, to}, kFall).SetEase(Ease::InExpo);
  --pending;
  Destroy(bubble);
}

Vec3 GullinburstiAnimationControl::GetFutureGullinburstiPosition(double totalTime) const {
  auto point = [this](size_t i) { return pathRoute->Children().at(i)->LocalPosition(); };
  for (size_t i = 0; i + 1 < times.size(); ++i) {
    if (totalTime < times[i + 1])
      return point(i) + (point(i + 1) - point(i)) * ((totalTime - times[i]) / (times[i + 1] - times[i]));
  }
  return point(times.size() - 1);
}

void GullinburstiAnimationControl::LateFrame() {
  TrackRef run = graphic->IsOn() ? graphic->Current() : nullptr;
  Vec3 place = GetFutureGullinburstiPosition(run ? run->time : 0);
  graphic->object->SetLocalPosition(place);
  followEffect->SetLocalPosition(place);
}
