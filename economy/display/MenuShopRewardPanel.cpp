#include "economy/display/MenuShopRewardPanel.h"

#include "economy/EventItems.h"
#include "economy/display/ItemFactory.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/Template.h"
#include "engine/time/FastForward.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kBackdropIn = 0.2, kBackdropOut = 0.7, kQuickBackdropOut = 0.3, kSlowFade = 1;
constexpr double kClaimFade = 0.2, kClaimDelay = 0.25, kDoubleSeconds = 1;
constexpr double kSeen = 0.8;  // seconds: who hurries still reads what it is
constexpr double kLowClaimY = -700;

}  // namespace

void MenuShopRewardPanel::OnEnable() {
  bool applauds = !std::exchange(isNextApplauseStop, false);
  applauseEffect->SetActive(applauds);
  if (applauds) SoundBase::Instance()->PlaySound(AudioKind::Present_Get);
}

// ----- one display after another

void MenuShopRewardPanel::WhenFree(Action display) {
  waiting.push_back(std::move(display));
  NextInLine();
}

void MenuShopRewardPanel::NextInLine() {
  while (!isTaken && !waiting.empty()) {
    Action display = std::move(waiting.front());
    waiting.pop_front();
    if (!Guarded("a reward can't be shown", display)) Close();
  }
}

void MenuShopRewardPanel::ChangeReward(const ItemPackage& data, Action action) {
  if (isGetting) ShowDecoration();
  if (!hasOwnTitle) SetTitle("CONGRATULATIONS");
  ItemPackage shown = data;
  for (const SubItemData& item : data.GetItems()) {
    if (!data.IsCredited() && EventItems::IsLost(item.type)) shown.RemoveItem(item.type, -1);
  }
  Load(shown);
  isTaken = true;
  isCoinsOnly = false;
  totalItemCount += static_cast<int>(itemDatas.size());
  exitAction = std::move(action);
}

void MenuShopRewardPanel::Show(bool usingOutSide, const Targets& itemTypePos) {
  if (itemDatas.empty()) return Close();
  object->SetActive(true);
  DestroyItemObjects();
  totalItemCount = static_cast<int>(itemDatas.size());
  PlaceBanner();
  KillTweens(backGround.Get());
  backGroundImage->color = Color().WithAlpha(0);
  if (!usingOutSide) {
    FadeTo(backGroundImage.Get(), 1, waitTime > 0 ? std::min(waitTime, kBackdropIn) : kBackdropIn);
    int flag = FirstAnchorFor(totalItemCount);
    for (const SubItemData& entry : itemDatas)
      itemObjects[entry.type] = MakeSlot(*GetOriginPanel(), totalItemCount, flag++, entry);
  }
  if (IsNeedExpendRewardPanel()) claimBtn->Get<UIRect>()->SetAnchoredPosition({0, kLowClaimY});
  if (waitTime <= 0) return Panels::NoteCome();
  BeginGetting();
  VanishUI(0);
  if (SwitchToHandleSingleItem()) return;
  if (hasOwnTitle) bannerGameObject->SetActive(true);  // it says what these are for
  if (!usingOutSide) StartRoutine(BeSeen());
  CallAfter("fade", waitTime, [this] {
    VanishUI(kSlowFade);
    VanishTexts(kSlowFade);
    FadeTo(backGroundImage.Get(), 0, kSlowFade);
  });
  StartFlights(waitTime, itemTypePos);
}

// Also by who taps on through what has led here.
Routine MenuShopRewardPanel::BeSeen() {
  FastForward::Hold hold;
  co_await Seconds(std::min(waitTime, kSeen));
}

Object* MenuShopRewardPanel::MakeSlot(Object& parent, int totalNum, int flag, SubItemData entry) {
  if (flag < 0 || flag >= std::ssize(positions)) {
    LogError("越界位置不对");  // "out of range: wrong place"
    return nullptr;
  }
  Object* item = ItemFactory::Instance().GetCopyItemSlot(entry.type);
  if (!item) return nullptr;
  item->SetParent(&parent, Place::KeepLocal);
  item->SetPosition(positions[flag]->Position());
  item->SetLocalScale({ScaleFor(totalNum), ScaleFor(totalNum), 0});
  ItemSlot& slot = *item->Get<ItemSlot>();
  slot.SetText(GameStrings::ToSlotString(entry));
  if (entry.type == TotalItemType::Coin) slot.ShowCoinPile(entry.num);
  return item;
}

Object* MenuShopRewardPanel::SetOutSideGameObjectDisplay(int totalNum, int flag, TotalItemType type, int num) {
  return MakeSlot(*MenuShop::Instance()->outsidePanel, totalNum, flag, {type, num});
}

void MenuShopRewardPanel::OnClaimClick() {
  if (!IsDoingGetting() || isGetting) return;
  BeginGetting();
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  VanishUI(kClaimFade);
  VanishTexts(kClaimFade);
  DelegateX::InvokeSafely(std::exchange(claimAction, nullptr));
  if (SwitchToHandleSingleItem()) return;
  FadeTo(backGroundImage.Get(), 0, kBackdropOut);
  StartFlights(kClaimDelay);
}

void MenuShopRewardPanel::OnCloseClick() {
  if (isGetting) return;
  isPutOff = true;
  OnClaimClick();
}

// From now on it needs no finger.
void MenuShopRewardPanel::BeginGetting() {
  isGetting = true;
  backGround->Get<TapKeeper>()->SetEnabled(true);
}

void MenuShopRewardPanel::OnWatchVideoClick() {
  if (std::exchange(isDoubleGetting, true)) return;
  DoubleItems();
  CallAfter("claim", kDoubleSeconds, [this] { OnClaimClick(); });
}

bool MenuShopRewardPanel::SwitchToHandleSingleItem() {
  if (totalItemCount != 1 || itemObjects.empty()) return false;
  TotalItemType type = itemObjects.begin()->first;
  auto handler = singleItemHandleDic.ReachItem(type);
  bool isTakenOver = false;
  if (handler)
    Guarded("a reward's handler threw", [&] { isTakenOver = handler(type, gettingItemPackage.GetItemNum(type)); });
  if (!isTakenOver) return false;
  FadeTo(backGroundImage.Get(), 0, kQuickBackdropOut);
  DestroyItemObjects();
  FlyItemReach();
  return true;
}

void MenuShopRewardPanel::InitFlyPreparation() {
  RewardFlights::InitFlyPreparation();
  TakeTouches();
}

void MenuShopRewardPanel::LetTouchesThrough() {
  if (!isTaken || isCoinsOnly) backGroundImage->receivesTouches = false;
}

void MenuShopRewardPanel::TakeTouches() {
  MenuShop::Instance()->showRewardGo->SetActive(backGroundImage->receivesTouches);
}

bool MenuShopRewardPanel::TakesFlightOver(TotalItemType type, int num) {
  auto handler = itemFlyActionDic.ReachItem(type);
  return handler && handler(type, num);
}

std::function<void(TotalItemType)> MenuShopRewardPanel::TriggerOf(TotalItemType type) {
  return specialItemActionTriggerDic.ReachItem(type);
}

void MenuShopRewardPanel::FlyItemsAllComplete() {
  Close();
  NextInLine();
}

// The exit action finds a clean panel, and may load the next package.
void MenuShopRewardPanel::Close() {
  EndFlights();
  DestroyItemObjects();
  Load({});
  countersWait = nullptr;
  isTaken = isCoinsOnly = isPutOff = false;
  MenuShop::Instance()->OnCloseBuySuccess();
  InitAllData();
  DelegateX::InvokeSafely(std::exchange(exitAction, nullptr));
}

void MenuShopRewardPanel::AppendExitAction(Action action) {
  exitAction = [first = exitAction, action] {
    DelegateX::InvokeSafely(first);
    DelegateX::InvokeSafely(action);
  };
}

std::map<TotalItemType, int> MenuShopRewardPanel::GetRewardDic() const {
  std::map<TotalItemType, int> counts;
  for (auto [type, num] : itemDatas) counts[type] = num;
  return counts;
}

// ----- shortcuts

void MenuShopRewardPanel::HandleShow() {
  BeginGetting();
  KillTweens(backGround.Get());
  backGroundImage->SetAlpha(0);
  VanishUI(0);
  VanishTexts(0);
  if (!object->Active()) StopApplauseOnce();
  object->SetActive(true);
}

void MenuShopRewardPanel::RewardItemsHandle(const ItemPackage& data, const ItemObjects& punchItems, double timeDelay,
                                            Action exit) {
  RewardManager& rewards = RewardManager::Instance();
  rewards.DataChangeApply(data, false, false);
  // The caller's screen may close before their turn has come.
  for (const auto& [type, item] : punchItems) {
    if (item && data.Contains(type)) MenuShop::Adopt(*item, *MenuShop::Instance()->outsidePanel);
  }
  Action display = [=, this, counters = rewards.KeepCountersWaiting()] {
    ChangeReward(data, exit);
    itemObjects = punchItems;
    if (itemDatas.empty()) return Close();
    HandleShow();
    if (!SwitchToHandleSingleItem()) StartFlights(timeDelay);
  };
  // Ahead of those that wait: these items are on the screen already.
  waiting.push_front(display);
  NextInLine();
}

void MenuShopRewardPanel::FlyNormalCoin(int coinNum, Object* originObject, Action exit, bool isPlayGetCoinAudio,
                                        int flyCoinType) {
  RewardManager& rewards = RewardManager::Instance();
  if (isPlayGetCoinAudio) SoundBase::Instance()->PlaySound(AudioKind::CoinsGet);
  rewards.ExpectCoins(coinNum);
  rewards.HoldCounterButtons();
  ShowCoinCounter();
  // Beside a package that is on display the coins fly on their own, and leave its button and its exit alone.
  if (!isTaken || isCoinsOnly) {
    isTaken = isCoinsOnly = true;
    countersWait = rewards.KeepCountersWaiting();
    HandleShow();
    TakeTouches();
    ++totalItemCount;
    AppendExitAction(exit);
    exit = Landing();
  }
  rewards.FlyCoins(GetTargetGoldTop(), originObject, coinNum, flyCoinType, SubCoinMaker(), exit);
}

Object* MenuShopRewardPanel::CreateSubCoin(Vec3 bornPosition) {
  Object* small = Instantiate(rotatingCoin.Get(), MenuShop::Instance()->outsidePanel.Get());
  small->SetPosition({bornPosition.x, bornPosition.y, small->Position().z});
  return small;
}

std::function<Object*(Vec3)> MenuShopRewardPanel::SubCoinMaker() {
  return [self = Ref(this)](Vec3 place) { return self ? self->CreateSubCoin(place) : nullptr; };
}

// Single objects fly above the panel, whatever is on it.
void MenuShopRewardPanel::FlyItem(TotalItemType type, Object& origin, Object* targetPunchPos, double wait,
                                  Action callback) {
  MenuShop::Adopt(origin, *MenuShop::Instance()->outsidePanel);
  if (IsProjectileItem(type) || !targetPunchPos)
    return FlyBallItem(type, origin, RewardManager::Instance().GetMapNormalPosition(), wait, std::move(callback));
  auto landed = [callback, target = Ref(targetPunchPos)] {
    DelegateX::InvokeSafely(callback);
    EffectManager::Instance().TryPunchTop(target.Get());
  };
  ItemFlights::FlyGameObjectOnceSpecial(&origin, itemSpeed, MenuShop::PlaceOf(*targetPunchPos), wait, landed);
}

void MenuShopRewardPanel::LifeBarItemFly(Object& origin, double wait, Action finishEvent) {
  RewardManager::Instance().HoldCounterButtons();
  ShowLifeCounter();
  MenuShop::Adopt(origin, *MenuShop::Instance()->outsidePanel);
  auto landed = [self = Ref(this), finishEvent, counters = RewardManager::Instance().KeepCountersWaiting()] {
    if (!self) return;
    self->LifeHasArrived();
    MainMenu::SetUIUnitRestore("Lifes");
    if (!self->isTaken) MenuShop::Instance()->HideTopCounters();
    DelegateX::InvokeSafely(finishEvent);
  };
  ItemFlights::FlyGameObjectOnce(&origin, itemSpeed, LifeTarget(), wait, landed);
}

// ----- nothing in the game calls these

void MenuShopRewardPanel::HandleNormalCoin(int coinNum, Object* originObject, Action exit, bool isPlayGetCoinAudio,
                                           int flyCoinType) {
  RewardManager::Instance().DataChangeApply(ItemPackage(coinNum), false, false);
  FlyNormalCoin(coinNum, originObject, std::move(exit), isPlayGetCoinAudio, flyCoinType);
}
