// A pumpkin or an apple that is hit pays two coins, gives a prop, or leaves another bubble in its cell, as chance has
// it. The turn waits for the prop and the bubble. Endless play gets nothing from apples. An undo knows both by their
// kind.
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Image.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "level/around/EnergySupple.h"
#include "level/around/props/MenuAddProp.h"
#include "level/board/Ball.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"

namespace {

constexpr const char* kPumpkinsToday = "TodayPumpkinUsed";
constexpr int kGenerousPumpkins = 5;  // the first of a day always pay
constexpr int kCoins = 2;
constexpr int kProps = 4;

// Places in the catalogue.
constexpr int kRock = 17, kSnow = 18, kBunny = 19, kFox = 20, kCloudCreator = 8;

enum Outcome { kChange, kPay, kProp };
constexpr int kEarlyPumpkin[] = {0, 35, 30}, kLatePumpkin[] = {40, 30, 30};
constexpr int kApple[] = {35, 35, 30};
constexpr int kEarlyPumpkinAfterProp[] = {0, 1, 0}, kLatePumpkinAfterProp[] = {1, 1, 0};

enum Remains { kLeavesRock, kLeavesCloudySnow, kLeavesSnow, kLeavesPet };
constexpr int kPumpkinRemains[] = {30, 0, 50, 20}, kAppleRemains[] = {40, 20, 20, 20};

Routine Leave(Ref<Square> cell, int remains) {
  int item = remains == kLeavesRock ? kRock : remains != kLeavesPet ? kSnow : chance.Int(0, 2) ? kFox : kBunny;
  co_await NextFrame();
  LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  Mechanics::Fill(*cell, catalogue.Item(item), catalogue.Attachment(remains == kLeavesCloudySnow ? kCloudCreator : 0));
  Mechanics::SettleBoard();
}

void LeaveInCellOf(const Ball& ball, std::span<const int> weights) {
  if (ball.square()) Mechanics::HoldTurn(Leave(ball.square(), TimeNumArrayUtil::RandomChance(weights, chance)));
}

}  // namespace

// ----- what is hit

void Ball::OpenApple() {
  BallManager& specials = *BallManager::instance();
  int outcome = specials.isOnGetPower ? chance.Int(0, 2) : TimeNumArrayUtil::RandomChance(kApple, chance);
  if (outcome == kChange) return specials.AppleChange(*this);
  if (outcome == kPay) return specials.FallBallAndGetCoin(*this);
  specials.TransformAndGetRandomProp(*this);
}

void BallManager::PumpkinTrigger(Ball& ball) {
  int before = Preferences::GetInt(kPumpkinsToday);
  Preferences::SetInt(kPumpkinsToday, before + 1);
  const auto& early = isOnGetPower ? kEarlyPumpkinAfterProp : kEarlyPumpkin;
  const auto& late = isOnGetPower ? kLatePumpkinAfterProp : kLatePumpkin;
  int outcome = TimeNumArrayUtil::RandomChance(before < kGenerousPumpkins ? early : late, chance);
  if (outcome == kChange) return PumpkinChange(ball);
  outcome == kPay ? FallBallAndGetCoin(ball) : TransformAndGetRandomProp(ball);
  ball.destroy();
}

// ----- what comes of it

void BallManager::PumpkinChange(Ball& ball) {
  ball.destroy();
  LeaveInCellOf(ball, kPumpkinRemains);
}

void BallManager::AppleChange(Ball& ball) { LeaveInCellOf(ball, kAppleRemains); }

void BallManager::FallBallAndGetCoin(Ball& ball) { GetCoinFromBall(ball, kCoins); }

void BallManager::GetCoinFromBall(Ball& ball, int coinNum) {
  Rewards::Credit(ItemPackage(coinNum), nullptr, "Ball");
  MenuShop& shop = *MenuShop::Instance();
  shop.RewardPanel().LetTouchesThrough();  // the player aims on while they fly
  shop.FlyNormalCoin(MenuShop::FromMainCamera(ball.object->Position()), coinNum);
}

void BallManager::TransformAndGetRandomProp(Ball& ball) {
  isOnGetPower = isGettingPower = true;
  Mechanics::HoldTurn(GetPropAfterEnergeBall(ball.object->Position()));
}

Routine BallManager::GetPropAfterEnergeBall(Vec3 tempPosition) {
  if (!Mechanics::IsLevelOver()) LevelData::SetLimitAmount(LevelData::LimitAmount() + 1);  // that shooting it takes
  while (EnergySupple::Instance()->isEnergyBallFly) co_await NextFrame();
  co_await MenuAddProp::Instance()->GetPropAnimation(static_cast<PropType>(chance.Int(0, kProps)), tempPosition);
  isGettingPower = false;  // also when it has broken off
}
