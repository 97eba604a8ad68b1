#include "program/tests/support/Diary.h"

#include <algorithm>
#include <cmath>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/BaseActivity.h"
#include "content/tables/CyclicityActivityShopTemplateManager.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "foundation/data/DateTimeExpend.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/start/MenuPlay.h"
#include "map/LevelsMap.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MapMounts.h"
#include "ui/shell/panels/MenuPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kAnswered = 2;  // seconds after a tap in which a panel counts as its answer

// Of all that shows a text or takes a tap, of what holds it, and of the process that runs.
std::set<std::string> NamesOnScreen() {
  std::set<std::string> names;
  auto add = [&](const Object* object) {
    for (; object; object = object->Parent()) names.insert(Diary::NameOf(*object));
  };
  for (const Sight::Reach& button : Sight::Buttons()) add(button.object.Get());
  for (const Sight::ShownText& text : Sight::Texts()) add(text.object.Get());
  if (const std::string* process = ProcessManager::Instance().BlockProcessName()) names.insert(*process);
  return names;
}

double Tenths(double seconds) { return std::round(seconds * 10) / 10; }

const Activity& SourceOf(const Activities::Entry& event) {
  return *Assets::Load<Template>(event.TemplateName())->Original().Get<Activity>();
}

// The page behind an event's button may open another of the event's panels: a chapter that is full, or an island's end.
bool GoesOnTo(const Object& panel, const Object& page) {
  // The piñata has no button. Who comes to it without a stick is offered some.
  if (Diary::NameOf(page) == "PinataActivityPanel") return Diary::NameOf(panel) == "RoadHogPinataNoStickPanel";
  return std::ranges::any_of(Activities::All(), [&](const Activities::Entry& entry) {
    auto* event = dynamic_cast<const TimedActivity*>(&SourceOf(entry));
    auto isOfIt = [&](const Object& one) { return Panels::Find(event->assetBundleName, Diary::NameOf(one)) == &one; };
    return event && Diary::NameOf(page) == event->opens && isOfIt(page) && isOfIt(panel);
  });
}

std::string PageOf(const std::string& event) {
  TimedActivity* running = ActivityManager::Instance() ? ActivityManager::Instance()->Running(event) : nullptr;
  return running ? running->opens : "";
}

// What is seen of it then is a preview.
bool IsLocked(const std::string& feature) {
  const Activities::Entry* event = Activities::Find(feature);
  return event && event->kind == Activities::Kind::Timed && !Activities::IsRunning(feature);
}

}  // namespace

std::map<std::string, std::vector<std::string>> Diary::Features() {
  std::map<std::string, std::vector<std::string>> features;
  for (const Activities::Entry& event : Activities::All()) {
    std::vector<std::string>& signs = features[event.name] = {"ActivityTab_" + event.name};
    for (const DependencyUI& piece : SourceOf(event).UIPanels) signs.push_back(piece.uiName);
  }
  // The pieces of these aren't listed in their templates.
  features["StarChest"].push_back("StarChestReissue");
  features["ChangeClotheSystem"].push_back("CharacterQuickChoose");
  features["DailyCardFlip"].push_back("DailyReward");
  features["PostSystem"].push_back("HardLevelPush");
  features["RoadHogPinata"].push_back("RoadPinataStartPanel");
  const auto& shops = Orbis::Config::CyclicityActivityShopTemplateManager::Instance();
  for (const auto& shop : shops.GetData(DateTimeExpend::Now())) {
    features["SeparateShops"].push_back(shop.panelPrefabName);
    features["SeparateShops"].push_back(shop.buttonPrefabName);
  }
  for (const MapMount& mount : MapMounts::All()) features[mount.ObjectName()].push_back(mount.ObjectName());
  for (auto& [name, signs] : features) {
    for (size_t sign = 0, own = signs.size(); sign < own; ++sign)
      signs.push_back("ActivityTab_" + signs[sign]);  // a full column
  }
  return features;
}

std::string Diary::NameOf(const Object& object) { return object.name.substr(0, object.name.find("(Clone)")); }

Wanderer Diary::Follow() {
  if (way_ && way_->claimed > 0) way_.reset();
  return Wanderer({.look = [this] { Look(); },
                   .answer =
                       [this] {
                         lastAnswer_ = Time::RealNow();
                         if (way_) ++way_->taps;
                         NoteFeatures();
                         NotePopup();
                         CheckGuide();
                       }});
}

void Diary::NoteFeatures() {
  static const auto kFeatures = Features();
  std::set<std::string> shown = NamesOnScreen();
  for (const auto& [name, signs] : kFeatures) {
    bool isShown = std::ranges::any_of(signs, [&](const std::string& sign) { return shown.contains(sign); });
    if (isShown && !IsLocked(name) && met_.insert(name).second) LogInfo("met " + name);
  }
}

void Diary::Look() {
  TimeWay();
  LevelsMap* map = LevelsMap::Instance();
  if (isArriving_ && (!map_ || Wanderer::IsAtRest())) EndVisit();
  if (map && map_ != map->object) {
    map_ = map->object;
    isArriving_ = true;
  }
  if (isArriving_) CheckPanels();
  const std::string* process = ProcessManager::Instance().BlockProcessName();
  if (process && *process != std::exchange(process_, *process)) NoteFeatures();  // it may ask for no answer
}

void Diary::TimeWay() {
  double now = Time::RealNow();
  MenuComplete* win = MenuComplete::Instance();
  if (!way_) {
    if (win && win->hasOver) way_ = Way{.claimed = now, .begunOn = PlayMode::Played().PageAfter()};
  } else if (LevelsMap::Instance()) {
    if (way_->onMap == 0) way_->onMap = now;
  } else if (way_->onMap != 0) {
    if (way_->intoLevel == 0) way_->intoLevel = now;
    if (!LevelBench(TestBench::Running{}).IsTurn()) return;
    LogInfo(Str(way_->claimed > 0 ? "shot " : "start ", LevelsMap::NowLevel(), ": ", Tenths(now - way_->claimed),
                " s, ", way_->taps, " taps: ", Tenths(way_->onMap - way_->claimed), " to the map, ",
                Tenths(way_->intoLevel - way_->onMap), " on it, ", Tenths(now - way_->intoLevel), " into the level"));
    way_.reset();
  }
}

void Diary::NotePopup() {
  const ProcessData* process = ProcessManager::Instance().GetCurProcess();
  if (!isArriving_ || !process || (Sight::Buttons().empty() && Sight::Holes().empty()))
    return;  // else only a scene that plays
  // These are his way on, the second if he has begun the last level there.
  if (process->Type == ToName(ProcessType::OpenPlay) || (way_ && process->Type == PageOf(way_->begunOn))) return;
  // While the last one runs, he has opened this one from there.
  const ProcessData* last = popups_.empty() ? nullptr : ProcessManager::Instance().GetProcessForType(popups_.back());
  if (!last || last->ProcessState != ProcessState::Play) popups_.push_back(process->Type);
}

void Diary::EndVisit() {
  LogInfo(Str("visit ", LevelsMap::NowLevel(), ": ", popups_.size(), " popups: ", Join(popups_, ", ")));
  if (way_ && way_->claimed > 0 && way_->visits++ == 0)
    LogInfo(Str("won ", LevelsMap::NowLevel(), popups_.empty() ? " straight on" : " past " + Join(popups_, ", ")));
  popups_.clear();
  isArriving_ = false;
}

// When he has read it and follows it. What takes no taps may still be explained, also below a part of its own panel.
void Diary::CheckGuide() {
  Guide* guide = Guide::Instance();
  if (!guide || !guide->IsOn() || !guide->target) return;
  std::string obstacle = Sight::ReachOf(*guide->target).obstacle;
  auto tells = [&](const std::string& words) { return obstacle.find(words) != obstacle.npos; };
  MenuPanel* panel = guide->target->GetAbove<MenuPanel>();
  bool isCoveredByOthers = tells("is covered by") && !tells(guide->object->Path()) && !tells("UICollider") &&
                           !(panel && tells("by " + panel->object->Path()));
  if (isCoveredByOthers || tells("is hidden") || tells("is off the screen") || tells("is faded out"))
    LogError("the guide points at nothing: " + obstacle);
}

void Diary::CheckPanels() {
  std::vector<Ref<Object>> open;
  for (MenuPanel* panel : World::Get().FindAll<MenuPanel>()) {
    if (panel->IsOn()) open.push_back(panel->object);
  }
  for (const Ref<Object>& late : open) {
    if (std::ranges::count(panels_, late) || Time::RealNow() - lastAnswer_ < kAnswered) continue;
    // An event's page goes on by itself: to its next level, before a hard one comes an offer, or to what a prize opens.
    if (late->Get<MenuPlay>() || NameOf(*late) == "LevelPushPack") continue;
    for (const Ref<Object>& other : open) {
      if (!late->IsBelow(other.Get()) && !other->IsBelow(late.Get()) && !GoesOnTo(*late, *other))
        LogError(Str(late->Path(), " has come up by itself while ", other->Path(), " is open"));
    }
  }
  panels_ = open;
}
