#include "ui/kit/items/ItemFlights.h"

#include <algorithm>

#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Animator.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/IconTrail.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/hub/MapEntrance.h"

namespace {

using Action = std::function<void()>;

constexpr double kRecoilSeconds = 0.22, kFlightSeconds = 0.52, kShrinkSeconds = 0.5;
constexpr double kIconBeside = 140, kIconJumpHeight = 110, kIconLife = 3;  // design pixels, seconds

// A flight begins by drawing back from its target.
struct Recoil {
  double length;  // world units
  double firstScale, firstScaleSeconds, lastScale;
};
constexpr Recoil kSmallRecoil{0.9, 0.9, 0.1, 0.2}, kWideRecoil{3, 1.1, 0.2, 0.3};

Static<bool> isPlaySound{true};  // of icons that jump in together only the first is heard

void EnableAnimator(const Object* object, bool on) {
  if (Animator* animator = object->Get<Animator>()) animator->SetEnabled(on);
}

// An object that is destroyed on its way lands all the same: who waits for it goes on.
void Fly(Ref<Object> flying, double speed, Vec3 target, double wait, const Recoil* recoil, Action landed) {
  Vec3 from = flying->Position();
  Sequence flight;
  flight.Wait(wait / speed).Call([=] {
    if (!flying) return;
    EnableAnimator(flying.Get(), false);
    if (recoil) ScaleTo(flying.Get(), recoil->firstScale, recoil->firstScaleSeconds);
  });
  if (recoil) {
    Vec2 back = Vec2(from - target).Normalized() * recoil->length;
    flight.Append(MoveTo(flying.Get(), from + Vec3(back), kRecoilSeconds / speed).SetEase(Ease::Linear));
    flight.Call([=] { ScaleTo(flying.Get(), recoil->lastScale, kShrinkSeconds); });
  }
  flight.Append(MoveTo(flying.Get(), target, kFlightSeconds / speed).SetEase(Ease::InQuad));
  flight.Call(CoroutineManager::GetInstance(), [=] {
    Destroy(flying);
    DelegateX::InvokeSafely(landed);
  });
}

// Into EVENTS from above, since beside that slot are others. There each event's item stands above the one before.
Object* MakeJumpingIcon(Object* mapButton, bool isLeft) {
  Object* target = MapEntrance::SeenOf(mapButton);
  auto others = std::ranges::count_if(target->Children(), [](const Object* child) {
    return child->Active() && child->name.starts_with("JumpingIcon");
  });
  Object* icon = Instantiate(Assets::Load<Template>("Prefabs/Rewards/JumpingIcon"), target);
  EffectManager::ChangeAllChildrenLayer(*icon, target->layer);
  Vec3 beside{isLeft ? kIconBeside : -kIconBeside, 0, 0}, above{0, kIconBeside * (1 + others), 0};
  icon->SetLocalPosition(target == mapButton ? beside : above);
  return icon;
}

// What a task counts isn't a thing that he gets.
bool IsProgress(TotalItemType type) { return type >= TotalItemType::PopBubbles && type <= TotalItemType::CollectStars; }

// A button that its animator moves gives way to what jumps in.
void Wobble(Ref<Object> button) {
  if (!button->Get<Animator>()) return;
  EnableAnimator(button.Get(), false);
  Sequence()
      .Append(ScaleTo(button.Get(), {1.1, 1.1, 0}, 0.1))
      .Append(ScaleTo(button.Get(), {0.92, 0.92, 0}, 0.12))
      .Append(ScaleTo(button.Get(), 1, 0.12))
      .Call(button.Get(), [button] { EnableAnimator(button.Get(), true); });
}

// Between two keys, from a slope to a slope.
double Hermite(double time, Vec2 from, double fromSlope, Vec2 to, double toSlope) {
  double span = to.x - from.x, t = Clamp01((time - from.x) / span), rest = 1 - t;
  return rest * rest * ((1 + 2 * t) * from.y + t * span * fromSlope) +
         t * t * ((3 - 2 * t) * to.y - rest * span * toSlope);
}

}  // namespace

// ----- onto a button of the map

void ItemFlights::PlayMapIconItemJumpIn(Object* mapButton, TotalItemType type, int count, Action complete,
                                        bool isLeft) {
  PlayMapIconItemJumpInSync(mapButton, type, count, std::move(complete), isLeft);
}

void ItemFlights::PlayMapIconItemJumpInSync(Object* mapButton, TotalItemType type, int count, Action complete,
                                            bool isLeft) {
  Object* icon = MakeJumpingIcon(mapButton, isLeft);
  SpriteManager::Instance()->ShowIcon(icon->GetBelow<Image>(Inactive::Include), type);
  Text* amount = icon->GetBelow<Text>(Inactive::Include);
  RewardFlyAnim(icon, icon->Parent(), false, amount, count, std::move(complete));
  if (IsProgress(type)) amount->content = Str("+", count);
}

void ItemFlights::PlayMapIconItemJumpIn(Object* mapButton, const Asset<Sprite>& sprite, int count, Action complete,
                                        bool isLeft) {
  Object* icon = MakeJumpingIcon(mapButton, isLeft);
  icon->GetBelow<Image>(Inactive::Include)->sprite = sprite;
  RewardFlyAnim(icon, icon->Parent(), false, icon->GetBelow<Text>(Inactive::Include), count, std::move(complete));
}

void ItemFlights::RewardFlyAnim(Object* obj, Object* target, bool, Text* countText, int count, Action complete) {
  if (countText) countText->content = count >= 2 ? Str("x", count) : " ";
  if (AlphaGroup* group = obj->Get<AlphaGroup>()) {
    group->alpha = 0;
    FadeTo(group, 1, 0.4);
  }
  Vec3 onTarget = obj->Parent() ? Vec3(obj->Parent()->ToLocal(target->Position())) : target->Position();
  Sequence()
      .Append(ScaleTo(obj, {1.07, 0.93, 0}, 0.13))
      .Append(ScaleTo(obj, {0.93, 1.07, 0}, 0.1))
      .Append(ScaleTo(obj, 1, 0.1))
      .Wait(0.1)
      .Append(ScaleTo(obj, {1.1, 0.9, 0}, 0.15).SetEase(Ease::InQuad))
      .Append(JumpLocalTo(obj, onTarget, kIconJumpHeight, 1, 0.3).SetEase(Ease::InOutQuad))
      .Join(ScaleTo(obj, {0.9, 1.1, 0}, 0.1))
      .Call(CoroutineManager::GetInstance(), [icon = Ref(obj), button = Ref(target), complete] {
        if (button) EffectManager::Instance().PunchAnimPlayInTarget(button.Get());
        if (std::exchange(*isPlaySound, false)) SoundBase::Instance()->PlaySound(AudioKind::MapIcon_ItemJumpIn);
        DelegateX::InvokeSafely(complete);
        SetActive(icon, false);
        if (button) Wobble(button);
      });
  Destroy(obj, kIconLife);
  Sequence().Wait(kIconLife).Call([] { isPlaySound = true; });
}

// ----- to a counter

Routine ItemFlights::FlyToTarget(Ref<Object> obj, Vec3 target, Action complete) {
  constexpr double kLength = 0.5, kTopAt = 0.2, kHeight = 600, kSpeed = 1.3;
  Vec3 from = obj->LocalPosition();
  Vec2 first{0, from.y}, top{kTopAt, target.y + kHeight}, last{kLength, target.y};
  double topSlope = ((top.y - first.y) / kTopAt + (last.y - top.y) / (kLength - kTopAt)) / 2;
  double start = Time::Now();
  for (double time = 0; time < kLength && obj;) {
    time = (Time::Now() - start) * kSpeed;
    double y = time < kTopAt ? Hermite(time, first, 0, top, topSlope) : Hermite(time, top, topSlope, last, 0);
    obj->SetLocalPosition({Hermite(time, {0, from.x}, 0, {kLength, target.x}, 0), y, 100});
    co_await EndOfFrame();
  }
  if (complete) complete();
}

void ItemFlights::FlyStraightOnce(Object* obj, Vec3 target, double wait, Action landed) {
  Fly(obj, 1, target, wait, nullptr, std::move(landed));
}

void ItemFlights::FlyGameObjectOnce(Object* obj, double speed, Vec3 target, double wait, Action landed) {
  Fly(obj, speed, target, wait, &kSmallRecoil, std::move(landed));
}

void ItemFlights::FlyGameObjectOnceSpecial(Object* obj, double speed, Vec3 target, double wait, Action landed) {
  Fly(obj, speed, target, wait, &kWideRecoil, std::move(landed));
}

Routine ItemFlights::FlyGameObjectSeriesSpecialCoroutine(Ref<Object> slot, int amount, Vec3 target, double,
                                                         Action landed) {
  auto make = [slot](int) -> IconTrail::Copy {
    if (!slot) return {};
    Object* copy = IconTrail::CopyBehind(*slot);
    Image* icon = copy->Get<ItemSlot>()->iconImage.Get();
    for (Drawable* part : copy->GetAllBelow<Drawable>()) part->SetEnabled(part == icon);
    icon->object->SetLocalScale(0.5);
    return {copy, icon->object};
  };
  co_await IconTrail::FlySmall(amount, make, target);
  co_await IconTrail::FlyLast(slot.Get(), target);
  Destroy(slot);
  if (landed) landed();
}

// ----- before a bar fills

Routine ItemFlights::PlayPrePareAnim(Ref<Object> addNumText, Ref<Image> image, int amount, Action complete) {
  if (amount != 0) {
    SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_GETDEROS);
    image->object->SetLocalPosition({});
    Ref<Object> large = Instantiate(image->object, image->object->Parent());
    SetActive(large->Child(0), true);
    co_await IconTrail::Swell(large);
    auto make = [image](int i) -> IconTrail::Copy {
      if (!image) return {};
      Object* copy = IconTrail::CopyBehind(*image->object);
      copy->SetLocalPosition({i == 1 ? -0.4 : i == 3 ? -0.3 : 0, i == 2 ? -0.4 : 0, 0});
      return {copy, copy};
    };
    if (addNumText) co_await IconTrail::FlySmall(amount, make, addNumText->Position());
    if (addNumText) co_await IconTrail::FlyLast(large.Get(), addNumText->Position());
    if (addNumText) co_await ShowAddNumTextAnim(addNumText, amount);
    Destroy(large);
  }
  if (complete) complete();
}

Routine ItemFlights::ShowAddNumTextAnim(Ref<Object> addNumText, int amount) {
  Vec3 home = addNumText->LocalPosition(), bend = home + Vec3(75, 14), top = home + Vec3(98, 105);
  addNumText->SetLocalScale(0);
  addNumText->GetBelow<Text>(Inactive::Include)->content = Str("+", amount);
  addNumText->SetActive(true);
  MoveLocalAlong(addNumText.Get(), {bend, top}, 0.3);
  ScaleTo(addNumText.Get(), 1, 0.2);
  co_await Seconds(1);
  MoveLocalAlong(addNumText.Get(), {bend, home}, 0.3);
  ScaleTo(addNumText.Get(), 0, 0.3);
  co_await Seconds(0.3);
  SetActive(addNumText, false);
}
