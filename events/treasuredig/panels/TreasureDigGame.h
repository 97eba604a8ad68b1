// The page on which the player digs. It decides and pays nothing: it asks the DigSite, and shows what that answers.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Static.h"
#include "engine/objects/Template.h"
#include "events/treasuredig/rules/DigSite.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class DigCard;
class DigPartSlots;
class DigStageBar;
class Text;
class TreasureCountDownTimer;
class TreasureDigActivity;

class TreasureDigGame : public MenuPanel {
 public:
  static inline Static<bool> usingGuide{false};  // the next board points at a card

  Asset<Template> originCard;
  Ref<Object> targetPanel;  // of the cards
  Ref<DigPartSlots> fragmentPanel;
  Ref<DigStageBar> stageBar;
  Ref<Object> chestImage;
  std::vector<Vec2> path;  // of the chest, to where it opens
  std::string chestSkin;   // in which it does: a template of "Prefabs/UI/"
  Ref<Object> targetShovel;
  Ref<Text> showDigCountText;
  Ref<Object> buyButton, advertButton;
  std::vector<Ref<Text>> gains;  // on both: how many shovels they bring
  Ref<Object> searchButton;      // for levels that pay shovels
  Ref<TreasureCountDownTimer> saleButton;
  Ref<CountDownBar> countDown;
  Ref<Object> blocker;  // takes all touches during a ceremony
  Ref<Object> mascot;   // steps aside while the guide's own speaks
  FIELDS_ON(MenuPanel, originCard, targetPanel, fragmentPanel, stageBar, chestImage, path, chestSkin, targetShovel,
            showDigCountText, buyButton, advertButton, gains, searchButton, saleButton, countDown, blocker, mascot)
  METHODS_ON(TreasureDigGame, MenuPanel, OnBuyMoreChanceClick, AdsFreeDigSuccess, OnSearchForNewPlayClick, OnSaleClick,
             OnGamePlayClick)

  void InitSelf(TreasureDigActivity& dig);
  void ShowArrivedShovels(int count);  // they were credited before their flight

  // ----- its buttons
  void OnCardClick(int flag);
  void OnBuyMoreChanceClick();
  void AdsFreeDigSuccess();
  void OnSearchForNewPlayClick();
  void OnSaleClick();
  void OnGamePlayClick();

  void Wake() override;
  void Frame() override;

 private:
  void InitCards();
  void ShowShovels(int count);
  void OfferAdvert(bool isOffered);
  void ShowGuide();

  void FlyCoins(const DigCard& from, int coins);
  void FlyExtraDigs();
  Routine CollectTreasurePart(Ref<DigCard> card);
  Routine OpenExhibitChest(double after);
  Routine FlyChest();

  Ref<TreasureDigActivity> activity;
  std::optional<DigSite> site;  // from InitSelf on
  std::vector<Ref<DigCard>> cards;
  int shownShovels = 0;
  bool isChestShown = false;
};
