// A thing in the game: a name, a tag, a layer, a place, ordered children, and components that make it something.
// Hold it with Ref<Object>; raw pointers live inside one call only.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/objects/Component.h"

class Scene;

// Hears of changes of an object's place: a UI rectangle keeps its anchored place in step with it.
class PlaceObserver {
 public:
  virtual ~PlaceObserver() = default;
  virtual void OnLocalPositionSet() = 0;
  virtual void OnParentChanged() = 0;
};

// Hears of the next change of an object's place in the world after it has read that place.
class PlaceWatcher {
 public:
  virtual ~PlaceWatcher() = default;
  virtual void OnPlaceChanged() = 0;
};

enum class Inactive { Skip, Include };
enum class Place { KeepWorld, KeepLocal };

class Object : public Referable {
 public:
  // Active at once; without a parent it belongs to the active scene. A parent that has been destroyed throws, here and
  // wherever one is given.
  static Object* Create(std::string name, Object* parent = nullptr);
  // Without any call to components until Activate: for readers of templates, which fill it first.
  static Object* CreateAsleep(std::string name, Object* parent);
  // Wakes all of an object made asleep, then enables all.
  void Activate();
  // The same for several: all wake before the first is enabled.
  static void ActivateTogether(const std::vector<Object*>& objects);

  std::string name;
  int layer = 0;  // 0 to 31

  const std::string& Tag() const { return tag_; }
  void SetTag(std::string tag);

  // ----- active
  bool Active() const { return active_; }                // its own flag
  bool ActiveInHierarchy() const { return activeAll_; }  // and all above it
  void SetActive(bool active);

  // ----- hierarchy
  Object* Parent() const { return parent_; }
  void SetParent(Object* parent, Place place = Place::KeepWorld);
  const std::vector<Object*>& Children() const { return children_; }
  int ChildCount() const { return static_cast<int>(children_.size()); }
  Object* Child(int index) const;  // null when there is none
  int SiblingIndex() const;
  void SetSiblingIndex(int index);  // clamped
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(1 << 30); }
  bool IsBelow(const Object* other) const;  // itself included
  Object* Root();
  Scene* InScene();
  // A root object that survives scene changes.
  void KeepAcrossScenes();
  // A direct child by name, deeper ones by path "a/b"; inactive ones too. Null when there is none.
  Object* Find(std::string_view path) const;
  std::string Path() const;  // "root/child/this", for messages
  std::string Where() const override { return Path(); }

  // ----- place
  Vec3 LocalPosition() const { return position_; }
  void SetLocalPosition(Vec3 position);
  Vec3 Position() const;  // in the world
  void SetPosition(Vec3 position);
  Vec3 LocalScale() const { return scale_; }
  void SetLocalScale(Vec3 scale);
  void SetLocalScale(double scale) { SetLocalScale({scale, scale, scale}); }
  Vec3 LocalAngles() const { return angles_; }  // degrees; z turns counter-clockwise, x and y only flip
  void SetLocalAngles(Vec3 angles);
  double Angle() const;  // around the view axis, in the world
  void SetAngle(double degrees);
  const Affine& ToWorld() const;
  Vec2 ToWorld(Vec2 local) const { return ToWorld() * local; }
  Vec2 ToLocal(Vec2 world) const { return ToWorld().Inverse() * world; }
  PlaceObserver* placeObserver = nullptr;
  std::vector<PlaceWatcher*> placeWatchers;

  // ----- components
  template <class T>
  T& Add() {
    return static_cast<T&>(Add(ComponentTypeOf<T>()));
  }
  Component& Add(const ComponentType& type);
  const std::vector<Component*>& Components() const { return components_; }

  // The first of a type, an interface too: here, here and below (depth first), here and above. Null when there is none.
  template <class T>
  T* Get() const;
  template <class T>
  T* GetBelow(Inactive inactive = Inactive::Skip) const;
  template <class T>
  T* GetAbove(Inactive inactive = Inactive::Skip) const;
  template <class T>
  std::vector<T*> GetAll() const;
  template <class T>
  std::vector<T*> GetAllBelow(Inactive inactive = Inactive::Skip) const;
  template <class T>
  T& GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
  }
  // This object and all below it, depth first, while the call runs. False from the call skips what is below.
  template <class Call>
  void Walk(const Call& call);

 private:
  friend class World;
  friend class Scene;
  friend class Component;
  explicit Object(std::string name) : name(std::move(name)) {}
  ~Object() override;
  void Detach();
  void AttachTo(Object* parent);
  void UpdateActive();
  void CollectActive(std::vector<Ref<Component>>& found);
  bool IsAsleep() const;  // it or one above it
  void MarkPlaceChanged();

  std::string tag_;
  bool active_ = true;
  bool activeAll_ = false;
  bool asleep_ = false;  // of a template being read: nothing below is active yet
  Object* parent_ = nullptr;
  Scene* scene_ = nullptr;  // roots only
  std::vector<Object*> children_;
  std::vector<Component*> components_;
  Vec3 position_, scale_{1, 1, 1}, angles_;
  mutable Affine toWorld_;
  mutable bool toWorldKnown_ = false;
};

// For objects that a template may leave out: none stays none.
inline void SetActive(const Ref<Object>& object, bool active) {
  if (object) object->SetActive(active);
}

// Takes effect after the frame's updates and before drawing, or after scaled seconds. Twice is harmless.
void Destroy(Object* object, double seconds = 0);
void Destroy(Component* component, double seconds = 0);
template <class T>
void Destroy(const Ref<T>& target, double seconds = 0) {
  if (T* there = target.Get()) Destroy(there, seconds);
}
// Runs OnDisable and OnDestroy and makes every Ref read none at once. The memory is freed between frames.
void DestroyNow(Object* object);
void DestroyNow(Component* component);

// ----- templates of the component look-ups

template <class T>
T* Object::Get() const {
  for (size_t i = 0; i < components_.size(); ++i) {
    if constexpr (std::is_base_of_v<Component, T>) {
      if (&components_[i]->Type() == &ComponentTypeOf<T>()) return static_cast<T*>(components_[i]);
    }
    if (T* found = dynamic_cast<T*>(components_[i])) return found;
  }
  return nullptr;
}

template <class T>
T* Object::GetBelow(Inactive inactive) const {
  if (inactive == Inactive::Skip && !activeAll_) return nullptr;
  if (T* found = Get<T>()) return found;
  for (Object* child : children_) {
    if (T* found = child->GetBelow<T>(inactive)) return found;
  }
  return nullptr;
}

template <class T>
T* Object::GetAbove(Inactive inactive) const {
  for (const Object* at = this; at; at = at->parent_) {
    if (inactive == Inactive::Skip && !at->activeAll_) continue;
    if (T* found = at->Get<T>()) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> Object::GetAll() const {
  std::vector<T*> all;
  for (Component* component : components_) {
    if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
  }
  return all;
}

template <class T>
std::vector<T*> Object::GetAllBelow(Inactive inactive) const {
  std::vector<T*> all;
  const_cast<Object*>(this)->Walk([&](Object& at) {
    if (inactive == Inactive::Skip && !at.activeAll_) return false;
    for (Component* component : at.components_) {
      if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
    }
    return true;
  });
  return all;
}

template <class Call>
void Object::Walk(const Call& call) {
  if constexpr (std::is_same_v<decltype(call(*this)), bool>) {
    if (!call(*this)) return;
  } else {
    call(*this);
  }
  for (size_t i = 0; i < children_.size(); ++i) children_[i]->Walk(call);
}
