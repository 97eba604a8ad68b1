#include "features/cards/panels/CardWildFragmentPanel.h"

#include <algorithm>

#include "ads/AdsSDKManager.h"
#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/cards/CardCollection.h"

using CardCollection::Fragments;
using CardCollection::kFragmentsPerWildCard;

void CardWildFragmentPanel::OnEnable() {
  AdsSDKManager::HideMapBanner(false);
  progressImage->fillAmount = std::min(1.f, static_cast<float>(Fragments()) / kFragmentsPerWildCard);
  progressText->content = Str(Fragments(), "/", kFragmentsPerWildCard);
}

void CardWildFragmentPanel::OnDisable() { AdsSDKManager::ShowMapBanner(false); }
