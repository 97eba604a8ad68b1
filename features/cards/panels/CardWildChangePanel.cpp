/*
 * Lets the player spread wild cards over missing cards and spends them together. Init flattens the
 * incomplete sets into title rows and card rows, and the list asks for them by number. A tapped
 * slot reports to ChooseCard, which changes choosedCardIds and has the visible rows redraw their
 * marks. The choice is only a plan until OnUseClaimClick hands it to CardSystem.
 */
#include "features/cards/panels/CardWildChangePanel.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardLooks.h"
#include "features/cards/CardSystem.h"
#include "features/cards/panels/CardSetProgress.h"
#include "features/cards/panels/CardView.h"
#include "features/cards/panels/CardWildRemindManager.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

constexpr int kCardsInARow = 3;

}  // namespace

void CardWildChangePanel::Init() {
  cardSetList = CardCollection::GetUnCompleteCardStor();
  choosedCardIds.clear();
  reflectList.clear();
  for (int set = 0; set < std::ssize(cardSetList); ++set) {
    reflectList.push_back({ViewLoadData::kTitle, set});
    // Seven missing cards give rows that start at 0, 3 and 6, the last with a single card. These
    // starts share a field with kTitle, so they must stay below 99; sets of nine cards do.
    for (int first = 0; first < cardSetList[set].GetCollectProgress().Missing(); first += kCardsInARow)
      reflectList.push_back({first, set});
  }
  ShowWildCardCount();
  annoText->SetActive(cardSetList.empty());
  // The comparison picks the template to measure: rows[0] for a title, rows[1] for cards.
  auto heightOf = [this](int row) {
    return UIRect::Of(loopListView->rows.at(reflectList[row].type != ViewLoadData::kTitle).Get())->Height();
  };
  // Comes last, since both callbacks read reflectList and cardSetList.
  loopListView->Init(
      static_cast<int>(reflectList.size()), [this](RecyclingList&, int row) { return OnGetItemByIndex(row); },
      heightOf);
}

Object* CardWildChangePanel::OnGetItemByIndex(int row) {
  auto [type, index] = reflectList.at(row);
  Object* made = loopListView->NewRow(type == ViewLoadData::kTitle ? "CardTitle" : "CardSpace");
  made->Get<CardWildChangeSlot>()->Init(cardSetList[index], type, index);
  return made;
}

// With three wild cards and two cards chosen this gives 1, though the collection still holds all
// three.
int CardWildChangePanel::WildCardCount() const {
  return CardCollection::WildCards() - static_cast<int>(choosedCardIds.size());
}

void CardWildChangePanel::ShowWildCardCount() {
  wildCardText->content = Str(WildCardCount());
  remindImg->SetActive(WildCardCount() > 0);
}

void CardWildChangePanel::ChooseCard(int cardId, int cardListIndex) {
  // erase returns 0 when the card wasn't chosen, so only a new choice needs a spare wild card;
  // taking one back works even with none left.
  if (!choosedCardIds.erase(cardId)) {
    if (WildCardCount() < 1) return AnnotationController::Instance()->CreateAnnotation("WildCard_Anno1");
    choosedCardIds.insert(cardId);
  }
  ShowWildCardCount();
  // One tap can change the title's hint as well as the card's own mark, so all visible rows are
  // refreshed.
  for (Object* row : loopListView->ShownRows()) row->Get<CardWildChangeSlot>()->ShowMarks();
  CheckShowRemind(cardListIndex);
}

// Counts what the collection lacks, whatever is chosen: with three missing and two chosen it is
// still false. CheckShowRemind covers that case.
bool CardWildChangePanel::NeedsOneMore(int index) const {
  std::vector<Card> missing = cardSetList.at(index).GetUnGetCards();
  return missing.size() == 1 && !IsChosen(missing.front().cardId);
}

void CardWildChangePanel::CheckShowRemind(int index) {
  std::vector<Card> left = cardSetList.at(index).GetUnGetCards();
  // Strikes out the chosen cards. Three missing and two chosen leave one, which is pointed at if a
  // wild card remains for it.
  bool hasChosenSome = std::erase_if(left, [this](const Card& card) { return IsChosen(card.cardId); }) > 0;
  if (hasChosenSome && left.size() == 1 && WildCardCount() > 0) reminders->ShowSlotRemind(left.front().cardId);
}

Asset<Sprite> CardWildChangePanel::GetTitleSpriteByColor(NormalColor color) const {
  using enum NormalColor;
  // Colours not named here share entry 0 with blue, and an array that is too short gives no
  // sprite.
  size_t entry = color == RED ? 1 : color == GREEN ? 2 : color == VIOLET ? 3 : color == PINK ? 4 : 0;
  return entry < titleImageArray.size() ? titleImageArray[entry] : nullptr;
}

void CardWildChangePanel::OnUseClaimClick() {
  // The ids are copied out before the choice is cleared and the panel closes, as they are still
  // needed for the spending and the record.
  std::vector<int> chosen(choosedCardIds.begin(), choosedCardIds.end());
  choosedCardIds.clear();
  CloseObj();
  if (chosen.empty()) return;
  CardSystem& cards = *CardSystem::instance();
  chosen.size() == 1 ? cards.UseOneWildCard(chosen.front()) : cards.UseWildCard(chosen);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::WildCard_Convert_To_MissCard_Wild,
                                           {"CardNum", static_cast<int>(chosen.size())});
}

void CardWildChangePanel::OnTutorialClick() { CardSystem::instance()->ShowPanel("CardSetWildTipPanel"); }

// ----- a row

void CardWildChangeSlot::Init(const CardSet& cardSetData, int cardindex, int flag) {
  cardFlag = flag;
  if (title) {
    object->Get<Image>()->sprite = parentPanel().GetTitleSpriteByColor(cardSetData.backColor);
    title->object->Get<LocalizedText>()->SetTerm(cardSetData.setName);
    GameUtils::ChangeTextOutline(*title, CardLooks::TextColor(cardSetData));
    progress->Show(cardSetData);
  }
  std::vector<Card> missing = cardSetData.GetUnGetCards();
  // For a title row this is 99, past the end of the missing cards, so slots in such a row would
  // stay hidden.
  size_t place = cardindex;
  for (const Ref<CardView>& view : slots) {
    view->object->SetActive(place < missing.size());
    if (place >= missing.size()) continue;
    view->Show(missing[place++]);
    // The id is captured by value, so the tap reports the card shown now, while cardFlag is read
    // at the tap.
    view->button().SetListener(this, [this, id = view->card.cardId] { parentPanel().ChooseCard(id, cardFlag); });
  }
  ShowMarks();
}

void CardWildChangeSlot::ShowMarks() {
  SetActive(remindInfo, parentPanel().NeedsOneMore(cardFlag));
  for (const Ref<CardView>& view : slots) {
    // Slots beyond the last missing card were switched off by Init and hold no card of this row.
    if (!view->object->Active()) continue;
    view->checkIcon->SetActive(parentPanel().IsChosen(view->card.cardId));
    view->SetGrey(view->checkIcon->Active());
  }
}
