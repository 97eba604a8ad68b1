// Objects that are used again instead of being made and destroyed: named groups, each with one pool a template.
//
//   Object* bubble = Pools::Group("ballPool").PoolOf(ballPrefab).Spawn(board);
#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/objects/Template.h"

class Pool {
 public:
  // Switched on under the parent, or under the pool's own object. Null when the limit is reached.
  Object* Spawn(Object* parent = nullptr);
  // Back under the pool's object, switched off unless it is to stay shown. Null and strangers are ignored.
  void Despawn(Object* instance, bool keepShown = false);
  void DespawnAll(bool keepShown = false);

  // Makes spare ones, spread over that many frames.
  void Preload(int amount, int frames);
  // Instances there may be at once, spare ones included; 0: any number.
  int limit = 0;

  int SpawnedCount();
  int DespawnedCount();
  std::vector<Object*> Spawned();

 private:
  friend class PoolGroup;
  Object* Make();
  void PreloadSome();

  Asset<Template> source_;
  Ref<Object> home_;
  std::vector<Ref<Object>> spawned_, despawned_;
  int toPreload_ = 0, perFrame_ = 0;
};

// On the object that holds the instances. The group ends with that object.
class PoolGroup : public Component {
 public:
  // The pool of a template, made on demand.
  Pool& PoolOf(const Asset<Template>& source);
  Pool* Find(const Asset<Template>& source);  // null when there is none yet
  void Frame() override;

 private:
  std::deque<Pool> pools_;  // their addresses stay
};

namespace Pools {

PoolGroup* Find(std::string_view name);
// Made on demand, kept across scenes unless told otherwise when it is made.
PoolGroup& Group(const std::string& name, bool keepAcrossScenes = true);
// With all its pools and instances, if it exists.
void DestroyGroup(std::string_view name);

}  // namespace Pools
