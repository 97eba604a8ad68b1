// Looks over a wanderer's shoulder, and writes into the log what he meets:
//
//   met TreasureDig                         one of its pieces was on the screen, for the first time in this run
//   visit 35: 2 popups: SignIn, DigWelcome  what he had to answer between coming to the map and having it to himself
//   won 35 straight on                      the same of a win that leads to level 35; or "past DigWelcome"
//   shot 35: 14.2 s, 5 taps: ...            from the win's CLAIM to the next level's first shot, and where they went
//   start 35: 21.5 s, 7 taps: ...           the same from the program's start
//
// What goes wrong between features is logged as an error: two popups at once, a guide that points at nothing.
#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "level/tests/support/Wanderer.h"

class Diary {
 public:
  // Every registered event and piece of the map, with the names of the objects by which a player knows it.
  static std::map<std::string, std::vector<std::string>> Features();
  static std::string NameOf(const Object& object);  // as it stands there, also of a copy

  Wanderer Follow();  // a new one
  void NoteFeatures();

 private:
  // From a win, or from the program's start, to the next shot. In real seconds.
  struct Way {
    double claimed = 0, onMap = 0, intoLevel = 0;
    std::string begunOn;  // the event from whose page the level was opened
    int taps = 0, visits = 0;
  };

  void Look();
  void TimeWay();
  void NotePopup();
  void EndVisit();
  void CheckGuide();
  void CheckPanels();

  std::set<std::string> met_;
  Ref<Object> map_;  // of the last visit
  bool isArriving_ = false;
  std::string process_;  // the last that ran
  std::vector<std::string> popups_;
  std::vector<Ref<Object>> panels_;  // open at the last look
  double lastAnswer_ = 0;            // real seconds
  std::optional<Way> way_ = Way{};
};
