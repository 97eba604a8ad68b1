// Which colours the launcher offers, and the powers that it is armed with.
#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "level/board/Ball.h"
#include "level/board/ColorManager.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Layers.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kMostPicks = 12;  // for another colour than the unwanted one

// Can be shot away by a colour, and the player sees it.
bool OffersColor(const Object& bubble) {
  Ball* ball = bubble.Get<Ball>();
  if (!ball || ball->destroyed || !ball->isLook || !ball->ItemKind) return false;
  if (bubble.layer == Layers::kNewBall) return false;
  if (ball->ItemKind->color >= ItemColor::random) return false;
  switch (ball->ItemKind->itemType) {
    case ItemTypes::Simple:
    case ItemTypes::Cub:
    case ItemTypes::Elf:
    case ItemTypes::iron:
    case ItemTypes::Frost:
      return true;
    default:
      return false;
  }
}

bool IsInPlay(ItemColor color) {
  return std::any_of(mainscript::colorsDict->begin(), mainscript::colorsDict->end(),
                     [&](auto& one) { return one.second == color; });
}

void AddToPlay(ItemColor color) {
  if (color != ItemColor{} && !IsInPlay(color)) mainscript::colorsDict->emplace(mainscript::colorsDict->size(), color);
}

ItemColor AnyInPlay() { return mainscript::colorsDict->at(chance.Int(0, mainscript::colorsDict->size())); }

}  // namespace

// ----- colours

void mainscript::GetColorsInGame() {
  colorsDict->clear();
  for (Object* bubble : World::Get().FindByTag("Ball")) {
    if (!OffersColor(*bubble)) continue;
    const ItemKind& kind = *bubble->Get<Ball>()->ItemKind;
    AddToPlay(kind.color);
    AddToPlay(kind.othercolor);
  }
}

// What an undo takes back comes again while the board has its colour: else an undo would be a way to another colour.
void mainscript::DrawAsBefore(Ball& ball, ItemColor replaced) {
  ItemColor& drawn = drawnColors[{createNum, replaced}];
  if (IsInPlay(drawn)) {
    ColorManager::SetColor(ball, drawn);
  } else {
    drawn = ball.ItemKind->color;
  }
}

Ball* mainscript::createFirstBall(Vec3 position, Vec3 scale) {
  const std::vector<ItemColor>& order = *LevelData::orderColors;
  auto place = static_cast<size_t>(createNum);
  Ball* ball =
      creatorBall::Instance()->createBall(position, place < order.size() ? order[place] : ItemColor::random, true);
  DrawAsBefore(*ball, ItemColor::None);
  ball->object->SetLocalScale(scale);
  ball->BallSpr()->sortingOrder = kLauncherOrder;
  ball->BallSpr()->SetEnabled(true);
  ball->NotSorting = true;
  return ball;
}

void mainscript::SetColorsForNewBall(Ball& ball, ItemColor withoutColor, bool reCheckColorDic) {
  if (reCheckColorDic) GetColorsInGame();
  if (colorsDict->empty() || IsInPlay(ball.ItemKind->color) || ball.ItemKind->powerUp != Powerups::NONE) return;
  ItemColor color = AnyInPlay();
  if (colorsDict->size() > 1) {
    for (int pick = 1; pick < kMostPicks && color == withoutColor; ++pick) color = AnyInPlay();
  }
  ItemColor replaced = ball.ItemKind->color;
  ColorManager::SetColor(ball, color);
  DrawAsBefore(ball, replaced);
}

void mainscript::ReSetShootBallsColor() {
  GetColorsInGame();
  for (auto& cell : {launcher->boxCatapultSquare, launcher->boxSecondSquare, launcher->boxFirstSquare}) {
    if (Ball* ball = cell->Busy()) SetColorsForNewBall(*ball, ItemColor::None, false);
  }
}

ItemKindRef mainscript::DefineColor(const BallList& group) {
  for (auto& ball : group) {
    if (ball->ItemKind->HasOneColor()) return ball->ItemKind;
    if (aim.BallOnLine) return aim.BallOnLine->ItemKind;
  }
  return nullptr;
}

// ----- powers

void mainscript::SetPower(PropType prop) {
  switch (prop) {
    case PropType::BombBallBoost:
      return SetPower(Powerups::BOMB);
    case PropType::WildCardBallBoost:
      return SetPower(Powerups::PROP_COLOR);
    case PropType::StraightShockBallBoost:
      return SetPower(Powerups::PROP_STRAIGHT_SHOCK);
    case PropType::LineEliminationBallBoost:
      return SetPower(Powerups::PROP_LINE);
    default:
      return;
  }
}

void mainscript::SetPower(Powerups powerup) {
  launcher->isUsingProp = true;
  Square& cell = *launcher->propSquare;
  if (Ball* old = cell.Busy()) Destroy(old->object);
  Ball* ball = createFirstBall(cell.object->Position(), {1, 1, 1});
  cell.SetBusy(ball);
  ball->SetPower(powerup);
  BallManager& manager = *BallManager::instance();
  if (manager.hasRing) ChangeRingBallsColor(manager.ringBalls, ball, false);
  if (Asset<Template> effect = GameSceneFactory::Instance()->GetPropEffect(powerup)) Instantiate(effect, ball->object);
  launcher->BackgroundAdjust();
}
