#include "ads/LocalAdverts.h"

#include <algorithm>
#include <cmath>

#include "ads/AdsSDKManager.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace {

// At the bottom, unless the debug console has named a distance from the top, in points.
double BannerLift(double screenHeight, double bannerHeight) {
  constexpr double kBannerPoints = 50;
  int bannerY = Preferences::GetInt("BannerAds_MyTarget_Y");
  return bannerY < 1 ? 0 : std::max(0.0, screenHeight - bannerHeight * (1 + bannerY / kBannerPoints));
}

}  // namespace

void LocalAdverts::Close() { Adverts::CloseByPlayer(); }

void LocalAdverts::LateFrame() {
  std::optional<Adverts::Showing> advert = Adverts::OnShow();
  double bannerPart = static_cast<double>(Adverts::BannerHeight()) / Screen::Height();
  advertCamera->SetEnabled(advert || Adverts::ShowsBanner());
  fullScreen->SetActive(advert.has_value());
  banner->object->SetActive(Adverts::ShowsBanner());
  double screenHeight = Canvas::Above(banner->object)->Rectangle().Height();
  banner->SetHeight(bannerPart * screenHeight);
  banner->SetAnchoredY(BannerLift(screenHeight, bannerPart * screenHeight));
  if (!advert) return;
  rewardHint->SetActive(AdsSDKManager::isForReward);
  seconds->content = Str(static_cast<int>(std::ceil(advert->secondsLeft)));
  progress->fillAmount = static_cast<float>(1 - advert->secondsLeft / Adverts::Pretend().length);
}
