// An event that is a data asset, so that templates can name it: those that name one asset share the event.
//
//   Asset<DataAsset<TaskArgsEvent>> finishTaskEvent;      // a component's field: "Tasks/Finished"
//   finishTaskEvent->value.Invoke({taskID, taskTarget, 1});
#pragma once

#include <algorithm>

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"
#include "foundation/plain/TaskArgs.h"

template <class T>
class ScriptableEventListener;

template <class T>
class ScriptableEvent {
 public:
  void AddListener(ScriptableEventListener<T>& listener) {
    if (std::ranges::find(listeners_, Ref(listener)) == listeners_.end()) listeners_.push_back(listener);
  }
  void RemoveListener(ScriptableEventListener<T>& listener) { std::erase(listeners_, Ref(listener)); }
  ListenerToken AddListener(typename Signal<const T&>::Call action) { return actions_.Add(std::move(action)); }
  ListenerToken AddListener(const Referable* owner, typename Signal<const T&>::Call action) {
    return actions_.Add(owner, std::move(action));
  }
  void RemoveListener(ListenerToken action) { actions_.Remove(action); }

  // Components first, then the actions of code, each in the order in which they joined.
  void Invoke(const T& param) {
    for (const Ref<ScriptableEventListener<T>>& listener : std::vector(listeners_)) {
      if (listener) listener->Dispatch(param);
    }
    actions_.Raise(param);
  }

 private:
  std::vector<Ref<ScriptableEventListener<T>>> listeners_;
  Signal<const T&> actions_;
};

// Hears an event while it is enabled, and runs what its template binds: operations that take a T, or nothing.
template <class T>
class ScriptableEventListener : public Component {
 public:
  virtual ::ScriptableEvent<T>* ScriptableEvent() = 0;  // null when the template names none
  virtual const std::vector<ValueCall>& Action() const = 0;

  void Dispatch(const T& param) { RunCalls(Action(), *this, GivenRecord{TypeName<T>(), &param}); }
  void OnEnable() override {
    if (auto* event = ScriptableEvent()) event->AddListener(*this);
  }
  void OnDisable() override {
    if (auto* event = ScriptableEvent()) event->RemoveListener(*this);
  }
};

class TaskArgsEvent : public ScriptableEvent<TaskArgs> {
 public:
  FIELDS(TaskArgsEvent)
};

class TaskArgsEventListener : public ScriptableEventListener<TaskArgs> {
 public:
  Asset<DataAsset<TaskArgsEvent>> eventObj;
  std::vector<ValueCall> unityEvent;
  FIELDS(TaskArgsEventListener, eventObj, unityEvent)

  ::ScriptableEvent<TaskArgs>* ScriptableEvent() override { return eventObj ? &eventObj->value : nullptr; }
  const std::vector<ValueCall>& Action() const override { return unityEvent; }
};
