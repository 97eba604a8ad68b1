#include "features/rogue/run/RogueResult.h"

#include <algorithm>

#include "economy/Rewards.h"
#include "features/rogue/rules/RogueRun.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "level/plan/LevelNotes.h"

namespace {

constexpr const char* kSource = "Rogue";
constexpr const char* kTokens = "RogueInGameToken";

struct Unsettled {
  int chapter = 0, lines = 0;
  bool hasMetBoss = false;
  FIELDS(Unsettled, chapter, lines, hasMetBoss)
};
PlayerPrefLink<Unsettled> Saved() { return PlayerPrefLink<Unsettled>("Rogue_Run"); }

// The last chest's rows are reached by winning only.
int LinesToKeep(const Unsettled& run, const RogueChapter& chapter, bool isWon) {
  if (isWon || chapter.hasComplete()) return run.lines;
  int last = chapter.rewardLineTarget_3 - 1;
  return run.hasMetBoss ? last : std::min(run.lines - 1, last);
}

using Payment = std::function<void(const ItemPackage& items, const std::function<void()>& mark)>;

void Settle(bool isWon, const Payment& pay) {
  if (!Saved().HasKey()) return;
  Unsettled run = Saved().GetValue();
  auto chapter = Orbis::Config::RogueChapterTemplateManager::Instance().GetRogueChapter(run.chapter);
  if (!chapter) return Saved().RemoveKey();
  ItemPackage items;
  if (run.lines > 0) items = chapter->GetGameReward(run.lines, isWon);
  if (int tokens = Preferences::GetInt(kTokens)) items.AddItem(TotalItemType::RogueCoin, tokens);
  if (int paid = isWon ? 0 : LevelNotes::unusedPrice.GetValue()) items.AddItem(TotalItemType::Coin, paid);
  pay(items, [&] {
    chapter->SetCompleteLines(std::max(chapter->hasCompleteLines(), LinesToKeep(run, *chapter, isWon)));
    if (isWon) chapter->SetComplete();
    Preferences::SetInt(kTokens, 0);
    LevelNotes::unusedPrice.RemoveKey();
    Saved().RemoveKey();
  });
  int target = chapter->rewardLineTarget_3;
  RogueResult::paid = {items, isWon ? target : std::clamp(run.lines - 1, 0, target - 1), target};
}

}  // namespace

void RogueResult::Open(int chapter, int price) {
  Preferences::Together together;
  Saved().SetValue({.chapter = chapter});
  LevelNotes::unusedPrice.SetValue(price);
  Preferences::SetInt(kTokens, 0);
}

void RogueResult::Keep(const RogueRun& run) {
  Preferences::Together together;
  Saved().SetValue({run.chapter, run.loadedLines, run.boss.hasCome});
  Preferences::SetInt(kTokens, run.GetFinalTokens());
}

void RogueResult::Settle(const RogueRun& run, bool isWon) {
  if (!Saved().HasKey()) return;
  Preferences::Together together;
  Keep(run);
  ::Settle(isWon, [](auto& items, auto& mark) { Rewards::Credit(items, mark, kSource); });
}

void RogueResult::SettleOnMap() {
  ::Settle(false, [](auto& items, auto& mark) {
    const char* note = items.Contains(TotalItemType::RogueCoin) ? "Rogue_How4" : "";
    if (items.GetItemCount() > 0 && LevelNotes::wasCutOff.Take()) note = "Level_Interrupted";
    Rewards::Give(items, mark, {.source = kSource, .title = "Rogue_RunOver", .note = note});
  });
}
