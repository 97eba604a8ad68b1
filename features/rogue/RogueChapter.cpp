#include "features/rogue/RogueChapter.h"

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "features/rogue/tables/RogueTables.h"

int RogueChapter::Saved(std::string_view what) const { return Preferences::GetInt(Str("R_C_", id, "_", what)); }

void RogueChapter::Save(std::string_view what, int value) const {
  Preferences::SetInt(Str("R_C_", id, "_", what), value);
}

int RogueChapter::RewardLineTarget(int chest) const {
  return std::array{rewardLineTarget_1, rewardLineTarget_2, rewardLineTarget_3}.at(chest - 1);
}

const ItemPackage& RogueChapter::RewardChest(int chest) const {
  return *std::array{&rewardChest_1, &rewardChest_2, &rewardChest_3}.at(chest - 1);
}

bool RogueChapter::CanGetReward(int chest) const {
  return hasComplete() || hasCompleteLines() >= RewardLineTarget(chest);
}

bool RogueChapter::GetRewardHasGet(int chest) const { return Saved(Str("R_", chest)) == 1; }
void RogueChapter::SetRewardHasGet(int chest) const { Save(Str("R_", chest), 1); }

ItemPackage RogueChapter::GetGameReward(int completeLines, bool isComplete) const {
  return Orbis::Config::RogueChapterTemplateManager::Instance().GetCompleteReward(id, completeLines, isComplete);
}
