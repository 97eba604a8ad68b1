#include "level/around/TopEinherjar.h"

#include <cmath>
#include <utility>

#include "engine/core/Str.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"

namespace {

constexpr float kLatestStart = 2;  // seconds; so that they don't move in step
constexpr double kStepAside = 0.3, kStepSeconds = 1;
constexpr double kBeforeStep = 0.2, kLookDelay = 1, kBeforeCheer = 0.3, kCheerSeconds = 1.1, kFadeSeconds = 0.5;

}  // namespace

void TopEinherjar::OnStart() {
  for (auto& figure : EinherjarsSkeGra) {
    if (TrackRef idle = figure->Current()) idle->delay = Random::Float(0, kLatestStart);
  }
}

void TopEinherjar::DoMove(double targetX, double speed) {
  move.Kill();
  move = MoveXTo(object, targetX, std::abs(targetX - object->Position().x) / speed);
}

void TopEinherjar::SeparateEinherjars() {
  if (std::exchange(hasSeparated, true)) return;
  for (size_t i = 0; i < EinherjarsSkeGra.size(); ++i) {
    Object* figure = EinherjarsSkeGra[i]->object;
    MoveLocalXTo(figure, figure->LocalPosition().x + (i == 0 ? -kStepAside : kStepAside), kStepSeconds);
  }
}

Routine TopEinherjar::AllEinherjarsLookFadeCor(double waitTime) {
  auto queue = [this](const char* ending, bool loops) {
    for (size_t i = 0; i < EinherjarsSkeGra.size(); ++i) {
      EinherjarsSkeGra[i]->Queue(Str("Big0", i + 1, ending), loops, kLookDelay);
    }
  };
  co_await Seconds(kBeforeStep);
  SeparateEinherjars();
  co_await Seconds(waitTime);
  queue("_2", false);
  co_await Seconds(kBeforeCheer);
  queue("_3", true);
  co_await Seconds(kCheerSeconds);
  for (auto& figure : EinherjarsSkeGra) FadeTo(figure.Get(), 0, kFadeSeconds);
}
