#include <algorithm>

#include "engine/objects/World.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/plan/Chance.h"
#include "level/specials/BallManager.h"
#include "level/specials/Elf.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kRuneWait = 1;  // seconds before it sets off

const char* RuneAnimation(ItemColor color) {
  switch (color) {
    case ItemColor::BLUE:
      return "Eliminate_Blue_Color_Bubble";
    case ItemColor::GREEN:
      return "Eliminate_Green_Color_Bubble";
    case ItemColor::VIOLET:
      return "Eliminate_Violet_Color_Bubble";
    case ItemColor::YELLOW:
      return "Eliminate_Yellow_Color_Bubble";
    default:
      return "Eliminate_Red_Color_Bubble";
  }
}

}  // namespace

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
      RemoveFlyingSubObject(one);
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

void mainscript::PowefulRuneFly(ItemColor destroycolor, Vec3 position) {
  BallList all = BallInfoManager::BoardBalls();
  if (all.empty()) return;
  if (destroycolor == ItemColor{}) {
    GetColorsInGame();
    if (colorsDict->empty()) return;
    destroycolor = std::next(colorsDict->begin(), chance.Int(0, static_cast<int>(colorsDict->size())))->second;
  }
  auto item = std::make_shared<ItemKind>();
  item->powerUp = Powerups::POWERFUL_RUNE;
  item->color = destroycolor;
  for (auto& ball : all) {
    const ItemKindRef& kind = ball->ItemKind;
    bool fits = kind && (kind->color == destroycolor || kind->othercolor == destroycolor);
    if (!fits || !ball->isLook || kind->itemType == ItemTypes::Frost) continue;
    Object* rune = GamePrefabPool::Instance()->SpawnObject("game", GameSceneFactory::Instance()->powerfulRunePrefab);
    if (!rune) return;
    rune->SetPosition(position);
    double size = Random::Float(0.7f, 1.1f);
    rune->SetLocalScale({size * size + 0.2, size * size + 0.2, 0});
    if (Skeleton* skeleton = rune->GetBelow<Skeleton>()) skeleton->Play(RuneAnimation(destroycolor), true);
    AddFlyingSubObject(rune);
    Elf& elf = *rune->Get<Elf>();
    elf.item = item;
    elf.staytime = kRuneWait;
    elf.target = ball;
  }
}
