#include "level/board/GamePrefabPool.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "foundation/runtime/CoroutineManager.h"

namespace {

constexpr int kSpareCells = 200, kSpareBalls = 100, kPreloadFrames = 100;
constexpr int kMostSpareBalls = 300;

}  // namespace

void GamePrefabPool::OnStart() {
  CreatePool(GRID_POOL_NAME, gridPrefab, kSpareCells, kPreloadFrames);
  CreatePool(BALL_POOL_NAME, ballPrefab, kSpareBalls, kPreloadFrames);
  Scenes::Unloaded().Add(this, [this](const std::string& scene) {
    if (scene == "game") LeaveBoard();
  });
}

// No cell of the board stays where it was, and no effect that was still seen goes on in the next scene.
void GamePrefabPool::LeaveBoard() {
  DespawnAllGrids();
  DestroyPoolGroup("game");
}

Pool& GamePrefabPool::CreatePool(const std::string& group, const Asset<Template>& prefab, int preloadAmount,
                                 int preloadFrames) {
  Pool& pool = Pools::Group(group).PoolOf(prefab);
  if (preloadAmount > 0) {
    int missing = preloadAmount - pool.SpawnedCount() - pool.DespawnedCount();
    if (missing > 0) pool.Preload(missing, preloadFrames);
  }
  return pool;
}

Object* GamePrefabPool::SpawnObject(const std::string& group, const Asset<Template>& prefab, int limit) {
  if (!prefab) return nullptr;
  Pool& pool = CreatePool(group, prefab);
  if (limit > 0) pool.limit = limit;
  return pool.Spawn();
}

void GamePrefabPool::DespawnObject(const std::string& group, const Asset<Template>& prefab, Object* instance,
                                   int maximum) {
  PoolGroup* there = Pools::Find(group);
  if (!prefab || !there) return;
  Pool* pool = there->Find(prefab);
  if (!pool) return LogError(Str("target pool is null:", prefab->name));
  if (!instance) return;
  if (pool->DespawnedCount() > maximum) return Destroy(instance);
  pool->Despawn(instance);
}

void GamePrefabPool::DespawnLater(double seconds, const std::string& group, const Asset<Template>& prefab,
                                  Object* instance, int maximum) {
  CoroutineManager::StartDelayedCoroutine(seconds, [group, prefab, shown = Ref<Object>(instance), maximum] {
    if (shown) Instance()->DespawnObject(group, prefab, shown.Get(), maximum);
  });
}

Object* GamePrefabPool::SpawnGrid() { return SpawnObject(GRID_POOL_NAME, gridPrefab); }
Object* GamePrefabPool::SpawnBall() { return SpawnObject(BALL_POOL_NAME, ballPrefab); }

void GamePrefabPool::DespawnBall(Object* ball) {
  if (!ball) return;
  if (HasEnoughSpareBalls()) return Destroy(ball);
  CreatePool(BALL_POOL_NAME, ballPrefab).Despawn(ball);
}

int GamePrefabPool::DespawnBallCount() { return CreatePool(BALL_POOL_NAME, ballPrefab).DespawnedCount(); }

bool GamePrefabPool::HasEnoughSpareBalls() {
  return DespawnBallCount() > std::min(kMostSpareBalls, ballDespawnLimitAmount);
}

Object* GamePrefabPool::GetGridPoolParent() {
  PoolGroup* group = Pools::Find(GRID_POOL_NAME);
  return group ? group->object : nullptr;
}

Object* GamePrefabPool::GetBallPoolParent() { return Pools::Group(BALL_POOL_NAME).object; }

void GamePrefabPool::DespawnAll(std::string_view group, const Asset<Template>& prefab, bool keepShown) {
  PoolGroup* there = Pools::Find(group);
  Pool* pool = there ? there->Find(prefab) : nullptr;
  if (pool) pool->DespawnAll(keepShown);
}
