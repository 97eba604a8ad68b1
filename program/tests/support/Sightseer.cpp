#include "program/tests/support/Sightseer.h"

#include <algorithm>
#include <map>
#include <set>

#include "economy/InitScript.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/services/Adverts.h"
#include "engine/services/Store.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "level/tests/support/ButtonChoice.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "program/tests/support/Diary.h"
#include "ui/shell/hub/MapEntrance.h"

namespace {

using ButtonChoice::Promise;

constexpr int kGlance = 15;          // frames between two looks
constexpr int kSettle = 60;          // frames for a page or a panel to arrive
constexpr double kLongestWait = 10;  // seconds for a tap's answer, which may need a download
constexpr double kDead = 3;          // seconds after which a tap on an open page has none
constexpr double kLevelFace = 0.7;   // the part of a level's button that must stay clear
constexpr int kMostAlike = 16;       // buttons that differ in a number only
constexpr int kMostVisits = 30;      // to one page
constexpr int kMostGoals = 4;        // of those, for which he comes again
constexpr int kMostSearches = 2;     // for one thing
constexpr int kMostVain = 3;         // visits that bring nothing new
constexpr int kMostDrags = 20;       // from a list's first row to its last

constexpr std::string_view kForDevelopers[] = {"Version", "Band"};  // what these do begins with some more taps

// He is on the map already, and can't buy lives while they are endless. Of the levels the last that he has won will do.
bool IsLeftOut(Object& button) {
  MapLevel* level = button.GetAbove<MapLevel>();
  return button.name == "MapSlot" || (level && level->Number != LevelsMap::NowLevel() - 1) ||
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

// On a page: what costs nothing. What closes it comes later. He also keeps his language.
bool IsTempting(Object& button) {
  Promise promise = ButtonChoice::PromiseOf(button);
  bool isFree = promise != Promise::Price && promise != Promise::Harm;
  return isFree && promise != Promise::Anywhere && promise != Promise::Leave && !button.Get<LanguageChoice>() &&
         !button.GetAbove<MapLevel>() && std::ranges::count(kForDevelopers, button.name) == 0;
}

bool StartsLevel(Object& button) {
  Promise promise = ButtonChoice::PromiseOf(button);
  return promise == Promise::Level || promise == Promise::Again || button.name.starts_with("Play");  // for an advert
}

// One button may lead to many things: it is another one beside another text.
std::string KeyOf(Object& button) {
  std::string key = button.Path();
  for (Object* beside : button.Parent() ? button.Parent()->Children() : std::vector<Object*>()) {
    if (auto* text = beside->Get<Text>()) key += " " + WithoutNumbers(text->content);
  }
  return key;
}

// Pictures, rows and tabs may rest: what they show is chosen, owned or locked.
bool MustAnswer(Promise promise) { return promise != Promise::Unknown && promise != Promise::Counted; }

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
  wantsRow_ = isOfFeature;
  if (!Visit("Canvas/BottomBar/Slots/Events")) return false;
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
    if (!Visit(next->object->Path())) return false;
  }
}

// A guide may fill the first visit, so he comes twice. Then he goes for what he has seen and was led away from.
bool Sightseer::Visit(const std::string& entrance) {
  things_.clear();
  kinds_.clear();
  for (int visits = 0, vain = 0; visits < kMostVisits && vain < kMostVain; ++visits) {
    std::string goal = visits < 2 ? "" : NextGoal();
    if (visits > 1 && goal.empty()) break;
    std::vector<Sight::Reach> outside = Sight::Buttons();
    auto door = std::ranges::find(outside, entrance, [](const Sight::Reach& one) { return one.object->Path(); });
    if (door == outside.end()) break;  // it has gone with what he took
    outside_.clear();
    for (const Sight::Reach& button : outside) outside_.push_back(button.object);
    if (!Open(*door)) return false;
    last_.clear();
    int before = tried_;
    while (!goal.empty() && !GoTo(goal)) goal = NextGoal();
    TryAll();
    vain = tried_ > before ? 0 : vain + 1;
    if (!GoBack()) return false;
  }
  for (const auto& [key, thing] : things_) {
    if (thing.isTried) known_.insert(key);
  }
  for (const auto& [key, thing] : things_) {
    if (IsWorthTrying(key) && kinds_[thing.kind] == 0) LogInfo("the sightseer hasn't tried " + key);
  }
  return true;
}

std::string Sightseer::NextGoal() {
  for (auto& [key, thing] : things_) {
    if (!IsWorthTrying(key) || kinds_[thing.kind] >= kMostGoals || thing.searches == kMostSearches) continue;
    ++thing.searches;
    return key;
  }
  return {};
}

// Of a page that he knows from another door he tries only what he sees first.
bool Sightseer::IsWorthTrying(const std::string& key) {
  const Thing& thing = things_[key];
  return !thing.isTried && kinds_[thing.kind] < kMostAlike && (thing.shownBy.empty() || !known_.contains(key));
}

// By the way on which it came up, from as near to it as he can. False when nothing of that is in sight.
bool Sightseer::GoTo(const std::string& goal) {
  std::vector<std::string> way;
  for (std::string at = goal; !at.empty(); at = things_[at].shownBy) way.push_back(at);
  size_t length = way.size();
  for (int drags = 0; drags < kMostDrags && !way.empty();) {
    std::vector<Shown> shown = Look();
    auto isShown = [&](const std::string& key) { return std::ranges::count(shown, key, &Shown::key) > 0; };
    auto step = std::ranges::find_if(way, isShown);
    if (step == way.end()) {
      if (!Scroll(1)) break;
      ++drags;
      continue;
    }
    Try(*std::ranges::find(shown, *step, &Shown::key));
    way.erase(step, way.end());
    drags = 0;
  }
  return way.size() < length;
}

// Tabs, rows, cards, chests, and what opens from there; then he closes that, and goes on with what lies behind. A list
// may open in its middle.
void Sightseer::TryAll() {
  int drags = 0, closed = 0;
  bool isGoingBack = false;
  while (LevelsMap::Instance() && !Wanderer::IsAtRest()) {
    if (std::optional<Shown> next = NextUntried()) {
      Try(*next);
      drags = 0;
    } else if (drags++ < kMostDrags && Scroll(isGoingBack ? -1 : 1)) {
      continue;
    } else if (!isGoingBack) {
      isGoingBack = true;
      drags = 0;
    } else if (closed++ < kMostVisits && CloseFront()) {
      isGoingBack = false;
      drags = 0;
    } else {
      break;
    }
  }
}

// False when nothing moves.
bool Sightseer::Scroll(int direction) {
  auto places = [] {
    std::map<std::string, std::vector<Vec2>> all;
    for (const Sight::Reach& button : Sight::Buttons()) all[button.object->Path()].push_back(button.place);
    return all;
  };
  auto before = places();
  Vec2 middle = Vec2(Screen::Width(), Screen::Height()) / 2;
  bench_.Scroll(middle, middle + Vec2(0, direction * middle.y / 2));
  bench_.Step(kSettle);
  return places() != before;
}

bool Sightseer::CloseFront() {
  for (const Sight::Reach& button : Sight::Buttons()) {
    Promise promise = ButtonChoice::PromiseOf(*button.object);
    bool closes = promise == Promise::Anywhere || (promise == Promise::Leave && button.object->name != "Quit");
    if (!closes || std::ranges::count(outside_, button.object)) continue;
    std::string before = LookOfScreen();
    bench_.Tap(button.place);
    if (!Changes(before, kDead)) return false;
    auto isKnown = [&](const Shown& shown) { return things_.contains(shown.key); };
    std::vector<Shown> behind = InSight();
    if (auto known = std::ranges::find_if(behind, isKnown); known != behind.end()) last_ = things_[known->key].shownBy;
    return true;
  }
  return false;
}

void Sightseer::Try(const Shown& shown) {
  Thing& thing = things_[shown.key];
  if (!std::exchange(thing.isTried, true)) ++kinds_[thing.kind], ++tried_;
  last_ = shown.key;
  Object& button = *shown.button.object;
  std::string path = button.Path(), before = LookOfScreen();
  LogInfo("the sightseer tries " + path);
  Promise promise = ButtonChoice::PromiseOf(button);
  if (StartsLevel(button)) Wanderer::WaitForALife();
  Store::Pretend().next = {Store::Course::Cancel};
  int coins = InitScript::Gems();
  diary_.NoteFeatures();
  bench_.Tap(shown.button.place);
  if (!Changes(before, kDead) && MustAnswer(promise)) LogError(path + " does nothing");
  if (InitScript::Gems() < coins) LogError(path + " took coins without saying so");
  bench_.StepUntil([] { return !Adverts::OnShow(); }, kLongestWait);
}

std::vector<Sightseer::Shown> Sightseer::Look() {
  if (!Sight::Holes().empty()) diary_.Follow().AdvanceUntil([] { return Sight::Holes().empty(); }, 0);
  std::vector<Shown> shown = InSight();
  ++glances_;
  for (const Shown& one : shown) {
    std::string kind = WithoutNumbers(one.button.object->Path());
    things_.try_emplace(one.key, Thing{.kind = kind, .shownBy = last_, .glance = glances_});
  }
  return shown;
}

std::vector<Sightseer::Shown> Sightseer::InSight() {
  std::map<std::string, int> alike;
  std::vector<Shown> shown;
  for (const Sight::Reach& button : Sight::Buttons()) {
    std::string path = button.object->Path(), key = Str(KeyOf(*button.object), alike[path]++);
    bool isRow = path.find("/ActivityTab_") != path.npos;
    if (std::ranges::count(outside_, button.object) || !IsTempting(*button.object)) continue;
    if (isRow && wantsRow_ && !wantsRow_(*button.object)) continue;
    shown.push_back({key, button});
  }
  return shown;
}

// What came up last comes first, so that a tab's page is seen before the next tab; what leads away comes last.
std::optional<Sightseer::Shown> Sightseer::NextUntried() {
  std::optional<Shown> next;
  int best = 0;
  for (const Shown& shown : Look()) {
    Object& button = *shown.button.object;
    bool leadsAway = StartsLevel(button) || button.name.starts_with("Close");
    int turn = leadsAway ? 0 : things_[shown.key].glance;
    if (!IsWorthTrying(shown.key) || (next && turn <= best)) continue;
    next = shown;
    best = turn;
  }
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
