#include "economy/RewardDataManager.h"

#include "economy/RetrieveManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/Scenes.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {
constexpr const char* kLanding = "GetingRewardLands";  // keeps the next popup back until the last reward has landed
}  // namespace

RewardDataManager::RewardDataManager() {
  Scenes::Unloaded().Add(
      [this](const std::string&) { isInRewardProcess = waitsForMulClaim = isPlayingMulReward = false; });
  Scenes::Loaded().Add([this](const std::string&) {
    if (!rewardData.empty()) CoroutineManager::StartFrameDelayedCoroutine([this] { OpenStep(); });
  });
}

void RewardDataManager::AddReward(const ItemPackage& items, const Action& mark, RewardLook look, bool isMulClaim) {
  auto display = [look](const Grant& grant, Action ended) mutable {
    look.done = ended;
    MenuShop::Instance()->ShowReward(grant, look);
  };
  Enqueue(items, mark, display, look.done, isMulClaim, look.source);
}

void RewardDataManager::Enqueue(const ItemPackage& items, const Action& mark, Display display, Action action,
                                bool isMulClaim, const std::string& source) {
  Grant grant;
  {
    Preferences::Together together;
    grant = Rewards::Credit(items, mark, source);
    // They aren't the player's before their display has opened them.
    if (grant.unopened.GetItemCount() > 0) grant.unopened.packageId = items.packageId;
    RetrieveManager::Instance().RecordItems(grant.unopened);
  }
  Action ended = [=, this, unopened = grant.unopened] {
    DelegateX::InvokeSafely(action);
    if (unopened.packageId > 0) RetrieveManager::Instance().ComfirmItems(unopened);
    if (!isMulClaim) GetRewardLoop();
  };
  ItemPackage& waiting = rewardData.emplace_back(grant.items);
  waiting.isMultipleChaim = isMulClaim;
  waiting.ac = [=, counters = RewardManager::Instance().KeepCountersWaiting()] {
    if (Guarded("a reward can't be shown", [&] { display(grant, ended); })) return;
    ended();  // it is his all the same, and others wait for the end
    if (isMulClaim) GetRewardLoop();
  };
  OpenStep();
}

void RewardDataManager::OpenStep() {
  if (isInRewardProcess || rewardData.empty()) return;
  auto begin = [this] {
    if (std::exchange(isInRewardProcess, true)) return false;
    GetRewardLoop();
    return true;
  };
  ProcessManager& queue = ProcessManager::Instance();
  ProcessData* step = queue.GetProcessForType(ProcessType::GetingReward);
  if (queue.IsParked()) {
    if (step) return;
    queue.Register(ProcessType::GetingReward, begin, PopupOrder::kOwed);
    auto hold = [this] { return isInRewardProcess; };
    queue.Register(kLanding, hold, PopupOrder::kOwed);
    return;
  }
  // Who gives something now may wait for its end: what is still owed comes at once, too.
  if (step && step->ProcessState == ProcessState::Wait) queue.UnRegister(std::exchange(step, nullptr));
  queue.InsertRegister(ProcessType::GetingReward, begin, nullptr, false, true);
  // Refused only because an ended step hasn't left the queue yet.
  if (step && !isInRewardProcess) queue.ForceInsertRegister(ProcessType::GetingReward, begin, nullptr, false, true);
}

void RewardDataManager::GetRewardLoop() {
  waitsForMulClaim = false;
  ProcessManager& queue = ProcessManager::Instance();
  if (rewardData.size() <= 1) queue.EndOf(ProcessType::GetingReward)();
  if (rewardData.empty()) {
    isInRewardProcess = false;
    queue.EndOf(kLanding)();
    return;
  }
  ItemPackage next = std::move(rewardData.front());
  rewardData.pop_front();
  waitsForMulClaim = next.isMultipleChaim;
  next.ac();
}

void RewardDataManager::OnMulClaimEnd() {
  if (waitsForMulClaim) GetRewardLoop();
}

// ----- nothing in the game calls these

void RewardDataManager::AchieveAndGetRewardByChest(const ItemPackage& packData, Action action, const ChestLook& look,
                                                   const Action& afterDataApply, bool isMulClaim) {
  auto display = [look](const Grant& grant, Action ended) { MenuShop::Instance()->ShowInChest(grant, look, ended); };
  Enqueue(packData, afterDataApply, display, std::move(action), isMulClaim);
}

void RewardDataManager::FlyItem(TotalItemType type, Object* origin, Object* targetPunchPos, double waitTime,
                                Action callback) {
  isPlayingMulReward = true;
  MenuShop::Instance()->FlyItem(type, origin, targetPunchPos, waitTime, [this, callback, flight = ++flights] {
    DelegateX::InvokeSafely(callback);
    if (flight != flights) return;
    isPlayingMulReward = false;
    ProcessManager::Instance().EndOf(ProcessType::FlyItem)();
  });
}

void RewardDataManager::AchieveAndGetRewardBySlot(Object& origin, const ItemPackage& package, const SlotRise& rise,
                                                  Action callback) {
  MenuShop::Instance()->AchieveAndGetRewardBySlot(origin, package, rise, std::move(callback));
}

void RewardDataManager::AchieveNormalCoin(Vec3 coinPosition, int coinNum, Object* targetGem, Action action,
                                          bool isPlayGetCoinAudio, int flyCoinType) {
  MenuShop::Instance()->AchieveNormalCoin(coinPosition, coinNum, targetGem, std::move(action), isPlayGetCoinAudio,
                                          flyCoinType);
}

void RewardDataManager::AddRewardData(const ItemPackage& packData, double quickGet, Action action, bool isMulClaim) {
  AddReward(packData, nullptr, {.quickGet = quickGet, .done = std::move(action)}, isMulClaim);
}

void RewardDataManager::AddRewardData(const ItemPackage& packData, double quickGet, RewardFlights::Targets itemTypePos,
                                      Action action, bool isMulClaim) {
  auto display = [=](const Grant& grant, Action ended) {
    MenuShop::Instance()->ShowReward(grant, {.quickGet = quickGet, .done = ended}, itemTypePos);
  };
  Enqueue(packData, nullptr, display, std::move(action), isMulClaim);
}

void RewardDataManager::FlyItemInProcess(TotalItemType type, Object* origin, Object* targetPunchPos, double waitTime,
                                         Action callback) {
  auto fly = [=, this, origin = Ref(origin), target = Ref(targetPunchPos)] {
    FlyItem(type, origin.Get(), target.Get(), waitTime, callback);
  };
  ProcessManager& queue = ProcessManager::Instance();
  if (queue.IsHaveProcess() && *queue.BlockProcessName() == ProcessName(ProcessType::FlyItem)) return fly();
  queue.ForceInsertRegister(ProcessType::FlyItem, fly, nullptr, false, true);
}
