#include "features/cards/panels/CardSetDetailPanel.h"

#include <cmath>

#include "activities/tasks/RecordManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardLooks.h"
#include "features/cards/CardSystem.h"
#include "features/cards/panels/CardSetProgress.h"
#include "features/cards/panels/CardView.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/runtime/WidgetHelpers.h"

namespace {

constexpr int kColumns = 3;
constexpr double kPointerStep = 120;  // design pixels that the offer moves towards the middle for a card beside it
constexpr int kConsoleCopies = 10;

}  // namespace

void CardSetDetailPanel::Init(const CardSet& targetSet) {
  nowCardSet = targetSet;
  title->sprite = CardLooks::Data()->cardSetTitleSprites.at(CardLooks::GetColorFlag(nowCardSet.backColor));
  title->object->GetBelow<LocalizedText>()->SetTerm(nowCardSet.setName);
  GameUtils::ChangeTextOutline(*title->object->GetBelow<Text>(), CardLooks::TextColor(nowCardSet));
  InitCompleteBar();
  HideOffer();
  consoleFill->SetActive(ConsoleManager::HasOpenConsole());
  cardSlots.clear();
  for (CardView* view : tutorialArea->GetAllBelow<CardView>()) {
    int flag = static_cast<int>(cardSlots.size());
    cardSlots.emplace_back(view);
    InitCardSlot(*view, nowCardSet.cards().at(flag));
    view->button().SetListener(this, [this, flag] { TargetCardClick(flag); });
  }
}

void CardSetDetailPanel::InitCompleteBar() {
  completeBar->sprite = CardLooks::Data()->cardSetCompleteBar;
  completeBar->object->SetActive(nowCardSet.isComplete());
  uncompleteBar->object->SetActive(!nowCardSet.isComplete());
  uncompleteBar->Show(nowCardSet);
}

void CardSetDetailPanel::InitCardSlot(CardView& view, const Card& card) {
  int count = card.GetLocalNum();
  if (count < 1) return view.ShowMissing(card);
  view.Show(card);
  std::string seenKey = Str("Card_", card.cardId, "_NewGet");
  view.newIcon->SetActive(!Preferences::Has(seenKey));
  Preferences::SetInt(seenKey, 1);
  if (count > 1) view.ShowCount(Str("+", count));
}

void CardSetDetailPanel::TargetCardClick(int flag) {
  const CardView& view = *cardSlots.at(flag);
  if (view.card.GetLocalNum() > 0) return;
  double x = (flag % kColumns - 1) * kPointerStep;
  showCardGetArea->SetActive(true);
  showCardGetArea->SetPosition(view.object->Position());
  showCardGetArea->SetLocalPosition(showCardGetArea->LocalPosition() - Vec3{x, 0, 0});
  showCardGetAreaPointer->SetLocalPosition({x, showCardGetAreaPointer->LocalPosition().y, 0});
  StandOffer(flag < kColumns ? -1 : 1);
  offer->SetActive(CardCollection::WildCards() > 0);
  noWildCard->SetActive(!offer->Active());
  useWildCard->SetListener(this, [this, id = view.card.cardId] { TriggerWildCardGet(id); });
}

void CardSetDetailPanel::StandOffer(int side) {
  auto stand = [](Object& part, int side) {
    Vec3 place = part.LocalPosition();
    part.SetLocalPosition({place.x, side * std::abs(place.y), place.z});
  };
  for (Object* part : {showCardGetAreaPointer->Parent(), offer.Get(), noWildCard.Get()}) stand(*part, side);
  stand(*showCardGetAreaPointer, -side);
  showCardGetAreaPointer->SetLocalScale({1, static_cast<double>(side), 1});
}

void CardSetDetailPanel::TriggerWildCardGet(int cardId) {
  HideOffer();
  CloseObj();
  CardSystem::instance()->UseOneWildCard(cardId);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::WildCard_Convert_To_MissCard_Set);
}

void CardSetDetailPanel::ConsoleOpenNowActiveCardsOnClick() {
  bool wasComplete = nowCardSet.isComplete();
  nowCardSet.InitAllCard(std::vector(nowCardSet.cardIds.size(), kConsoleCopies));
  Init(CardSet(nowCardSet));
  if (!wasComplete) RecordManager::Instance().RecordTargetAchieve(RecordType::CARDSET_COLLECT, 1, 0);
  CardSystem::instance()->RepaintBook();
}

void CardSetDetailPanel::OnDisable() {
  if (nowCardSet.id > 0 && AssetBundleManager::Exists())
    AssetBundleManager::Instance().UnloadAssetBundle(nowCardSet.abSetName(), true);
}
