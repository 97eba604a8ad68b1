#include "level/plan/LevelCheck.h"

#include <algorithm>
#include <map>
#include <set>

#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "level/plan/FirstLevels.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelModel.h"

namespace {

constexpr int kNotOnTheMap[] = {54, 66};     // the pumpkin that is read as an apple; the enemy of battles
constexpr std::string_view kTwin = "_test";  // ends the name of a level's form on trial

std::vector<int> CellsAround(int cell) {
  int row = cell / LevelText::kColumns, column = cell % LevelText::kColumns, shift = row % 2;
  std::vector<int> around;
  auto add = [&](int r, int c) {
    if (r >= 0 && r < LevelText::kRows && c >= 0 && c < LevelText::kColumns - r % 2)
      around.push_back(c + r * LevelText::kColumns);
  };
  for (int r : {row - 1, row + 1}) {
    add(r, column - 1 + shift);
    add(r, column + shift);
  }
  add(row, column - 1);
  add(row, column + 1);
  return around;
}

using Cells = std::vector<char>;  // of each, whether it is one of them
using Test = std::function<bool(int cell)>;

// The first cells, and all that a way over such cells leads to.
Cells Spread(std::vector<int> next, const Test& isWay) {
  Cells reached(LevelText::kCells);
  for (int cell : next) reached[cell] = true;
  while (!next.empty()) {
    int cell = next.back();
    next.pop_back();
    for (int one : CellsAround(cell)) {
      if (reached[one] || !isWay(one)) continue;
      reached[one] = true;
      next.push_back(one);
    }
  }
  return reached;
}

Cells Held(const LevelText& level, const Test& isBubble) {
  std::vector<int> first;
  for (int cell = 0; cell < LevelText::kCells; ++cell) {
    AttachmentKindRef on = LevelEditorBase::THIS()->Attachment(level.attachMap[cell]);
    bool isWeb = on && on->attachmentType == AttachmentTypes::Web && std::ranges::any_of(CellsAround(cell), isBubble);
    if (isBubble(cell) && (cell < LevelText::kColumns || isWeb)) first.push_back(cell);
  }
  return Spread(first, isBubble);
}

Cells Bubbles(const LevelText& level) {
  Cells bubbles(LevelText::kCells);
  for (int cell = 0; cell < LevelText::kCells; ++cell)
    bubbles[cell] = level.map[cell] != 0 && level.map[cell] != kGhostItem;
  return bubbles;
}

// The first bubble that would fall as soon as play begins; -1 when there is none.
int FindLoose(const LevelText& level) {
  Cells bubbles = Bubbles(level), held = Held(level, [&](int cell) { return bubbles[cell]; });
  auto loose = std::ranges::mismatch(bubbles, held).in1;
  return loose == bubbles.end() ? -1 : static_cast<int>(loose - bubbles.begin());
}

// No colour takes it: it goes when it holds no more.
bool IsHard(int item) {
  ItemKindRef kind = LevelEditorBase::THIS()->Item(item);
  return kind && (kind->color == ItemColor::Unbreakable || kind->powerUp == Powerups::GEAR ||
                  kind->powerUp == Powerups::TREE_HOLLOW);
}

// The first bubble that no colour ever opens the way to; -1 when there is none. All that a shot can reach goes, what
// then holds no more falls, and again.
int FindShutIn(const LevelText& level) {
  constexpr int kBelowAll = LevelText::kCells - LevelText::kColumns;
  Cells hard(LevelText::kCells), left = Bubbles(level), before;
  for (int cell = 0; cell < LevelText::kCells; ++cell) hard[cell] = IsHard(level.map[cell]);
  while (before != left) {
    before = left;
    Cells reached = Spread({kBelowAll}, [&](int cell) { return !left[cell] || !hard[cell]; });
    left = Held(level, [&](int cell) { return before[cell] && !reached[cell]; });
  }
  for (int cell = 0; cell < LevelText::kCells; ++cell) {
    if (left[cell] && !hard[cell]) return cell;
  }
  return -1;
}

void CheckLevel(const LevelText& level, const std::function<void(std::string found, std::string expected)>& report) {
  TargetType target = level.target;
  if (target != TargetType::AllEliminate && target != TargetType::RescuePets && target != TargetType::Flee) {
    report(Str("MODE ", target), "0, 2 or 4: the others can't be won");
  }
  if (LevelData::Summarize(level).TotalTargetCount < 1) report("nothing to do", "bubbles, pets or a ghost");
  bool hasGhost = std::ranges::count(level.map, kGhostItem) > 0;
  if (hasGhost != (target == TargetType::Flee)) report(hasGhost ? "a ghost" : "no ghost", "one in MODE 4 alone");
  if (level.limitAmount < 2) report(Str(level.limitAmount, " moves"), "at least 2");
  if (!std::ranges::is_sorted(level.stars)) report("falling STARS", "rising ones");
  auto reportBubble = [&](const char* what, int cell, const char* expected) {
    if (cell < 0) return;
    report(Str(what, " bubble in row ", cell / LevelText::kColumns, ", cell ", cell % LevelText::kColumns), expected);
  };
  reportBubble("a loose", FindLoose(level), "all to hang from the top");
  reportBubble("a shut-in", FindShutIn(level), "a way to it for who only pops colours");
}

void CheckThatAllKindsAreMet(ContentProblems& problems) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  FirstLevels first = FirstLevels::Find();
  auto report = [&](const char* list, int place) {
    problems.push_back({"bundles/level", "", Str("no level with ", list, " ", place), "every kind in some level"});
  };
  for (int item = 1; item < catalogue.ItemCount(); ++item) {
    if (!first.ofItem.contains(item) && !std::ranges::count(kNotOnTheMap, item)) report("item", item);
  }
  for (int attachment = 1; attachment < catalogue.AttachmentCount(); ++attachment) {
    if (!first.ofAttachment.contains(attachment)) report("attachment", attachment);
  }
}

void CheckThatGoalsTakeTurns(const std::map<int, TargetType>& targets, ContentProblems& problems) {
  constexpr int kFrom = 7, kMost = 3;
  int onEnd = 0;
  for (auto level = targets.lower_bound(kFrom); level != targets.lower_bound(LevelModel::NORMAL_LEVEL_MAX); ++level) {
    onEnd = level->second == TargetType::AllEliminate ? onEnd + 1 : 0;
    if (onEnd == kMost + 1) {
      problems.push_back({Str("bundles/level/", level->first, ".txt"), "", "one more level where all bubbles must go",
                          Str("another goal after ", kMost, " of them")});
    }
  }
}

}  // namespace

void CheckLevels(ContentProblems& problems) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  std::set<int> numbers;
  std::map<int, TargetType> targets;
  for (const std::string& file : Assets::AllFiles()) {
    if (!file.starts_with("level:")) continue;
    std::string name = file.substr(0, file.rfind('.'));
    auto report = [&](std::string found, std::string expected) {
      problems.push_back({Str("bundles/level/", file.substr(6)), "", std::move(found), std::move(expected)});
    };
    bool isTwin = name.ends_with(kTwin);
    std::optional<int> number = ToNumber<int>(name.substr(6, name.size() - 6 - (isTwin ? kTwin.size() : 0)));
    if (!number) {
      report("that name", "a level's number");
      continue;
    }
    if (!isTwin) numbers.insert(*number);
    LevelTextResult read =
        ReadLevelText(Assets::Load<TextAsset>(name)->text, catalogue.ItemCount(), catalogue.AttachmentCount());
    if (read.error.empty()) {
      if (!isTwin) targets[*number] = read.level.target;
      CheckLevel(read.level, report);
    } else {
      report(read.error, "a level");
    }
  }
  numbers.erase(numbers.lower_bound(LevelModel::NORMAL_LEVEL_MAX), numbers.end());
  int all = LevelModel::GetAllLevelNum(), last = numbers.empty() ? 0 : *numbers.rbegin();
  if (all != last || last != static_cast<int>(numbers.size())) {
    problems.push_back({"bundles/level", "", Str(numbers.size(), " levels up to ", last),
                        Str(all, " in a row, as the chapters have them")});
  }
  CheckThatAllKindsAreMet(problems);
  CheckThatGoalsTakeTurns(targets, problems);
  // One level plays the board of another: see creatorBall::GetExceptLoadLevel.
  int tutorial = ConfigManager::Instance().GetValue_int(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY);
  constexpr int kPlayed = 17;
  if (targets.contains(tutorial) && targets[tutorial] != targets[kPlayed]) {
    problems.push_back({Str("bundles/level/", tutorial, ".txt"), "", "another MODE", Str("that of level ", kPlayed)});
  }
}
