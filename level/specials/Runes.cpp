// A rune that bursts sends a sprite at each bubble in view of the colour that touched it, or else of one in play. They
// wander for a second, then take that bubble alone. They fly as elves do (Elves.cpp). An undo knows a rune by its kind.
#include <cmath>
#include <iterator>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/plan/Chance.h"
#include "level/specials/Elves.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kRuneWait = 1;      // seconds before it sets off
constexpr double kWanderTime = 0.3;  // seconds towards one point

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
    Elf& elf = *rune->Get<Elf>();
    elf.item = item;
    elf.staytime = kRuneWait;
    elf.target = ball;
  }
}

// ----- while it wanders

void Elf::OnStart() {
  if (!IsRune()) return;
  speed = chance.Float(0.8f, 1.5f);
  staySpeed = chance.Float(0.4f, 0.6f);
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
