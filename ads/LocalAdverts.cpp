#include "ads/LocalAdverts.h"

#include <algorithm>
#include <cmath>

#include "ads/AdsSDKManager.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"

namespace {

// At the bottom, unless the debug console has named a distance from the top, in points.
double BannerLift(double screenHeight, double bannerHeight) {
  constexpr double kBannerPoints = 50;
  int bannerY = Preferences::GetInt("BannerAds_MyTarget_Y");
  return bannerY < 1 ? 0 : std::max(0.0, screenHeight - bannerHeight * (1 + bannerY / kBannerPoints));
}

}  // namespace

void LocalAdverts::Close() { Adverts::CloseByPlayer(); }

// Else who starts the game for each level would always see the first.
void LocalAdverts::Wake() { turn = CommonModel::Instance().NowLevel(); }

void LocalAdverts::ShowNext() {
  std::vector<Subject> open = subjects;
  std::erase_if(open, [](const Subject& one) { return isYetToOpen(one.title); });
  const Subject& subject = open[++turn % open.size()];
  for (const Ref<Image>& picture : pictures) picture->sprite = subject.picture;
  for (const Ref<LocalizedText>& title : titles) title->SetTerm(subject.title);
  line->SetTerm(subject.line);
}

void LocalAdverts::LateFrame() {
  std::optional<Adverts::Showing> advert = Adverts::OnShow();
  bool begins = (advert && !fullScreen->Active()) || (Adverts::ShowsBanner() && !banner->object->Active());
  if (begins) ShowNext();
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
