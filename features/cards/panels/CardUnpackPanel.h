// Opens one pack: it is torn open, its cards fly out face down, the player turns them, and they go into the bottom bar.
// The cards are the player's before anything moves.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "features/cards/CardDraw.h"

class CardView;
class Skeleton;

class CardUnpackPanel : public Component {
 public:
  Ref<Image> background, cardPackImage;
  Ref<Skeleton> cardPackSpine;
  Ref<Object> cardPackBackEffect;
  std::vector<Ref<Object>> cardPackEffects;  // the burst of an epic pack, a rare one, a common one
  Ref<Object> cardDetailPanel, hint;         // the words around the spread; how to turn a card
  Ref<Object> cardPackPanel, originCard, startPos;
  std::vector<Ref<Object>> positions;  // their children are the places of one card, of two...
  Ref<Object> clickArea, claimBtn;
  FIELDS(CardUnpackPanel, background, cardPackImage, cardPackSpine, cardPackBackEffect, cardPackEffects,
         cardDetailPanel, hint, cardPackPanel, originCard, startPos, positions, clickArea, claimBtn)
  METHODS(CardUnpackPanel, QuickSkipShow, OverQuit)

  void InitData(const CardPackData& cardPack, std::vector<CardSet> sets);
  void OpenPackAnimPrepare();
  void QuickSkipShow();  // all cards lie in their places at once
  void OverQuit();       // turns those that are left, and puts all away

 private:
  struct Slot {
    Ref<CardView> view;
    bool isNew = false, isTurned = false;
  };

  Routine OpenPackAnim();
  Routine InitAnimShow();
  void EndSpread();
  void CheckTutorial();
  Routine FlipOverTargetCard(size_t index);
  Routine QuitCardPutIn();
  Vec3 PlaceOf(size_t index) const;

  CardPackData pack;
  std::vector<CardSet> cardSets;
  std::vector<Slot> showCards;
  RoutineHandle opening;
  bool isSpread = false, isClosing = false;
};
