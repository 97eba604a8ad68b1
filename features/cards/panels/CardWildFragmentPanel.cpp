/*
 * Shows the fragments against the price of one wild card, read anew whenever the panel is enabled.
 */
#include "features/cards/panels/CardWildFragmentPanel.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/cards/CardCollection.h"

using CardCollection::Fragments;
using CardCollection::kFragmentsPerWildCard;

void CardWildFragmentPanel::OnEnable() {
  // The cast avoids integer division; 450 of 200 fills the bar just once.
  progressImage->fillAmount = std::min(1.f, static_cast<float>(Fragments()) / kFragmentsPerWildCard);
  progressText->content = Str(Fragments(), "/", kFragmentsPerWildCard);
}
