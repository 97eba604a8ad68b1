#include "level/launcher/Aim.h"

#include "level/board/Square.h"

namespace {

constexpr double kFinalStayTime = 0.2;  // seconds for which an aimed cell is held
constexpr double kLongestSlip = 0.134;  // a bubble's width: a finger that has gone further aims anew

}  // namespace

void Aim::SetFinalmesh(Square* cell) {
  ballHitSquare = cell;
  if (!cell || BeforeTimefinalmesh) return;
  BeforeTimefinalmesh = cell;
  stayTimeCounter = kFinalStayTime;
  BeforeTimeLastMousePos = lastMousePos;
}

void Aim::Pass(double seconds) {
  if (!BeforeTimefinalmesh) return;
  if (stayTimeCounter > 0) {
    stayTimeCounter -= seconds;
  } else {
    BeforeTimefinalmesh = nullptr;
  }
}

bool Aim::HasSlipped() const {
  return BeforeTimefinalmesh && Distance(Vec2(lastMousePos), Vec2(BeforeTimeLastMousePos)) < kLongestSlip;
}

void Shot::RememberColor(ItemColor color) {
  constexpr int kOneShot = -1;
  if (IsFirst()) {
    oldLaunchBallColor = kOneShot;
  } else {
    if (oldLaunchBallColor > 0) olderLaunchBallColor = oldLaunchBallColor;
    oldLaunchBallColor = static_cast<int>(currentLaunchBallColor);
  }
  currentLaunchBallColor = color;
}
