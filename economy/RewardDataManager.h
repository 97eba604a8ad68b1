// Rewards that come in bursts, shown one after another. Each is credited when it is queued; what waits here is only
// its display, also over a change of scene. The first opens a step of the popup queue, which ends when the last begins.
// What is given while the map begins waits for its turn there, and a second step keeps the next popup back until the
// last has landed.
#pragma once

#include <deque>
#include <functional>

#include "economy/Rewards.h"
#include "economy/display/RewardFlights.h"
#include "foundation/runtime/Singletons.h"

struct ChestLook;
struct SlotRise;

class RewardDataManager : public SingleTon<RewardDataManager> {
 public:
  using Action = std::function<void()>;
  RewardDataManager();

  // ----- queueing. With isMulClaim the next one waits for OnMulClaimEnd, from a screen that follows the display.
  void AddReward(const ItemPackage& items, const Action& mark, RewardLook look, bool isMulClaim = false);
  void OnMulClaimEnd();
  bool isAllRewardsOver() const { return rewardData.empty(); }  // none waits; the last may be on display

  // Nothing in the game calls these.
  void AchieveAndGetRewardByChest(const ItemPackage& packData, Action action, const ChestLook& look,
                                  const Action& afterDataApply = nullptr, bool isMulClaim = false);
  void AddRewardData(const ItemPackage& packData, double quickGet, Action action, bool isMulClaim = false);
  void AddRewardData(const ItemPackage& packData, double quickGet, RewardFlights::Targets itemTypePos, Action action,
                     bool isMulClaim = false);
  // Single objects, as MenuShop::FlyItem. Of flights that overlap the last ends the step FlyItem.
  void FlyItem(TotalItemType type, Object* origin, Object* targetPunchPos, double waitTime, Action callback);
  bool isPlayingMulReward = false;
  void FlyItemInProcess(TotalItemType type, Object* origin, Object* targetPunchPos, double waitTime, Action callback);
  // The shop's own, which don't wait.
  void AchieveAndGetRewardBySlot(Object& origin, const ItemPackage& package, const SlotRise& rise, Action callback);
  void AchieveNormalCoin(Vec3 coinPosition, int coinNum, Object* targetGem = nullptr, Action action = nullptr,
                         bool isPlayGetCoinAudio = true, int flyCoinType = 0);

 private:
  using Display = std::function<void(const Grant&, Action ended)>;
  void Enqueue(const ItemPackage& items, const Action& mark, Display display, Action action, bool isMulClaim,
               const std::string& source = "");
  void OpenStep();
  void GetRewardLoop();

  std::deque<ItemPackage> rewardData;
  bool isInRewardProcess = false;
  bool waitsForMulClaim = false;
  long flights = 0;  // single ones that were started
};
