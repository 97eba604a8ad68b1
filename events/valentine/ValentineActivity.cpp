#include "events/valentine/ValentineActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/shops/ShopButton.h"
#include "activities/tasks/TaskSystem.h"
#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "events/valentine/panels/ValentineFinalReward.h"
#include "events/valentine/panels/ValentineMainPanel.h"
#include "events/valentine/panels/ValentinePackageManager.h"
#include "foundation/player/CommonModel.h"
#include "shop/Products.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/NextPopup.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char *kLetter = "ValentineLetter", *kFinalReward = "ValentineFinalReward",
                     *kShop = "ValentineShopPackage";
constexpr const char *kHasFinalReward = "Valentine_HasGetFinalFlag", *kHasRead = "Valentine_OpenTime";
constexpr int kLetterImportance = PopupOrder::kNews + 3, kShopImportance = 99;
constexpr int kLastLevelWithMoreOffers = 99;
constexpr double kAtOnce = 0.01;

ItemPackage FinalReward() {
  using enum TotalItemType;
  constexpr int kCoins = 10000, kMinutes = 60, kProps = 6;
  ItemPackage package{{Coin, kCoins}};
  for (TotalItemType endless : {InfiniteElfboost, InfiniteEnergyBoost, InfiniteMoreMoveBoost})
    package.AddItem(endless, kMinutes);
  for (TotalItemType prop : {StraightShockBalllBoost, BombBallBoost, WildCardBall, LineEliminationBall})
    package.AddItem(prop, kProps);
  return package;
}

bool HasFinalReward() { return Preferences::GetInt(kHasFinalReward) == 1; }

void NoteFinalReward() {
  Preferences::SetInt(kHasFinalReward, 1);
  Preferences::Save();
}

}  // namespace

void ValentineActivity::AddProducts() {
  for (int rank : {0, 1})
    Products::Add({.kind = ValentinePackageManager::KindOf(rank),
                   .source = kName,
                   .contents = [rank] { return ValentinePackageManager::ContentsOf(rank); },
                   .afterPurchase = ValentinePackageManager::NoteBought,
                   .name = "Valentine_Title",
                   .picture = "valentine:Gift"});
}

// ----- its life

void ValentineActivity::Init(DateTime start, DateTime end) {
  ChainEvent::Init(start, end);
  SendLetter();
  ShopButton::Mount(*this, "ValentineShopPackageEntrance", endTime, [this] { OnPopupShop(); });
  AutoPopupShop();
  GetFinalReward(true);
}

// A letter comes before all else, once, also to who has found the page by himself.
void ValentineActivity::SendLetter() {
  if (Preferences::GetInt(kHasRead) == 1) return;
  PanelRequest letter{.bundle = assetBundleName, .name = kLetter, .mayWait = true, .leavesRoom = true};
  letter.opened = [](Object&) { Preferences::SetInt(kHasRead, 1); };
  ActivityManager::AutoPopMountUI(std::move(letter), {}, kLetterImportance);
}

void ValentineActivity::CheckDataCollection(Action) {
  ChainEvent::CheckDataCollection([this] {
    FirebaseRecordManager::RecordDataByEvent(
        FirebaseRecordManager::RecordType::Valentine_Day_Task,
        {"TaskLevel", chain.GetCurrentTask().taskID - taskIDs.front() + 1, "FillNum", chain.formerFill()});
  });
}

ItemPackage ValentineActivity::ClaimLeft() {
  if (!chain.isComplete() || HasFinalReward()) return {};
  NoteFinalReward();
  return FinalReward();
}

// ----- its box

int ValentineActivity::GetNowTaskState(bool pre) const {
  int all = static_cast<int>(chain.GetAllTask().size());
  if (pre) return chain.isTotalComplete() ? all : chain.preState();
  return chain.isComplete() ? all : chain.nowStateLink().GetValue();
}

// ----- its panels

void ValentineActivity::Open() {
  PopMountUI(
      opens, [this](Object& panel) { panel.Get<ValentineMainPanel>()->OnOpen(*this); }, [this] { RenewBadge(); });
}

void ValentineActivity::GetFinalReward(bool autoPop) {
  if (!chain.isTotalComplete() || HasFinalReward()) return;
  auto show = [](Object& panel) { panel.Get<ValentineFinalReward>()->Show(FinalReward(), true); };
  auto give = [] {
    if (!HasFinalReward())
      Rewards::Give(FinalReward(), NoteFinalReward, {.source = kName, .quickGet = kAtOnce, .done = HoldNextPopup()});
  };
  autoPop ? AutoPopMountUI({}, PopupOrder::kNotice, kFinalReward, show, give) : PopMountUI(kFinalReward, show, give);
}

void ValentineActivity::ShowFinalReward(Action closed) {
  auto show = [](Object& panel) { panel.Get<ValentineFinalReward>()->Show(FinalReward(), false); };
  PopMountUI(kFinalReward, show, std::move(closed));
}

void ValentineActivity::OnPopupShop() {
  PopShop(kShop, [this](Object& panel) { panel.Get<ValentinePackageManager>()->InitPackage(endTime); });
}

void ValentineActivity::AutoPopupShop() {
  auto show = [this](Object& panel) { panel.Get<ValentinePackageManager>()->InitPackage(endTime); };
  bool isEarly = CommonModel::Instance().NowLevel() <= kLastLevelWithMoreOffers;
  OfferGate::Ask(RequestFor(kShop, show), isEarly ? PopCounts{6, 10, 15, 20} : PopCounts{10, 20}, kShopImportance);
}
