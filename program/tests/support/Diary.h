// Looks over a wanderer's shoulder, and writes into the log what he meets:
//
//   met TreasureDig                         one of its pieces was on the screen, for the first time in this run
//   visit 35: 2 popups: SignIn, DigWelcome  what he had to answer between coming to the map and having it to himself
//
// What goes wrong between features is logged as an error: two popups at once, a guide that points at nothing.
#pragma once

#include <map>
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
  void Look();
  void NotePopup();
  void EndVisit();
  void CheckGuide();
  void CheckPanels();

  std::set<std::string> met_;
  Ref<Object> map_;  // of the last visit
  bool isArriving_ = false;
  std::vector<std::string> popups_;
  std::vector<Ref<Object>> panels_;  // open at the last look
  double lastAnswer_ = 0;            // real seconds
};
