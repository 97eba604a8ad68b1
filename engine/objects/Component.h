// One small job of an object. An object reads as a recipe of its components.
//
// The engine's calls, in order: Wake (once, when first active), OnEnable, OnStart (before its first frame), FixedStep,
// Frame, LateFrame, OnVisible/OnInvisible, OnDisable, OnDestroy. Override those that are needed, publicly.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Methods.h"
#include "engine/time/Routine.h"

class Component;
class Drawable;
class DrawScope;
class Object;

// What the engine knows of a component's class.
struct ComponentType {
  std::string_view name;
  Component* (*make)();  // null for a type that is only a base of others
  bool (*is)(const Component*);
  bool hasFixedStep, hasFrame, hasLateFrame;
  // Null for a type that can't be seen, or that changes nothing in how others are.
  Drawable* (*asDrawable)(Component*);
  DrawScope* (*asDrawScope)(Component*);
};

// For a type T: how a component of it becomes the base or interface B; null when it doesn't.
template <class B, class T>
constexpr auto CastTo() -> B* (*)(Component*) {
  if constexpr (std::is_base_of_v<B, T>) {
    return [](Component* c) -> B* { return static_cast<T*>(c); };
  } else {
    return nullptr;
  }
}

template <class T>
const ComponentType& ComponentTypeOf();

class Component : public Referable {
 public:
  Object* object = nullptr;  // set before any call

  // Once, as soon as its fields are in place: before Wake, and also on an inactive object.
  virtual void OnMade() {}
  virtual void Wake() {}
  virtual void OnEnable() {}
  virtual void OnStart() {}
  virtual void FixedStep() {}
  virtual void Frame() {}
  virtual void LateFrame() {}
  virtual void OnVisible() {}
  virtual void OnInvisible() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  virtual void OnPause(bool) {}
  virtual void OnFocus(bool) {}
  virtual void OnQuit() {}

  virtual void VisitFields(FieldVisitor&) {}
  virtual void VisitMethods(MethodVisitor&) {}

  // Its own flag. While off it gets no OnStart, FixedStep, Frame or LateFrame; routines and notices go on.
  bool Enabled() const { return enabled_; }
  void SetEnabled(bool on);
  bool EnabledAndActive() const;
  // Between OnEnable and OnDisable.
  bool IsOn() const { return on_; }

  // Runs a sequence to its first wait inside the call. It ends with this component, or when the object is deactivated.
  RoutineHandle StartRoutine(Routine routine);
  void StopRoutine(const RoutineHandle& handle) { handle.Stop(); }
  void StopAllRoutines();

  // A call after scaled seconds, by name: a new one replaces the old; hiding the object doesn't cancel it.
  void CallAfter(std::string name, double seconds, std::function<void()> call);
  void CancelCall(std::string_view name);

  // Calls a listed operation; a name or constant that doesn't fit is logged and answers false.
  bool CallMethod(std::string_view name, const Constant& constant = {});

  const ComponentType& Type() const { return *type_; }
  std::string Where() const override;

 private:
  friend class Object;
  friend class World;
  friend class RoutineRunner;
  const ComponentType* type_ = nullptr;
  bool enabled_ = true;
  bool on_ = false;
  bool made_ = false;
  bool woke_ = false;
  bool started_ = false;
  int routines_ = 0;  // how many run or wait
};

template <class T>
const ComponentType& ComponentTypeOf() {
  static const ComponentType type{
      TypeName<T>(),
      [] {
        if constexpr (std::is_abstract_v<T>) {
          return static_cast<Component* (*)()>(nullptr);
        } else {
          return +[] { return static_cast<Component*>(new T); };
        }
      }(),
      [](const Component* c) { return dynamic_cast<const T*>(c) != nullptr; },
      !std::is_same_v<decltype(&T::FixedStep), void (Component::*)()>,
      !std::is_same_v<decltype(&T::Frame), void (Component::*)()>,
      !std::is_same_v<decltype(&T::LateFrame), void (Component::*)()>,
      CastTo<Drawable, T>(),
      CastTo<DrawScope, T>(),
  };
  return type;
}
