// One display of a package that is credited already: its items fly to where the player will find them, in three waves.
// First boosters and props, then coins and lives, then what belongs to a feature.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "economy/RewardManager.h"

class RewardFlights : public Component {
 public:
  using Action = std::function<void()>;
  struct Target {
    Vec3 position;  // as MenuShop::PlaceOf tells it
    Action landed;
  };
  using Targets = std::map<TotalItemType, Target>;

  // An event's own counters, in place of the map's; who sets them clears them.
  Ref<Object> extraGoldTop, extraLifeTop;

  bool IsDoingGetting() const { return totalItemCount != 0; }
  void FlyItemReach();  // one item has landed
  // The counters that are seen: an event's, the map's, or those of the shop's top bar.
  Object* GetTargetGoldTop() const;
  Object* GetTargetLifeTop() const;

  static bool IsProjectileItem(TotalItemType type);

 protected:
  // Half a second after the last landing.
  virtual void FlyItemsAllComplete() = 0;
  virtual void InitFlyPreparation();
  virtual bool TakesFlightOver(TotalItemType type, int num) = 0;
  virtual std::function<void(TotalItemType)> TriggerOf(TotalItemType type) = 0;
  virtual double Speed() const { return 1; }

  void Load(const ItemPackage& package);
  void StartFlights(double timeDelay, Targets itemTypePos = {});
  Action Landing(Action then = nullptr);  // of one item; it counts once, however often it is called
  // Above the panel.
  void ShowCoinCounter();
  void ShowLifeCounter();
  void EndFlights();  // the counters go home
  void DestroyItemObjects();
  Object* ObjectOf(TotalItemType type) const;  // null when it has none
  // A booster or prop to its button of the level, or else to the target.
  void FlyBallItem(TotalItemType type, Object& item, Vec3 target, double wait, Action landed);
  Vec3 LifeTarget() const;
  void LifeHasArrived();

  ItemPackage gettingItemPackage;
  std::vector<SubItemData> itemDatas;
  ItemObjects itemObjects;
  int totalItemCount = 0;  // still to land
  std::shared_ptr<void> countersWait;

 private:
  Routine RewardItemsFlyWithoutBag(double timeDelay);
  Routine WaitForWave();
  Object* Launch(TotalItemType type);
  const Target* OwnTarget(TotalItemType type) const;
  void ProjectileItemsFly();
  void NormalItemsFly();
  void LifeBarItemFly(Object& item, Action callback);
  void SpecialItemFly();
  void FlySpecialItem(SubItemData entry, double wait);

  int itemsInFlight = 0;  // of the present wave
  Vec3 normalPosition;    // where things without a target of their own fly
  Targets targets;
  RoutineHandle sequence;
};
