// Wild cards on their way from their button to the sets that they fill.
#include <map>

#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardSounds.h"
#include "features/cards/book/CardPanelManager.h"
#include "features/cards/book/CardSetTile.h"
#include "features/cards/panels/CardSetProgress.h"
#include "features/cards/panels/CardView.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"

namespace {

// Seconds.
constexpr double kAfterScroll = 0.1, kWildTime = 0.4, kBetweenCards = 0.25, kPerCard = 0.15, kDim = 0.2;
constexpr double kFlip = 2.7 * 0.267, kShine = 1, kCardRe = 0.2, kCardShow = 0.7, kCardHide = 0.3, kTargetTime = 0.2;
constexpr double kBarFills = 0.6;

constexpr double kDimAlpha = 0.7, kLargeWildScale = 3, kScaleValue = 2, kLandingScale = 0.2, kTileSwell = 1.07;
constexpr Vec3 kOutOfSight{2, -10, 0};  // world units from the book, for the right column

void Play(AudioKind kind) { SoundBase::Instance()->PlaySound(kind); }

}  // namespace

CardSetTile* CardPanelManager::TileOf(const CardSet& set) const {
  Object* row = loopListView->ShownRow(RowOf(set.id));
  return row ? row->Child((set.id - 1) % 2)->Get<CardSetTile>() : nullptr;
}

Vec3 CardPanelManager::PlaceOf(const CardSet& set) const {
  if (CardSetTile* tile = TileOf(set)) return tile->object->Position();
  return object->Position() + Vec3{set.id % 2 ? -kOutOfSight.x : kOutOfSight.x, kOutOfSight.y, 0};
}

Object* CardPanelManager::TakeWildCard() {
  ShowWildCards(shownWildCards - 1);
  Play(AudioKind::CARD_SHOW);
  Object* card = Instantiate(recieveCardPrefab.Get(), recieveCardPrefab->Parent());
  card->SetActive(true);
  card->SetPosition(wildCardButton->Position());
  return card;
}

void CardPanelManager::FillTile(const CardSet& set) {
  Play(AudioKind::MapIcon_ItemJumpIn);
  CardSetTile* tile = TileOf(set);
  if (!tile) return;
  if (tile->progress->object->Active()) tile->progress->sideBar->PlayBarQuickFill(set.GetCollectProgress().progress);
  Sequence()
      .Append(ScaleTo(tile->object, kTileSwell, kTargetTime / 2))
      .Append(ScaleTo(tile->object, 1, kTargetTime / 2));
}

void CardPanelManager::EndSpending() {
  SetBusy(false);
  CallAfter("repaint", kBarFills, [this] { Reload(); });
}

Routine CardPanelManager::PlayUseWildCardAnimCor(std::vector<int> cardIds) {
  SetBusy(true);
  std::map<const CardSet*, int> counts;  // in the order of the table
  for (int id : cardIds) ++counts[CardCollection::GetCardSet(id)];
  loopListView->MoveToRow(RowOf(counts.begin()->first->id));
  co_await Seconds(kAfterScroll);
  for (auto [set, count] : counts) {
    for (int i = 0; i < count; ++i) {
      Object* card = TakeWildCard();
      MoveTo(card, PlaceOf(*set), kWildTime).OnDone(card, [card] { Destroy(card); });
      co_await Seconds(kBetweenCards);
    }
    co_await Seconds(count * kPerCard - kAfterScroll);
    FillTile(*set);
  }
  EndSpending();
}

Routine CardPanelManager::PlayUseOneWildCardAnimCor(int cardId) {
  SetBusy(true);
  CardSet set = *CardCollection::GetCardSet(cardId);
  loopListView->MoveToRow(RowOf(set.id));
  co_await Seconds(kAfterScroll);

  useWildCardBg->object->SetActive(true);
  FadeTo(useWildCardBg.Get(), kDimAlpha, kDim);
  Ref<Object> wild = TakeWildCard();
  MoveLocalTo(wild.Get(), {}, kWildTime);
  co_await ScaleTo(wild.Get(), kLargeWildScale, kWildTime);
  Destroy(wild);
  co_await RevealCard(CardCollection::GetCardsSet({&cardId, 1}).front());

  FadeTo(useWildCardBg.Get(), 0, kDim);
  MoveTo(filledCard->object, PlaceOf(set), kCardHide);
  co_await ScaleTo(filledCard->object, kLandingScale, kCardHide);
  filledCard->object->SetActive(false);
  useWildCardBg->object->SetActive(false);
  FillTile(set);
  EndSpending();
}

Routine CardPanelManager::RevealCard(Card card) {
  Ref<Object> spinning = wildCardFilpSpine->object, face = filledCard->object;
  spinning->SetActive(true);
  spinning->SetLocalScale(1);
  Play(CardSounds::kWildSpin);
  wildCardFilpSpine->Play("animation", true);
  co_await ScaleTo(spinning.Get(), kScaleValue, kFlip);
  spinning->SetActive(false);

  Play(card.IsGolden() ? CardSounds::kGoldenCard : AudioKind::CARD_FLIP_HIGH);
  face->SetActive(true);
  face->SetLocalPosition({});
  face->SetLocalScale(kScaleValue);
  filledCard->Show(card);
  wildCardFilpEffect2->SetActive(true);
  co_await Seconds(kShine);
  wildCardFilpEffect2->SetActive(false);
  ScaleTo(face.Get(), 1, kCardRe).SetEase(Ease::OutBounce);
  co_await Seconds(kCardShow);
}
