#include "features/passes/christmas/GoldenPass_ChristmasPanel.h"

#include <algorithm>

#include "engine/objects/Template.h"
#include "engine/ui/UIRect.h"
#include "features/passes/christmas/GoldenPass_ChristmasSystem.h"
#include "profile/Wardrobe.h"
#include "ui/shell/guide/TutorialQuickOpen.h"

namespace {

constexpr double kHeading = 155;  // design pixels above the first row

GoldenPass_ChristmasSystem& System() { return *Ref(GoldenPass_ChristmasSystem::instance()); }

}  // namespace

bool GoldenPass_ChristmasSlot::PressesOn(bool isNormal) {
  PassTrack& track = panel->Track();
  TotalItemType first = track.ShownReward(Tier(), isNormal).GetFirstItem().type;
  if (track.GetUseChestId(Tier(), isNormal) != 0 || !Wardrobe::IsCharacterType(first)) return false;
  TutorialQuickOpen& preview = *panel->object->Get<GoldenPass_ChristmasPanel>()->openCharacter;
  preview.openLock = static_cast<int>(first) - static_cast<int>(TotalItemType::CharacterIcon_1);
  preview.Trigger();
  return true;
}

void GoldenPass_ChristmasPanel::InitPanel(DateTime end, bool isNoBarFillAnim) {
  double rowHeight = originPrefab->Height();
  for (int tier = 0; tier < Track().TierCount(); ++tier) {
    if (tier >= std::ssize(rewardSlotList))
      rewardSlotList.emplace_back(Instantiate(originPrefab->object, outputPanel->object)->Get<PassSlot>());
    PassSlot& row = *rewardSlotList[tier];
    UIRect::Of(row.object)->SetAnchoredY(-kHeading - (tier + 0.5) * rowHeight);
    row.object->SetActive(true);
    row.InitSlot(*this, tier);
  }
  outputPanel->SetHeight(kHeading + Track().TierCount() * rowHeight);
  PassPanel::InitPanel(end, isNoBarFillAnim);
}

PassTrack& GoldenPass_ChristmasPanel::Track() { return GoldenPass_ChristmasModel::Get(); }

PassSlot* GoldenPass_ChristmasPanel::TryGetTargetGoldenPassSlot(int tier) {
  return tier < std::ssize(rewardSlotList) ? rewardSlotList[tier].Get() : nullptr;
}

void GoldenPass_ChristmasPanel::LocateSeasonNowState(int state) {
  outputPanel->SetAnchoredY(state == 0 ? 0 : std::min(kHeading + (state - 1) * originPrefab->Height(), ScrollRange()));
}

PassPanel::Unseen GoldenPass_ChristmasPanel::TakeUnseen() {
  auto& model = GoldenPass_ChristmasModel::Get();
  Unseen from{model.unlockPlayLink.GetValue(), model.oldProgressLink.GetValue()};
  model.unlockPlayLink.SetValue(model.GetState());
  model.SaveNowProgress();
  return from;
}

void GoldenPass_ChristmasPanel::OnBuybuttonClick() { System().OnBuyGoldenPassClick(); }
void GoldenPass_ChristmasPanel::ShowHelp() { System().ShowTutorialPanel(); }
void GoldenPass_ChristmasPanel::OnClaimed() { System().CheckRefreshButtonRemind(); }

void GoldenPassUpsidePanel_Christmas::UpdateButtonRemind() { System().UpdateButtonRemind(); }
void GoldenPassUpsidePanel_Christmas::CheckRefreshButtonRemind() { System().CheckRefreshButtonRemind(); }
