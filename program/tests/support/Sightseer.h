// Opens every button of the map, every page of its bottom bar and every row of the events hub, tries there all that
// costs nothing (tabs, cards, chests, and what opens from them), and finds his way back. He knows them by looking, so
// he also visits those that are yet to be made.
//
// An error tells when one of them is out of reach, lies on another, does nothing, or has no way back.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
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
  bool TryAll(const std::vector<Sight::Reach>& outside);
  std::optional<Sight::Reach> NextUntried(const std::vector<Sight::Reach>& outside);
  void ScrollOn();
  void Try(const Sight::Reach& thing);
  bool Changes(const std::string& before, double patience);
  bool Open(const Sight::Reach& button);
  bool GoBack();

  Diary& diary_;
  TestBench bench_{TestBench::Running{}};
  std::set<std::string> tried_;
  std::map<std::string, int> kinds_;  // how many of those are alike
};
