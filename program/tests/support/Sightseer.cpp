#include "program/tests/support/Sightseer.h"

#include <algorithm>
#include <map>
#include <set>

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "economy/InitScript.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/UIRect.h"
#include "map/MapLevel.h"
#include "program/tests/support/Diary.h"

namespace {

constexpr int kSettle = 60;          // frames for a page or a panel to arrive
constexpr double kLongestWait = 10;  // seconds for a tap's answer, which may need a download
constexpr double kLevelFace = 0.7;   // the part of a level's button that must stay clear
constexpr int kMostDrags = 6;
constexpr char kHubSlot[] = "BottomBar/Slots/Events";

// He is on the map already, hasn't come to play, and can't buy lives while they are endless.
bool IsLeftOut(Object& button) {
  return button.name == "MapSlot" || button.GetAbove<MapLevel>() ||
         (button.name == "LifeBar" && InitScript::GetUnlimitedLifeTime() > 0);
}

// Those of the two columns beside the map.
std::vector<Object*> Entrances() {
  std::vector<Object*> entrances;
  for (Button* button : World::Get().FindAll<Button>()) {
    std::string path = button->object->Path();
    bool isInColumn = path.find("/LeftPanel/") != path.npos || path.find("/RightPanel/") != path.npos;
    if (isInColumn && button->IsOn()) entrances.push_back(button->object);
  }
  return entrances;
}

// What a tap must change; countdowns and their like don't count.
std::set<Object*> ThingsOnScreen() {
  std::set<Object*> things;
  for (const Sight::Reach& button : Sight::Buttons()) things.insert(button.object.Get());
  for (const Sight::ShownText& text : Sight::Texts()) things.insert(text.object.Get());
  return things;
}

bool Fail(const std::string& why) { return LogError(why + ". The screen has:\n" + Sight::Listing()), false; }

}  // namespace

bool Sightseer::Tour() { return GoBack() && HasRoomForAll() && VisitButtons() && VisitHub(); }

bool Sightseer::HasRoomForAll() {
  for (Object* entrance : Entrances()) {
    if (Sight::Reach reach = Sight::ReachOf(*entrance); !reach) return Fail(reach.obstacle);
    for (const Sight::Reach& other : Sight::Buttons()) {
      UIRect* rect = UIRect::Of(other.object.Get());
      if (!rect || other.object->IsBelow(entrance) || entrance->IsBelow(other.object.Get())) continue;
      Rect box = rect->WorldRect();
      if (other.object->GetAbove<MapLevel>()) box = Rect::Around(box.Center(), box.Size() * kLevelFace);
      if (box.Overlaps(UIRect::Of(entrance)->WorldRect()))
        return Fail(Str(entrance->Path(), " overlaps ", other.object->Path()));
    }
  }
  return true;
}

// A visit may take a button away or bring a new one, so he looks anew after each.
bool Sightseer::VisitButtons() {
  for (std::set<std::string> visited;;) {
    std::map<std::string, int> alike;
    auto isNew = [&](const Sight::Reach& button) {
      std::string path = button.object->Path();
      return !IsLeftOut(*button.object) && visited.insert(Str(path, alike[path]++)).second;
    };
    std::vector<Sight::Reach> buttons = Sight::Buttons();
    auto next = std::ranges::find_if(buttons, isNew);
    if (next == buttons.end()) return true;
    if (!Open(*next) || !GoBack()) return false;
  }
}

bool Sightseer::VisitHub() {
  auto rows = [] {
    std::vector<std::string> names;
    for (const Ref<Component>& entry : ActivitiesUIPanelSystem::Instance()->Events())
      names.push_back("ActivityTab_" + AsMessage(entry).GetActivityName());
    return names;
  };
  for (const std::string& row : rows()) {
    if (!std::ranges::count(rows(), row)) continue;  // an earlier visit has finished it
    if (!Open(Sight::Find(kHubSlot))) return false;
    Vec2 middle = Vec2(Screen::Width(), Screen::Height()) / 2;
    for (int drags = 0; drags < kMostDrags && !bench_.CanTap(row); ++drags) {
      bench_.Drag(middle, middle + Vec2(0, middle.y / 2), 1);
      bench_.Step(kSettle);
    }
    if (!Open(Sight::Find(row)) || !GoBack()) return false;
  }
  return true;
}

bool Sightseer::Open(const Sight::Reach& button) {
  if (!button) return Fail(button.obstacle);
  std::string path = button.object->Path();
  LogInfo("the sightseer opens " + path);
  diary_.NoteFeatures();
  std::set<Object*> before = ThingsOnScreen();
  bench_.Tap(button.place);
  for (int looks = 0; looks < kLongestWait * 4; ++looks) {
    bench_.Step(kSettle / 4);
    if (ThingsOnScreen() == before) continue;
    bench_.Step(kSettle);
    diary_.NoteFeatures();
    return true;
  }
  return Fail(path + " opens nothing");
}

bool Sightseer::GoBack() { return diary_.Follow().Advance(0); }
