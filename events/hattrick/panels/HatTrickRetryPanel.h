// The clown's offer: who pays goes on, who doesn't falls back to the start of his stage, and is asked once more before.
#pragma once

#include <functional>
#include <vector>

#include "events/hattrick/rules/HatLadder.h"
#include "ui/shell/panels/MenuPanel.h"

class HatTrickBulbArea;
class Text;

class HatTrickRetryPanel : public MenuPanel {
 public:
  std::vector<Ref<Text>> prices;
  Ref<Object> offer, secondChance, close;
  Ref<HatTrickBulbArea> bulbs;  // of the second chance: they go out
  FIELDS_ON(MenuPanel, prices, offer, secondChance, close, bulbs)
  METHODS_ON(HatTrickRetryPanel, MenuPanel, OnPayClick, OnNotPayClick, GiveUp)

  // Of these one is called, once.
  std::function<void(HatLadder::Climb)> climbed;
  std::function<void(int fromLevel)> fell;

  void OnPayClick();
  void OnNotPayClick();
  void GiveUp();

  void OnStart() override;
};
