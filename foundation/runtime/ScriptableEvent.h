// An event that is a data asset, so that templates can name it: those that name one asset share the event.
//
//   Asset<DataAsset<TaskArgsEvent>> finishTaskEvent;      // a component's field: "Tasks/Finished"
//   finishTaskEvent->value.Invoke({taskID, taskTarget, 1});
#pragma once

#include "activities/TaskTarget.h"
#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"

template <class T>
class ScriptableEvent {
 public:
  ListenerToken AddListener(typename Signal<const T&>::Call action) { return actions_.Add(std::move(action)); }
  ListenerToken AddListener(const Referable* owner, typename Signal<const T&>::Call action) {
    return actions_.Add(owner, std::move(action));
  }
  void RemoveListener(ListenerToken action) { actions_.Remove(action); }
  void Invoke(const T& param) { actions_.Raise(param); }

 private:
  Signal<const T&> actions_;
};

// A task's counter moved.
struct TaskArgs {
  int taskID = 0;
  TaskTarget taskTarget{};
  int amount = 0;
};

class TaskArgsEvent : public ScriptableEvent<TaskArgs> {
 public:
  FIELDS(TaskArgsEvent)
};

// Runs what its template binds whenever the event comes, while it is enabled.
class TaskArgsEventListener : public Component {
 public:
  Asset<DataAsset<TaskArgsEvent>> eventObj;
  std::vector<BoundCall> unityEvent;
  FIELDS(TaskArgsEventListener, eventObj, unityEvent)

  void OnEnable() override {
    if (eventObj) token_ = eventObj->value.AddListener(this, [this](const TaskArgs&) { RunCalls(unityEvent, *this); });
  }
  void OnDisable() override {
    if (eventObj) eventObj->value.RemoveListener(token_);
  }

 private:
  ListenerToken token_ = 0;
};
