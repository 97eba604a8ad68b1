#include "ads/AdsSDKManager.h"

#include <cmath>

#include "ads/AdsIdData.h"
#include "ads/AdsLoader.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/AdsPriceRecord.h"
#include "content/remote/AppsFlyerManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/services/Adverts.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/DelegateX.h"
#include "level/plan/GameEvent.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kFramesBetweenLooks = 5;
constexpr const char* kLevelsForAdverts = "LevelsForAdverts";  // ended since the last app-open one

int Setting(RemoteConfigType type) { return ConfigManager::Instance().GetValue_int(type); }
bool IsOnMap() { return Scenes::ActiveName() == "map"; }

// An advert after every level would be too many. The share is spread evenly in place of drawn, so that none comes soon
// after another; the count is saved for who starts the game for each level.
bool IsTurnAfterLevel() {
  ConfigManager& settings = ConfigManager::Instance();
  if (!settings.GetValue<bool>(RemoteConfigType::IF_USE_RANDOM_INTERSTITIAL)) return true;
  double share = settings.GetValue<float>(RemoteConfigType::THE_PROBABILITY_OF_RANDOM_INTERSTITIAL_ADS);
  int levels = Preferences::GetInt(kLevelsForAdverts);
  Preferences::SetInt(kLevelsForAdverts, levels + 1);
  return std::floor((levels + 1) * share) > std::floor(levels * share);
}

void ReportRevenue(AdvertType type, const RecordAdsIdData& unit, double dollars) {
  AdsPriceRecord::RecordDailyAdsValue(static_cast<float>(dollars));
  if (type == AdvertType::AppOpen) return;
  FirebaseInit::PaidView view{.source = type == AdvertType::Reward ? "RewardedAd" : ToName(type) + "Ad",
                              .value = std::llround(dollars * 1e6),
                              .currencyCode = "USD",
                              .precisionType = "Estimated",
                              .adUnitId = unit.AdsId,
                              .adapterClassName = ToName(unit.AdsChannel)};
  FirebaseInit::RecordOnPaidEvent(view);
  FirebaseInit::RecordAdImpression(view);
}

}  // namespace

bool AdsSDKManager::IsNoAds() { return CommonModel::Instance().IsNoAds.GetValue() == 1; }

void AdsSDKManager::SetApplicationMuted(bool muted) {
  if (instance() && !AdsIdData::Instance().IsRussia.GetValue() &&
      ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Only_Use_AdmobSDK))
    Adverts::SetMuted(muted);
}

std::string AdsSDKManager::Report() { return instance() ? instance()->loader->Report() : "no adverts"; }

void AdsSDKManager::Wake() {
  if (!Register()) return;
  loader = std::make_shared<AdsLoader>();
  Scenes::Loaded().Add(this, [this](const std::string& scene) { OnSceneLoaded(scene); });
  GameEvent::OnStatus().Add(this, [this](GameState coming) { OnStatus(coming); });
}

void AdsSDKManager::OnSceneLoaded(const std::string&) {
  hasLevelHadAdvert = isBannerHidden = false;
  UpdateBanner();
}

void AdsSDKManager::Frame() {
  if (!card && (Adverts::OnShow() || Adverts::ShowsBanner()))
    card = Ref(Instantiate(Assets::Load<Template>("Adverts/LocalAdverts"), object));
  if (Time::FrameNumber() % kFramesBetweenLooks != 0) return;
  if (IsOnMap() || Scenes::ActiveName() == "game") loader->Step();
  UpdateBanner();
  bool hasRewarded = IsRewardedVideoLoaded();
  if (std::exchange(hadRewarded, hasRewarded) != hasRewarded)
    ClientNotifier::Instance().NotifyAll(NotifyType::RefreshAdsBtnShow);
}

// ----- full screen

void AdsSDKManager::Show(AdvertType type, std::function<void(bool, bool)> over) {
  using enum Adverts::ShowAnswer;
  isShowing = true;
  auto answer = [self = Ref(this), type, unit = loader->UnitOf(type), over, paid = std::make_shared<bool>()](
                    Adverts::ShowAnswer answer, double dollars) {
    if (answer == Paid) *paid = true;
    if (answer == Revenue) ReportRevenue(type, unit, dollars);
    if (answer != Closed && answer != Failed) return;
    if (self) self->isShowing = false;
    over(answer == Closed, *paid);
  };
  Adverts::Show(type, answer);
}

bool AdsSDKManager::MayPopUp(AdvertType type) {
  return instance() && !instance()->isShowing && !IsNoAds() && Adverts::IsReady(type) && !isBusyOutside();
}

bool AdsSDKManager::IsRewardedVideoLoaded(RewardType) {
  return instance() &&
         (Adverts::IsReady(AdvertType::Reward) || (!IsNoAds() && Adverts::IsReady(AdvertType::Interstitial)));
}

void AdsSDKManager::ShowRewarded(Action start, Action paid, Action ended) {
  if (!IsRewardedVideoLoaded() || instance()->isShowing) return DelegateX::InvokeSafely(ended);
  DelegateX::InvokeSafely(start);
  FirebaseRecordManager::RecordDataByEvent(Event::Show_RewardAds);
  AppsFlyerManager::SendEvent("af_show_rewarded_ads");
  AdvertType type = Adverts::IsReady(AdvertType::Reward) ? AdvertType::Reward : AdvertType::Interstitial;
  isForReward = true;
  instance()->Show(type, [paid, ended](bool, bool isPaid) {
    isForReward = false;
    if (isPaid) {
      instance()->hasPaidForNext = true;
      FirebaseRecordManager::RecordDataByEvent(Event::Reward_Ads_Complete);
      if (LoginJson::isFirstDayPlay()) FirebaseRecordManager::RecordDataByEvent(Event::NewUser_FirstDay_RV_Times);
      AppsFlyerManager::SendEvent("af_complete_rewarded_ads");
      DelegateX::InvokeSafely(paid);
    }
    DelegateX::InvokeSafely(ended);
  });
}

void AdsSDKManager::ShowInterstitial(const std::string& place, Action done) {
  if (!MayPopUp(AdvertType::Interstitial)) return DelegateX::InvokeSafely(done);
  FirebaseRecordManager::RecordDataByEvent(Event::Show_Interstitial, {"Place", place});
  instance()->Show(AdvertType::Interstitial, [done](bool shown, bool) {
    if (shown) ++*SeeAdsTimes;
    AppsFlyerManager::SendEvent(shown ? "af_show_success_interstitial" : "af_show_fail_interstitial");
    DelegateX::InvokeSafely(done);
  });
}

void AdsSDKManager::ShowAfterLevel(const std::string& place, Action done) {
  bool isDue = instance() && !std::exchange(instance()->hasLevelHadAdvert, true) &&
               CommonModel::Instance().OpenLevel() > Setting(RemoteConfigType::LEVEL_WITHOUT_ADDS) &&
               Setting(RemoteConfigType::ADMOB_INTERSTITIAL_RATE) >= 1 &&  // zero turns them off
               IsTurnAfterLevel() && !std::exchange(instance()->hasPaidForNext, false);
  isDue ? ShowInterstitial(place, std::move(done)) : DelegateX::InvokeSafely(done);
}

// What follows this state waits in scaled time, and so for the advert's end.
void AdsSDKManager::OnStatus(GameState coming) {
  if (coming == GameState::PreGameOver) ShowAfterLevel("Fail");
}

void AdsSDKManager::ShowAppOpen(std::function<void(bool, const std::string&)> action) {
  const char* refusal = !MayPopUp(AdvertType::AppOpen)                                             ? "none is ready"
                        : Random::Int(0, 100) >= Setting(RemoteConfigType::ShowAppOpenAds_Percent) ? "not this time"
                                                                                                   : nullptr;
  if (!refusal) {
    AppsFlyerManager::SendEvent("af_show_appopen_ads");
    Preferences::SetInt(kLevelsForAdverts, 0);
    instance()->Show(AdvertType::AppOpen, [](bool, bool) {});
  }
  if (action) action(!refusal, refusal ? refusal : "shown");
}

void AdsSDKManager::OnPause(bool paused) {
  bool isBack = std::exchange(leftByItself, paused && !isShowing && !isBusyOutside());
  if (!paused && isBack && IsOnMap()) ShowAppOpen();
}

// ----- the banner

void AdsSDKManager::ShowMapBanner(bool isForce) {
  AdsSDKManager* manager = instance();
  if (!manager) return;
  manager->isBannerWished |= isForce;
  manager->isBannerHidden = false;
  manager->UpdateBanner();
}

void AdsSDKManager::HideMapBanner(bool isForce) {
  AdsSDKManager* manager = instance();
  if (!manager) return;
  manager->isBannerWished &= !isForce;
  manager->isBannerHidden = true;
  manager->UpdateBanner();
}

void AdsSDKManager::UpdateBanner() {
  if (!isBannerWished || isBannerHidden || !IsOnMap() || IsNoAds()) return Adverts::HideBanner();
  Adverts::OpenBanner();  // so that nothing moves under a finger when one has come
  if (Adverts::ShowsBanner() || !Adverts::IsReady(AdvertType::Banner)) return;
  Adverts::Show(AdvertType::Banner, [unit = loader->UnitOf(AdvertType::Banner)](auto answer, double dollars) {
    if (answer == Adverts::ShowAnswer::Revenue) ReportRevenue(AdvertType::Banner, unit, dollars);
  });
}

bool AdsSDKManager::IsMapBannerDisplay() { return Adverts::BannerHeight() > 0 && !IsNoAds(); }
int AdsSDKManager::GetHeightInPixels() { return IsMapBannerDisplay() ? Adverts::BannerHeight() : 0; }

int AdsSDKManager::GetNowHeight() { return GetHeightInPixels(); }
