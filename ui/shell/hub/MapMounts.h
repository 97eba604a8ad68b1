// How a feature puts its own pieces onto the map's main menu. In its register.cpp:
//
//   MapMounts::Add({MapPlace::LeftColumn, 30, "turntable", "TurntableButton"});
//
// Each map makes them when it starts. A piece hides itself while it has nothing to offer; the columns close the gap.
#pragma once

#include <functional>
#include <string>
#include <vector>

class Object;

enum class MapPlace {
  LeftColumn,  // entrances, from the top down
  RightColumn,
  Gems,  // the units of these names: a piece fills its rectangle, and is lifted with it
  Lifes,
  SetInfoGuideBtn,
  LevelButton,
  RightBottom,  // buttons in the lower right corner, from the bottom up
  Top,          // becomes a unit of its own name
};

struct MapMount {
  MapPlace place;
  int order;                               // among those of its place; the smaller first
  std::string bundle, name;                // as for a panel; nothing is made while the bundle isn't on the device
  std::function<bool()> wanted = nullptr;  // none: always

  std::string ObjectName() const { return name.substr(name.rfind('/') + 1); }
};

namespace MapMounts {

void Add(MapMount mount);  // in place of one of the same template
void Remove(const std::string& name);
const std::vector<MapMount>& All();
// Makes those that are wanted and aren't there yet: also for an event that begins while the map is shown.
void MountAll(Object& mainMenu);

}  // namespace MapMounts
