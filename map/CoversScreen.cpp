#include "map/CoversScreen.h"

#include "ads/AdsSDKManager.h"
#include "engine/core/Static.h"
#include "engine/ui/AlphaGroup.h"
#include "map/LevelsMap.h"

namespace {

Static<int> bannerCovers{0}, mapCovers{0};  // panels that put it away now

}  // namespace

void CoversScreen::OnEnable() {
  if (banner && ++*bannerCovers == 1) AdsSDKManager::HideMapBanner(false);
}

void CoversScreen::LateFrame() {
  auto* group = object->Get<AlphaGroup>();
  if (map) CoverMap(!group || group->alpha >= 1);
}

void CoversScreen::OnDisable() {
  if (banner && --*bannerCovers == 0) AdsSDKManager::ShowMapBanner(false);
  CoverMap(false);
}

void CoversScreen::CoverMap(bool covers) {
  if (std::exchange(coversMap_, covers) == covers) return;
  *mapCovers += covers ? 1 : -1;
  if (*mapCovers == (covers ? 1 : 0)) LevelsMap::SetCurChapterVisibility(!covers);
}
