#include "features/goals/levelreward/LevelRewardSystem.h"

#include <algorithm>

#include "account/review/PlayerReviewSystem.h"
#include "content/remote/JsonUtil.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/text/LocalizedText.h"
#include "foundation/data/PlayerPrefLink.h"
#include "map/LevelsMap.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char* kProcess = "ReachLevelReward";
constexpr int kRatedLevel = 1000;
// Heights on the reward panel, in design pixels.
constexpr double kOutOfSight = 10000, kItemsY = -424, kClaimY = -680, kTitleY = 350;
constexpr double kRowsCloser = 0.3;

}  // namespace

ItemPackage LevelRewardData::Package() const {
  ItemPackage package;
  for (ItemData entry :
       {ItemData(Reward_ID_1, Reward_Num_1), ItemData(Reward_ID_2, Reward_Num_2), ItemData(Reward_ID_3, Reward_Num_3),
        ItemData(Reward_ID_4, Reward_Num_4), ItemData(Reward_ID_5, Reward_Num_5)}) {
    if (entry.num != 0) package.AddItem(entry.Entry());
  }
  return package;
}

void LevelRewardSystem::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  LoadJsonData();
  CheckNowLevel();
}

void LevelRewardSystem::LoadJsonData() {
  auto list = JsonUtil::LoadRemoteAbleJson<LevelRewardDataList>("LevelReward").value_or(LevelRewardDataList());
  levelrewards.clear();
  for (const LevelRewardData& row : list.levelRewardDatas) levelrewards.emplace_back(row.RewardLevel, row.Package());
}

void LevelRewardSystem::CheckNowLevel() {
  PlayerPrefLink<int> levelRewardLink("levelRewardCount");
  int newest = LevelsMap::NowLevel(), seen = levelRewardLink.GetValue(newest);
  Preferences::Together together;
  levelRewardLink.SetValue(newest);
  if (newest != seen + 1) return;
  auto found = std::ranges::find_if(levelrewards, [&](const auto& row) { return row.first == seen; });
  if (found != levelrewards.end()) GetTargetLevelReward(found->first, found->second);
}

void LevelRewardSystem::GetTargetLevelReward(int levelNum, const ItemPackage& reward) {
  Grant grant = Rewards::Credit(reward, nullptr, "LevelReward");
  auto show = [=, this, counters = RewardManager::Instance().KeepCountersWaiting()] {
    MenuShop::Instance()->RewardPanel().WhenFree([=, this] { Show(levelNum, grant); });
  };
  ProcessManager::Instance().Register(kProcess, show, PopupOrder::kOwed);
}

void LevelRewardSystem::Show(int levelNum, const Grant& grant) {
  auto done = [levelNum, end = ProcessManager::Instance().EndOf(kProcess)] {
    if (levelNum == kRatedLevel) PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::LEVEL_THOUSAND);
    end();
  };
  MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
  panel.bannerHeightDelta = kOutOfSight;
  panel.SetMidAndClaimYoffset(kItemsY, kClaimY);
  if (Object* title = GetPanelUpside(levelNum)) panel.AddExtraTempUIObject(*title, {0, kTitleY});
  MenuShop::Instance()->ShowReward(grant, {.done = done});
  panel.ItemsPositionShrink(0, kRowsCloser);
}

Object* LevelRewardSystem::GetPanelUpside(int levelNum) {
  Object* title = InstantiateTargetMountUI("LevelRewardTitle", MenuHub::Root());
  if (!title) return nullptr;
  auto& slot = *title->Get<ExtraExtendItemSlot>();
  slot.SetText(Str(levelNum));
  slot.TryGetUI<LocalizedText>("LevelNumTip")->SetParameter("NumValue", Str(levelNum));
  return title;
}
