#include "level/plan/LevelCheck.h"

#include <algorithm>
#include <map>
#include <set>

#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "level/plan/BoardRules.h"
#include "level/plan/FirstLevels.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelModel.h"

namespace {

constexpr int kNotOnTheMap[] = {54, 66};     // the pumpkin that is read as an apple; the enemy of battles
constexpr std::string_view kTwin = "_test";  // ends the name of a level's form on trial

using Cells = std::vector<char>;  // of each, whether it is one of them

Cells Bubbles(const LevelText& level) {
  Cells bubbles(LevelText::kCells);
  for (int cell = 0; cell < LevelText::kCells; ++cell)
    bubbles[cell] = level.map[cell] != 0 && level.map[cell] != kGhostItem;
  return bubbles;
}

// Those that would fall as soon as play begins with these bubbles.
std::vector<GridCell> FindLoose(const LevelText& level, const Cells& bubbles) {
  auto isBubble = [&](GridCell cell) { return bubbles[BoardRules::IndexOf(cell)]; };
  auto isWeb = [&](GridCell cell) {
    AttachmentKindRef on = LevelEditorBase::THIS()->Attachment(level.attachMap[BoardRules::IndexOf(cell)]);
    return on && on->attachmentType == AttachmentTypes::Web;
  };
  return BoardRules::FindLoose(LevelText::kRows, isBubble, isWeb);
}

// No colour takes it: it goes when it holds no more.
bool IsHard(int item) {
  ItemKindRef kind = LevelEditorBase::THIS()->Item(item);
  return kind && (kind->color == ItemColor::Unbreakable || BoardRules::IsObstacle(kind->powerUp));
}

// Takes away what shots reach from below when each opens the next.
void ShootAll(Cells& bubbles, const Cells& hard) {
  Cells reached(LevelText::kCells);
  for (std::vector<GridCell> next{{LevelText::kRows - 1, 0}}; !next.empty();) {
    GridCell from = next.back();
    next.pop_back();
    for (GridCell cell : BoardRules::Around(from, LevelText::kRows)) {
      int place = BoardRules::IndexOf(cell);
      if (reached[place] || (bubbles[place] && hard[place])) continue;
      reached[place] = true;
      bubbles[place] = false;
      next.push_back(cell);
    }
  }
}

// The bubbles that no colour ever opens the way to. All that a shot can reach goes, what then holds no more falls, and
// again.
std::vector<GridCell> FindShutIn(const LevelText& level) {
  Cells hard(LevelText::kCells), left = Bubbles(level), before;
  for (int cell = 0; cell < LevelText::kCells; ++cell) hard[cell] = IsHard(level.map[cell]);
  while (before != left) {
    before = left;
    ShootAll(left, hard);
    for (GridCell cell : FindLoose(level, left)) left[BoardRules::IndexOf(cell)] = false;
  }
  std::vector<GridCell> shutIn;
  for (int cell = 0; cell < LevelText::kCells; ++cell) {
    if (left[cell] && !hard[cell]) shutIn.push_back({cell / LevelText::kColumns, cell % LevelText::kColumns});
  }
  return shutIn;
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
  auto reportFirst = [&](const char* what, const std::vector<GridCell>& found, const char* expected) {
    if (!found.empty()) report(Str(what, " bubble in row ", found[0].row, ", cell ", found[0].column), expected);
  };
  reportFirst("a loose", FindLoose(level, Bubbles(level)), "all to hang from the top");
  reportFirst("a shut-in", FindShutIn(level), "a way to it for who only pops colours");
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
