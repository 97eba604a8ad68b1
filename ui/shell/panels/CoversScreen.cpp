#include "ui/shell/panels/CoversScreen.h"

#include "ads/AdsSDKManager.h"
#include "engine/core/Static.h"
#include "map/LevelsMap.h"

namespace {

Static<int> bannerCovers{0}, mapCovers{0};  // panels that put it away now

}  // namespace

void CoversScreen::OnEnable() {
  if (banner && ++*bannerCovers == 1) AdsSDKManager::HideMapBanner(false);
  if (map && ++*mapCovers == 1) LevelsMap::SetCurChapterVisibility(false);
}

void CoversScreen::OnDisable() {
  if (banner && --*bannerCovers == 0) AdsSDKManager::ShowMapBanner(false);
  if (map && --*mapCovers == 0) LevelsMap::SetCurChapterVisibility(true);
}
