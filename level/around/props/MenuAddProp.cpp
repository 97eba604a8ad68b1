#include "level/around/props/MenuAddProp.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "economy/PropsJson.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/props/Prop.h"
#include "level/around/props/PropKinds.h"
#include "level/around/props/PropTipPanel.h"
#include "level/board/Ball.h"
#include "level/board/GameSceneFactory.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/PlayMode.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/shell/TouchHold.h"

namespace {

constexpr int kGift = 5;  // of an introduced prop
// What is presented rests at this scale, where a picture of size 1 is as large as a bubble.
constexpr double kRest = 5, kSwollen = 7.5, kOnButton = 3;
constexpr int kPictureOrder = 10;  // between the glow and the sparks of its effect
constexpr double kFirstPull = 0.1, kMorePull = 0.02, kArrived = 0.02;

std::string KeyOf(PropType type) { return Str(MenuAddProp::TUTORIAL_ADD_PROP, static_cast<int>(type)); }

void PreparePlay() {
  mainscript& level = *mainscript::Instance();
  level.StartRoutine(level.BeforeGamePrepare());
}

Routine ReachTargetPosition(Ref<Object> from, Ref<Object> to) {
  for (double pull = kFirstPull; std::abs(from->Position().y - to->Position().y) > kArrived; pull += kMorePull) {
    from->SetPosition(from->Position() + (to->Position() - from->Position()) * std::min(pull, 1.0));
    co_await NextFrame();
  }
}

}  // namespace

PropType MenuAddProp::GetBoostType(int level) {
  auto kind = std::ranges::find(PropKind::all, level, &PropKind::level);
  return kind == PropKind::all.end() ? PropType::Null : kind->type;
}

bool MenuAddProp::IfNewBoostTypeAppend(PropType type) {
  return type != PropType::Null && !Preferences::Has(KeyOf(type));
}

Prop& MenuAddProp::ButtonOf(PropType type) const { return *props.at(static_cast<size_t>(type)); }

void MenuAddProp::Init() {
  PropType type = GetBoostType(mainscript::Instance()->currentLevel);
  // An island's stages are levels of the map, but introduce nothing.
  if (!PlayMode::IsInDungeon() && IfNewBoostTypeAppend(type)) PropKind::Of(type).SetAllowed(false);
  for (auto& prop : props) prop->GetPropData();
}

// The prop in its glow, over the level's bars.
Object* MenuAddProp::Present(PropType type, double size) {
  GameSceneFactory& factory = *GameSceneFactory::Instance();
  Object* shown = Object::Create("ShownProp");
  shown->SetLocalScale(kRest);
  shown->SetPosition(object->Position());
  Object* picture = Object::Create("Picture", shown);
  picture->SetLocalScale(size / kRest);
  SpriteRenderer& sprite = picture->Add<SpriteRenderer>();
  sprite.sprite = factory.GetPropByBoostType(type);
  sprite.sortingOrder = kPictureOrder;
  Instantiate(factory.GetPropEffectByBoostType(type), picture);
  Canvas& bars = *Canvas::Above(object);
  for (Drawable* part : shown->GetAllBelow<Drawable>()) {
    part->sortingLayer = bars.sortingLayer;
    part->sortingOrder += bars.sortingOrder;
  }
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  return shown;
}

// ----- the introduction

void MenuAddProp::ReceiveNewProp(int level, std::function<void()> action) {
  PropType type = GetBoostType(level);
  GameSceneFactory& factory = *GameSceneFactory::Instance();
  if (!factory.GetPropEffectByBoostType(type) || !factory.GetPropByBoostType(type)) {
    PreparePlay();
    if (action) action();
    return;
  }
  if (IfNewBoostTypeAppend(type)) {
    Preferences::Together together;
    PropsJson::AddProp(type, kGift);
    Preferences::SetInt(KeyOf(type), 1);
  }
  StartRoutine(Introduce(type, std::move(action)));
}

Routine MenuAddProp::Introduce(PropType type, std::function<void()> action) {
  TouchHold hold;  // so that a tap ends the flight
  Ref<Object> shown = Present(type, 2);
  Ref<Prop> button = ButtonOf(type);
  shown->SetLocalScale(0);
  co_await Sequence()
      .Append(ScaleTo(shown.Get(), kRest, 0.4).SetEase(Ease::OutBack))
      .Wait(0.6)
      .Append(ScaleTo(shown.Get(), kSwollen, 0.3))
      .Wait(0.3)
      .Append(ScaleTo(shown.Get(), kOnButton, 0.8))
      .Join(MoveTo(shown.Get(), button->object->Position(), 0.8));
  Destroy(shown);
  PropKind::Of(type).SetAllowed(true);
  PreparePlay();
  button->SetInfinity();
  button->PunchByMenuShopProp();
  SoundBase::Instance()->PlaySound(AudioKind::MapIcon_ItemJumpIn);
  PropTipPanel::Instance()->infinitePropType = type;
  if (action) action();
}

// ----- gifts

void MenuAddProp::SetDisposableProp(PropType type) {
  ButtonOf(type).SpendProp(type, true);
  PropTipPanel::Instance()->ShowTipPanel(type);
  PropTipPanel::Instance()->ForbidCancel();
}

RoutineHandle MenuAddProp::GetPropAnimation(PropType type, Vec3 position) {
  return StartRoutine(FlyToLauncher(type, position));
}

Routine MenuAddProp::FlyToLauncher(PropType type, Vec3 position) {
  Ref<Object> shown = Present(type, 1);
  shown->SetPosition(position);
  std::optional<TouchHold> hold(std::in_place);
  Sequence().Wait(0.5).Append(ScaleTo(shown.Get(), kSwollen, 0.15)).Wait(0.1).Append(ScaleTo(shown.Get(), kRest, 0.4));
  co_await Seconds(0.8);
  co_await ReachTargetPosition(shown, mainscript::Instance()->launcher->propSquare->object);
  Destroy(shown);
  hold.reset();
  if (Mechanics::IsLevelOver()) co_return;
  PropTipPanel::Instance()->MoveTipPanel(true, true);
  mainscript::Instance()->SetPower(type);
}

void MenuAddProp::UseProp(PropType type) {
  mainscript& level = *mainscript::Instance();
  Ball* ready = level.lauchingBall();
  if ((ready && ready->powerUp != Powerups::NONE) || PropsJson::Count(type) < 1) return;
  level.SetPower(type);
  PropsJson::UseProp(type);
  ButtonOf(type).GetPropData();
}
