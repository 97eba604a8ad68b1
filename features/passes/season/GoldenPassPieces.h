// Small components of the season pass's templates.
#pragma once

#include <string>

#include "features/passes/screens/PassHeader.h"
#include "foundation/player/Note.h"
#include "ui/kit/rewards/ChestSpines.h"

class ItemSlot;

class GoldenPassUpsidePanel : public PassHeader {
 protected:
  void UpdateButtonRemind() override;
  void CheckRefreshButtonRemind() override;
};

// Shows the featured reward that comes with the golden track.
class GoldenPassSubZeroSlot : public Component {
 public:
  static inline const Note<int> type{"GoldenPass_GoldenItemType"}, count{"GoldenPass_GoldenItemNum"};

  Ref<Image> showImage;
  Ref<Text> showText;
  Ref<ItemSlot> goldenBorderSlot;  // for a portrait
  FIELDS(GoldenPassSubZeroSlot, showImage, showText, goldenBorderSlot)

  void Wake() override;
};

// Stands for a piece that each season may have in its own look: the template "<season's name>_<id>", if there is one.
class GoldenPassPrefab : public Component {
 public:
  std::string id;
  FIELDS(GoldenPassPrefab, id)

  void OnStart() override;
  void OnEnable() override { ShowTitleAnimator(); }

 private:
  void ShowTitleAnimator();
};

// Marks a picture that a season may replace by that name.
class GoldenPassSprite : public Component {
 public:
  std::string spriteName;
  FIELDS(GoldenPassSprite, spriteName)
};

// Shows one object during a certain season, and the other during all the rest.
class GoldenPassIconSwitch : public Component {
 public:
  OptionalRef<Object> originPanel, targetPanel;
  int targetSeasonId = 0;
  FIELDS(GoldenPassIconSwitch, originPanel, targetPanel, targetSeasonId)

  void OnEnable() override;
};

// The chest of "Prefabs/UI/GoldenPass_Chest", whose look is `passChest`.
class GoldenPassSpineChest : public BaseChestSpine {
 public:
  Ref<Skeleton> chestCurSkeAni, chestCurSkeAni2;  // the chest; the light behind it, or all of the eighth
  OptionalRef<Object> chestFollowEffect2;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni, chestCurSkeAni2, chestFollowEffect2)

  void ShowChest(std::function<void()> onChestOpen) override;
};
