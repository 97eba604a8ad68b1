/*
 * Reuses instances of templates instead of making new ones each time. Spawning takes a despawned
 * instance or makes one, and despawning hangs it back under the group's object. A group keeps one
 * pool per template and spreads preloading over its frames. The lists hold references, so
 * instances destroyed elsewhere read as none and are dropped along the way.
 */
#include "engine/objects/Pool.h"

#include <algorithm>

#include "engine/core/Static.h"
#include "engine/core/Str.h"

namespace {
StaticObject<std::vector<Ref<PoolGroup>>> groups;

void DropGone(std::vector<Ref<Object>>& instances) {
  std::erase_if(instances, [](auto& one) { return !one; });
}
}  // namespace

Object* Pool::Make() {
  // A limit of 0 means no limit. Counting drops destroyed instances first, so they free their
  // places.
  if (limit > 0 && SpawnedCount() + DespawnedCount() >= limit) return nullptr;
  Object* fresh = InstantiateAsleep(&source_->Original(), home_.Get());
  // Switched off before it is activated: its components are made, but not woken or enabled until
  // it is spawned.
  fresh->SetActive(false);
  fresh->Activate();
  return fresh;
}

Object* Pool::Spawn(Object* parent) {
  Ref<Object> instance;
  while (!instance && !despawned_.empty()) {
    instance = despawned_.back();
    despawned_.pop_back();
  }
  if (!instance) instance = Make();
  if (!instance) return nullptr;
  if (spawned_.size() == spawned_.capacity()) DropGone(spawned_);  // before it would grow
  spawned_.push_back(instance);
  // Moved before it is switched on, so that its components are enabled under the new parent.
  if (parent) instance->SetParent(parent, Place::KeepLocal);
  instance->SetActive(true);
  return instance.Get();
}

void Pool::Despawn(Object* instance, bool keepShown) {
  if (!instance) return;
  auto found = std::find_if(spawned_.begin(), spawned_.end(), [bits = instance->Bits()](const Ref<Object>& one) {
    return one.bits.slot == bits.slot && one.bits.generation == bits.generation;
  });
  // An instance of another pool, or one despawned already, is ignored; so none gets into the
  // despawned list twice.
  if (found == spawned_.end()) return;
  spawned_.erase(found);
  despawned_.push_back(instance);
  if (!keepShown) instance->SetActive(false);
  instance->SetParent(home_.Get(), Place::KeepLocal);
}

void Pool::DespawnAll(bool keepShown) {
  // Spawned returns a separate list, so Despawn can erase from spawned_ meanwhile.
  for (Object* instance : Spawned()) Despawn(instance, keepShown);
}

void Pool::Preload(int amount, int frames) {
  toPreload_ = amount;
  // Rounded up to finish in time: 10 in 4 frames gives 13 / 4 = 3 for each frame, made as 3, 3, 3
  // and 1.
  perFrame_ = std::max(1, (amount + frames - 1) / std::max(1, frames));
}

void Pool::PreloadSome() {
  for (int i = 0; i < perFrame_ && toPreload_ > 0; ++i, --toPreload_) {
    if (Object* fresh = Make()) {
      despawned_.push_back(fresh);
    } else {
      // The limit is reached, so the rest of the preload is given up.
      toPreload_ = 0;
      return;
    }
  }
}

int Pool::SpawnedCount() {
  DropGone(spawned_);
  return static_cast<int>(spawned_.size());
}

int Pool::DespawnedCount() {
  DropGone(despawned_);
  return static_cast<int>(despawned_.size());
}

std::vector<Object*> Pool::Spawned() {
  DropGone(spawned_);
  std::vector<Object*> all;
  for (auto& one : spawned_) all.push_back(one.Get());
  return all;
}

Pool& PoolGroup::PoolOf(const Asset<Template>& source) {
  if (Pool* there = Find(source)) return *there;
  Pool& pool = pools_.emplace_back();
  pool.source_ = source;
  pool.home_ = object;
  return pool;
}

Pool* PoolGroup::Find(const Asset<Template>& source) {
  for (Pool& pool : pools_) {
    if (pool.source_ == source) return &pool;
  }
  return nullptr;
}

void PoolGroup::Frame() {
  for (Pool& pool : pools_) pool.PreloadSome();
}

PoolGroup* Pools::Find(std::string_view name) {
  for (auto& group : *groups) {
    if (group && group->object->name == name) return group.Get();
  }
  return nullptr;
}

PoolGroup& Pools::Group(const std::string& name, bool keepAcrossScenes) {
  if (PoolGroup* there = Find(name)) return *there;
  std::erase_if(*groups, [](auto& one) { return !one; });
  PoolGroup& group = Object::Create(name)->Add<PoolGroup>();
  if (keepAcrossScenes) group.object->KeepAcrossScenes();
  groups->push_back(group);
  return group;
}

void Pools::DestroyGroup(std::string_view name) {
  // Despawned instances hang below this object; those spawned to a parent elsewhere don't.
  if (PoolGroup* group = Find(name)) DestroyNow(group->object);
}
