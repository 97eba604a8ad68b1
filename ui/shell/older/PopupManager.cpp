/*
 * Runs popups one at a time from a list. Actions are offered under a name, and queued units refer
 * to them by it. Run starts each unit and waits until PopupComplete with the same name clears
 * isRunningAction, so an action must report its end. nowUnit marks the place in the list, and what
 * is inserted during a run goes behind it.
 */
#include "ui/shell/older/PopupManager.h"

#include <algorithm>

#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "foundation/data/GameUtils.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr int kEarlyImportance = 9999;
constexpr int kMostRefusals = 3;

PopupManager::Node Unit(const std::string& name, int importance, PopupManager::Params param) {
  return std::make_shared<PopupManager::PopupUnit>(
      PopupManager::PopupUnit{.invokeName = name, .importance = importance, .param = std::move(param)});
}

}  // namespace

void PopupManager::Wake() {
  ComponentSingleton_AutoCreate::Wake();
  // Outside the map there is no default run to wait for, so StartPopupByActive may start the queue
  // at once.
  hasDefaultRun = Scenes::ActiveName() != "map";
}

// ----- offering and queueing

bool PopupManager::OfferPopup(const std::string& name, Action action, bool canOperator, bool forceCover) {
  bool isNew = !taskActionDic.contains(name);
  if (isNew || forceCover) taskActionDic[name] = {canOperator, std::move(action)};
  if (!isNew) GameUtils::Log("usingStrange" + name);
  return isNew;
}

void PopupManager::OfferAndRegisterPopup(const std::string& name, Action action, int importance, bool canOperator,
                                         Params taskParams) {
  // A name that was offered before isn't queued again, as OfferPopup then returns false.
  if (OfferPopup(name, std::move(action), canOperator)) RegistTaskAction(name, importance, std::move(taskParams));
}

bool PopupManager::RegistTaskAction(const std::string& stackActionName, int importance, Params taskParams) {
  // Goes before the first unit of lower importance, so equals keep their order of arrival: a new 3
  // in 5, 3, 1 lands between 3 and 1.
  auto place = std::ranges::find_if(popupList, [&](const Node& unit) { return unit->importance < importance; });
  popupList.insert(place, Unit(stackActionName, importance, std::move(taskParams)));
  return true;
}

// ----- running

void PopupManager::StartDefaultPopup() {
  hasDefaultRun = true;
  if (isRunningOver && !popupList.empty()) StartRoutine(Run());
}

void PopupManager::StartPopupByActive(const std::string& actionName, bool forceAdd, Params taskParams) {
  if (isRunningOver) {
    // Before the default run the popup only waits, ahead of less important ones; afterwards it is
    // queued with 0 and started.
    RegistTaskAction(actionName, hasDefaultRun ? 0 : kEarlyImportance, std::move(taskParams));
    if (hasDefaultRun) StartDefaultPopup();
  } else if (forceAdd) {
    InsertPopup(actionName, nullptr, std::move(taskParams));
  } else {
    // Refused because another popup is running. CompleteIfStuck reads this count.
    ++enterFailed;
  }
}

void PopupManager::PopupComplete(const std::string& taskName) {
  // The name must match, so a late report from another popup doesn't end the current one.
  if (nowUnit && nowUnit->invokeName == taskName) isRunningAction = false;
}

Routine PopupManager::Run() {
  isRunningOver = false;
  // The place is looked up anew each round, since the list may change during the wait. If nowUnit
  // has been taken out, Behind gives the end and the run is over.
  for (Place next = popupList.begin();; next = Behind(nowUnit)) {
    next = std::find_if(next, popupList.end(), [](const Node& unit) { return unit->state != PopupUnit::Off; });
    if (next == popupList.end()) break;
    nowUnit = *next;
    enterFailed = 0;
    // Set before Start, because an action may complete, or fail, before Start returns.
    isRunningAction = true;
    // A hung-up unit isn't started again; the run only waits for its completion.
    if (nowUnit->state == PopupUnit::Ready) Start(nowUnit);
    co_await Until([this] {
      CompleteIfStuck();
      return !isRunningAction;
    });
  }
  popupList.clear();
  nowUnit = nullptr;
  isRunningOver = true;
  DealCanOperator(true);
}

void PopupManager::CompleteIfStuck() {
  // The fourth refused request during one popup gives that popup up, unless the preference is set
  // to something other than 0.
  if (enterFailed > kMostRefusals && Preferences::GetInt("Debug_BlockPopForceComplete") == 0) isRunningAction = false;
}

void PopupManager::Start(Node unit) {
  const std::string& name = unit->invokeName;
  // The action is copied out of the dictionary before the call, since a disposable one erases its
  // own entry while it runs.
  auto offered = taskActionDic.find(name);
  if (offered == taskActionDic.end()) {
    LogError("Can Not Find Task Action " + name);
  } else if (Action action = offered->second.startAction; !action) {
    LogError(name + " Active False");
  } else {
    try {
      return action(unit->param);
    } catch (...) {
      LogError(Str("PopName:", name, ", Exception :", CurrentExceptionText()));
    }
  }
  // Reached only on failure, so that a missing or throwing action doesn't hold up the queue. After
  // a normal call the action itself reports its end.
  PopupComplete(name);
}

// ----- inserting

PopupManager::Place PopupManager::Behind(const Node& node) {
  Place place = std::ranges::find(popupList, node);
  return place == popupList.end() ? place : std::next(place);
}

PopupManager::Node PopupManager::InsertPopup(const std::string& name, Node node, Params taskParams) {
  Node unit = Unit(name, secondarySidePopupNum, std::move(taskParams));
  // During a run the unit goes right behind `node`, or behind the current one. Otherwise it starts
  // at once, without a place in the list, and the result is null.
  if (!isRunningOver) return *popupList.insert(Behind(node ? node : nowUnit), unit);
  Start(unit);
  return nullptr;
}

void PopupManager::InsertPopupAtLast(const std::string& name, Params taskParams) {
  InsertPopup(name, popupList.empty() ? nullptr : popupList.back(), std::move(taskParams));
}

PopupManager::Node PopupManager::InsertIndividualPopup(const std::string& name, Node node, Params taskParams) {
  if (isRunningOver) {
    StartPopupByActive(name, true);
    return nullptr;
  }
  // Passes over the side popups that directly follow, so they still come before this one.
  Place place = std::find_if(Behind(node ? node : nowUnit), popupList.end(),
                             [](const Node& unit) { return unit->importance != secondarySidePopupNum; });
  return *popupList.insert(place, Unit(name, secondaryMainPopupNum, std::move(taskParams)));
}

void PopupManager::InsertDisposablePopup(Action action, Node node, bool canOperator, Params taskParams) {
  std::string name = Str("PopupManagerDisposableMethod_", disposableCount++);
  auto once = [this, name, action](const Params& params) {
    // The entry goes first, so the name is free even if the action throws. Completion is reported
    // as soon as the action returns.
    RemoveDisposablePopupMethod(name);
    if (action) action(params);
    PopupComplete(name);
  };
  OfferPopup(name, once, canOperator);
  InsertPopup(name, std::move(node), std::move(taskParams));
}

void PopupManager::PopupHangup(const std::string& taskName, bool AddToNearestNode) {
  Node unit = AddToNearestNode ? InsertPopup(taskName) : InsertIndividualPopup(taskName);
  if (unit) unit->state = PopupUnit::HungUp;
}

PopupManager::Node PopupManager::StartTempPopupQueue(const std::string& popupName, std::function<void()> callBack,
                                                     Params taskParams) {
  Node temporary;
  if (isRunningOver) {
    StartPopupByActive(popupName, false, std::move(taskParams));
    temporary = nowUnit;
  } else {
    // The current popup is queued again as hung up, and the new one is then put before it, since
    // both go right behind nowUnit. With A running and B asked for, the list reads A, B, the
    // callback if there is one, A hung up. Clearing isRunningAction lets the run go on to B.
    PopupHangup(nowUnit->invokeName, true);
    temporary = InsertPopup(popupName, nullptr, std::move(taskParams));
    isRunningAction = false;
  }
  if (callBack) InsertDisposablePopup([callBack](const Params&) { callBack(); }, temporary);
  return temporary;
}

// ----- taking out

void PopupManager::SetActionActive(const std::string& actionName, bool isActive, bool applyToAll) {
  // Looks only from the current unit onwards, as those before it have had their turn. Run skips
  // units that are Off.
  for (Place at = nowUnit ? std::ranges::find(popupList, nowUnit) : popupList.begin(); at != popupList.end(); ++at) {
    if ((*at)->invokeName != actionName) continue;
    (*at)->state = isActive ? PopupUnit::Ready : PopupUnit::Off;
    if (!applyToAll) return;
  }
}

void PopupManager::RemoveDisposablePopupMethod(const std::string& name) {
  if (taskActionDic.erase(name) == 0) LogError(Str("Try To Remove", name, " Popup Method Failed"));
}

void PopupManager::DeleteSamePop(const std::string& popName) {
  for (Place at = popupList.begin(); nowUnit && *at != nowUnit;)
    at = (*at)->invokeName == popName ? popupList.erase(at) : std::next(at);
}

void PopupManager::DealCanOperator(bool flag) { MenuHub::BlockTouches(!flag); }
