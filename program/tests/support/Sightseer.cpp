#include "program/tests/support/Sightseer.h"

#include <algorithm>
#include <map>
#include <set>

#include "economy/InitScript.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "level/tests/support/ButtonChoice.h"
#include "map/MapLevel.h"
#include "program/tests/support/Diary.h"
#include "ui/shell/hub/MapEntrance.h"

namespace {

constexpr int kGlance = 15;          // frames between two looks
constexpr int kSettle = 60;          // frames for a page or a panel to arrive
constexpr double kLongestWait = 10;  // seconds for a tap's answer, which may need a download
constexpr double kDead = 3;          // seconds after which a tap on an open page has none
constexpr double kLevelFace = 0.7;   // the part of a level's button that must stay clear
constexpr int kMostAlike = 16;       // buttons that differ in a number only
constexpr int kMostVisits = 30;      // to one page
constexpr int kMostDrags = 3;        // of a list that brings nothing new
constexpr int kLongestHub = 10;      // drags from its first row to its last

constexpr std::string_view kForDevelopers[] = {"Version", "Band"};  // what these do begins with some more taps

// He is on the map already, hasn't come to play, and can't buy lives while they are endless.
bool IsLeftOut(Object& button) {
  return button.name == "MapSlot" || button.GetAbove<MapLevel>() ||
         (button.name == "LifeBar" && InitScript::GetUnlimitedLifeTime() > 0);
}

// Those that the two columns beside the map show.
std::vector<Object*> Entrances() {
  std::vector<Object*> entrances;
  for (Button* button : World::Get().FindAll<Button>()) {
    std::string path = button->object->Path();
    MapEntrance* entrance = button->object->GetAbove<MapEntrance>();
    bool isInColumn = path.find("/LeftPanel/") != path.npos || path.find("/RightPanel/") != path.npos;
    if (isInColumn && button->IsOn() && !(entrance && entrance->IsWaiting())) entrances.push_back(button->object);
  }
  return entrances;
}

std::string WithoutNumbers(std::string text) {
  std::erase_if(text, [](unsigned char letter) { return std::isdigit(letter); });
  return text;
}

// What a tap must change; countdowns and their like don't count.
std::string LookOfScreen() {
  std::string look = WithoutNumbers(Sight::Listing());
  for (Image* image : World::Get().FindAll<Image>()) {
    if (image->IsOn()) look += image->sprite ? image->sprite->name : "-";
  }
  return look;
}

// On a page: what costs nothing and leads neither away nor into a level. He also keeps his language.
bool IsTempting(Object& button) {
  using enum ButtonChoice::Promise;
  ButtonChoice::Promise promise = ButtonChoice::PromiseOf(button);
  return (promise == Gift || promise == GoOn || promise == Unknown) && !button.Get<LanguageChoice>() &&
         std::ranges::count(kForDevelopers, button.name) == 0;
}

// One button may lead to many things: it is another one beside another text.
std::string KeyOf(Object& button) {
  std::string key = button.Path();
  for (Object* beside : button.Parent() ? button.Parent()->Children() : std::vector<Object*>()) {
    if (auto* text = beside->Get<Text>()) key += " " + WithoutNumbers(text->content);
  }
  return key;
}

// Pictures and rows may rest: what they show is chosen, owned or locked.
bool MustAnswer(Object& button) { return ButtonChoice::PromiseOf(button) != ButtonChoice::Promise::Unknown; }

bool Fail(const std::string& why) { return LogError(why + ". The screen has:\n" + Sight::Listing()), false; }

}  // namespace

bool Sightseer::Tour() {
  return GoBack() && HasRoomForAll() && VisitButtons([](Object& button) { return !IsLeftOut(button); });
}

bool Sightseer::VisitFeature(const std::string& name) {
  bool hasAny = false;
  auto isOfFeature = [&hasAny, signs = Diary::Features().at(name)](Object& button) {
    for (Object* object = &button; object; object = object->Parent()) {
      if (std::ranges::count(signs, Diary::NameOf(*object)) > 0) return hasAny = true;
    }
    return false;
  };
  if (!GoBack() || !VisitButtons(isOfFeature)) return false;
  if (!Open(Sight::Find("Slots/Events")) || !VisitButtons(isOfFeature)) return false;
  for (int drags = 0; !hasAny && drags < kLongestHub; ++drags) {
    ScrollOn();
    if (!VisitButtons(isOfFeature)) return false;
  }
  if (!GoBack()) return false;
  return hasAny || Fail(name + " has neither a button on the map nor a row in the hub");
}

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
bool Sightseer::VisitButtons(const std::function<bool(Object& button)>& isWanted) {
  for (std::set<std::string> visited;;) {
    std::map<std::string, int> alike;
    auto isNew = [&](const Sight::Reach& button) {
      std::string path = button.object->Path();
      return isWanted(*button.object) && visited.insert(Str(path, alike[path]++)).second;
    };
    std::vector<Sight::Reach> buttons = Sight::Buttons();
    auto next = std::ranges::find_if(buttons, isNew);
    if (next == buttons.end()) return true;
    if (!Visit(next->object)) return false;
  }
}

// Some things close the page, and a guide may fill the first visit: so he comes back until he finds nothing new.
bool Sightseer::Visit(const Ref<Object>& entrance) {
  things_.clear();
  kinds_.clear();
  bool isNew = true;
  for (int visits = 0; (isNew || visits < 2) && visits < kMostVisits; ++visits) {
    if (visits > 0 && !(entrance && Sight::ReachOf(*entrance))) break;
    std::vector<Sight::Reach> outside = Sight::Buttons();
    if (!Open(Sight::ReachOf(*entrance))) return false;
    last_.clear();
    int before = news_;
    TryAll(outside);
    isNew = news_ > before;
    GoThereAgain();
    if (!GoBack()) return false;
  }
  return true;
}

// Tabs, rows, cards, chests, and what opens from there.
void Sightseer::TryAll(const std::vector<Sight::Reach>& outside) {
  for (int drags = 0; drags < kMostDrags; ++drags) {
    while (std::optional<Sight::Reach> next = NextUntried(outside)) {
      Try(*next);
      drags = 0;
    }
    if (Wanderer::IsAtRest()) break;
    ScrollOn();
  }
}

void Sightseer::ScrollOn() {
  Vec2 middle = Vec2(Screen::Width(), Screen::Height()) / 2;
  bench_.Drag(middle, middle + Vec2(0, middle.y / 2));
  bench_.Step(kSettle);
}

void Sightseer::Try(const Sight::Reach& thing) {
  std::string path = thing.object->Path(), before = LookOfScreen();
  LogInfo("the sightseer tries " + path);
  int coins = InitScript::Gems();
  bool mustAnswer = MustAnswer(*thing.object);
  bench_.Tap(thing.place);
  if (!Changes(before, kDead) && mustAnswer) LogError(path + " does nothing");
  if (InitScript::Gems() < coins) LogError(path + " took coins without saying so");
}

// Something led away while others were still to be tried: on his next visit he takes the way to those once more.
void Sightseer::GoThereAgain() {
  for (auto& [key, thing] : things_) {
    if (thing.isTried || kinds_[thing.kind] == kMostAlike) continue;
    for (Thing* way = &thing; !way->shownBy.empty() && things_[way->shownBy].isTried;) {
      way = &things_[way->shownBy];
      way->isTried = false;
      --kinds_[way->kind];
    }
  }
}

std::optional<Sight::Reach> Sightseer::NextUntried(const std::vector<Sight::Reach>& outside) {
  if (!Sight::Holes().empty()) diary_.Follow().AdvanceUntil([] { return Sight::Holes().empty(); }, 0);
  std::map<std::string, int> alike;
  std::optional<Sight::Reach> next;
  std::string nextKey;
  for (const Sight::Reach& button : Sight::Buttons()) {
    std::string path = button.object->Path(), key = Str(KeyOf(*button.object), alike[path]++);
    if (std::ranges::count(outside, button.object, &Sight::Reach::object) || !IsTempting(*button.object)) continue;
    const Thing& thing = things_.try_emplace(key, WithoutNumbers(path), last_).first->second;
    if (next || thing.isTried || kinds_[thing.kind] == kMostAlike) continue;
    next = button;
    nextKey = key;
  }
  if (!next) return {};
  Thing& thing = things_[nextKey];
  thing.isTried = true;
  ++kinds_[thing.kind];
  news_ += std::exchange(thing.isNew, false);
  last_ = nextKey;
  return next;
}

bool Sightseer::Open(const Sight::Reach& button) {
  if (!button) return Fail(button.obstacle);
  std::string path = button.object->Path(), before = LookOfScreen();
  LogInfo("the sightseer opens " + path);
  diary_.NoteFeatures();
  bench_.Tap(button.place);
  return Changes(before, kLongestWait) || Fail(path + " opens nothing");
}

bool Sightseer::Changes(const std::string& before, double patience) {
  for (double waited = 0; waited < patience; waited += kGlance * TestBench::kFrame) {
    bench_.Step(kGlance);
    if (LookOfScreen() == before) continue;
    bench_.Step(kSettle);
    diary_.NoteFeatures();
    return true;
  }
  return false;
}

bool Sightseer::GoBack() { return diary_.Follow().Advance(0); }
