// An elf bubble that bursts sets its elf free. It flies to another bubble in view, as a rule to one that is worth it,
// and takes that one's group along, however small. A burst of three sends three, which each take a single bubble. The
// turn waits for them all. An undo knows both by their kind alone.
#include "level/specials/Elves.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/GameScoreSystem.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Square.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

constexpr size_t kWorthyGroup = 7;  // bubbles of one colour that hang together; more are worth an elf

constexpr double kSpin = 5;          // degrees a frame
constexpr double kRuneShrink = 0.6;  // of its size, on its way
constexpr double kElfWait = 0.4;     // as the next one begins
constexpr int kSpareElves = 10, kSpareRunes = 30;

template <class Test>
BallManager::BallList Only(const BallManager::BallList& all, const Test& test) {
  BallManager::BallList some;
  std::copy_if(all.begin(), all.end(), std::back_inserter(some), [&](auto& ball) { return test(*ball); });
  return some;
}

}  // namespace

// ----- who sets them free

void Ball::DestroyElf() {
  SoundBase::Instance()->PlaySound(AudioKind::ElfBurst);
  Elf::SetFree(object->Position(), ItemKind);
}

void Ball::DestroyThree_elimination() {
  for (int i = 0; i < 3; ++i) {
    elf = Instantiate(GameSceneFactory::Instance()->Three_eliminationPrefab);
    elf->SetPosition(object->Position());
    elf->Get<Elf>()->item = ItemKind;
  }
}

void BallManager::BallExtraElf(Ball& ball, int count) {
  SoundBase::Instance()->PlaySound(AudioKind::ElfBurst);
  auto item = std::make_shared<ItemKind>(ball.ItemKind->Clone());
  item->itemType = ItemTypes::Elf;
  for (int i = 0; i < count; ++i) Elf::SetFree(ball.object->Position(), item);
}

void Elf::SetFree(Vec3 place, const ItemKindRef& item) {
  Object* freed = GamePrefabPool::Instance()->SpawnObject("game", GameSceneFactory::Instance()->elfPrefab);
  if (!freed) return;
  freed->SetPosition(place);
  freed->Get<Elf>()->item = item;
}

// ----- where they fly to

void mainscript::Elffly() {
  std::vector<Object*> elves = World::Get().FindByTag("elf");
  if (elves.empty()) return;
  const LevelRules& rules = LevelRules::Now();
  BallList near, far;
  for (auto& ball : BallInfoManager::BoardBalls()) {
    if (ball->isfall || ball->falling) continue;
    if (!ball->isLook) {
      if (rules.Reaches(*ball)) far.push_back(ball);
    } else if (!BallExpend::IsBallCanNotBeenHit(*ball)) {
      near.push_back(ball);
    }
  }
  BallManager& specials = *BallManager::instance();
  near = specials.GetElfTarget(near);
  for (Object* one : elves) {
    Elf* elf = one->Get<Elf>();
    if (!elf || elf->target) continue;
    if (near.empty() && far.empty()) {
      Destroy(one);
      continue;
    }
    BallList& from = near.empty() ? far : near;
    Ball* ball = near.empty() ? chance.Pick(far).Get() : specials.GetInLookElfTargetBall(near);
    elf->target = ball;
    elf->state = 0;
    ball->elfball = elf;
    std::erase(from, Ref<Ball>(ball));
  }
}

BallManager::BallList BallManager::GetElfTarget(const BallList& ballList) {
  bool aims = TimeNumArrayUtil::CheckChance(LevelDifficultyManager::Instance().ElfTargetChance(), chance);
  return aims ? GetWorthyElfTargets(ballList) : ballList;
}

BallManager::BallList BallManager::GetWorthyElfTargets(const BallList& ballList) {
  BallList worthy = Only(ballList, [this](Ball& ball) { return IsContainPriorityElfTarget(ball); });
  if (!worthy.empty()) return worthy;
  return Only(ballList, [](Ball& ball) { return !BallExpend::IsShunnedByElves(ball); });
}

bool BallManager::IsContainPriorityElfTarget(Ball& ball) {
  if (BallExpend::IsWorthAnElf(ball)) return true;
  if (!ball.IsType(ItemTypes::Simple)) return false;
  auto same = [color = ball.ItemKind->color](Ball& other) { return other.ItemKind && other.ItemKind->color == color; };
  return GetConectedBalls(ball, true, same, same).size() > kWorthyGroup;
}

Ball* BallManager::GetInLookElfTargetBall(const BallList& lookedball) {
  BallList open = Only(lookedball, [](Ball& ball) {
    return !ball.IsAttach(AttachmentTypes::Bat) && !ball.IsAttach(AttachmentTypes::Crow);
  });
  if (open.empty()) open = lookedball;
  if (TimeNumArrayUtil::CheckChance(LevelDifficultyManager::Instance().ElfHighPriorityRate(), chance)) {
    int top = (*std::min_element(open.begin(), open.end(), [](auto& a, auto& b) { return a->Row < b->Row; }))->Row;
    open = Only(open, [top](Ball& ball) { return ball.Row == top; });
  }
  return chance.Pick(open).Get();
}

// ----- the flight

bool Elf::IsRune() const { return item && item->powerUp == Powerups::POWERFUL_RUNE; }

bool Elf::IsBallInCamera(const Object& object) {
  double y = mainscript::Instance()->mainCamera->ToViewport(object.Position()).y;
  return y > 0 && y < 1;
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
  level.SettleBoard();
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
  state = 0;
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
