#include "level/specials/Elf.h"

#include "content/remote/ConfigManager.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/GameScoreSystem.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Square.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kSpin = 5;          // degrees a frame
constexpr double kWanderTime = 0.3;  // seconds towards one point
constexpr double kRuneShrink = 0.6;  // of its size, on its way
constexpr double kElfWait = 0.4;     // as the next one begins
constexpr int kSpareElves = 10, kSpareRunes = 30;

}  // namespace

bool Elf::IsRune() const { return item && item->powerUp == Powerups::POWERFUL_RUNE; }

void Elf::SetFree(Vec3 place, const ItemKindRef& item) {
  Object* freed = GamePrefabPool::Instance()->SpawnObject("game", GameSceneFactory::Instance()->elfPrefab);
  if (!freed) return;
  freed->SetPosition(place);
  freed->Get<Elf>()->item = item;
}

bool Elf::IsBallInCamera(const Object& object) {
  double y = mainscript::Instance()->mainCamera->ToViewport(object.Position()).y;
  return y > 0 && y < 1;
}

void Elf::OnEnable() {
  state = 0;
  if (mainscript* level = mainscript::Instance()) level->AddFlyingSubObject(object);
}

void Elf::OnStart() {
  if (!IsRune()) return;
  speed = chance.Float(0.8f, 1.5f);
  staySpeed = chance.Float(0.4f, 0.6f);
}

void Elf::OnDisable() {
  if (mainscript* level = mainscript::Instance()) level->RemoveFlyingSubObject(object);
}

// The turn waits for it: one that can't go on must not stay.
void Elf::Frame() {
  if (!Guarded(object->name, [this] { Act(); })) Destroy(object);
}

void Elf::Act() {
  if (GameEvent::State() == GameState::WinProccess || !item) return Destroy(object);
  if (IsRune()) {
    if (!IsRuneReady()) return;
  } else if (item->itemType == ItemTypes::Elf) {
    object->SetAngle(object->Angle() - kSpin);
    if (staytime > 0 && target) {
      staytime -= Time::Delta();
      object->SetAngle(object->Angle() - kSpin);
      return;
    }
  }
  if (!target || (target->isfall && !target->IfCanFly())) {
    if (isStartFind) return;
    target = nullptr;
    isStartFind = true;
    mainscript::Instance()->Elffly();
    isStartFind = false;
    return;
  }
  if (state == 0) Fly();
  if (!IsBallInCamera(*object)) {
    if (IsBallInCamera(*target->object)) {
      speed = 3;
    } else {
      object->SetPosition(target->object->Position());
    }
  }
  if (Distance(object->Position(), target->object->Position()) < mainscript::Instance()->fTargetDistance) Arrive();
}

// False while it wanders, and when its bubble is none for it any more: then it has gone.
bool Elf::IsRuneReady() {
  bool fits = target && !target->destroyed && (!target->isfall || target->IfCanFly()) &&
              Ball::ColorComparision(*target, item->color);
  if (!fits) {
    Leave();
    return false;
  }
  if (staytime <= 0) return true;
  staytime -= Time::Delta();
  changeDirTime += Time::Delta();
  if (changeDirTime > kWanderTime) {
    changeDirTime = 0;
    double angle = chance.Float(0, static_cast<float>(2 * kPi)), away = std::sqrt(chance.Value());
    powerfulRuneDir = object->Position() + Vec3(std::cos(angle), std::sin(angle)) * away;
  }
  object->SetPosition(MoveToward(object->Position(), powerfulRuneDir, staySpeed * Time::Delta()));
  return false;
}

void Elf::Fly() {
  state = 1;
  Vec3 end = target->object->Position();
  double seconds = Distance(object->Position(), end) / (speed * (1.35 + chance.Float(0, 0.1f)));
  Ease ease = Ease::InSine;
  if (IsRune()) {
    ScaleTo(object, object->LocalScale() * kRuneShrink, seconds).SetEase(Ease::InQuart);
  } else if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_SLOW_ELF_FLY)) {
    seconds = moveTime;
    ease = Ease::OutSine;
  }
  MoveTo(object, end, seconds).SetEase(ease).OnDone([self = Ref<Elf>(this)] {
    if (self) self->state = 0;  // the bubble may have moved on meanwhile
  });
}

void Elf::Arrive() {
  mainscript& level = *mainscript::Instance();
  Ball& ball = *target;
  object->SetPosition(ball.object->Position());
  if (IsRune()) {
    Pop(ball, item);
  } else if (item->itemType == ItemTypes::Three_elimination) {
    ball.isDirectDestroy = true;
    ball.destroy(true, {}, item);
  } else {
    HitAsElf(ball);
  }
  level.StartRoutine(level.SeekAndDestroyAloneBall());
  GameScoreSystem::Instance()->FadePopupTexts();
  Leave();
}

// That bubble alone.
void Elf::Pop(Ball& ball, const ItemKindRef& color) {
  mainscript::Instance()->AddAlterBallsSquare(ball.square());
  SoundBase::Instance()->PlaySound(AudioKind::BallDestroy);
  ball.destroy(false, {}, color);
}

void Elf::HitAsElf(Ball& ball) {
  ItemColor color = ball.ItemKind->color;
  ItemTypes type = ball.ItemKind->itemType;
  bool alone = color == ItemColor::Unbreakable || color == ItemColor::Transparent || color == ItemColor::None ||
               type == ItemTypes::Extra || type == ItemTypes::Breakable || type == ItemTypes::Clear;
  if (alone) {
    Pop(ball, nullptr);
  } else {
    ball.isMarkedTarget = true;  // it goes with its group, however small that is
    ball.checkNearestColor(ball.ItemKind);
  }
}

void Elf::Leave() {
  target = nullptr;
  KillTweens(object);
  object->SetActive(false);
  GameSceneFactory* factory = GameSceneFactory::Instance();
  if (IsRune()) {
    GamePrefabPool::Instance()->DespawnObject("game", factory->powerfulRunePrefab, object, kSpareRunes);
  } else if (item->itemType == ItemTypes::Three_elimination) {
    Destroy(object);
  } else {
    staytime = kElfWait;
    GamePrefabPool::Instance()->DespawnObject("game", factory->elfPrefab, object, kSpareElves);
  }
}
