#include "ui/kit/items/ItemSlot.h"

#include "economy/InitScript.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr int kDoubleSteps = 5;
constexpr Vec3 kSquashed{0.75, 0.8, 0};
constexpr double kSwollen = 1.25, kStepSeconds = 0.1, kLastStepSeconds = 0.01;

}  // namespace

void ItemSlot::QuickSet(const SubItemData& data) {
  SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(data.type, ImageSetter());
  SetText(GameStrings::ToSlotString(data));
  SetInfinity(ItemPackage::IsTotalItemTypeInfinity(data.type));
}

void ItemSlot::SetImageAndNumber(TotalItemType type, int num) {
  SpriteManager::Instance()->GetSpriteByItemTypeAsync(type, num, ImageSetter());
  SetText(GameStrings::ToSlotString(type, true, num));
}

void ItemSlot::ShowFirstReward(const ItemPackage& reward) {
  std::vector<SubItemData> items = reward.GetItems();
  if (items.empty()) return;
  SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(items[0].type, ImageSetter());
  SetText(GameStrings::ToSlotString(items[0]));
}

// ----- part by part

bool ItemSlot::SetText(const std::string& text) {
  if (!rewardText) return false;
  rewardText->content = text;
  return true;
}

void ItemSlot::SetInfinity(bool flag) {
  if (infinityImage) infinityImage->object->SetActive(flag);
}

bool ItemSlot::SetImage(const Asset<Sprite>& sprite, bool useOrigin) {
  if (!iconImage) return false;
  iconImage->sprite = sprite;
  if (useOrigin) iconImage->SetNativeSize();
  return true;
}

bool ItemSlot::SetImageAndSetSize(const Asset<Sprite>& sprite, bool isNativeSize) {
  if (!SetImage(sprite)) return false;
  if (isNativeSize) SetImageSize(*iconImage);
  return true;
}

void ItemSlot::SetImageSize(Image& image) {
  if (!image.sprite) return;
  Vec2 box = image.Rectangle().Size(), own = image.sprite->Size();
  image.Rectangle().SetSize(own * (own.x > own.y ? box.x / own.x : box.y / own.y));
}

bool ItemSlot::SetBackImage(const Asset<Sprite>& sprite) {
  if (!backImage || backImage->sprite == sprite) return false;
  backImage->sprite = sprite;
  return true;
}

std::function<void(Asset<Sprite>)> ItemSlot::ImageSetter() {
  return [slot = Ref(this)](Asset<Sprite> sprite) {
    if (slot) slot->SetImage(sprite);
  };
}

void ItemSlot::ShowCoinPile(int coins) {
  SpriteManager::Instance()->GetSpriteByItemTypeAsync(TotalItemType::Coin, coins, ImageSetter());
}

void ItemSlot::SetImageCanBeHeadIcon(TotalItemType type) {
  if (!iconImage) return;
  SpriteManager::Instance()->ShowIcon(iconImage, type);
  Object* framed = iconImage->object->Child(0);
  if (!framed) return;
  bool isHead = kHeadIconItems.Holds(type);
  iconImage->SetEnabled(!isHead);
  framed->SetActive(isHead);
  ItemSlot* portrait = isHead ? framed->GetBelow<ItemSlot>(Inactive::Include) : nullptr;
  if (portrait) SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(type, portrait->ImageSetter());
}

void ItemSlot::SetEffect(bool flag) {
  for (const Ref<Object>& effect : effects) SetActive(effect, flag);
}

void ItemSlot::ShowImages(bool on) {
  if (iconImage) iconImage->object->SetActive(on);
  if (infinityImage) infinityImage->object->SetActive(on);
}

// ----- motion

bool ItemSlot::setTextDouble(TotalItemType type, bool, int tempNum) {
  if (!rewardText) return false;
  CountUp(type, tempNum, 1);
  return true;
}

void ItemSlot::CountUp(TotalItemType type, int num, int step) {
  bool isLast = step == kDoubleSteps;
  rewardText->content = GameStrings::ToSlotString(type, true, isLast ? 2 * num : num + num / kDoubleSteps * step);
  rewardText->object->SetLocalScale(kSquashed);
  Tween swell = ScaleTo(rewardText->object, kSwollen, isLast ? kLastStepSeconds : kStepSeconds);
  if (!isLast) swell.OnDone(this, [=, this] { CountUp(type, num, step + 1); });
}

void ItemSlot::FadeAndDestorySelf(double time) {
  for (Graphic* graphic : object->GetAllBelow<Graphic>(Inactive::Include)) FadeTo(graphic, 0, time);
  Destroy(object, time);
}

// ----- its kin

Object* ExtraExtendItemSlot::TryGetUI(std::string_view targetName) const {
  return FindAttach(extraAttachs, targetName);
}

bool RibbonItemSlot::SetText(const std::string& text) {
  if (extraText) extraText->content = text;
  return ItemSlot::SetText(text);
}

void RibbonItemSlot::SetInfinity(bool flag) {
  if (infinityImage) return ItemSlot::SetInfinity(flag);
  SetActive(inifinityArea, flag);
  SetActive(normalArea, !flag);
}

void ItemNumRemind::Refresh() {
  int count = InitScript::GetItemTypeNum(target);
  SetActive(controlObject, count > 0);
  text->content = Str(count);
}

// ----- nothing in the game calls these

void ItemSlot::PlayEffectAnim(const std::string&, std::function<void()> callback) {
  if (callback) callback();
}
