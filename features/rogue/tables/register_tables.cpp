#include "content/tables/TableCheck.h"
#include "features/rogue/RogueTalentType.h"
#include "features/rogue/tables/RogueTables.h"

using namespace Orbis::Config;

namespace {

void CheckTowerRuns(TableCheck& check) {
  auto& stages = RogueStatusTemplateManager::Instance();
  auto& levels = RogueLevelTemplateManager::Instance();
  for (const RogueChapterTemplate& chapter : RogueChapterTemplateManager::Instance().Items())
    check.Expect<RogueChapterTemplate>(stages.GetItemTemplate(chapter.StatusUse), chapter.ID, "StatusUse",
                                       chapter.StatusUse, "a stage of the table");
  for (const RogueStatusTemplate& stage : stages.Items()) {
    bool bossIsKnown = stage.BossTarget == 0 || RogueBossTemplateManager::Instance().GetItemTemplate(stage.BossTarget);
    check.Expect<RogueStatusTemplate>(bossIsKnown, stage.ID, "BossTarget", stage.BossTarget, "a boss of the table");
    check.Expect<RogueStatusTemplate>(stage.Lines % 2 == 0, stage.ID, "Lines", stage.Lines, "an even number");
    for (int i = 0; i < stage.TotalLength; ++i)
      check.Expect<RogueStatusTemplate>(levels.GetItemTemplate(stage.StartOrder + i), stage.ID, "TotalLength",
                                        stage.StartOrder + i, "a row of the level table");
  }
  for (const RogueLevelTemplate& row : levels.Items())
    check.Expect<RogueLevelTemplate>(row.UseLinesNum % 2 == 0, row.ID, "UseLinesNum", row.UseLinesNum,
                                     "an even number");
  for (const RogueTalentTemplate& talent : RogueTalentTemplateManager::Instance().Items()) {
    check.ExpectNamed<RogueTalentType, RogueTalentTemplate>(talent.TalentId, "SkillType", talent.SkillType);
    check.Expect<RogueTalentTemplate>(talent.Limited.empty() || talent.Limit(), talent.TalentId, "Limited",
                                      talent.Limited, "a zone and its chapters, as in 1-2");
  }
}

}  // namespace

void RegisterRogueTables() {
  Tables::Add<RogueBossTemplateManager, RogueChapterTemplateManager, RogueLevelTemplateManager,
              RogueSkillTemplateManager, RogueStatusTemplateManager, RogueTalentTemplateManager>();
  Tables::AddCheck("tower runs", CheckTowerRuns);
}
