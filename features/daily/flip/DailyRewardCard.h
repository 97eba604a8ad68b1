// One card of the daily card flip.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "foundation/plain/ItemData.h"

class DailyRewardCardManager;
class ItemSlot;
class Skeleton;

class DailyRewardCard : public Component {
 public:
  Ref<Skeleton> card;
  std::vector<Ref<Object>> effects;  // while it gathers itself; the light behind its face; the burst
  Ref<ItemSlot> followPanel;         // its reward, which follows the card's size
  TotalItemType rewardType = TotalItemType::Coin;
  int rewardNum = 0;
  FIELDS(DailyRewardCard, card, effects, followPanel, rewardType, rewardNum)
  METHODS(DailyRewardCard, OnClick)

  bool Hasflip() const { return hasflip; }
  bool IsWon() const { return hasflip && !quickFlip; }
  void OnClick();
  void FlipToShow();  // only to show what was missed

  void Wake() override;
  void LateFrame() override;

 private:
  void Flip(const char* animation);
  void PlayEffects(double time);

  Ref<DailyRewardCardManager> manager;
  bool hasflip = false, hasEnd = false, quickFlip = false;
};
