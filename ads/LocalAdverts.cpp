#include "ads/LocalAdverts.h"

#include <cmath>

#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

void LocalAdverts::Close() { Adverts::CloseByPlayer(); }

void LocalAdverts::LateFrame() {
  std::optional<Adverts::Showing> advert = Adverts::OnShow();
  double bannerPart = static_cast<double>(Adverts::BannerHeight()) / Screen::Height();
  advertCamera->SetEnabled(advert || bannerPart > 0);
  fullScreen->SetActive(advert.has_value());
  banner->object->SetActive(bannerPart > 0);
  banner->SetHeight(bannerPart * Canvas::Above(banner->object)->Rectangle().Height());
  if (!advert) return;
  rewardHint->SetActive(advert->type == AdvertType::Reward);
  seconds->content = Str(static_cast<int>(std::ceil(advert->secondsLeft)));
  progress->fillAmount = static_cast<float>(1 - advert->secondsLeft / Adverts::Pretend().length);
}
