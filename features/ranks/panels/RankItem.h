// A player's row in the list of a leaderboard.
#pragma once

#include <functional>
#include <memory>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "features/ranks/core/RankEntry.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/Palette.h"

class AnimData;
class ChangeNamePanel;
class Image;
class ItemSlot;
class Observers;
class Sprite;
class Text;

class RankItem : public Component {
 public:
  Ref<Image> BaseboardImage, CupNumBGImage, RankNumIconImage;  // all else lies on the first
  Ref<Text> CupNum, PlayerName, RankNum;
  Ref<Object> RewardParent;
  Ref<ItemSlot> CoinRewardSolt, OtherRewardItemSlot, HeadIconItemSlot;
  OptionalRef<::ChangeNamePanel> ChangeNamePanel;
  Ref<Object> EditName;   // in the player's own row, until he has given himself a name
  int nameBoxOffset = 0;  // design pixels from the list's top; negative, since the list cuts off what is above
  Palette SelfColor = Palette::Orange, NormalCupNumColor = Palette::Dark;
  Asset<Sprite> NormalBaseboardSprite, SelfBaseboardSprite, NormalCupNumBGImage, SelfCupNumBGImage;
  std::vector<Asset<Sprite>> RankSprites;  // of the podium
  FIELDS(RankItem, BaseboardImage, CupNumBGImage, RankNumIconImage, CupNum, PlayerName, RankNum, RewardParent,
         CoinRewardSolt, OtherRewardItemSlot, HeadIconItemSlot, ChangeNamePanel, EditName, nameBoxOffset, SelfColor,
         NormalCupNumColor, NormalBaseboardSprite, SelfBaseboardSprite, NormalCupNumBGImage, SelfCupNumBGImage,
         RankSprites)
  METHODS(RankItem, Rename)

  RankEntry recordData;
  bool isSelf = false;
  ItemPackage recordReward;
  std::function<void(Vec3 place, const ItemPackage&)> action;  // a tap on its chest

  void ShowItem();
  virtual void ShowRewardItem();
  void Anim(int index);  // slides in, after those above it
  void ShowChangeNamePanel();
  void Rename();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 protected:
  bool IsOnPodium() const { return recordData.rank <= kPodium; }
  size_t PodiumStep() const { return static_cast<size_t>(std::clamp(recordData.rank, 1, kPodium) - 1); }

 private:
  void ShowName();
  void SetHeadIcon();

  std::shared_ptr<AnimData> slide;
};

class PeakRankItem : public RankItem {};

// The podium's rewards are chests, which a tap looks into.
class PersonRankItem : public RankItem {
 public:
  Ref<Image> ChestSprite;
  std::vector<Asset<Sprite>> ChestSprites;
  FIELDS_ON(RankItem, ChestSprite, ChestSprites)
  METHODS_ON(PersonRankItem, RankItem, ShowChest)

  void ShowRewardItem() override;
  void ShowChest();
};
