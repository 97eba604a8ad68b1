/*
 * Keeps the scenes and runs the life of their components: made, woken, enabled, started, called
 * each step, disabled, destroyed. Most calls into a component go through Guard under the name of
 * the call, and LogThrown logs an exception and tells listeners. Since such a call may create or
 * destroy anything, lists are walked by index or by reference and state is changed before the
 * call. Destroyed things are only marked and set aside; FreeMemory deletes them later, so plain
 * pointers can still be asked IsGone until then.
 */
#include "engine/objects/World.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/objects/Thrown.h"
#include "engine/time/Time.h"

World::World() {
  // The kept scene has to be the first, because Clear removes scenes from the back until one is
  // left.
  AddScene("kept");
  active_ = &AddScene("Null");
}

World& World::Get() {
  static World* world = new World;  // statics may hold objects until the very end
  return *world;
}

// Each scene is allocated by itself, so references to it hold while the list grows.
Scene& World::AddScene(std::string name) { return *scenes_.emplace_back(std::make_unique<Scene>(std::move(name))); }

// The last root is asked for anew each time, as the calls made in destroying may add or remove
// roots.
void World::RemoveScene(Scene& scene) {
  while (!scene.roots_.empty()) DestroyNow(scene.roots_.back());
  if (active_ == &scene) active_ = &KeptScene();  // what is still created has to go somewhere
  std::erase_if(scenes_, [&](auto& one) { return one.get() == &scene; });
}

void World::LogThrown(Component& component, const char* what) {
  LogError(Str(component.Where(), ": ", component.Type().name, ".", what, " threw: ", CurrentExceptionText()));
  ComponentThrew().Raise(component);
}

Signal<Component&>& ComponentThrew() {
  static StaticObject<Signal<Component&>> signal;
  return *signal;
}

// ----- finding

namespace {
Object* FindNamed(Object& from, std::string_view name, bool active) {
  // The search for active objects can skip a switched-off branch whole. The other one has to go
  // through active objects too, since a switched-off one may lie below them.
  if (active && !from.ActiveInHierarchy()) return nullptr;
  if (from.name == name && from.ActiveInHierarchy() == active) return &from;
  for (Object* child : from.Children()) {
    if (Object* found = FindNamed(*child, name, active)) return found;
  }
  return nullptr;
}
}  // namespace

Object* World::Find(std::string_view name) {
  // Two rounds over all scenes: an active object in the last scene goes before an inactive one in
  // the first.
  for (bool active : {true, false}) {
    for (auto& scene : scenes_) {
      for (Object* root : scene->roots_) {
        if (Object* found = FindNamed(*root, name, active)) return found;
      }
    }
  }
  return nullptr;
}

std::vector<Object*> World::FindByTag(std::string_view tag) {
  std::vector<Object*> found;
  auto tagged = tagged_.find(tag);
  if (tagged == tagged_.end()) return found;
  // References to destroyed objects are cleared out here, when the tag is asked for.
  std::erase_if(tagged->second, [](auto& one) { return !one; });
  for (auto& one : tagged->second) {
    if (one->ActiveInHierarchy()) found.push_back(one.Get());
  }
  std::sort(found.begin(), found.end(), [](Object* a, Object* b) { return a->Id() < b->Id(); });
  return found;
}

// ----- on and off

void World::Make(Component& component) {
  // Marked before the call, so OnMade isn't repeated even if it throws.
  if (std::exchange(component.made_, true)) return;
  Guard(component, "OnMade", [&] { component.OnMade(); });
}

void World::Enable(Component& component) {
  if (component.on_ || component.IsGone()) return;
  component.on_ = true;
  // Switched off and on again before its start, a component is listed twice; RunStarts passes over
  // the second entry.
  if (!component.started_) starts_.push_back(&component);
  Guard(component, "OnEnable", [&] { component.OnEnable(); });
}

void World::Disable(Component& component) {
  if (!component.on_) return;
  component.on_ = false;
  Guard(component, "OnDisable", [&] { component.OnDisable(); });
}

// All wake before the first is enabled. A call may hide or destroy any of those that follow.
void World::WakeAndEnable(const std::vector<Ref<Component>>& components) {
  for (const auto& ref : components) {
    Component* component = ref.Get();
    if (!component || component->woke_ || !component->object->ActiveInHierarchy()) continue;
    // Set first, so that a nested call from Wake doesn't wake it again.
    component->woke_ = true;
    if (component->type_->hasFixedStep) fixedSteppers_.push_back(component);
    if (component->type_->hasFrame) framers_.push_back(component);
    if (component->type_->hasLateFrame) lateFramers_.push_back(component);
    Guard(*component, "Wake", [&] { component->Wake(); });
  }
  for (const auto& ref : components) {
    Component* component = ref.Get();
    // Asked only now, as any Wake may have switched this one off.
    if (component && component->EnabledAndActive()) Enable(*component);
  }
}

// ----- steps of the frame

void World::RunStarts() {
  // The size is read each round: what an OnStart enables is added at the end and starts in the
  // same run. One that is off at its turn is dropped, and Enable lists it again.
  for (size_t i = 0; i < starts_.size(); ++i) {
    Component* component = starts_[i].Get();
    if (!component || component->started_ || !component->on_) continue;
    component->started_ = true;
    Guard(*component, "OnStart", [&] { component->OnStart(); });
  }
  starts_.clear();
}

template <class Call>
void World::WalkList(std::vector<Component*>& list, const char* what, const Call& call) {
  // The count is fixed at the start, so components that join during the walk wait for the next
  // one. FreeMemory must not run meanwhile, because it shortens these lists.
  for (size_t i = 0, present = list.size(); i < present; ++i) {
    Component* component = list[i];
    if (!component->IsGone() && component->on_ && component->started_) {
      Guard(*component, what, [&] { call(*component); });
    }
  }
}

void World::RunFixedStep() {
  WalkList(fixedSteppers_, "FixedStep", [](Component& c) { c.FixedStep(); });
}

void World::RunFrame() {
  WalkList(framers_, "Frame", [](Component& c) { c.Frame(); });
}

void World::RunLateFrame() {
  WalkList(lateFramers_, "LateFrame", [](Component& c) { c.LateFrame(); });
}

// One after the other, the earliest first, since each may cancel or replace those that follow. What they add waits for
// the next frame.
void World::RunDelayedCalls() {
  std::erase_if(delayed_, [](const DelayedCall& one) { return !one.owner; });
  // What is due is settled once, before the first call. The small allowance keeps rounding from
  // putting a call off by a frame.
  for (DelayedCall& one : delayed_) one.isDue = Time::Now() >= one.due - 1e-9;
  while (true) {
    // Due calls sort first, then by time: a due one at 5 is (false, 5) and goes before one not due
    // at (true, 2).
    auto next = std::ranges::min_element(delayed_, {}, [](auto& one) { return std::pair(!one.isDue, one.due); });
    if (next == delayed_.end() || !next->isDue) return;
    // Taken out before it runs, since the call may add to or cancel from the list.
    DelayedCall one = std::move(*next);
    delayed_.erase(next);
    if (Component* owner = one.owner.Get()) Guard(*owner, one.name.c_str(), one.call);
  }
}

void World::RunDestroys() {
  for (size_t i = 0; i < destroys_.size();) {
    Referable* target = destroys_[i].target.Target();
    if (target && Time::Now() < destroys_[i].due - 1e-9) {
      ++i;
      continue;
    }
    // Removed before the destruction, whose calls may add entries. The next one moves into this
    // place, so i stays. A target already gone is null, and both casts then do nothing.
    destroys_.erase(destroys_.begin() + i);
    if (auto* object = dynamic_cast<Object*>(target)) DestroyNow(object);
    if (auto* component = dynamic_cast<Component*>(target)) DestroyNow(component);
  }
}

void World::FreeMemory() {
  // The step lists hold plain pointers and have to be cleared of the dead before anything is
  // deleted.
  auto forget = [](std::vector<Component*>& list) { std::erase_if(list, [](Component* c) { return c->IsGone(); }); };
  if (!deadObjects_.empty() || !deadComponents_.empty()) {
    forget(fixedSteppers_);
    forget(framers_);
    forget(lateFramers_);
  }
  for (Component* component : std::exchange(deadComponents_, {})) delete component;
  for (Object* object : std::exchange(deadObjects_, {})) delete object;
}

// ----- destroying

void Destroy(Object* object, double seconds) {
  if (object && !object->IsGone()) World::Get().destroys_.push_back({object->Bits(), Time::Now() + seconds});
}

void Destroy(Component* component, double seconds) {
  if (component && !component->IsGone()) World::Get().destroys_.push_back({component->Bits(), Time::Now() + seconds});
}

void DestroyNow(Object* object) {
  if (!object || object->IsGone()) return;
  World::Get().DestroyTree(*object);
}

void DestroyNow(Component* component) {
  if (component && !component->IsGone()) World::Get().DestroyOne(*component);
}

void World::DestroyOne(Component& component) {
  component.StopAllRoutines();
  Disable(component);
  if (component.IsGone()) return;  // its own OnDisable destroyed it
  // Only what has woken is told of its end, and clearing the mark first means it is told once.
  if (std::exchange(component.woke_, false)) Guard(component, "OnDestroy", [&] { component.OnDestroy(); });
  if (component.IsGone()) return;
  std::erase(component.object->components_, &component);
  component.Forget();
  deadComponents_.push_back(&component);
}

namespace {
void CollectOn(Object& object, std::vector<Ref<Component>>& found) {
  object.Walk([&](Object& at) {
    for (Component* component : at.Components()) found.push_back(component);
  });
}
}  // namespace

// Disables all, tells all, then makes every reference read none.
void World::DestroyTree(Object& object) {
  object.active_ = false;
  object.UpdateActive();
  // A call during the disabling may have destroyed this same object already.
  if (object.IsGone()) return;
  std::vector<Ref<Component>> components;
  CollectOn(object, components);
  for (auto& ref : components) {
    Component* component = ref.Get();
    if (component && component->woke_) {
      component->woke_ = false;
      Guard(*component, "OnDestroy", [&] { component->OnDestroy(); });
    }
  }
  if (object.IsGone()) return;
  object.Detach();
  // Gathered after the last OnDestroy, so children added by those calls go too.
  std::vector<Object*> all;
  object.Walk([&](Object& at) { all.push_back(&at); });
  for (Object* at : all) {
    for (Component* component : at->components_) component->Forget();
    at->Forget();
    deadObjects_.push_back(at);
  }
}

// ----- the application

void World::TellPause(bool paused) {
  // An earlier call may have destroyed a component further on in the list.
  for (Component* component : FindAll<Component>())
    if (!component->IsGone()) Guard(*component, "OnPause", [&] { component->OnPause(paused); });
}

void World::TellFocus(bool focused) {
  for (Component* component : FindAll<Component>())
    if (!component->IsGone()) Guard(*component, "OnFocus", [&] { component->OnFocus(focused); });
}

void World::TellQuit() {
  for (Component* component : FindAll<Component>())
    if (!component->IsGone()) Guard(*component, "OnQuit", [&] { component->OnQuit(); });
}

void World::Clear() {
  while (scenes_.size() > 1) RemoveScene(*scenes_.back());
  while (!KeptScene().roots_.empty()) DestroyNow(KeptScene().roots_.back());
  // Emptied after the scenes, because the calls made in destroying them may have added entries.
  starts_.clear();
  destroys_.clear();
  delayed_.clear();
  FreeMemory();
  tagged_.clear();
  // Leaves the same two scenes as the constructor, so the world can be used again.
  active_ = &AddScene("Null");
}
