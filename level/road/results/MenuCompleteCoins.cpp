// The win screen's coins: shown, multiplied, collected; and the way on.
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/board/GameSceneFactory.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/LevelQuestions.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/CommonMenuWin.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/results/MenuWinBonusReward.h"
#include "level/road/results/StarsFlyControlerManager.h"
#include "level/road/results/WinCoins.h"
#include "shop/offers/MenuWinShopUI.h"
#include "shop/offers/SubscriptionPanel.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kCoinStep = 0.01, kAfterCoins = 0.1, kCloseRow = 0.4;  // seconds
// Design pixels.
constexpr Vec3 kCoinOnButton{-128, 5, 0};
constexpr double kScoreDrop = 180, kLargeScore = 1.35;

Routine ShowOut(std::function<void()> then) {
  auto once = [then, done = std::make_shared<bool>()] {
    if (!std::exchange(*done, true)) then();
  };
  co_await GameSceneFactory::Instance()->StartGullinburstiShowOut(true, once);
  once();
}

}  // namespace

int MenuComplete::WinMoney() {
  using Flight = StarsFlyControlerManager;
  int level = CommonModel::Instance().OpenLevel();
  if (StarsBefore() < Stars() && level < LevelModel::NORMAL_LEVEL_MAX) {
    Flight::previousStarNum = StarsBefore();
    if (Flight::isShowStarChestMap()) Flight::newStarNum = Stars();
    Flight::SetCurrentLevel(level);
  }
  return WinCoins::For(StarsBefore(), Stars());
}

void MenuComplete::ShowCoins() {
  if (std::exchange(showsCoins, true)) return;
  iAddMoney = WinMoney();
  bool pays = iAddMoney > 0;
  addMoneyText->content = pays ? Str("+", iAddMoney) : "";
  coinTile->SetActive(pays && addMoneyText->object->IsBelow(coinTile.Get()));
  claimAreaOld->SetActive(pays);
  continueBtn->SetActive(!pays);
  CheckSubscriptionDoubleCoin();
  CloseEmptyRow();
}

// With nothing in the row of rewards the score takes its place.
void MenuComplete::CloseEmptyRow() {
  if (!showsCoins || !hasShownChest || commonMenuWin->IsOffered()) return;
  for (Object* tile : coinTile->Parent()->Children()) {
    if (tile->Active()) return;
  }
  MoveAnchoredYTo(scorePlate.Get(), -kScoreDrop, kCloseRow).SetEase(Ease::OutBack);
  ScaleTo(scorePlate.Get(), kLargeScore, kCloseRow);
}

// ----- multiplying

void MenuComplete::OnBuySubscriptionClick() {
  FirebaseRecordManager::RecordDataByEvent("Subscribe_Enter", {"Scene", "game"});
  SubscriptionPanel::Show();
}

void MenuComplete::OnMembershipBought() {
  CheckSubscriptionDoubleCoin();
  DestoryBuyPanel();
  CloseEmptyRow();
}

void MenuComplete::DestoryBuyPanel() { winOffer->DestoryBuyPanel(); }

void MenuComplete::CheckSubscriptionDoubleCoin() {
  if (!LevelQuestions::isSubscribed() || iAddMoney == 0 || hasOver) return;
  vipIcon->SetActive(true);
  claimBtn->Find("Label")->SetActive(false);
  coinTile->SetActive(false);
  std::string shown = addMoneyText->content;
  addMoneyText = rewardCoin->GetBelow<Text>(Inactive::Include);
  addMoneyText->content = shown;
  rewardCoin->SetParent(claimBtn.Get(), Place::KeepLocal);
  rewardCoin->SetLocalPosition(kCoinOnButton);
  rewardCoin->SetLocalScale(0.9);
  Multiply();
}

void MenuComplete::OnWatchVideo() {
  if (!hasOver) Multiply();
}

void MenuComplete::Multiply() {
  videoBtn->SetActive(false);
  if (std::exchange(isDouble, true)) return;
  iAddMoney = WinMoney();
  WinCoins::RaiseTo(iAddMoney * WinCoins::Multiple());
  StartRoutine(ShowAddDoubleMoney());
}

Routine MenuComplete::ShowAddDoubleMoney() {
  int multiple = WinCoins::Multiple();
  for (int coins = iAddMoney; coins <= iAddMoney * multiple; ++coins) {
    if (multiple > 3 && coins % 2) continue;
    addMoneyText->content = Str("+", coins);
    co_await Seconds(kCoinStep);
  }
  PunchScale(addMoneyText->object, {0.3, 0.3, 0}, 0.3, 1);
}

// ----- collecting

void MenuComplete::RewardMoneyFlyToTarget(bool isForceBackToMap) {
  if (hasOver) return;
  ShowCoins();  // the back key may come before them
  ShowStarChest();
  hasOver = true;
  claimAreaOld->SetActive(false);
  continueBtn->SetActive(false);
  if (iAddMoney == 0) return GoOn(false);
  PayAndFly([self = Ref(this), isForceBackToMap] {
    if (self) self->GoOn(!isForceBackToMap);
  });
}

void MenuComplete::PayAndFly(Action landed) {
  int amount = WinMoney() * (isDouble ? WinCoins::Multiple() : 1);
  {
    Preferences::Together together;
    WinCoins::Pay(amount);
    CountClearance();
  }
  auto report = [amount, landed] {
    FirebaseRecordManager::RecordDataByEvent(
        "Coin_Get", {"Num", amount, "Source", "LevelComplete", "Level", CommonModel::Instance().OpenLevel()});
    CoroutineManager::StartDelayedCoroutine(kAfterCoins, landed);
  };
  Object* counter = gems->ActiveInHierarchy() ? gems.Get() : nullptr;
  MenuShop::Instance()->FlyNormalCoin(MenuShop::PlaceOf(*score->object), amount, counter, report);
}

void MenuComplete::CountClearance() {
  int before = GameEvent::Instance()->lastStarNum;
  if (before == -1) before = 1;
  if (before <= 2 && before < Stars())
    Preferences::SetInt("ContinuousClearance", Preferences::GetInt("ContinuousClearance") + 1);
  if (CommonModel::Instance().OpenLevel() == LevelModel::Instance().LEVEL_NUM())
    Preferences::SetInt("CurrentPrize_AllClearenceGift", 1);
  MenuManager::Instance()->RecordWinningStreak();
}

// ----- the way on

void MenuComplete::GoOn(bool mayStartNext) {
  auto leave = [self = Ref(this), mayStartNext] {
    if (!self) return;
    if (mayStartNext && self->menuWinEndAction) return self->menuWinEndAction();
    AnimationManager::Instance()->GoToMap();
  };
  auto showOut = [self = Ref(this), leave] {
    if (self) self->TryGullinburstiAnim(leave);
  };
  if (!IsFirstChallengeTry()) return showOut();
  HideAllButShade();
  Panels::Show({.bundle = "gameui", .name = "ChallengeLevelReward", .parent = object, .closed = showOut});
}

void MenuComplete::TryGullinburstiAnim(Action then) {
  if (!LevelNotes::hasBoar.Take()) return then();
  HideAllButShade();
  object->SetActive(true);
  CoroutineManager::GetInstance()->StartRoutine(ShowOut(std::move(then)));
}

void MenuComplete::HideAllButShade() {
  if (bonusPanel) bonusPanel->object->SetActive(false);
  for (int i = 1; i < object->ChildCount(); ++i) object->Child(i)->SetActive(false);
}

// ----- nothing in the game calls this

bool MenuComplete::IsFourRewardPanel(Action action) {
  if (!AdsSDKManager::IsRewardedVideoLoaded() || isDouble || StarsBefore() >= 1 ||
      LevelData::GetDifficult() != LevelDifficult::HEROIC)
    return false;
  Asset<Template> source = Assets::Load<Template>("Prefabs/GameMenu/MenuWinBonusReward");
  if (!source) return false;
  bonusPanel = Instantiate(source, object->Parent())->Get<MenuWinBonusReward>();
  bonusPanel->ShowPanel(InitScript::nowLevel(), iAddMoney, std::move(action));
  object->SetActive(false);
  return true;
}
