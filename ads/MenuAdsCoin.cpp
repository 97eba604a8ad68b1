#include "ads/MenuAdsCoin.h"

#include "ads/CoinAds.h"
#include "ads/RewardedVideo.h"
#include "engine/text/Text.h"
#include "engine/ui/Toggle.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/Balance.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

constexpr const char* kAutoShow = "IsAutoShowFreeCoinAds";
constexpr double kLookEvery = 0.5;  // seconds

}  // namespace

// A delayed call goes on while the button is hidden, so that it comes back with the new day.
void MenuAdsCoinBtnManager::Refresh() {
  CallAfter("Refresh", kLookEvery, [this] { Refresh(); });
  object->SetActive(CoinAds::IsBelowLimit());
  DateTime end = CoinAds::AdCoinEndTime();
  bool rests = end > DateTimeExpend::Now();
  ready->SetActive(!rests);
  countdown->object->SetActive(rests);
  if (rests && countdown->targetTime != end) {
    countdown->CountTo(end);
  }
}

void MenuAdsCoinBtnManager::OnClick() {
  if (!CoinAds::IsOffered()) return AnnotationController::Instance()->CreateAnnotation("Advert_ComeBack");
  MenuManager::Instance()->OnAdsCoinMenuClick();
}

void MenuAdsCoinManager::OnEnable() {
  amount->content = Str(CoinAds::kCoins);
  autoShow->SetQuietly(Preferences::GetInt(kAutoShow) != 0);
}

void MenuAdsCoinManager::Watch() {
  if (!CoinAds::IsOffered()) return;
  object->GetBelow<RewardedVideo>()->ShowRewardAds(RewardType::GetAdsCoin, nullptr, [self = Ref(this)] {
    if (self) self->CloseObj();
    CoinAds::Pay();
  });
}

void MenuAdsCoinManager::SetAutoShow(bool isOn) { Balance::Set(kAutoShow, isOn); }
