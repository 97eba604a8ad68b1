#include "features/passes/season/GoldenPassPieces.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/SetLayer.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/sound/SoundBase.h"
#include "profile/Wardrobe.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr double kTitleRestsAt = 0.767, kChestOpensAt = 2.266;  // seconds
constexpr int kChests = 8;

}  // namespace

void GoldenPassUpsidePanel::UpdateButtonRemind() { GoldenPassSystem::instance()->UpdateButtonRemind(); }
void GoldenPassUpsidePanel::CheckRefreshButtonRemind() { GoldenPassSystem::instance()->CheckRefreshButtonRemind(); }

void GoldenPassSubZeroSlot::Wake() {
  auto item = static_cast<TotalItemType>(type.Get());
  if (item == TotalItemType::None) return;
  bool isPortrait = Wardrobe::IsHeadIconType(item);
  showImage->object->SetActive(!isPortrait);
  goldenBorderSlot->object->SetActive(isPortrait);
  SpriteManager::Instance()->ShowIcon(isPortrait ? Ref<Image>(goldenBorderSlot->iconImage) : showImage, item);
  showText->content = GameStrings::ToSlotString(item, true, count.Get());
}

void GoldenPassPrefab::OnStart() {
  GoldenPassSystem* pass = GoldenPassSystem::Running();
  std::string name = Str(pass ? pass->nowSeason->seasonName : "", "_", id);
  Asset<Template> piece = AssetBundleManager::Instance().LoadAsset<Template>(GoldenPassSystem::kBundle, name,
                                                                             WhileThere(this, [this] { OnStart(); }));
  if (!piece) return;
  SetLayerWithChildren(*Instantiate(piece, object), object->layer);
  ShowTitleAnimator();
}

void GoldenPassPrefab::ShowTitleAnimator() {
  Skeleton* title = id == "PanelBack" ? object->GetBelow<Skeleton>() : nullptr;
  if (!title) return;
  title->StartAfresh();
  title->Play("active");
  title->Queue("idle", true, kTitleRestsAt);
}

void GoldenPassIconSwitch::OnEnable() {
  GoldenPassSystem* pass = GoldenPassSystem::Running();
  if (!originPanel || !pass) return;
  SetActive(originPanel, pass->nowSeason->id == targetSeasonId);
  SetActive(targetPanel, pass->nowSeason->id != targetSeasonId);
}

void GoldenPassSpineChest::ShowChest(std::function<void()> onChestOpen) {
  SetActive(chestFollowEffect, false);
  SetActive(chestFollowEffect2, false);
  int number = std::clamp(passChest.Get(), 1, kChests);
  std::string name = Str("0", number);
  chestCurSkeAni->StartAfresh();
  chestCurSkeAni2->StartAfresh();
  chestCurSkeAni->object->SetActive(number < kChests);
  if (number < kChests) chestCurSkeAni->Play(name);
  chestCurSkeAni2->Play(number < kChests ? name + "-2" : name);
  CallAfter("open", kChestOpensAt, [=, this] {
    SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN);
    SetActive(chestFollowEffect, true);
    if (onChestOpen) onChestOpen();
  });
}
