#include "map/Lessons.h"

#include <algorithm>

#include "board/Ball.h"
#include "board/BallInfoManager.h"
#include "engine/objects/World.h"
#include "foundation/player/CommonModel.h"
#include "map/guide/Guide.h"

namespace {

Object* Named(std::string_view name) { return World::Get().Find(name); }

Object* Lowest(ItemTypes type) {
  Ball* lowest = nullptr;
  for (auto& ball : BallInfoManager::BoardBalls()) {
    if (ball->IsType(type) && (!lowest || ball->Row > lowest->Row)) lowest = ball.Get();
  }
  return lowest ? lowest->object : nullptr;
}

constexpr Vec2 kAboveLauncher{0, -250};  // the note's place, from the screen's middle

struct Lesson {
  int level;
  Object* (*about)();
  double diameter;
  const char* term;
  bool asksForTap = false;  // players tap whatever a hand points at, and a tap on the orb costs a move
};
constexpr Lesson kLessons[] = {
    {2, [] { return Named("recycle_circle"); }, 230, "Tap the Launch Ring to swap bubbles.", true},
    {4, [] { return Named("Light2"); }, 240, "Lesson_Pots"},
    {6, [] { return Named("EnergyLamp"); }, 330, "Lesson_Orb"},
    {7, [] { return Lowest(ItemTypes::Cub); }, 200, "Lesson_Friends"},
    {9, [] { return Lowest(ItemTypes::Elf); }, 200, "Lesson_Elves"},
};

}  // namespace

void ShowLesson(Guide& guide, int level, const std::vector<std::string>& testLevels) {
  if (std::ranges::count(testLevels, Str(level)) > 0) return;
  const Lesson* lesson = std::ranges::find(kLessons, level, &Lesson::level);
  if (lesson == std::end(kLessons) || CommonModel::Instance().GetLevelStarsCount(level) > 0) return;
  guide.target = lesson->about();
  if (!guide.target) return;
  guide.diameter = lesson->diameter;
  guide.tipsPos = kAboveLauncher;
  guide.showTipHand = lesson->asksForTap;
  guide.SetTipsText(lesson->term);
  guide.Show();
}
