/*
 * Passes a component's requests on to shared services: the world for enabling and delayed calls,
 * the routine runner for sequences. Delayed calls sit in the world's list under owner and name,
 * which is how a later call finds the entry to replace or cancel. Operations are looked up by name
 * when called, through the component's own method visitor.
 */
#include "engine/objects/Component.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"

void Component::SetEnabled(bool on) {
  if (enabled_ == on) return;
  enabled_ = on;
  // Before waking, or on an inactive object, only the flag is stored and the world isn't told.
  if (!woke_ || !object->ActiveInHierarchy()) return;
  if (on) {
    World::Get().Enable(*this);
  } else {
    World::Get().Disable(*this);
  }
}

bool Component::EnabledAndActive() const { return enabled_ && !IsGone() && object && object->ActiveInHierarchy(); }

std::string Component::Where() const { return object ? object->Path() : ""; }

RoutineHandle Component::StartRoutine(Routine routine) { return RoutineRunner::Get().Start(*this, std::move(routine)); }

void Component::StopAllRoutines() { RoutineRunner::Get().StopAll(*this); }

void Component::CallAfter(std::string name, double seconds, std::function<void()> call) {
  CancelCall(name);
  World::Get().delayed_.push_back({this, std::move(name), Time::Now() + seconds, std::move(call)});
}

void Component::CancelCall(std::string_view name) {
  std::erase_if(World::Get().delayed_, [&](auto& call) { return call.owner.Get() == this && call.name == name; });
}

bool Component::CallMethod(std::string_view name, const Constant& constant) {
  struct Finder : MethodVisitor {
    std::string_view wanted;
    std::string takes;
    std::function<void(const Constant&)> call;
    void Method(std::string_view name, std::string_view takes, std::function<void(const Constant&)> found) override {
      if (name != wanted) return;
      this->takes = takes;
      call = std::move(found);
    }
  } finder;
  finder.wanted = name;
  VisitMethods(finder);
  std::string_view given = WhatConstantIs(constant);
  // An operation that takes nothing runs whatever is given. Otherwise the words must be equal: a
  // "number" given to one that takes "text" is refused.
  if (!finder.call || (!finder.takes.empty() && finder.takes != given)) {
    LogError(Str(object->Path(), ": ", Type().name, " has no operation ", name, "(", given, ")"));
    return false;
  }
  World::Guard(*this, std::string(name).c_str(), [&] { finder.call(constant); });
  return true;
}
