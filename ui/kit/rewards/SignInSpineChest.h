// The chest of "Prefabs/UI/SignIn_Chest", which springs open at once. Who opens one first leaves its colour on the
// blackboard:
//
//   SignInSpineChest::color.Set(4);
//   Rewards::Give(prize, mark, {.chest = "SignIn_Chest"});
#pragma once

#include <string>

#include "foundation/player/Note.h"
#include "ui/kit/rewards/ChestSpines.h"

class SignInSpineChest : public BaseChestSpine {
 public:
  static constexpr const char* kColor = "LabourDayChestId";
  static inline const Note<int> color{kColor};

  Ref<Skeleton> chestCurSkeAni;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni)

  static std::string GetAnimName(int index);  // 2 red, 3 yellow, 4 cyan, 5 green, 7 violet, else blue
  void ShowChest(std::function<void()> onChestOpen) override;

 private:
  void PopItemsUp();
};
