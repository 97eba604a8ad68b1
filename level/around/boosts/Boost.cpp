#include "level/around/boosts/Boost.h"

#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/Mechanics.h"
#include "level/turn/BonusFly.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kShown = 1.2, kShownLonger = 0.5, kActs = 1.2;  // seconds
constexpr double kSparkFlies = 0.6, kSparkFades = 0.1, kReplaceEffect = 2;
constexpr double kSecondFlight = 0.5, kEnergyArrives = 0.3;
constexpr int kBombs = 5;
constexpr ItemColor kColorsOfStones[] = {ItemColor::BLUE, ItemColor::GREEN, ItemColor::RED};

}  // namespace

Routine Boost::ShowBoost(Vec3 boostPos) {
  std::optional<BonusFly::Promise> moves(Moves());
  Ref<Object> shown = Instantiate(boostPrefab, object);
  shown->SetLocalPosition(boostPos);
  Label(*shown);
  Mechanics::PlayOnce(AudioKind::Use_Boost);
  co_await Seconds(kShown);
  if (IsEarly()) co_await Seconds(kShownLonger);
  Destroy(shown);
  AfterShowBoost();
  moves.reset();
  co_await Seconds(kActs);
}

// ----- moves and energy

void MoreMoveBoost::Label(Object& shown) {
  if (Text* number = shown.GetBelow<Text>()) number->content = Str("+", bonusNum);
}

void MoreMoveBoost::AfterShowBoost() {
  StartRoutine(BonusFly::Instance()->ShowBonus(bonusNum, object->Position(), true));
}

bool EnergyBoost::IsEarly() { return mainscript::Instance()->EnergySuppleUI->LocalScale().x < 0.5; }

void EnergyBoost::AfterShowBoost() {
  if (mainscript::Instance()->IfShowEnergy()) StartRoutine(Fill());
}

Routine EnergyBoost::Fill() {
  constexpr float kFull = 100;
  BonusFly::Promise shot(Moves());
  Ref<EnergySupple> lamp = EnergySupple::Instance().Get();
  auto hasRoom = [lamp] { return lamp->IsShown() && lamp->energyPercent < kFull; };
  while (!hasRoom()) co_await NextFrame();
  mainscript& level = *mainscript::Instance();
  for (double wait : {0.0, kSecondFlight}) level.StartRoutine(level.PlayRecycleballEff(object->Position(), wait));
  co_await Seconds(kEnergyArrives);
  while (!hasRoom()) co_await NextFrame();  // a shot has just filled it
  lamp->AddEnergy(kFull);
  lamp->Apply(false, 0);
}

// ----- bubbles

void BubbleBoost::Replace(std::vector<Ref<Ball>> candidates, int count) {
  for (; count > 0 && !candidates.empty(); --count) {
    auto chosen = candidates.begin() + chance.Int(0, static_cast<int>(candidates.size()));
    Ref<Ball> ball = *chosen;
    candidates.erase(chosen);
    Ref<Object> spark = Instantiate(boostFlyEffectGO);
    spark->SetPosition(object->Position());
    MoveTo(spark.Get(), ball->object->Position(), kSparkFlies).OnDone(this, [this, ball, spark] {
      Destroy(spark, kSparkFades);
      Ball* made = Mechanics::Stands(ball) && ball->square() ? Become(*ball) : nullptr;
      if (!made) return;
      Destroy(Instantiate(boostReplaceEffectGO, made->object), kReplaceEffect);
      Mechanics::PlayOnce(AudioKind::Feather_Get);
    });
  }
}

void RuneBoost::AfterShowBoost() { Replace(BallInfoManager::Instance()->GetNormalBallsInViewByRune(), runeNum); }

Ball* RuneBoost::Become(Ball& ball) {
  ItemColor color = ball.ItemKind->color;
  if (color == ItemColor::Unbreakable) color = chance.Pick(kColorsOfStones);
  ItemKindRef rune = LevelEditorBase::THIS()->FindItem(color, ItemTypes::Elf);
  if (!rune) return nullptr;
  constexpr bool kRebuildsAttachments = false;  // what lies on it stays
  return creatorBall::Instance()->createBall(ball.object->Position(), color, false, rune, ball.attachmentKind(),
                                             ball.object, kRebuildsAttachments);
}

void BombBoost::AfterShowBoost() { Replace(BallInfoManager::Instance()->GetNormalBallsInView(), kBombs); }

Ball* BombBoost::Become(Ball& ball) {
  LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  for (int i = 1; i < catalogue.ItemCount(); ++i) {
    ItemKindRef kind = catalogue.Item(i);
    if (!kind || kind->itemType != ItemTypes::Extra || kind->powerUp != Powerups::BOMB) continue;
    Mechanics::Rebuild(ball, kind->color, kind);
    return &ball;
  }
  return nullptr;
}
