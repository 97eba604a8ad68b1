// What stands around the items on the reward panel.
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/objects/SetLayer.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/rewards/BasicRewardPanel.h"
#include "ui/shell/TapKeeper.h"

namespace {

constexpr size_t kBannerPlace = 2;  // in the fade list
constexpr int kItemsInOneRow = 3;
constexpr double kClaimY = -555, kClaimYWithNote = -600, kNoteY = -377, kLowNoteY = -740;

void SetY(const Ref<Object>& part, double y) { part->Get<UIRect>()->SetAnchoredPosition({0, y}); }

}  // namespace

void MenuShopRewardPanel::SetTitle(const std::string& key) { TitleText->SetTerm(key); }

void MenuShopRewardPanel::SetBannerTextI2(const std::string& title) {
  hasOwnTitle = true;
  SetTitle(title);
}

void MenuShopRewardPanel::PlaceBanner() {
  if (double height = std::exchange(bannerHeightDelta, 0); height != 0)
    return bannerGameObject->SetLocalPosition({0, height, 0});
  bannerGameObject->SetPosition(subPositions[totalItemCount <= kItemsInOneRow ? 0 : 1]->Position());
}

void MenuShopRewardPanel::ReSetBannerImage() {
  SetActive(std::exchange(needRemoveGOs[kBannerPlace], bannerGameObject), false);
  bannerGameObject->SetActive(true);
}

void MenuShopRewardPanel::SetSecondaryText(const std::string& title) {
  secondaryTextGameObject->Get<LocalizedText>()->SetTerm(title);
  secondaryTextGameObject->SetActive(!isGetting);
  SetY(claimBtn, kClaimYWithNote);
  SetY(secondaryTextGameObject, std::ssize(itemDatas) > kItemsInTwoRows ? kLowNoteY : kNoteY);
}

void MenuShopRewardPanel::AddExtraTempUIObject(Object& UIobject, Vec2 deltaPosition, std::string objectName) {
  UIobject.SetParent(object, Place::KeepLocal);
  SetLayerWithChildren(UIobject, object->layer);
  UIobject.SetLocalScale(1);
  UIobject.GetOrAdd<UIRect>().SetAnchoredPosition(deltaPosition);
  Ref<Object>& entry = extraShowItem[objectName.empty() ? UIobject.name : objectName];
  if (entry.Get() != &UIobject) Destroy(std::exchange(entry, UIobject));
  needRemoveGOs.emplace_back(UIobject);
}

void MenuShopRewardPanel::SetMidAndClaimYoffset(double midYoffset, double claimYoffset) {
  SetY(midPanel, midYoffset);
  SetY(claimBtn, claimYoffset);
}

void MenuShopRewardPanel::SetDoubleClaimShow(bool isDouble, Action doubleAction) {
  doubleClaimPanel->SetActive(isDouble);
  claimBtn->SetActive(!isDouble);
  doubleClaimPanel->Child(0)->SetLocalScale(1);
  doubleClaimBtn->object->SetLocalScale(1);
  doubleClaimBtn->onClick.Clear();
  if (doubleAction) doubleClaimBtn->SetListener(std::move(doubleAction));
}

// ----- the items

void MenuShopRewardPanel::DoubleItems() {
  if (!CanChangeItems()) return;
  for (auto [type, num] : itemDatas) {
    if (Object* item = ObjectOf(type)) item->Get<ItemSlot>()->setTextDouble(type, false, num);
  }
  Load(gettingItemPackage * 2);
}

void MenuShopRewardPanel::ItemsPositionShrink(double xDelta, double yDelta) {
  if (!CanChangeItems()) return;
  Vec3 middle;
  for (const auto& [type, item] : itemObjects) {
    if (item) middle += item->Position() / gettingItemPackage.GetItemCount();
  }
  for (const auto& [type, item] : itemObjects) {
    if (!item) continue;
    Vec3 way = middle - item->Position();
    item->SetPosition(item->Position() + Vec3(way.x * xDelta, way.y * yDelta));
  }
}

// ----- going and coming back

void MenuShopRewardPanel::VanishUI(double time) {
  for (const Ref<Object>& part : needRemoveGOs) Vanish(part.Get(), time);
}

void MenuShopRewardPanel::VanishTexts(double time) {
  for (const auto& [type, item] : itemObjects) {
    ItemSlot* slot = item ? item->Get<ItemSlot>() : nullptr;
    if (slot && slot->rewardText) Vanish(slot->rewardText->object, time);
  }
}

void MenuShopRewardPanel::ShowDecoration() {
  isGetting = isDoubleGetting = false;
  backGround->Get<TapKeeper>()->SetEnabled(false);
  ReSetBannerImage();
  for (const Ref<Object>& part : needRemoveGOs) {
    if (!part) continue;
    CompleteTweens(part.Get());
    part->SetActive(part != secondaryTextGameObject);
  }
  SetDoubleClaimShow(false, nullptr);
}

void MenuShopRewardPanel::InitAllData() {
  CancelCall("fade");
  CancelCall("claim");
  for (const auto& [name, extra] : std::exchange(extraShowItem, {})) Destroy(extra);
  needRemoveGOs.resize(ownFadeList);
  ShowDecoration();
  SetMidAndClaimYoffset(0, kClaimY);
  claimBtn->SetLocalScale(1);
  KillTweens(backGround.Get());
  backGround->SetActive(true);
  backGroundImage->color = {};
  backGroundImage->receivesTouches = true;
  MenuShop::Instance()->showRewardGo->SetActive(false);
  waitTime = -1;
  itemSpeed = 1;
  claimAction = nullptr;
  hasOwnTitle = false;
  SetTitle("CONGRATULATIONS");
}

// ----- nothing in the game calls these

void MenuShopRewardPanel::SetBannerImage(Object& newBanner) {
  bannerGameObject->SetActive(false);
  newBanner.SetParent(bannerGameObject->Parent(), Place::KeepLocal);
  SetLayerWithChildren(newBanner, object->layer);
  newBanner.SetPosition(bannerGameObject->Position());
  newBanner.SetActive(true);
  needRemoveGOs[kBannerPlace] = newBanner;
}

void MenuShopRewardPanel::SetUI(bool isShow) {
  if (isTaken) return;
  if (!isShow && !object->Active()) StopApplauseOnce();
  object->SetActive(!isShow);
  for (const Ref<Object>& part : {bannerGameObject, claimBtn, backGround, closeBtn}) part->SetActive(isShow);
}
