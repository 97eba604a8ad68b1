// Nothing can be touched while one of these lives:
//
//   Routine Chest::Open() {
//     TouchHold hold;  // until the routine has ended, however it does
//     co_await Seconds(1);
//   }
//
// As a member it ends with its owner, as a shared pointer with the call that captures it. Holds are counted, and end
// nobody else's. A panel that opens meanwhile can be touched.
#pragma once

#include <functional>

#include "engine/time/Routine.h"

class Object;

class TouchHold {
 public:
  TouchHold();
  ~TouchHold();
  TouchHold(const TouchHold&) = delete;
  TouchHold& operator=(const TouchHold&) = delete;

  static bool IsOn();

  // While it lives, the holds that began before it rest. Every open panel has one.
  class Rest {
   public:
    Rest();
    ~Rest();
    Rest(const Rest&) = delete;
    Rest& operator=(const Rest&) = delete;

   private:
    int number_;
  };

 private:
  int number_;
};

// For what a page begins by itself after a hold: a tap on its X that came meanwhile is done first, and a page that
// leaves begins nothing more.
Routine BeginUnlessItLeaves(const Object& page, std::function<void()> begin);
