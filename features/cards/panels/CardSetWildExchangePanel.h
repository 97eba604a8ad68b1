// Offers to turn all surplus copies into fragments.
#pragma once

#include <vector>

#include "features/cards/Card.h"
#include "ui/shell/panels/MenuPanel.h"

class CyclePool;
class Text;

class CardSetWildExchangePanel : public MenuPanel {
 public:
  Ref<CyclePool> slotPool;
  Ref<Object> outputContent;
  Ref<Text> showNumText;
  FIELDS_ON(MenuPanel, slotPool, outputContent, showNumText)
  METHODS_ON(CardSetWildExchangePanel, MenuPanel, OnClaimClick)

  void Init();
  void OnClaimClick();
  void OnStart() override { Init(); }

 private:
  void InitCycleSlot(Object& slot, int order);

  std::vector<Card> nowExchangeCardList;
  int coinTotalNum = 0;  // fragments
};
