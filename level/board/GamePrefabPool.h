// The level's pools: cells of the grid, bubbles, and effects. Cells and bubbles have groups of their own; the effects
// of a level share the group "game", which ends with the level.
#pragma once

#include <string>
#include <string_view>

#include "engine/objects/Pool.h"
#include "foundation/runtime/Singletons.h"

class GamePrefabPool : public PersistentComponentSingleTon<GamePrefabPool> {
 public:
  static constexpr const char* GRID_POOL_NAME = "gridPool";
  static constexpr const char* BALL_POOL_NAME = "ballPool";

  Asset<Template> gridPrefab, ballPrefab;
  int ballDespawnLimitAmount = 0;  // bubbles that the level placed: so many spare ones are kept at most
  FIELDS(GamePrefabPool, gridPrefab, ballPrefab)

  void OnStart() override;

  // The group's pool of that template, made when there is none yet.
  Pool& CreatePool(const std::string& group, const Asset<Template>& prefab, int preloadAmount = 0,
                   int preloadFrames = 2);
  // Null once `limit` instances are in use; 0: any number.
  Object* SpawnObject(const std::string& group, const Asset<Template>& prefab, int limit = 0);
  // An instance beyond `maximum` spare ones is destroyed.
  void DespawnObject(const std::string& group, const Asset<Template>& prefab, Object* instance, int maximum);
  // The same after some seconds, if it is there still.
  void DespawnLater(double seconds, const std::string& group, const Asset<Template>& prefab, Object* instance,
                    int maximum);
  void DestroyPoolGroup(std::string_view group) { Pools::DestroyGroup(group); }

  Object* SpawnGrid();
  Object* SpawnBall();
  void DespawnBall(Object* ball);
  int DespawnBallCount();
  // Whether another bubble would be thrown away, since enough spare ones lie there.
  bool HasEnoughSpareBalls();
  void DespawnAllGrids(bool keepShown = false) { DespawnAll(GRID_POOL_NAME, gridPrefab, keepShown); }
  Object* GetGridPoolParent();  // null before the first cell
  Object* GetBallPoolParent();

  // Nothing in the game calls these.
  void DespawnAllBalls(bool keepShown = false) { DespawnAll(BALL_POOL_NAME, ballPrefab, keepShown); }

 private:
  void LeaveBoard();
  static void DespawnAll(std::string_view group, const Asset<Template>& prefab, bool keepShown);
};
