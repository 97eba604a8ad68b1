#include "economy/display/TempCoinFly.h"

#include <cmath>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "foundation/runtime/CoroutineManager.h"

namespace {

constexpr double kMaxWaitTime = 5.6;
constexpr double kFadeSeconds = 0.5, kSpinSpeed = 1.2, kSmall = 0.5;
constexpr double kOutOfStep = 0.19;  // seconds of its spin that a coin is ahead of the one before
constexpr double kDrop = 0.55, kDropSeconds = 0.5, kRiseSeconds = 0.8;
constexpr double kSpreadScale = 0.9, kSpreadLength = 2.4, kSpreadSeconds = 0.25, kGatherSeconds = 0.55;

}  // namespace

std::shared_ptr<TempCoinFly> TempCoinFly::Start(Maker createSubCoin, Object* bigCoin, int count, int flyCoinType,
                                                Vec3 target, EachCoin eachCoinAction,
                                                std::function<void()> lastCoinAction) {
  auto flight = std::make_shared<TempCoinFly>();
  flight->createSubCoin = std::move(createSubCoin);
  flight->eachCoinAction = std::move(eachCoinAction);
  flight->lastCoinAction = std::move(lastCoinAction);
  flight->subCoinCount = count;
  flight->kind = flyCoinType;
  flight->targetPosition = target;
  if (bigCoin) {
    flight->centerPosition = bigCoin->Position();
    bigCoin->SetActive(false);
    Destroy(bigCoin);
  }
  flight->StartFlyCoin();
  return flight;
}

void TempCoinFly::StartFlyCoin() {
  auto self = shared_from_this();
  CoroutineManager::StartDelayedCoroutine(kMaxWaitTime, [self] {
    if (!self->flyOver) self->ForceEnd();
  });
  for (int i = 0; i < subCoinCount; ++i) {
    CoroutineManager::StartDelayedCoroutine(kind == kSpread ? GetSpreadDelayTime(i) : GetNormalDelayTime(i), [=, this] {
      if (self->kind == kSpread) return SubCoinSpreadAnimation(i);
      if (kind == kDirect) return SubCoinDropAnimation(i, centerPosition, 0);
      Vec3 aside{Random::Float(-0.65f, 0.65f), Random::Float(-0.2f, 0.4f)};
      SubCoinDropAnimation(i, centerPosition + aside, kDrop);
    });
  }
}

Object* TempCoinFly::GetSubCoin(Vec3 position, double scale, double growSeconds) {
  Object* coin = createSubCoin(position);
  if (!coin) return nullptr;
  coin->SetActive(true);
  subCoins.emplace_back(coin);
  Tween grow = ScaleTo(coin, scale, growSeconds);
  if (Skeleton* look = coin->GetBelow<Skeleton>()) {
    if (TrackRef spin = look->Current()) spin->time = kOutOfStep * static_cast<double>(subCoins.size());
    FadeTo(look, 1, kFadeSeconds);
    grow.OnDone(look, [look] { look->speed = kSpinSpeed; });
  }
  return coin;
}

void TempCoinFly::SubCoinDropAnimation(int index, Vec3 start, double drop) {
  Object* coin = GetSubCoin(start, kSmall, kDropSeconds);
  if (!coin) return;
  Sequence()
      .Append(MoveTo(coin, start - Vec3(0, drop), kDropSeconds).SetEase(Ease::InOutQuad))
      .Append(MoveTo(coin, targetPosition, kRiseSeconds).SetEase(Ease::InCubic))
      .Call(coin, Arrival(index, coin));
}

void TempCoinFly::SubCoinSpreadAnimation(int index) {
  if (flyOver) return;
  float share = 1.f / static_cast<float>(subCoinCount), low = static_cast<float>(index) * share;
  Vec3 direction;
  double offset;
  if (index % 2 == 0 || (low > 0.2f && low < 0.7f)) {
    double x = Random::Float(-1, 1);
    direction = {x, std::sqrt(1 - x * x) * (Random::Int(0, 2) == 0 ? 1 : -1)};
    offset = Random::Float(0.2f, 0.4f);
  } else {
    double turn = Random::Float(low, low + share) * 2 * kPi;
    direction = {-std::sin(turn), std::cos(turn)};
    offset = Random::Float(0.3f, 0.6f);
  }
  Vec3 start = centerPosition + direction * offset;
  Object* coin = GetSubCoin(start, kSpreadScale, 0.6);
  if (!coin) return;
  Vec3 outside = start + direction * (kSpreadLength * Random::Float(0.8f, 1.6f));
  Sequence()
      .Append(MoveTo(coin, outside, kSpreadSeconds).SetEase(Ease::InOutQuad))
      .Append(MoveTo(coin, targetPosition, kGatherSeconds).SetEase(Ease::InCubic))
      .Join(ScaleTo(coin, kSmall, kGatherSeconds).SetEase(Ease::InCubic))
      .Call(coin, Arrival(index, coin));
}

std::function<void()> TempCoinFly::Arrival(int index, Ref<Object> coin) {
  return [=, self = shared_from_this()] {
    if (!self->flyOver) {
      if (self->eachCoinAction) self->eachCoinAction(index, *coin);
      if (index == self->subCoinCount - 1) self->End();
    }
    Destroy(coin);
  };
}

void TempCoinFly::End() {
  flyOver = true;
  if (auto last = std::exchange(lastCoinAction, nullptr)) last();
}

void TempCoinFly::ForceEnd() {
  for (const Ref<Object>& coin : subCoins) Destroy(coin);
  End();
}
