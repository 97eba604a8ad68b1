// Displays without the panel, the flight of coins, and the counters that wait meanwhile.
#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "economy/TopCoin.h"
#include "economy/TopLife.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "economy/display/RewardGetProcess.h"
#include "economy/display/TempCoinFly.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/Counter.h"
#include "ui/kit/items/EffectManager.h"

namespace {

constexpr double kAfterLastCoin = 0.1;

int SmallCoinsFor(int coinNum, int flyCoinType) {
  if (flyCoinType == 2) return 1;
  if (flyCoinType == 3) return 3;
  return RewardManager::GetCoinSpreadCount(coinNum) * (flyCoinType == 1 ? 2 : 1);
}

void ShowBalance(const Ref<TopCoin>& widget) {
  if (widget && widget->text) widget->text->content = CoinText(RewardManager::ShownCoins());
}

}  // namespace

RewardGetProcess* RewardManager::RewardItemsHandle(const ItemPackage& data, const ItemObjects& punchItems,
                                                   double timeDelay, Action completeAction) {
  DataChangeApply(data, false, false);
  RewardGetProcess& process = RewardGetProcess::Create(data, std::move(completeAction));
  process.SetItemConnect(punchItems);
  process.StartGetAnim(timeDelay);
  return &process;
}

// ----- coins

int RewardManager::GetCoinSpreadCount(int coinNum) {
  return coinNum < 5000 ? 5 : coinNum < 10000 ? 6 : coinNum < 15000 ? 7 : coinNum < 50000 ? 8 : 10;
}

void RewardManager::FlyCoins(Object* targetGoldTop, Object* coinObject, int coinNum, int flyCoinType,
                             std::function<Object*(Vec3)> createSubCoin, Action completeAction) {
  Ref<TopCoin> widget = targetGoldTop ? targetGoldTop->GetBelow<TopCoin>(Inactive::Include) : nullptr;
  if (!widget) {
    Destroy(Ref(coinObject));
    if (completeAction) completeAction();
    return;
  }
  ExpectCoins(coinNum);
  ShowBalance(widget);
  int count = SmallCoinsFor(coinNum, flyCoinType);
  auto toCome = std::make_shared<int>(coinNum);
  auto arrive = [this, toCome, widget](int coins) {
    *toCome -= coins;
    coinsOnTheirWay = std::max(coinsOnTheirWay - coins, 0);
    ShowBalance(widget);
  };
  auto each = [arrive, widget, worth = coinNum / count](int index, Object&) {
    arrive(worth);
    if (widget) EffectManager::Instance().TryPunchTop(widget->object, index);
  };
  auto last = [arrive, toCome, completeAction, waiting = KeepCountersWaiting()] {
    arrive(*toCome);
    CoroutineManager::StartDelayedCoroutine(kAfterLastCoin, completeAction);
  };
  Vec3 target = MenuShop::PlaceOf(widget->icon ? *widget->icon->object : *widget->object);
  TempCoinFly::Start(std::move(createSubCoin), coinObject, count, flyCoinType, target, each, last);
}

// ----- counters that wait

int RewardManager::ShownCoins() { return std::max(InitScript::Gems() - Instance().coinsOnTheirWay, 0); }

void RewardManager::ExpectCoins(int coinNum) {
  HoldCounters();
  coinsOnTheirWay = std::max(coinsOnTheirWay, coinNum);
}

std::shared_ptr<void> RewardManager::KeepCountersWaiting() {
  std::shared_ptr<void> token = displays.lock();
  if (!token) displays = token = std::make_shared<char>();
  return token;
}

void RewardManager::HoldCounters() {
  if (std::exchange(isHolding, true)) return;
  CoroutineManager::StartWaitUntil([this] { return displays.expired(); }, [this] { ReleaseCounters(); });
}

void RewardManager::ReleaseCounters() {
  if (!std::exchange(isHolding, false)) return;
  coinsOnTheirWay = 0;
  InitScript::allowCoinTextRenew = true;
  InitScript::allowLifeTextRenew = true;
  for (auto& [counter, flights] : std::exchange(coinWaits, {})) {
    if (counter) counter->SetEnabled(true);
  }
  if (buttonsAreHeld) HoldCounterButtons(false);
  InitScript::Instance()->AddUnlimitedTimeApply();
}

void RewardManager::HoldCounterButtons(bool hold) {
  if (hold) HoldCounters();
  buttonsAreHeld = hold;
  TopCoin::canActive = !hold;
  TopLife::canActive = !hold;
}

// ----- nothing in the game calls these

RewardGetProcess* RewardManager::AchieveAndGetReward(const ItemPackage& packData, bool isWaitToClaim,
                                                     Action completeAction) {
  Grant grant = Credit(packData, false);
  Action next = [chests = grant.chests, completeAction] { MenuShop::Instance()->ShowChests(chests, completeAction); };
  if (grant.items.GetItemCount() == 0) {
    next();
    return nullptr;
  }
  std::vector<ItemPackage> pages = grant.items.SplitPackage(kItemsOnAPage);
  for (; pages.size() > 1; pages.pop_back()) {
    next = [page = Ref(RewardGetProcess::Create(pages.back(), next))] {
      page->ShowItemsOnUI();
      page->StartGetAnim(0);
    };
  }
  RewardGetProcess& first = RewardGetProcess::Create(pages[0], next);
  first.ShowItemsOnUI();
  if (!isWaitToClaim) first.StartGetAnim(0);
  return &first;
}

void RewardManager::HandleNormalCoin(int coinNum, Object* originObject, Action exitAction, bool isPlayGetCoinAudio,
                                     int flyCoinType) {
  if (isPlayGetCoinAudio) SoundBase::Instance()->PlaySound(AudioKind::CoinsGet);
  DataChangeApply(ItemPackage(coinNum), false, false);
  HoldCounterButtons();
  MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
  FlyCoins(panel.GetTargetGoldTop(), originObject, coinNum, flyCoinType, panel.SubCoinMaker(), std::move(exitAction));
}

void RewardManager::CoinWaitChange(Counter& target, bool value) {
  auto entry = std::find_if(coinWaits.begin(), coinWaits.end(), [&](auto& one) { return one.first.Get() == &target; });
  if (entry == coinWaits.end()) entry = coinWaits.emplace(entry, target, 0);
  entry->second += value ? -1 : 1;
  bool waits = entry->second > 0;
  if (!waits) coinWaits.erase(entry);
  target.SetEnabled(!waits);
  if (waits) HoldCounters();
}
