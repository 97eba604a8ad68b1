// While it is on, more frames pass between two pictures. Each is as long as ever, so that what plays takes its usual
// way and is only over sooner. Real time goes on as before.
#pragma once

#include <algorithm>
#include <functional>

#include "engine/core/Static.h"
#include "engine/time/Routine.h"

namespace FastForward {

constexpr int kUnseenFrames = 20;  // for each that is shown

inline Static<int> isOn{0};           // for how many
inline Static<int> isHeld{0};         // by how many that want to be seen
inline Static<bool> isUnseen{false};  // this frame: no sound begins in it

struct Haste {  // on as long as this lives
  Haste() { ++*isOn; }
  ~Haste() { *isOn = std::max(*isOn - 1, 0); }  // it may end after a restart
  Haste(const Haste&) = delete;
  Haste& operator=(const Haste&) = delete;
};
struct Hold {  // for what nobody may miss: as long as this lives, it plays on as if nobody hurried
  Hold() { ++*isHeld; }
  ~Hold() { *isHeld = std::max(*isHeld - 1, 0); }
  Hold(const Hold&) = delete;
  Hold& operator=(const Hold&) = delete;
};
inline Routine Until(std::function<bool()> isOver) {
  Haste haste;
  while (!isOver()) co_await NextFrame();
}

}  // namespace FastForward
