#include "events/pinata/smash/RoadHogPinataNoStickPanel.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/text/Text.h"
#include "foundation/plain/CoinText.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

}  // namespace

void RoadHogPinataNoStickPanel::OnEnable() {
  bool hasAdvert = !hasWatched.Get() && RewardedVideo::GetRewardedAdsReady();
  haveAdsPanel->SetActive(hasAdvert);
  noAdsPanel->SetActive(!hasAdvert);
  price->content = CoinText(costCoin);
  bought->content = Str("x", coinBuyStickNum);
}

void RoadHogPinataNoStickPanel::CloseHaveAdsPanel() {
  haveAdsPanel->SetActive(false);
  noAdsPanel->SetActive(true);
}

void RoadHogPinataNoStickPanel::OnCoinBuyClick() {
  auto buy = [game = pinataGameManager, self = Ref(this), cost = costCoin, sticks = coinBuyStickNum] {
    PinataModel::GetStick(sticks, [game] {
      if (game) game->GoOn();
    });
    FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", cost, "Source", PinataModel::kSource});
    FirebaseInit::RecordEventSpendVirtualCurrency(Str("RoadPinataStick_", sticks), cost, "COIN");
    if (game) FirebaseRecordManager::RecordDataByEvent(Event::Road_Stick_Buy_Success, {"Level", game->Level()});
    if (self) self->CloseObj();
  };
  InitScript::Instance()->TrySpendGems(costCoin, buy);
}

void RoadHogPinataNoStickPanel::OnAdsBuyClick() {
  if (pinataGameManager) pinataGameManager->GoOn();
  CloseObj();
}

void RoadHogPinataNoStickPanel::OnClose() {
  AddCallback([game = pinataGameManager] {
    if (!game) return;
    FirebaseRecordManager::RecordDataByEvent(Event::Road_Stick_Buy_Fail, {"Level", game->Level()});
    game->Leave();
  });
  Close();
}
