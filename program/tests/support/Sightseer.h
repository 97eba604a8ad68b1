// Opens every button of the map, every page of its bottom bar and every row of the events hub, claims what is offered
// there, and finds his way back. He knows them by looking, so he also visits those that are yet to be made.
//
// False, with an error, when one of them is out of reach, lies on another, does nothing, or has no way back.
#pragma once

#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"

class Diary;

class Sightseer {
 public:
  explicit Sightseer(Diary& diary) : diary_(diary) {}
  bool Tour();

 private:
  bool HasRoomForAll();
  bool VisitButtons();
  bool VisitHub();
  bool Open(const Sight::Reach& button);
  bool GoBack();

  Diary& diary_;
  TestBench bench_{TestBench::Running{}};
};
