/*
 * Fills one card widget from a Card and switches it between face and back. Describe sets what both
 * sides share and clears the marks, then ShowSide picks the side. ShowCount, SetGrey and
 * ShowFragments change that state afterwards, so they have to follow Show or ShowMissing.
 */
#include "features/cards/panels/CardView.h"

#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "features/cards/CardLooks.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/UIGray.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "ui/kit/Shine.h"

namespace {

const Color kGreyLine{0.25f, 0.29f, 0.38f, 1};

}  // namespace

// The card is stored first because SetGrey, at the end, takes the outline colour from it, and
// ShowSide later reads both it and rareMark.
void CardView::Describe(const Card& shown) {
  card = shown;
  cardName->object->Get<LocalizedText>()->SetTerm(card.NameTerm());
  GameUtils::FillGameObjectWithFirstChild(starCountBar.Get(), card.cardRareLevel);
  front->sprite = CardLooks::GetTargetCardBackGround(card);
  // The bool serves as an index: 0 is the plain back, 1 the rare one.
  cardBack->sprite = CardLooks::Data()->cardBack.at(card.IsRare());
  rareMark->SetActive(card.IsRare() && !card.IsGolden());
  goldenMark->SetActive(card.IsGolden());
  for (const Ref<Object>& mark : {newIcon, checkIcon, numCount, coinArea}) mark->SetActive(false);
  SetGrey(false);
}

void CardView::Show(const Card& shown) {
  Describe(shown);
  card.SetABPictureToImage(*picture);
  ShowSide(true);
}

void CardView::ShowMissing(const Card& shown) {
  Describe(shown);
  ShowSide(false);
}

void CardView::ShowSide(bool isFace) {
  cardArea->SetActive(isFace);
  cardBack->object->SetActive(!isFace);
  // Describe leaves rareMark off for a golden card, so at most one of the two sparkles is on.
  starEffect_4->SetActive(isFace && rareMark->Active());
  starEffect_5->SetActive(isFace && card.IsGolden());
  cardTrail->SetEnabled(card.IsGolden());
}

void CardView::SetFaceDown(bool isDown) {
  ShowSide(!isDown);
  cardName->object->SetActive(!isDown);
  starCountBar->SetActive(!isDown);
}

void CardView::ShowCount(const std::string& text) {
  numCount->SetActive(true);
  numCount->GetBelow<Text>()->content = text;
}

void CardView::ShowFragments() {
  SetFaceDown(true);
  // SetFaceDown has just turned the back on, so it can be hidden only after that call; the coin
  // area is then what remains.
  for (Object* part : {cardBack->object, rareMark.Get(), goldenMark.Get()}) part->SetActive(false);
  coinArea->SetActive(true);
  coinAreaText->content = CoinText(card.cardCoinConvert());
  Burst();
}

void CardView::SetGrey(bool isGrey) {
  // Stars that are switched off are included, so they don't keep an old tint when they are shown
  // later.
  std::vector<Image*> images = starCountBar->GetAllBelow<Image>(Inactive::Include);
  images.insert(images.end(), {picture.Get(), front.Get(), numCount->Get<Image>()});
  isGrey ? UIGray::SetUIGray(images) : UIGray::Recovery(images);
  GameUtils::ChangeTextOutline(*cardName, isGrey ? kGreyLine : CardLooks::GetTargetCardTextColor(card));
}

void CardView::Burst() {
  // Off and on again, so that a burst which is still active starts anew.
  turnBurst->SetActive(false);
  turnBurst->SetActive(true);
}

Button& CardView::button() const { return *Ref(object->Get<Button>()); }
