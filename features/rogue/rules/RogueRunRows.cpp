// The rows of a run: where they come from, when they enter, and when a boss does.
#include <algorithm>

#include "features/rogue/rules/RogueRun.h"
#include "features/rogue/tables/RogueTables.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelData.h"

using namespace Orbis::Config;

namespace {

constexpr int kSafeRow = 10;  // the last one above the line when the board is at rest

// One level out of the template's range, from its bottom row up. A text that can't be read brings empty rows.
void DrawRows(int templateId, std::vector<RogueRow>& rows) {
  const RogueLevelTemplate* source = RogueLevelTemplateManager::Instance().GetRogueLevelTemplate(templateId);
  if (!source) return;
  int level = chance.Int(source->StartOrder, source->EndOrder + 1);
  auto [items, attachments] = LevelData::LoadLevelLines(level, source->UseLinesNum);
  constexpr size_t kColumns = std::tuple_size_v<decltype(RogueRow::balls)>;
  items.resize(source->UseLinesNum * kColumns);
  attachments.resize(items.size());
  for (int row = source->UseLinesNum - 1; row >= 0; --row) {
    RogueRow& drawn = rows.emplace_back();
    std::copy_n(items.begin() + row * kColumns, kColumns, drawn.balls.begin());
    std::copy_n(attachments.begin() + row * kColumns, kColumns, drawn.attachments.begin());
  }
}

}  // namespace

RogueRun RogueRun::Begin(int chapter) {
  RogueRun run{.chapter = chapter};
  auto record = RogueChapterTemplateManager::Instance().GetRogueChapter(chapter);
  const RogueStatusTemplate* row =
      record ? RogueStatusTemplateManager::Instance().GetRogueStatusTemplate(record->statusUse) : nullptr;
  if (!row) return run;
  run.stage = row->ID;
  run.bossTarget = row->BossTarget;
  run.countDown = row->CountDown;
  run.lines = row->Lines;
  run.firstTemplate = row->StartOrder;
  run.templates = row->TotalLength;
  run.skills.Init();
  run.skills.skillChooseNum = row->SkillChooseNum;
  for (int i = 0; i < run.templates; ++i) DrawRows(run.firstTemplate + i, run.rows);
  return run;
}

std::vector<RogueRow> RogueRun::LoadLines() {
  // A tower with a boss goes on until he is beaten.
  while (bossTarget != 0 && LinesWaitToLoad() < lines) {
    size_t before = rows.size();
    DrawRows(firstTemplate + templates - 1, rows);
    if (rows.size() == before) break;
  }
  int count = std::min(lines, LinesWaitToLoad());
  std::vector<RogueRow> entering(rows.begin() + loadedLines, rows.begin() + loadedLines + count);
  std::ranges::reverse(entering);
  loadedLines += count;
  dropLine += lines - count;
  nowStage = loadedLines / std::max(1, lines);
  if (bossTarget != 0 && !boss.hasCome && nowStage >= templates) boss.isDue = true;
  return entering;
}

RogueRun::TurnEnd RogueRun::EndTurn(bool seesBubbles) {
  ++totalCount;
  ++nowDownPushCount;
  if (skills.CheckDownProof(totalCount)) ++downProofCount;
  if (nowDownPushCount < countDown) return seesBubbles ? TurnEnd::GoesOn : TurnEnd::Push;
  if (downProofCount < 1) return TurnEnd::Push;
  --downProofCount;
  EndPush();
  return TurnEnd::PutOff;
}

void RogueRun::EndPush() {
  nowDownPushCount = 0;
  player.lifeLockTurns = std::max(0, player.lifeLockTurns - 1);
}

int RogueRun::LastSafeRow(int rowsLeft) const { return kSafeRow + rowsLeft - dropLine; }

int RogueRun::GetFinalTokens() const {
  return static_cast<int>(static_cast<float>(tokens) *
                          (1 + talents.GetFloatValue(RogueTalentType::LUCKY_DOUBLE_TOKEN)));
}
