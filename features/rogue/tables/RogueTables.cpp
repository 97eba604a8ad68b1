/*
 * Turns table rows into the plain data that the run and the talents work with. Lookups by ID give
 * an empty result for an unknown chapter, and the zone queries filter the converted chapters in
 * table order. Rewards and talent limits are worked out here from the raw columns.
 */
#include "features/rogue/tables/RogueTables.h"

#include <algorithm>

using namespace Orbis::Config;

RogueChapter RogueChapterTemplateManager::GetTransfer(const RogueChapterTemplate& row) {
  // The values are matched by position, so the order must follow the fields of RogueChapter; two
  // swapped ints would still compile.
  return {row.ID,
          row.Belong,
          row.StatusUse,
          row.DropBallDamage,
          row.BeforeEpisodess,
          row.AfterEpisodess,
          row.RewardLineTarget_1,
          row.RewardLineTarget_2,
          row.RewardLineTarget_3,
          ToPackage(row.RewardChest_1s),
          ToPackage(row.RewardChest_2s),
          ToPackage(row.RewardChest_3s)};
}

std::optional<RogueChapter> RogueChapterTemplateManager::GetRogueChapter(int Id) const {
  const RogueChapterTemplate* row = Find(Id);
  return row ? std::optional(GetTransfer(*row)) : std::nullopt;
}

std::vector<RogueChapter> RogueChapterTemplateManager::GetRogueChapters(int belong) const {
  std::vector<RogueChapter> chapters = GetRogueChapters();
  std::erase_if(chapters, [&](const RogueChapter& chapter) { return chapter.belong != belong; });
  return chapters;
}

int RogueChapterTemplateManager::GetTargetBelongChaptersProgress(int belong) const {
  std::vector<RogueChapter> chapters = GetRogueChapters(belong);
  // Counting stops at the first gap: complete, complete, open, complete gives 2. A zone without
  // chapters gives 0.
  return static_cast<int>(std::ranges::find_if_not(chapters, &RogueChapter::hasComplete) - chapters.begin());
}

ItemPackage RogueChapterTemplateManager::GetCompleteReward(int chapterId, int completeLines, bool isComplete) const {
  const RogueChapterTemplate* row = Find(chapterId);
  if (!row) return {};
  ItemPackage reward = ToPackage(row->BasicRewards);
  for (const auto& bonus : row->LineBonuss) {
    // Half an item is taken off and the rest cut to a whole number: 0.1 a row over 30 rows is 3 -
    // 0.5 = 2.5, so 2 are given. Below 1.5 the bonus is left out.
    int count = static_cast<int>(bonus.Number * completeLines - 0.5);
    if (count >= 1) reward.AddItem(bonus.Name, count);
  }
  // The basic and the line rewards are paid for an incomplete run as well.
  return isComplete ? reward + ToPackage(row->ClearBonuss) : reward;
}

std::vector<RogueSkillData> RogueSkillTemplateManager::LoadData() const {
  // Matched by position like the chapters; the row's ID itself becomes the skill type.
  return Each([](const RogueSkillTemplate& row) {
    return RogueSkillData{row.Name,
                          static_cast<RogueSkillType>(row.ID),
                          row.SkillType,
                          row.RepeatMax,
                          static_cast<float>(row.ReachWeight),
                          static_cast<float>(row.EffectLevel),
                          row.DependType,
                          row.DependNum};
  });
}

// value() throws when the table holds a name that gives no talent type.
RogueTalentType RogueTalentTemplate::Type() const { return FromName<RogueTalentType>(SkillType).value(); }

// "2-3" means three chapters of zone 2. Text that isn't two numbers around one dash, the empty one
// included, sets no limit.
std::optional<RogueTalentLimit> RogueTalentTemplate::Limit() const {
  std::vector<std::string_view> parts = Split(Limited, "-");
  if (parts.size() != 2) return std::nullopt;
  std::optional<int> zone = ToNumber<int>(parts[0]), chapters = ToNumber<int>(parts[1]);
  return zone && chapters ? std::optional(RogueTalentLimit{*zone, *chapters}) : std::nullopt;
}
