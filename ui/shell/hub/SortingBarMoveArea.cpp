/*
 * Turns a pointer drag that begins on this area into calls on the bar. Drag settles once whether
 * the drag is a swipe, and only a swipe moves the pages; the release then hands the bar the drag's
 * duration.
 */
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/time/Time.h"
#include "engine/ui/Input.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/fit/ScreenPositionUtil.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {
constexpr double kDecidesAfter = 30;  // pixels
}

void SortingBarMoveArea::Frame() {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  Vec2 position = Input::PointerPosition();
  if (Input::PointerPressed() && !PlayMode::IsInDungeon() &&
      ScreenPositionUtil::RaycastFindClick<SortingBarMoveArea>(position) == this) {
    firstV = prevPosition = position;
    isDragging = true;
    movingMode = Mode::Undecided;
    currentTime = Time::Now();
  }
  if (!isDragging || !bar) return;
  Drag(*bar, position);
  if (Input::PointerHeld()) return;
  isDragging = false;
  if (movingMode == Mode::Swipe) bar->MovingEnd(Time::Now() - currentTime);
}

void SortingBarMoveArea::Drag(SortingBarSlotPanel& bar, Vec2 position) {
  Vec2 way = position - firstV;
  if (movingMode == Mode::Swipe) {
    bar.DragMove((position.x - prevPosition.x) / kDesignWidth * Camera::Main()->size);
  } else if (movingMode == Mode::Undecided && way.Length() > kDecidesAfter) {
    movingMode = std::abs(way.x) > std::abs(way.y) ? Mode::Swipe : Mode::Vertical;
    if (movingMode == Mode::Swipe) {
      // Both neighbours are made before the first move, since DragMove won't go towards a side
      // without a page.
      bar.HandMoveChangeFill(false);
      bar.HandMoveChangeFill(true);
    }
  }
  // Kept up to date while undecided too, so that the first 30 pixels don't arrive as one jump.
  prevPosition = position;
}
