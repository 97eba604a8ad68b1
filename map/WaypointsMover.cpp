#include "map/WaypointsMover.h"

#include <algorithm>
#include <cmath>

#include "content/remote/ConfigManager.h"
#include "engine/core/Math.h"
#include "engine/time/Tween.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "map/MapLevel.h"
#include "ui/shell/ProcessManager.h"

namespace {
constexpr double kSecondsPerLevel = 0.5, kLongestWalk = 2;
constexpr double kHop = 70;           // design pixels, as all that follow
constexpr double kFurthestOut = 284;  // from the middle; beyond it stand the columns of entrances
constexpr Vec2 kPlacesBeside[] = {{136, -64}, {-136, -64}, {150, 0}, {-150, 0}, {0, -140}};

// The pin stands on its button, and leans as far as the next one's number must be read, rather away from that.
constexpr double kPinFoot = 44, kFaceAbove = 100, kFaceFurthestOut = 334;
constexpr Vec2 kNextNumber{0, -52};  // below the padlock
constexpr double kClearOfNumber = 105;
constexpr int kFurthestLean = 80;  // degrees

Vec2 FaceAt(double lean) {
  double turned = lean * kPi / 180;
  return {-kFaceAbove * std::sin(turned), kPinFoot + kFaceAbove * std::cos(turned)};
}

// In degrees to the left.
double LeanAt(const MapLevel& button) {
  MapLevel* next = LevelsMap::Instance()->GetTargetLevel(button.Number + 1);
  if (!next) return 0;
  Vec2 place = button.object->LocalPosition(), way = Vec2(next->object->LocalPosition()) - place;
  double away = way.x < 0 ? -1 : 1;
  for (int degrees = 0; degrees <= kFurthestLean; ++degrees) {
    for (double lean : {away * degrees, -away * degrees}) {
      Vec2 face = FaceAt(lean);
      bool isOnLand = std::abs(place.x + face.x) < kFaceFurthestOut;
      if (isOnLand && Distance(face, way + kNextNumber) > kClearOfNumber) return lean;
    }
  }
  return 0;
}

}  // namespace

Vec2 WaypointsMover::FreePlaceBeside(const MapLevel& button) {
  Vec2 middle = button.object->LocalPosition(), pin = FaceAt(LeanAt(button));
  auto room = [&](Vec2 beside) {
    Vec2 place = middle + beside;
    double least = std::abs(place.x) > kFurthestOut ? 0 : Distance(beside, pin);
    for (int neighbour : {button.Number - 1, button.Number + 1}) {
      if (MapLevel* other = LevelsMap::Instance()->GetTargetLevel(neighbour))
        least = std::min(least, Distance(place, other->object->LocalPosition()));
    }
    return least;
  };
  return *std::ranges::max_element(kPlacesBeside, {}, room);
}

void WaypointsMover::MoveTo(int level, bool flash) {
  LevelsMap& map = *LevelsMap::Instance();
  MapLevel* button = map.GetTargetLevel(level);
  if (!button) return;
  Vec2 goal = object->Parent()->ToLocal(button->object->Position());
  if (flash) {
    Stop();
    return StandOn(level, goal);
  }
  StopAllRoutines();
  KillTweens(object);
  isWalking_ = true;
  double seconds = std::min(kSecondsPerLevel * std::abs(level - level_), kLongestWalk);
  if (!object->ActiveInHierarchy() ||
      ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_NONUSE_CHARACTER_WALKER))
    seconds = 0;
  map.mapCamera->LookAt(*button->object, seconds);
  if (seconds == 0) return Arrive(level, goal);
  TurnTo(object->Child(0), LeanAt(*button), seconds);
  MoveLocalTo(Beside(), FreePlaceBeside(*button), seconds);
  StartRoutine(Walk(level, goal, seconds));
}

Routine WaypointsMover::Walk(int level, Vec2 goal, double seconds) {
  int from = NearestPoint(object->LocalPosition()), to = NearestPoint(goal);
  int hops = std::max(1, std::abs(to - from));
  for (int hop = 1; hop <= hops; ++hop) {
    Vec2 next = hop == hops ? goal : path.at(from + (to > from ? hop : -hop));
    co_await JumpLocalTo(object, next, kHop, 1, seconds / hops);
  }
  Arrive(level, goal);
}

int WaypointsMover::NearestPoint(Vec2 place) const {
  auto nearest = std::ranges::min_element(path, {}, [place](Vec2 point) { return Distance(point, place); });
  return static_cast<int>(nearest - path.begin());
}

void WaypointsMover::StandOn(int level, Vec2 place) {
  level_ = level;
  object->SetLocalPosition(place);
  Object* pin = object->Child(0);
  KillTweens(pin);
  KillTweens(Beside());
  if (MapLevel* button = LevelsMap::Instance()->GetTargetLevel(level)) {
    pin->SetLocalAngles({0, 0, LeanAt(*button)});
    Beside()->SetLocalPosition(FreePlaceBeside(*button));
  }
  const Ref<Chapter>& chapter = LevelsMap::Instance()->nowchapter;
  if (chapter && chapter->chapternum > 0) LevelsMap::standLevel = level;
}

void WaypointsMover::Arrive(int level, Vec2 place) {
  StandOn(level, place);
  Stop();
  MoveComplete.Raise();
}

void WaypointsMover::Stop() {
  if (!std::exchange(isWalking_, false)) return;
  StopAllRoutines();
  KillTweens(object);
  ProcessManager::Instance().EndOf(ProcessType::MoveCharacter)();
}
