#include "features/rogue/map/RogueMainPanel.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "economy/Rewards.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/UIRect.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/map/RogueZoneMap.h"
#include "features/rogue/tables/RogueTables.h"
#include "ui/kit/items/BaseItemShow.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/rewards/ChestSpines.h"

namespace {
constexpr std::array kChestLooks{2, 6, 7};  // of "GoldenPass_Chest"
constexpr Vec3 kPreviewBeside{0.65, 0, 0};  // in the world
constexpr double kNeedsHeight = 78;         // design pixels
}  // namespace

void RogueMainPanel::Init(int targetId) {
  nowChapters = Orbis::Config::RogueChapterTemplateManager::Instance().GetRogueChapters();
  if (loopListView->IsInit()) {
    loopListView->SetCount(maxLength());
  } else {
    loopListView->Init(maxLength(), [this](RecyclingList& list, int index) { return OnGetItemByIndex(list, index); });
  }
  loopListView->MoveToRow(LastNotOpenChest());
  CheckEpisodePlayRequire();
  ShowZone(targetId);
}

int RogueMainPanel::LastNotOpenChest() const {
  for (int row = 0; row < maxLength(); ++row) {
    if (!nowChapters[row / RogueChapter::kChests].GetRewardHasGet(row % RogueChapter::kChests + 1)) return row;
  }
  return maxLength() - 1;
}

const RogueChapter& RogueMainPanel::GetLastAbleChapter() const {
  auto next = std::ranges::find_if_not(nowChapters, &RogueChapter::hasComplete);
  return next == nowChapters.end() ? nowChapters.back() : *next;
}

// The first that hasn't been told yet, if the player has come that far.
void RogueMainPanel::CheckEpisodePlayRequire() {
  for (const RogueChapter& chapter : nowChapters) {
    if (!chapter.hasComplete()) {
      if (!chapter.hasPlayBeforeEpisode())
        RogueMapUI::instance()->PlayStory(chapter.beforeEpisodes, [chapter] { chapter.SetPlayedBeforeEpisode(); });
      return;
    }
    if (!chapter.hasPlayAfterEpisode())
      return RogueMapUI::instance()->PlayStory(chapter.afterEpisodes, [chapter] { chapter.SetPlayedAfterEpisode(); });
  }
}

void RogueMainPanel::ShowZone(int zone) {
  if (showMap && showMap->belongTo != zone) DestroyNow(showMap->object);
  if (!showMap) {
    auto map = AssetBundleManager::Instance().LoadAsset<Template>(RogueMapUI::kBundle, Str("Rogue_Zone_", zone));
    showMap = Instantiate(map, targetZoneParent.Get())->Get<RogueZoneMap>();
  }
  showMap->Init();
  UIRect::Of(targetZoneParent.Get())->SetAnchoredPosition({0, showMap->GetNowMarkYdelta()});
}

// ----- the chests

Object* RogueMainPanel::OnGetItemByIndex(RecyclingList& list, int index) {
  const RogueChapter& chapter = nowChapters.at(index / RogueChapter::kChests);
  int chest = index % RogueChapter::kChests + 1;
  Object* row = list.NewRow(Str("Slot_", chest));
  Ref<ItemSlot> slot = row->Get<ItemSlot>();
  slot->SetText(Str(index / RogueChapter::kChests + 1, "_", chapter.RewardLineTarget(chest)));
  ShowChest(*slot, chapter, chest);
  Button& button = *row->Get<Button>();
  button.onClick.RemoveOwner(this);
  button.onClick.Add(this, [=, this] { OnChestClick(slot, chapter, chest); });
  return row;
}

void RogueMainPanel::ShowChest(ItemSlot& slot, const RogueChapter& chapter, int chest) {
  bool isClaimed = chapter.GetRewardHasGet(chest);
  slot.iconImage->object->SetActive(!isClaimed);
  slot.backImage->object->SetActive(isClaimed);
  slot.effects.at(0)->SetActive(!isClaimed && chapter.CanGetReward(chest));
}

void RogueMainPanel::OnChestClick(Ref<ItemSlot> slot, const RogueChapter& chapter, int chest) {
  if (chapter.GetRewardHasGet(chest)) return;
  if (chapter.CanGetReward(chest)) return OpenTargetChest(*slot, chapter, chest);
  preview->OnRewardShowBtnClick(chapter.RewardChest(chest), *slot->object->Children().front(), kPreviewBeside);
  needs->SetParameter("ROWS", Str(chapter.RewardLineTarget(chest)));
  needs->SetParameter("CHAPTER_NUM", Str(chapter.id));
  // Of a chest at the list's end the preview stays in sight.
  UIRect &bubble = *UIRect::Of(preview->object), &page = *UIRect::Of(preview->object->Parent());
  double reach = (page.Height() - bubble.Height()) / 2 - kNeedsHeight;
  bubble.SetAnchoredY(std::clamp(bubble.anchoredPosition.y, -reach, reach));
}

void RogueMainPanel::OpenTargetChest(ItemSlot& slot, const RogueChapter& chapter, int chest) {
  passChest.Set(kChestLooks.at(chest - 1));
  Rewards::Give(chapter.RewardChest(chest), [&] { chapter.SetRewardHasGet(chest); },
                {.source = RogueMapUI::kName, .quickGet = 1, .chest = "GoldenPass_Chest"});
  ShowChest(slot, chapter, chest);
}

// ----- the run

void RogueMainPanel::OnStartGameClick() {
  RogueMapUI::instance()->StartRun(GetLastAbleChapter());
  Close();
}
