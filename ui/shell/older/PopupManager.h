// A second sequencer beside the popup queue, for a run of named popups: each is offered once, queued by importance, and
// reports its own end. The map's popups don't use it: see ProcessManager.
#pragma once

#include <any>
#include <functional>
#include <list>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "foundation/runtime/Singletons.h"

class PopupManager : public ComponentSingleton_AutoCreate<PopupManager> {
 public:
  static constexpr int secondarySidePopupNum = -999, secondaryMainPopupNum = -100;
  using Params = std::vector<std::any>;
  using Action = std::function<void(const Params&)>;

  struct PopupUnit {
    enum State { Off = -1, Ready, HungUp };  // one that is hung up isn't started, but waited for
    std::string invokeName;
    int importance = 0;
    State state = Ready;
    Params param;
  };
  using Node = std::shared_ptr<PopupUnit>;

  // ----- offering and queueing
  // False when the name is taken; its action is then replaced only with forceCover.
  bool OfferPopup(const std::string& name, Action action, bool canOperator = true, bool forceCover = false);
  void OfferAndRegisterPopup(const std::string& name, Action action, int importance, bool canOperator = true,
                             Params taskParams = {});
  bool RegistTaskAction(const std::string& stackActionName, int importance, Params taskParams = {});

  // ----- running
  void StartDefaultPopup();
  // During a run it is refused, and the fourth refusal ends the popup that holds the run. Forced, it comes next.
  void StartPopupByActive(const std::string& actionName, bool forceAdd = false, Params taskParams = {});
  void PopupComplete(const std::string& taskName);
  bool IsRunning() const { return !isRunningOver; }

  // ----- inserting behind a node; none: behind the current one. Outside a run the popup starts at once.
  Node InsertPopup(const std::string& name, Node node = nullptr, Params taskParams = {});
  void InsertPopupAtLast(const std::string& name, Params taskParams = {});
  // Behind the side popups that follow the node, too.
  Node InsertIndividualPopup(const std::string& name, Node node = nullptr, Params taskParams = {});
  void InsertDisposablePopup(Action action, Node node = nullptr, bool canOperator = true, Params taskParams = {});
  void PopupHangup(const std::string& taskName, bool AddToNearestNode);
  // Suspends the current popup for another one and the callback, then waits for its end again.
  Node StartTempPopupQueue(const std::string& popupName, std::function<void()> callBack, Params taskParams = {});

  // ----- taking out
  void SetActionActive(const std::string& actionName, bool isActive, bool applyToAll = false);
  void RemoveDisposablePopupMethod(const std::string& name);
  void DeleteSamePop(const std::string& popName);  // those that have had their turn

  void DealCanOperator(bool flag);  // false blocks all touches
  void Wake() override;

 private:
  struct PopupAction {
    bool canOperate;
    Action startAction;
  };
  using Place = std::list<Node>::iterator;

  Routine Run();
  void Start(Node unit);
  void CompleteIfStuck();
  Place Behind(const Node& node);  // the list's end for one that isn't in it

  std::list<Node> popupList;
  bool isRunningOver = true;
  bool hasDefaultRun = false;  // until then, on the map, requests are only queued
  bool isRunningAction = false;
  Node nowUnit;
  std::map<std::string, PopupAction> taskActionDic;
  int enterFailed = 0;
  int disposableCount = 0;
};
