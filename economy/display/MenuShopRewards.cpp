// The ways in which the game's rewards are shown.
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "economy/display/RewardChestPopup.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr int kPocketMoney = 50;  // coins
constexpr double kBetweenPages = 0.2, kAtOnce = 0.01;
constexpr double kBetweenSlots = 0.4;

// It flies in without a word, while the player goes on.
bool IsPocketMoney(const Grant& grant, const RewardLook& look) {
  int coins = grant.items.coinNum();
  return coins > 0 && coins <= kPocketMoney && grant.items.GetItemCount() == 1 && grant.chests.empty() &&
         look.title.empty();
}

}  // namespace

// ----- showing

void MenuShop::ShowReward(const Grant& grant, RewardLook look, const RewardFlights::Targets& itemTypePos) {
  if (look.chest) {
    return ShowInChest(grant, {.chestPath = *look.chest, .waitTimeToShow = look.quickGet, .title = look.title},
                       look.done);
  }
  if (IsPocketMoney(grant, look)) {
    RewardPanel().LetTouchesThrough();
    return FlyNormalCoin(object->Position(), grant.items.coinNum(), nullptr, look.done);
  }
  look.done = [this, chests = grant.chests, done = look.done,
               counters = RewardManager::Instance().KeepCountersWaiting()] { ShowChests(chests, done); };
  ShowPages(grant.items.SplitPackage(RewardManager::kItemsOnAPage), std::move(look), itemTypePos);
}

void MenuShop::ShowPages(std::vector<ItemPackage> pages, RewardLook look, RewardFlights::Targets itemTypePos) {
  ItemPackage page = pages.front();
  pages.erase(pages.begin());
  Action next = look.done;
  if (!pages.empty()) {
    next = [=, this] {
      CoroutineManager::StartDelayedCoroutine(
          this, kBetweenPages, [=, this] { ShowPages(pages, {.quickGet = kAtOnce, .done = look.done}, itemTypePos); });
    };
  }
  RewardPanel().WhenFree([=, this] {
    MenuShopRewardPanel& panel = RewardPanel();
    panel.waitTime = look.quickGet;
    if (!look.title.empty()) panel.SetBannerTextI2(look.title);
    panel.ChangeReward(page, next);
    bool isEmpty = !panel.IsDoingGetting();
    panel.Show(false, itemTypePos);
    if (!isEmpty && !look.note.empty()) panel.SetSecondaryText(look.note);
  });
}

void MenuShop::ShowInChest(const Grant& grant, const ChestLook& look, Action action) {
  Action next = [this, chests = grant.chests, action] { ShowChests(chests, action); };
  if (grant.items.GetItemCount() == 0) return next();
  ItemPackage contents = grant.items;
  contents.MarkCredited();
  RewardChestPopup::Open(contents, look, next);
}

void MenuShop::ShowChests(std::vector<Grant::OpenedChest> chests, Action action) {
  if (chests.empty()) return DelegateX::InvokeSafely(action);
  Grant::OpenedChest first = chests.front();
  chests.erase(chests.begin());
  ShowInChest({first.contents, chests, {}},
              {.chestPath = RewardManager::GetTargetChest(first.type), .waitTimeToShow = kAtOnce}, std::move(action));
}

void MenuShop::FlyNormalCoin(Vec3 coinPosition, int coinNum, Object* targetGem, Action action, bool isPlayGetCoinAudio,
                             int flyCoinType) {
  MenuShopRewardPanel& panel = RewardPanel();
  if (targetGem) panel.extraGoldTop = targetGem;
  Object* coin = Instantiate(panel.coin.Get(), outsidePanel.Get());
  coin->SetPosition(coinPosition);
  panel.FlyNormalCoin(coinNum, coin, std::move(action), isPlayGetCoinAudio, flyCoinType);
}

void MenuShop::FlyItem(TotalItemType type, Object* origin, Object* targetPos, double waitTime, Action callback) {
  if (!origin) return DelegateX::InvokeSafely(callback);
  origin->SetActive(true);
  RewardPanel().FlyItem(type, *origin, targetPos, waitTime, std::move(callback));
}

void MenuShop::SetApplauseStopOnce() { RewardPanel().StopApplauseOnce(); }

void MenuShop::AchieveAndGetRewardBySlot(Object& origin, const ItemPackage& package, const SlotRise& rise,
                                         Action callback) {
  RewardManager::Instance().InstantGet(package);
  StartRoutine(RiseFromSlot(origin, package.GetItems(), rise, std::move(callback)));
}

Routine MenuShop::RiseFromSlot(Ref<Object> origin, std::vector<SubItemData> items, SlotRise rise, Action callback) {
  for (size_t i = 0; i < items.size() && origin; ++i) {
    if (i > 0) co_await Seconds(rise.waitTime + kBetweenSlots);  // it doesn't cover the one before
    if (!origin) break;
    Object* copy = Instantiate(origin.Get(), origin->Parent());
    Vec3 born = origin->LocalPosition() + Vec3(0, rise.bornYDelta);
    copy->SetLocalPosition(born);
    copy->SetActive(true);
    ItemSlot* slot = copy->Get<ItemSlot>();
    slot->QuickSet(items[i]);
    if (rise.afterCreate) rise.afterCreate(*copy);
    SoundBase::Instance()->PlaySound(AudioKind::MapIcon_ItemJumpIn);
    Sequence()
        .Wait(rise.waitTime)
        .Append(MoveLocalYTo(copy, born.y + rise.moveYDelta, rise.showTime))
        .Call(slot, [slot, fadeTime = rise.fadeTime] { slot->FadeAndDestorySelf(fadeTime); });
  }
  if (!items.empty()) co_await Seconds(rise.waitTime + rise.showTime + rise.fadeTime);
  if (callback) callback();
}

// ----- nothing in the game calls these: crediting, then showing

void MenuShop::AchieveAndGetReward(const ItemPackage& packData, double quickGet, Action action, bool isConfirm) {
  ShowReward(RewardManager::Instance().Credit(packData, isConfirm), {.quickGet = quickGet, .done = std::move(action)});
}

void MenuShop::AchieveAndGetReward(const ItemPackage& packData, double quickGet,
                                   const RewardFlights::Targets& itemTypePos, Action action, bool isConfirm) {
  RewardManager::Instance().DataChangeApply(packData, false, isConfirm);
  ShowReward({packData, {}, {}}, {.quickGet = quickGet, .done = std::move(action)}, itemTypePos);
}

void MenuShop::AchieveAndGetRewardByChest(const ItemPackage& packData, Action action, const ChestLook& look,
                                          const Action& afterDataApply) {
  Grant grant;
  {
    Preferences::Together together;
    grant = RewardManager::Instance().Credit(packData, false);
    if (afterDataApply) afterDataApply();
  }
  ShowInChest(grant, look, std::move(action));
}

void MenuShop::AchieveNormalCoin(Vec3 coinPosition, int coinNum, Object* targetGem, Action action,
                                 bool isPlayGetCoinAudio, int flyCoinType) {
  RewardManager::Instance().DataChangeApply(ItemPackage(coinNum), false, false);
  FlyNormalCoin(coinPosition, coinNum, targetGem, std::move(action), isPlayGetCoinAudio, flyCoinType);
}

void MenuShop::ReachItemPackage(const ItemPackage& package, double quickGet, Action action) {
  if (package.GetItems().empty()) LogWarning("Get Empty Or Wrong Package");
  auto end = ProcessManager::Instance().EndOf(ProcessType::ReachItemPackage);
  AchieveAndGetReward(package, quickGet, [end, action] {
    end();
    DelegateX::InvokeSafely(action);
  });
}

void MenuShop::InstantGetReward(const ItemPackage& package, const Action& action) {
  RewardManager::Instance().InstantGet(package);
  if (action) action();
}
