// Starts and ends the events of one map, before its queue of popups is launched, and hands them what a level has won.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "activities/frame/DependencyUI.h"
#include "engine/time/DateTime.h"
#include "foundation/runtime/Singletons.h"
#include "shop/offers/PopRule.h"

class BaseLaunchCondition;
class Observers;
class Template;
class TimedActivity;
enum class ActivityState : int;
enum class TotalItemType : int;
struct ActivityWindow;
struct PanelRequest;

class ActivityManager : public ComponentSingleton<ActivityManager> {  // none outside the map
 public:
  using Action = std::function<void()>;
  using Conditions = std::vector<std::function<bool()>>;
  using Windows = std::map<std::string, ActivityWindow>;  // by the event's name

  static void LoadAhead();  // what EnterMap needs
  static void EnterMap();

  bool newActivityProof = false;                           // an event begins on this map
  ActivityState StateOf(const std::string& event) const;   // as this map has found it
  TimedActivity* Running(const std::string& event) const;  // null when it doesn't
  bool AnyRunning(const std::function<bool(TimedActivity& event)>& fits) const;

  static bool TryInitTargetActivity(const std::string& event);  // starts it late, if its condition holds by now
  // For the console and tests: a new run from that day on, with the next map. False: there is no such event.
  static bool StartAt(const std::string& event, DateTime firstDay);

  Object* Make(const std::string& event, bool isEnding = false);  // its object, awake, and no more

  // ----- after a level. The step "SynGetActivityItem" waits for preWaitList, calls SynGetIconItem of each event with a
  // count, and waits for blockToWaitList; touches are blocked meanwhile. The lists end with the map.
  static inline Static<std::map<std::string, int>> ActivityItemsSynDic;
  static inline Static<Conditions> preWaitList, blockToWaitList;
  static void AddItemSnyDic(const std::string& event, int count) { (*ActivityItemsSynDic)[event] += count; }

  // ----- pieces, for those who aren't an Activity themselves: ActivityManagerPieces.cpp
  static Object* TargetPanel(PanelPosition position);  // null where the scene has none
  static Asset<Template> TemplateOf(const DependencyUI& piece, const std::string& bundle, Action retry = nullptr);
  static Object* InstantiateTargetMountUI(const DependencyUI& piece, const std::string& bundle,
                                          Object* parent = nullptr);
  static PanelRequest RequestFor(const DependencyUI& piece, const std::string& bundle);
  // Under the pop rule; the day counter is called as the request's process.
  static bool AutoPopMountUI(PanelRequest request, const PopCounts& counts, int importance);
  static bool AutoPopMountLimitedUI(PanelRequest request, const PopCounts& counts, int importance);

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

  // Nothing in the game calls these.

  // An event's leftover currency is gone, without a word.
  static void ShowActivityEnd(const std::string& key, const Action& callback = nullptr);
  static bool QuickStart(const std::string& event);

 private:
  void StartAll();
  Windows Judge(const std::vector<std::string>& events);  // of those that may run
  void TurnAway(Windows& windows);                        // those that the player has finished, or that give way
  void Settle(const std::string& event, bool mustEnd);
  bool Start(const std::string& event, const ActivityWindow& window);
  void StartWaitingForPack();
  Routine SynGetActivityItem(Action end);

  std::map<std::string, ActivityState> states;
  std::vector<Ref<TimedActivity>> running;
};
