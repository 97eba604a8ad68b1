// Shows the final place in a leaderboard, and what it earns. It gives nothing itself.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Object.h"

class Button;
class ItemPackage;
class Text;

class PersonRankGetRewardPanel : public Component {
 public:
  std::vector<Ref<Object>> Panels;  // for the places 1, 2, 3, up to 20, and the rest
  std::vector<Ref<Button>> Buttons;
  std::vector<Ref<Object>> RewardContents;  // for the podium, and for the rest; the first child is an ItemSlot
  Ref<Text> RankText;
  FIELDS(PersonRankGetRewardPanel, Panels, Buttons, RewardContents, RankText)

  void ShowRewardPanel(const ItemPackage& package, int rank, const std::function<void()>& callBack);
};
