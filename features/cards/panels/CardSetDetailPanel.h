// One set with its nine cards. A tap on a missing one offers to spend a wild card on it.
#pragma once

#include <vector>

#include "features/cards/CardSet.h"
#include "ui/shell/panels/MenuPanel.h"

class Button;
class CardSetProgress;
class CardView;

class CardSetDetailPanel : public MenuPanel {
 public:
  Ref<Image> title;
  Ref<Image> completeBar;
  Ref<CardSetProgress> uncompleteBar;
  Ref<Object> tutorialArea;  // holds the cards
  Ref<Object> showCardGetArea, showCardGetAreaPointer;
  Ref<Object> offer, noWildCard;  // in that area, one or the other
  Ref<Button> useWildCard;
  Ref<Object> consoleFill;
  FIELDS_ON(MenuPanel, title, completeBar, uncompleteBar, tutorialArea, showCardGetArea, showCardGetAreaPointer, offer,
            noWildCard, useWildCard, consoleFill)
  METHODS_ON(CardSetDetailPanel, MenuPanel, HideOffer, ConsoleOpenNowActiveCardsOnClick)

  void Init(const CardSet& targetSet);
  void TargetCardClick(int flag);
  void TriggerWildCardGet(int cardId);
  void HideOffer() { showCardGetArea->SetActive(false); }
  void ConsoleOpenNowActiveCardsOnClick();  // ten of each

  void OnDisable() override;

 private:
  void InitCompleteBar();
  void StandOffer(int side);  // 1: above its card; -1: below, clear of the ribbon
  static void InitCardSlot(CardView& view, const Card& card);

  CardSet nowCardSet;
  std::vector<Ref<CardView>> cardSlots;
};
