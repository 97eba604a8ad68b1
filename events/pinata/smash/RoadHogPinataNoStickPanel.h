// Over the piñata's yard, when the sticks are gone: one for an advert, once a visit, or some for coins. Its X ends the
// visit.
#pragma once

#include "events/pinata/smash/PinataMainManager.h"
#include "foundation/player/Note.h"

class RoadHogPinataNoStickPanel : public MenuPanel {
 public:
  Ref<Object> haveAdsPanel, noAdsPanel;  // one of them is shown
  Ref<Text> price, bought;
  int costCoin = 1000, coinBuyStickNum = 5;
  FIELDS_ON(MenuPanel, haveAdsPanel, noAdsPanel, price, bought, costCoin, coinBuyStickNum)
  METHODS_ON(RoadHogPinataNoStickPanel, MenuPanel, OnClose, OnCoinBuyClick, OnAdsBuyClick, CloseHaveAdsPanel)

  static inline const Note<bool> hasWatched{"OnFreeStickClick", Until::Map};

  Ref<PinataMainManager> pinataGameManager;

  void OnClose();
  void OnCoinBuyClick();
  void OnAdsBuyClick();  // it was watched, and its stick is credited
  void CloseHaveAdsPanel();

  void OnEnable() override;
};
