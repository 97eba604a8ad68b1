// How every panel shows one item: an icon, a count, marks for "unlimited" and "done". A template may leave out any
// part; what answers a bool says whether the part it needs was there.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"
#include "ui/shell/panels/ExtraAttach.h"

class Image;
class ItemPackage;
class Sprite;
class Text;
struct SubItemData;

class ItemSlot : public Component {
 public:
  OptionalRef<Text> rewardText;
  OptionalRef<Image> iconImage;  // its first child, if it has one, is the framed slot of portraits
  OptionalRef<Image> backImage, infinityImage;
  OptionalRef<Object> CompleteObj;
  std::vector<Ref<Object>> effects;
  FIELDS(ItemSlot, rewardText, iconImage, backImage, infinityImage, CompleteObj, effects)

  // ----- an item at once
  void QuickSet(const SubItemData& data);               // the amount, and the mark of unlimited boosters
  void SetImageAndNumber(TotalItemType type, int num);  // coins as a pile that fits them
  void ShowFirstReward(const ItemPackage& reward);

  // ----- part by part
  virtual bool SetText(const std::string& text);
  virtual void SetInfinity(bool flag);
  bool SetImage(const Asset<Sprite>& sprite, bool useOrigin = false);  // useOrigin: as large as it was drawn
  bool SetImageAndSetSize(const Asset<Sprite>& sprite, bool isNativeSize);
  static void SetImageSize(Image& image);          // its rectangle takes the picture's shape
  bool SetBackImage(const Asset<Sprite>& sprite);  // false too when nothing changes
  void ShowCoinPile(int coins);
  void SetImageCanBeHeadIcon(TotalItemType type);
  std::function<void(Asset<Sprite>)> ImageSetter();  // for the icon service; does nothing once the slot has gone
  void SetComplete(bool isComplete) { SetActive(CompleteObj, isComplete); }
  void SetEffect(bool flag);
  void HideSlot() { ShowImages(false); }
  void ShowSlot() { ShowImages(true); }

  // ----- motion
  bool setTextDouble(TotalItemType type, bool isTight, int tempNum);  // counts up to twice as many
  void FadeAndDestorySelf(double time);

  // Nothing in the game calls these.
  virtual void PlayEffectAnim(const std::string& keyFlag, std::function<void()> callback);

 private:
  void ShowImages(bool on);
  void CountUp(TotalItemType type, int num, int step);
};

// A slot with further parts, which features look up by name.
class ExtraExtendItemSlot : public ItemSlot {
 public:
  std::vector<ExtraAttach> extraAttachs;
  FIELDS_ON(ItemSlot, extraAttachs)

  Object* TryGetUI(std::string_view targetName) const;  // null when there is none
  template <class T>
  T* TryGetUI(std::string_view targetName) const {
    Object* target = TryGetUI(targetName);
    return target ? target->Get<T>() : nullptr;
  }
};

class ItemSlot_Christmas : public ExtraExtendItemSlot {};

// A slot whose count stands on a ribbon, with another ribbon for what is unlimited.
class RibbonItemSlot : public ItemSlot {
 public:
  OptionalRef<Text> extraText;
  OptionalRef<Object> normalArea, inifinityArea;
  FIELDS_ON(ItemSlot, extraText, normalArea, inifinityArea)

  bool SetText(const std::string& text) override;
  void SetInfinity(bool flag) override;
};

// How many of an item the player owns, on a badge that hides when there are none.
class ItemNumRemind : public Component {
 public:
  Ref<Text> text;
  OptionalRef<Object> controlObject;
  TotalItemType target = TotalItemType::None;
  FIELDS(ItemNumRemind, text, controlObject, target)
  METHODS(ItemNumRemind, Refresh)

  void Refresh();
  void OnEnable() override { Refresh(); }
};
