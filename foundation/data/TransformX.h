// Small changes of an object's place.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/data/EMath.h"

class TransformX {
 public:
  // The depth stays unless includeZ.
  static void SetPosition(Object& object, Vec3 position, bool includeZ = false) {
    if (!includeZ) position.z = object.Position().z;
    object.SetPosition(position);
  }
  static void SetLocalPosition(Object& object, Vec3 position, bool includeZ = false) {
    if (!includeZ) position.z = object.LocalPosition().z;
    object.SetLocalPosition(position);
  }
  static void Reset(Object& object) {
    object.SetLocalPosition({});
    object.SetLocalScale(1);
    object.SetLocalAngles({});
  }

  // Nothing in the game calls these.
  // As many of its numbers as are given.
  static void SetLocalScale(Object& object, std::span<const double> coords) {
    Vec3 scale = object.LocalScale();
    Vector3X::Set(scale, coords);
    object.SetLocalScale(scale);
  }
};

// Parks an object far away, where it can't be seen but goes on. Moving it twice the same way is harmless: the second
// answers false.
class GameObjectExtension {
 public:
  // Nothing in the game calls these.
  static bool MoveIn(Object& object) { return object.Position().z >= kAway / 2 && Move(object, -kAway); }
  static bool MoveOut(Object& object) { return object.Position().z <= kAway / 2 && Move(object, kAway); }

 private:
  static constexpr double kAway = 50000;
  static bool Move(Object& object, double by) {
    object.SetPosition(object.Position() + Vec3(by, by, by));
    return true;
  }
};

class GameObjectX {
 public:
  // Nothing in the game calls these.
  template <class T>
  static T& GetAndAddComponent(Object& object) {
    return object.GetOrAdd<T>();
  }
};
