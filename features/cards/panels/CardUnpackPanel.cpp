#include "features/cards/panels/CardUnpackPanel.h"

#include "content/bundles/AssetBundleManager.h"
#include "economy/RewardDataManager.h"
#include "engine/core/Str.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "engine/time/FastForward.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/cards/CardSounds.h"
#include "features/cards/panels/CardView.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

// Seconds.
constexpr double kUntilTear[] = {0.96, 0.72, 0.48};  // in the animations of an epic pack, a rare one, a common one
constexpr double kAfterBurst = 0.1, kFirstCard = 0.1, kBetweenCards = 0.2, kFadeIn = 0.2, kFlight = 0.3;
constexpr double kBeforeTurn = 0.5, kTurnAway = 0.25, kTurnTo = 0.2;
constexpr double kAfterLastTurns = 1.2, kBeforePutAway = 0.6, kFadeOut = 0.6, kPutAway = 0.7, kPunchSeconds = 0.2;

constexpr double kTurningScale = 1.5, kPutAwayScale = 0.3, kPunch = 0.25;
constexpr double kTremble = 4, kRareTremble = 9;  // degrees
constexpr Vec2 kBelowCards{0, -560};
constexpr const char* kTutorialKey = "CardSystem_Tutorial_1";

void Play(AudioKind kind) { SoundBase::Instance()->PlaySound(kind); }

// Null off the map.
Object* BarIcon() {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  return bar ? bar->itemSlots[SortingBarSlotPanel::kCard]->infinityImage->object : nullptr;
}

void GoIntoBar(Object& card) {
  card.SetActive(false);
  Play(AudioKind::MapIcon_ItemJumpIn);
  if (Object* icon = BarIcon()) {
    CompleteTweens(icon);
    PunchScale(icon, {kPunch, kPunch, 0}, kPunchSeconds, 2);
  }
}

}  // namespace

void CardUnpackPanel::InitData(const CardPackData& cardPack, std::vector<CardSet> sets) {
  pack = cardPack;
  cardSets = std::move(sets);
}

void CardUnpackPanel::OpenPackAnimPrepare() {
  cardPackImage->sprite = pack.packIcon;
  for (const CardDraw::Drawn& drawn : CardDraw(cardSets).Open(pack)) {
    Object* card = Instantiate(originCard.Get(), cardPackPanel.Get());
    card->name = Str("Card", showCards.size() + 1);
    card->SetActive(true);
    card->SetLocalPosition(startPos->LocalPosition());
    card->SetLocalScale(0);
    card->Get<AlphaGroup>()->alpha = 0;
    CardView& view = *card->Get<CardView>();
    view.Show(drawn.card);
    view.SetFaceDown(true);
    view.button().SetListener(this, [this, index = showCards.size()] { StartRoutine(FlipOverTargetCard(index)); });
    showCards.push_back({view, drawn.isNew});
  }
  opening = StartRoutine(OpenPackAnim());
}

Vec3 CardUnpackPanel::PlaceOf(size_t index) const {
  return positions.at(showCards.size() - 1)->Children().at(index)->LocalPosition();
}

// ----- out of the pack

Routine CardUnpackPanel::OpenPackAnim() {
  co_await NextFrame();
  int kind = pack.Type() == TotalItemType::EpicPack ? 0 : pack.Type() == TotalItemType::RarePack ? 1 : 2;
  cardPackImage->SetEnabled(false);
  cardPackSpine->object->SetActive(true);
  Play(AudioKind::CARDPACK_OPEN);
  CallAfter("tear", kUntilTear[kind], [this] {
    if (!isSpread) Play(CardSounds::kTear);
  });
  co_await cardPackSpine->Play(Str("0", kind + 1));
  cardPackSpine->object->SetActive(false);
  cardPackBackEffect->SetActive(false);
  cardPackEffects.at(kind)->SetActive(true);
  co_await Seconds(kAfterBurst);
  cardDetailPanel->SetActive(true);
  co_await InitAnimShow();
}

Routine CardUnpackPanel::InitAnimShow() {
  for (size_t i = 0; i < showCards.size(); ++i) {
    co_await Seconds(i == 0 ? kFirstCard : kBetweenCards);
    Object* card = showCards[i].view->object;
    Play(AudioKind::CARD_SHOW);
    FadeTo(card->Get<AlphaGroup>(), 1, kFadeIn);
    MoveLocalTo(card, PlaceOf(i), kFlight).SetEase(Ease::OutBack);
    ScaleTo(card, 1, kFlight).SetEase(Ease::OutBack);
  }
  co_await Seconds(kFlight);
  EndSpread();
}

void CardUnpackPanel::QuickSkipShow() {
  if (isSpread) return;
  opening.Stop();
  for (Object* part : {cardPackImage->object, cardPackSpine->object, cardPackBackEffect.Get()}) part->SetActive(false);
  cardDetailPanel->SetActive(true);
  for (size_t i = 0; i < showCards.size(); ++i) {
    Object* card = showCards[i].view->object;
    KillTweens(card);
    card->SetLocalPosition(PlaceOf(i));
    card->SetLocalScale(1);
    card->Get<AlphaGroup>()->alpha = 1;
  }
  EndSpread();
}

void CardUnpackPanel::EndSpread() {
  isSpread = true;
  clickArea->SetActive(false);
  claimBtn->SetActive(true);
  CheckTutorial();
}

void CardUnpackPanel::CheckTutorial() {
  if (Preferences::GetInt(kTutorialKey) != 0 || showCards.empty()) return;
  Preferences::SetInt(kTutorialKey, 1);
  Preferences::Save();
  Guide& guide = *MenuHub::SharedGuide();
  guide.target = showCards.front().view->object;
  guide.bRect = guide.showOKBtn = true;
  guide.showTipHand = false;
  guide.SetTipsText("CardSystem_Tutorial_Fir");
  guide.tipsPos = kBelowCards;  // above them, its button would lie on the title
  guide.SetCallback([first = showCards.front().view] {
    if (first) first->button().Click();
  });
  guide.Show();
}

// ----- turning

Routine CardUnpackPanel::FlipOverTargetCard(size_t index) {
  if (std::exchange(showCards[index].isTurned, true)) co_return;
  if (std::ranges::all_of(showCards, &Slot::isTurned)) hint->SetActive(false);
  Ref<CardView> view = showCards[index].view;
  view->button().onClick.Clear();
  view->object->SetAsLastSibling();
  Play(view->card.IsRare() ? AudioKind::CARD_FLIP_HIGH : AudioKind::CARD_FLIP_LOW);
  co_await PunchAngle(view->object, view->card.IsRare() ? kRareTremble : kTremble, kBeforeTurn);
  co_await ScaleTo(view->object, {0, kTurningScale, 1}, kTurnAway).SetEase(Ease::OutSine);
  view->SetFaceDown(false);
  view->newIcon->SetActive(showCards[index].isNew);
  if (view->card.IsGolden()) {
    Play(CardSounds::kGoldenCard);
  } else if (showCards[index].isNew) {
    Play(CardSounds::kNewCard);
  }
  co_await ScaleTo(view->object, 1, kTurnTo).SetEase(Ease::InSine);
  if (showCards[index].isNew || view->card.IsRare()) view->Burst();
}

// ----- putting away

void CardUnpackPanel::OverQuit() {
  if (!isSpread || std::exchange(isClosing, true)) return;
  RewardDataManager::Instance().OnMulClaimEnd();
  StartRoutine(QuitCardPutIn());
}

Routine CardUnpackPanel::QuitCardPutIn() {
  TouchHold hold;
  claimBtn->SetActive(false);
  cardDetailPanel->SetActive(false);
  bool wereAllTurned = std::ranges::all_of(showCards, &Slot::isTurned);
  for (size_t i = 0; i < showCards.size(); ++i) StartRoutine(FlipOverTargetCard(i));
  // Also one that was tapped a moment ago is still turning.
  auto isFaceDown = [](const Slot& slot) { return slot.view->cardBack->object->Active(); };
  while (std::ranges::any_of(showCards, isFaceDown)) co_await NextFrame();
  if (!wereAllTurned) {
    FastForward::Hold seen;
    co_await Seconds(kAfterLastTurns);
  }
  for (const Slot& slot : showCards) {
    if (!slot.isNew) slot.view->ShowFragments();
  }
  if (!std::ranges::all_of(showCards, &Slot::isNew)) Play(CardSounds::kFragments);
  co_await Seconds(kBeforePutAway);

  FadeTo(background.Get(), 0, kFadeOut);
  Vec3 bar = (BarIcon() ? BarIcon() : startPos.Get())->Position();
  Sequence flights(this);
  for (size_t i = 0; i < showCards.size(); ++i) {
    Object* card = showCards[i].view->object;
    double start = kBetweenCards * static_cast<double>(i);
    flights.Insert(start, ScaleTo(card, kPutAwayScale, kPutAway).SetEase(Ease::OutQuad));
    flights.Insert(start,
                   MoveTo(card, bar, kPutAway).SetEase(Ease::OutQuad).OnDone(card, [card] { GoIntoBar(*card); }));
  }
  co_await flights;

  AssetBundleManager::Names bundles;
  for (const CardSet& set : cardSets) bundles.push_back(set.abSetName());
  AssetBundleManager::Instance().UnloadAssetBundle(bundles, true);
  Destroy(object);
}
