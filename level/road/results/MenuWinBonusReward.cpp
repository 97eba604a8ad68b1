#include "level/road/results/MenuWinBonusReward.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/display/MenuShop.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "foundation/plain/CoinText.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "foundation/sound/SoundBase.h"
#include "level/road/results/WinCoins.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/shell/TapKeeper.h"

namespace {

// Seconds.
constexpr double kChestAfter = 0.05, kTitleIn = 0.5, kPilesIn = 0.3, kBonusStep = 0.3, kCloseAfter = 2;

Tween GrowIn(Object& part, double seconds) {
  part.SetActive(true);
  part.SetLocalScale(0);
  return ScaleTo(&part, 1, seconds);
}

}  // namespace

int MenuWinBonusReward::Ratio() {
  return ConfigManager::Instance().GetValue<int>(RemoteConfigType::MENU_ADS_BONUS_RATIO);
}

void MenuWinBonusReward::ShowPanel(int nowLevel, int coins, std::function<void()> action) {
  FirebaseRecordManager::RecordDataByEvent("FourBonusReward_Show_Count", {"LevelNum", nowLevel});
  RatioText->content = Str("x", Ratio());
  LocalizationParamsManager->Set("num", Str(Ratio()));
  coinNum = coins;
  finishAction = std::move(action);
  GameUtils::SetChildsActive(*DiffcultTitleObj->Parent(), false);
  for (Object* later : {CoinGameObj.Get(), ClameBtn->object->Parent(), CloseParent.Get()}) later->SetActive(false);
  CallAfter("chest", kChestAfter, [this] {
    NormalChestSpine->object->SetActive(true);
    NormalChestSpine->ShowChest([this] {
      GrowIn(*DiffcultTitleObj, kTitleIn).SetEase(Ease::InCubic).OnDone(this, [this] { ShowCoinAnim(); });
    });
  });
}

void MenuWinBonusReward::ShowCoinAnim() {
  CoinGameObj->SetActive(true);
  GrowIn(*CoinUpObj, kPilesIn);
  GrowIn(*CoinDownObj, kPilesIn);
  StartRoutine(ShowCoinNum());
}

void MenuWinBonusReward::ShowPlainCoins() {
  CurCoinNum->content = Str("+ ", CoinText(coinNum));
  BonusNum->content = "x1";
}

Routine MenuWinBonusReward::ShowCoinNum() {
  PreCoinNum->content = CoinText(coinNum);
  ShowPlainCoins();
  co_await Seconds(kBonusStep);
  for (int bonus = 2; bonus <= Ratio(); ++bonus) {
    BonusNum->content = Str("x", bonus);
    CurCoinNum->content = CoinText(coinNum * bonus);
    cyAnimatorTotalCommander->ResetAll();
    cyAnimatorTotalCommander->PlayAll();
    SoundBase::Instance()->PlaySound(AudioKind::Coins);
    co_await Seconds(kBonusStep);
  }
  ClameBtn->object->Parent()->SetActive(true);
  ClameBtn->SetListener(this, [this] { WatchAdvert(); });
  co_await Seconds(kCloseAfter);
  CloseParent->SetActive(true);
  CloseBtn->SetListener(this, [this] { Finish(); });
  object->Get<TapKeeper>()->SetEnabled(false);  // there is nothing to hurry any more
}

void MenuWinBonusReward::WatchAdvert() {
  RewardedVideoBtn->ShowRewardAds(
      RewardType::GetFourBonusReward, [] { FirebaseRecordManager::RecordDataByEvent("FourBonusReward_Ads_Start"); },
      [self = Ref(this)] {
        if (self) self->PayBonus();
      });
}

void MenuWinBonusReward::PayBonus() {
  if (!finishAction || hasPaid) return;
  int amount = coinNum * Ratio();
  if (amount <= 0) return Finish();
  hasPaid = true;
  object->GetOrAdd<AlphaGroup>().interactive = false;
  WinCoins::Pay(amount, "LevelWinBonusReward");
  auto landed = [self = Ref(this)] {
    if (!self) return;
    self->object->SetActive(false);
    self->Finish();
  };
  MenuShop::Instance()->FlyNormalCoin(MenuShop::PlaceOf(*ClameBtn->object), amount, nullptr, landed);
}

void MenuWinBonusReward::Finish() {
  if (!hasPaid) ShowPlainCoins();
  ClameBtn->object->Parent()->SetActive(false);
  CloseParent->SetActive(false);
  DelegateX::InvokeSafely(std::exchange(finishAction, nullptr));
}
