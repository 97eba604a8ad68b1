// Opens every button of the map, every page of its bottom bar and every row of the events hub, tries all that costs
// nothing there and behind it (tabs, cards, chests, adverts, prices up to the store's question, ways into a level), and
// finds his way back. What closes a page comes last; where something led him away he goes back for the rest. A page
// with two doors he opens by both, and looks into it by one. He knows them by looking, so he also visits those that are
// yet to be made.
//
// An error tells when one of them is out of reach, lies on another, does nothing, takes coins without saying so, or has
// no way back.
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
  bool Visit(const std::string& entrance);  // all that lies behind the button of that path
  // Only what belongs to that one (Diary::Features): its buttons on the map, and its row in the hub of events.
  bool VisitFeature(const std::string& name);

 private:
  // What he has seen since he came in by this door.
  struct Thing {
    std::string kind, shownBy;  // by which other it came up; none: it was there from the start
    int glance = 0;             // at which he saw it first
    bool isTried = false;
    int searches = 0;
  };
  struct Shown {
    std::string key;  // of things_
    Sight::Reach button;
  };

  bool HasRoomForAll();
  bool VisitButtons(const std::function<bool(Object& button)>& isWanted);
  std::string NextGoal();
  bool IsWorthTrying(const std::string& key);
  bool GoTo(const std::string& goal);
  void TryAll();
  std::vector<Shown> InSight();
  std::vector<Shown> Look();  // and remembers it
  std::optional<Shown> NextUntried();
  void Try(const Shown& thing);
  bool CloseFront();
  bool Scroll(int direction);
  bool Changes(const std::string& before, double patience);
  bool Open(const Sight::Reach& button);
  bool GoBack();

  Diary& diary_;
  TestBench bench_{TestBench::Running{}};
  std::function<bool(Object& button)> wantsRow_;  // of the hub; none: every one
  std::vector<Ref<Object>> outside_;              // what was there before he opened the door
  std::map<std::string, Thing> things_;
  int glances_ = 0, tried_ = 0;
  std::map<std::string, int> kinds_;  // how many he has tried of those that are alike
  std::set<std::string> known_;       // things_ that he has tried by other doors
  std::string last_;                  // of things_, that he has tried
};
