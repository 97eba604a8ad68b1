// Opens every button of the map, every page of its bottom bar and every row of the events hub, tries there all that
// costs nothing (tabs, cards, chests, and what opens from them), and finds his way back. What has two doors he tries
// from both. He knows them by looking, so he also visits those that are yet to be made.
//
// An error tells when one of them is out of reach, lies on another, does nothing, or has no way back.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"

class Diary;

class Sightseer {
 public:
  explicit Sightseer(Diary& diary) : diary_(diary) {}
  bool Tour();
  // Only what belongs to that one (Diary::Features): its buttons on the map, and its row in the hub of events.
  bool VisitFeature(const std::string& name);

 private:
  bool HasRoomForAll();
  bool VisitButtons(const std::function<bool(Object& button)>& isWanted);
  bool Visit(const Ref<Object>& entrance);
  void TryAll(const std::vector<Sight::Reach>& outside);
  std::optional<Sight::Reach> NextUntried(const std::vector<Sight::Reach>& outside);
  void ScrollOn();
  void Try(const Sight::Reach& thing);
  bool Changes(const std::string& before, double patience);
  bool Open(const Sight::Reach& button);
  bool GoBack();

  Diary& diary_;
  TestBench bench_{TestBench::Running{}};
  void GoThereAgain();

  // What he has seen since he came in by this door.
  struct Thing {
    std::string kind, shownBy;  // by which other it came up; none: it was there from the start
    bool isNew = true, isTried = false;
  };
  std::map<std::string, Thing> things_;
  std::map<std::string, int> kinds_;  // how many he has tried of those that are alike
  std::string last_;
  int news_ = 0;
};
