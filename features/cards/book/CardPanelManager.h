// The book: the bottom bar's page with a tile for each set, the wild cards and the bar of fragments.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/objects/Object.h"
#include "features/cards/CardSet.h"
#include "ui/shell/TouchHold.h"

class BaseFillBar;
class CardSetTile;
class CardView;
class Observers;
class RecyclingList;
class Skeleton;
class Text;

class CardPanelManager : public Component {
 public:
  Ref<RecyclingList> loopListView;
  std::vector<Ref<Object>> needWaitObjects;  // hidden below the collection's level
  Ref<Object> waitLevelPage;                 // shown in their place
  Ref<Object> wildCardButton, fragmentButton, exchangeButton, alldownloadButton, taskReminder, exchangeReminder;
  Ref<Text> wildCardCountText;
  Ref<BaseFillBar> fillBar;
  Ref<Object> rewardEffect, wildCardFilpEffect;  // when the bar is full; when its wild cards have arrived
  // ----- for spending wild cards
  Ref<Object> recieveCardPrefab, wildCardFilpEffect2;
  Ref<CardView> filledCard;
  Ref<Image> useWildCardBg;
  Ref<Skeleton> wildCardFilpSpine;
  FIELDS(CardPanelManager, loopListView, needWaitObjects, waitLevelPage, wildCardButton, fragmentButton, exchangeButton,
         alldownloadButton, taskReminder, exchangeReminder, wildCardCountText, fillBar, rewardEffect,
         wildCardFilpEffect, recieveCardPrefab, wildCardFilpEffect2, filledCard, useWildCardBg, wildCardFilpSpine)
  METHODS(CardPanelManager, OnWildCardClick, OnWildCardProgressClick, OnExchangePanelOnClick, OnSetTargetClick,
          OnTutorialButtonClick, OnAllDownloadButtonClick, OnGetCardPack)

  void Init();  // at each visit
  void ShowWaitLevelPass();
  void Reload();
  void OpenCardSet(const CardSet& cardSet);

  void OnWildCardClick();
  void OnWildCardProgressClick();
  void OnExchangePanelOnClick();
  void OnSetTargetClick();
  void OnTutorialButtonClick();
  void OnAllDownloadButtonClick();
  void OnGetCardPack();  // for developers: every fourth tap gives a pack

  // They only show what has been saved (CardPanelManagerWild.cpp).
  void PlayUseWildCardAnim(std::vector<int> cardIds) { StartRoutine(PlayUseWildCardAnimCor(std::move(cardIds))); }
  void PlayUseOneWildCardAnim(int cardId) { StartRoutine(PlayUseOneWildCardAnimCor(cardId)); }

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  static int RowOf(int setId) { return (setId - 1) / 2; }
  void FillRow(Object& row, int index);
  void OnTileClick(const CardSet& set);
  void ScrollToNews();
  void OnArrived();
  void UpdateTaskReminder();
  void ShowWildCards(int count);
  std::function<void()> Later(std::function<void()> call);  // dropped once the book has gone
  // The book is on the screen and nothing lies over it: a guide or a merge may begin.
  bool IsAtRest() const;
  void SetBusy(bool busy);  // no touches meanwhile

  // ----- CardPanelManagerGuides.cpp
  static bool IsIntroOver();
  static void EndIntro();
  static bool IsFragmentGuideOver();
  Routine Guides();
  Routine EnterCardSystemTutorial();
  void SecondTutorial();
  Routine WildCardFragmentTutorial();
  Routine WildCardTutorial();

  // ----- CardPanelManagerMerge.cpp
  void FillBarUpdate();
  Routine PlayAnimation();
  Routine PlayFillBarAnim(int oldProgress, int nowProgress);
  void GrantWildCards(int getNum);

  // ----- CardPanelManagerWild.cpp
  Routine PlayUseWildCardAnimCor(std::vector<int> cardIds);
  Routine PlayUseOneWildCardAnimCor(int cardId);
  Routine RevealCard(Card card);
  Object* TakeWildCard();
  CardSetTile* TileOf(const CardSet& set) const;  // null while its row is out of sight
  Vec3 PlaceOf(const CardSet& set) const;
  void FillTile(const CardSet& set);
  void EndSpending();

  int rewardCardId = -1;  // the set that it has scrolled to by itself
  int shownWildCards = 0;
  int clickNum = 0;
  bool isFragmentGuideShown = false;
  std::optional<TouchHold> hold;  // it is busy
  RoutineHandle guiding, merging;
};
