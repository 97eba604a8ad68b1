#include "foundation/data/TimeNumArrayUtil.h"

#include <algorithm>
#include <numeric>

#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/data/DateTimeExpend.h"

namespace {

template <class Number>
int IndexAt(Number draw, std::span<const Number> weights) {
  for (size_t i = 0; i < weights.size(); ++i) {
    if (draw < weights[i]) return static_cast<int>(i);
    draw -= weights[i];
  }
  return 0;
}

}  // namespace

bool TimeNumArrayUtil::IsNowWithinTime(DateTime front, DateTime after) {
  DateTime now = DateTimeExpend::Now();
  return front < now && now < after;
}

DateTime TimeNumArrayUtil::GetNextWeekTime(DateTime originTime, int dayOfWeek, int appointedTime, int extraWeeks) {
  DateTime sunday = originTime.Date().AddDays((7 - originTime.DayOfWeek()) % 7);
  return sunday.AddDays(dayOfWeek + 7 * extraWeeks).AddHours(appointedTime);
}

DateTime TimeNumArrayUtil::GetNextMonthTime(DateTime originTime) {
  return originTime.Date().AddDays(1 - originTime.Day()).AddMonths(1);
}

int TimeNumArrayUtil::RandomChance(std::span<const int> weights, RandomSource& source) {
  return IndexAt(source.Int(0, std::accumulate(weights.begin(), weights.end(), 0)), weights);
}

int TimeNumArrayUtil::RandomChance(std::span<const float> weights, RandomSource& source) {
  return IndexAt(source.Float(0, std::accumulate(weights.begin(), weights.end(), 0.0f)), weights);
}

std::vector<int> TimeNumArrayUtil::RandomChanceArray(int num, std::span<const float> weights, RandomSource& source) {
  std::vector<float> left(weights.begin(), weights.end());
  std::vector<int> indices(weights.size()), picked;
  std::iota(indices.begin(), indices.end(), 0);
  while (static_cast<int>(picked.size()) < num && !left.empty()) {
    int index = RandomChance(left, source);
    picked.push_back(indices[index]);
    indices.erase(indices.begin() + index);
    left.erase(left.begin() + index);
  }
  std::sort(picked.begin(), picked.end());
  return picked;
}

std::vector<int> TimeNumArrayUtil::GetRandomArray(int MaxNum, int length, bool useZero) {
  std::vector<int> numbers(std::max(length, 0));
  std::iota(numbers.begin(), numbers.end(), useZero ? 0 : 1);
  for (int& number : numbers) {
    int draw = Random::Int(number, MaxNum);
    if (std::find(numbers.begin(), numbers.end(), draw) == numbers.end()) number = draw;
  }
  return numbers;
}

int TimeNumArrayUtil::GetRandomInFilledArray(std::span<const bool> flags) {
  int draw = Random::Int(0, static_cast<int>(std::count(flags.begin(), flags.end(), false)));
  for (size_t i = 0; i < flags.size(); ++i) {
    if (!flags[i] && draw-- == 0) return static_cast<int>(i);
  }
  return 0;
}

Color TimeNumArrayUtil::ColorMix(Color a, Color b, float originPart) {
  float rest = 1 - originPart;
  return {a.r * originPart + b.r * rest, a.g * originPart + b.g * rest, a.b * originPart + b.b * rest};
}

std::function<void()> TimeNumArrayUtil::MixActions(std::vector<std::function<void()>> actions) {
  return [actions = std::move(actions)] {
    for (auto& action : actions) {
      if (action) action();
    }
  };
}

// ----- nothing in the game calls these

DateTime TimeNumArrayUtil::GetNextAppointedTime(DateTime originTime, int appointedTime) {
  DateTime date = originTime.Hour() < appointedTime ? originTime.Date() : originTime.Date().AddDays(1);
  return date.AddHours(appointedTime);
}

TimeNumArrayUtil::Boundary TimeNumArrayUtil::GetArrayBoundary(int num, std::span<const int> steps, bool canFull,
                                                              bool loop) {
  for (size_t i = 0; i < steps.size(); ++i) {
    if (num < steps[i] || (canFull && num == steps[i])) return {num, steps[i], static_cast<int>(i)};
    num -= steps[i];
  }
  int count = static_cast<int>(steps.size()), last = steps.empty() ? 0 : steps.back();
  if (!loop) return {num, last, count - 1};
  int rounds = last ? num / last : 0, rest = last ? num % last : num;
  if (canFull && rest == 0) return {last, last, count - 1 + rounds};
  return {rest, last, count + rounds};
}

std::vector<int> TimeNumArrayUtil::GetSliceFromArray(std::span<const int> origin, int delta, int order) {
  size_t first = std::min<size_t>(delta * order, origin.size());
  auto page = origin.subspan(first, std::min<size_t>(delta, origin.size() - first));
  std::vector<int> slice(page.begin(), page.end());
  slice.resize(delta);
  return slice;
}

int TimeNumArrayUtil::NumMapping(int value, int fromMin, int fromMax, int toMin, int toMax) {
  float ratio = static_cast<float>(toMax - toMin) / static_cast<float>(fromMax - fromMin);
  return static_cast<int>(static_cast<float>(toMin) + ratio * static_cast<float>(value - fromMin));
}

Vec2 TimeNumArrayUtil::CountTargetSpriteFitToRect(const Sprite* sprite, Vec2 maxSize) {
  if (!sprite) {
    LogError("Null Sprite");
    return {};
  }
  Vec2 size = sprite->Size();
  return size * std::min(maxSize.x / size.x, maxSize.y / size.y);
}

void TimeNumArrayUtil::SetTargetCanvasToUILayer(Object* target, bool includeChildren) {
  if (includeChildren) {
    for (Canvas* canvas : target->GetAllBelow<Canvas>(Inactive::Include)) canvas->sortingLayer = "UI layer";
  } else if (Canvas* canvas = target->Get<Canvas>()) {
    canvas->sortingLayer = "UI layer";
  }
}

void TimeNumArrayUtil::ArrayFitCount(int targetNum, std::vector<Ref<Object>>& nowTransforms, Object* origin,
                                     Object* parent) {
  while (static_cast<int>(nowTransforms.size()) > std::max(targetNum, 0)) {
    Destroy(nowTransforms.back());
    nowTransforms.pop_back();
  }
  while (static_cast<int>(nowTransforms.size()) < targetNum) {
    Object* source = origin ? origin : &*nowTransforms.at(0);
    nowTransforms.emplace_back(Instantiate(source, parent ? parent : source->Parent()));
  }
}

Routine TimeNumArrayUtil::RebuildEnumerator(std::function<void()> action) {
  co_await EndOfFrame();
  if (action) action();
}
