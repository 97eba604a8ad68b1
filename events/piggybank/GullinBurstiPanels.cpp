#include "events/piggybank/GullinBurstiPanels.h"

#include "ads/CoinAds.h"
#include "ads/RewardedVideo.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/piggybank/GullinBurstiModel.h"
#include "foundation/AudioKind.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/UIGray.h"
#include "foundation/sound/SoundBase.h"
#include "map/LevelsMap.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/MenuRelocationText.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MapEntrance.h"

namespace Model = GullinBurstiModel;

namespace {

constexpr int kFramesBetweenAdvertLooks = 5, kFramesBetweenButtonLooks = 60;
constexpr double kEmptyGauge = 0.1;

const char* Invitation(bool isFull) {
  return isFull ? "Gullinbursti has grown up! Get your saving now at a bargain price!"
                : "Play & Save bubbles for Gullinbursti!";
}

}  // namespace

void GullinBurstiMainPanel::OnEnable() {
  OfferPanel::OnEnable();
  if (Model::IsShowRedPoint()) Model::SetIsShowRedPoint(false);
  SoundBase::Instance()->PlaySound(AudioKind::GULLINBURSTI_IDLE);
  SetCoinBar(Model::CoinRestore(), Model::CoinRestoreMax());
  SetButtonType();
}

void GullinBurstiMainPanel::Frame() {
  if (Time::FrameNumber() % kFramesBetweenAdvertLooks == 0) advertButton->object->SetActive(Model::IsAdsAble());
}

void GullinBurstiMainPanel::SetCoinBar(int coinNum, int coinMax) {
  bool isFull = coinNum >= coinMax;
  boar->skin = isFull ? "Full" : "Slim";
  boar->Play(isFull ? "full" : "idle", true);
  coinText->content = CoinText(coinNum);
  coinBar->SetFillBarShow(coinNum, coinMax);
  justForYouText->SetTerm(Invitation(isFull));
}

void GullinBurstiMainPanel::SetButtonType() {
  playButton->SetActive(Model::CoinRestore() == 0);
  buyButton->SetActive(Model::CoinRestore() > 0);
  price->SetType(Model::Offer());
  discount->SetParameter("NUMBER", Str(Model::GradeData().Discount));
  more->SetActive(Model::IsNewPlayerToBuy());
  advertButton->object->SetActive(Model::IsAdsAble());
  ShowAdvertPause();
}

void GullinBurstiMainPanel::ShowAdvertPause() {
  bool isPaused = CoinAds::IsBelowLimit() && !CoinAds::IsOffered();
  std::vector<Image*> pictures = advertButton->object->GetAllBelow<Image>(Inactive::Include);
  isPaused ? UIGray::SetUIGray(pictures) : UIGray::Recovery(pictures);
  advertButton->SetEnabled(!isPaused);
  advertLabel->SetActive(!isPaused);
  advertPause->object->SetActive(isPaused);
  if (!isPaused) return;
  advertPause->attachAction = [this] { ShowAdvertPause(); };
  advertPause->CountTo(CoinAds::AdCoinEndTime());
}

void GullinBurstiMainPanel::Buy() {
  if (GooglePlayPurchaser::IsInitialized()) return price->BuyRecordItem();
  AnnotationController::Instance()->CreateAnnotation("The shop is inaccessible.");
}

void GullinBurstiMainPanel::WatchAdvert() {
  advertButton->object->Get<RewardedVideo>()->ShowRewardAds(RewardType::GetAdsCoin, nullptr, [self = Ref(this)] {
    Model::PayAdvert();
    if (self) self->CloseObj();
  });
}

void GullinBurstiMainPanel::OnStartGameClick() {
  CloseObj();
  if (!LevelsMap::IsGameCleared()) LevelsMap::InsertOpenPlay();
}

void GullinburstiUIBtn::Init(int coinNum, int coinMax) {
  bool isFull = coinNum >= coinMax;
  gullinburstiImage->sprite = isFull ? fullImage : notFullImage;
  fillImage->fillAmount = kEmptyGauge + (1 - kEmptyGauge) * coinNum / coinMax;
  coinText->content = CoinText(coinNum);
  coinText->object->SetActive(!isFull);
  fullText->SetActive(isFull);
  effect->SetActive(isFull);
  object->Get<MapEntrance>()->note = Invitation(isFull);
}

void GullinburstiUIBtn::Refresh() {
  Init(Model::CoinRestore(), Model::CoinRestoreMax());
  remindImg->SetActive(Model::IsShowRedPoint());
}

void GullinburstiUIBtn::Frame() {
  if (Time::FrameNumber() % kFramesBetweenButtonLooks == 0) Refresh();
}
