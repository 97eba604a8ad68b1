/*
 * Builds one row for each milestone and draws the rows from the saved states. Wake makes and
 * numbers them, which OnEnable and Refresh depend on. A claim redraws its own row, while Refresh
 * redraws them all together with the buy button.
 */
#include "events/growthfund/GrowthFundPanel.h"

#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "events/growthfund/GrowthFund.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/CommonModel.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/shell/common/AnnotationController.h"

using GrowthFund::kMilestones;
using enum GrowthFund::State;

void GrowthFundItem::SetPackState() {
  auto [limitLevel, coinNum] = kMilestones.at(milestone);
  GrowthFund::State state = GrowthFund::StateOf(milestone);
  level->SetParameter("NUMBER", Str(limitLevel));
  coins->content = CoinText(coinNum);
  slider->object->SetActive(state == Locked);
  slider->SetFillBarShow(CommonModel::Instance().NowLevel(), limitLevel);
  // Both buttons stand for Reached: blue before the purchase, when Claim just shows the tip, and
  // green after it, when Claim pays.
  claimBtnBlue->SetActive(state == Reached && !GrowthFund::IsBought());
  claimBtnGreen->SetActive(state == Reached && GrowthFund::IsBought());
  claimed->SetActive(state == Claimed);
}

void GrowthFundItem::Claim() {
  if (!GrowthFund::IsBought()) return AnnotationController::Instance()->CreateAnnotation("GrowthFund_Tip2");
  GrowthFund::Claim(milestone);
  // Reads the saved state again, so the row is right whether or not the claim paid.
  SetPackState();
}

void GrowthFundPanel::Wake() {
  int coins = 0;
  for (int milestone = 0; milestone < std::ssize(kMilestones); ++milestone) {
    // The row that is already in the content becomes the first one and is the pattern for the
    // other nine.
    Object* row = milestone == 0 ? content->Child(0) : Instantiate(content->Child(0), content.Get());
    row->name = Str("item", milestone);
    row->Get<GrowthFundItem>()->milestone = milestone;
    coins += kMilestones[milestone].coinNum;
  }
  // The sum of the whole table, 20000 coins, whatever has been claimed.
  total->content = CoinText(coins);
}

void GrowthFundPanel::OnEnable() {
  OfferPanel::OnEnable();
  Refresh();
  // What was claimed goes to the end, so that the next one is in sight.
  for (GrowthFundItem* row : content->GetAllBelow<GrowthFundItem>(Inactive::Include)) {
    // Done on opening and not in Refresh, so a row that is claimed now keeps its place until the
    // panel is enabled again.
    if (GrowthFund::StateOf(row->milestone) == Claimed) row->object->SetAsLastSibling();
  }
}

void GrowthFundPanel::Refresh() {
  buyBtn->SetActive(!GrowthFund::IsBought());
  for (GrowthFundItem* row : content->GetAllBelow<GrowthFundItem>(Inactive::Include)) row->SetPackState();
}
