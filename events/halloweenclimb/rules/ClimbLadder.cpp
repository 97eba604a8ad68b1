#include "events/halloweenclimb/rules/ClimbLadder.h"

#include <algorithm>

#include "account/review/PlayerReviewSystem.h"
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "content/FirebaseRecordManager.h"
#include "economy/CardQuestions.h"
#include "economy/Rewards.h"
#include "events/halloweenclimb/tables/HalloweenClimbTaskTemplateManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemTypeRange.h"

namespace {

constexpr int kDifficulty = 4;  // of the table's ladders; all players climb that one
constexpr int kDaysToClaim = 7;

struct Saved {
  PlayerPrefLink<int> level{"HALLOWEEN_CLIMB_NOWLEVEL"}, shownLevel{"HALLOWEEN_CLIMB_LASTSHOWEDLEVEL"};
  PlayerPrefLink<int> chances{"HALLOWEEN_CLIMB_RETRYCHANCE"}, reported{"HALLOWEEN_CLIMB_RECORD_FIRE"};
  PlayerPrefLink<std::vector<int>> claimed{"HALLOWEEN_CLIMB_HASCLIAM_ARRAY"};
};

int Top() {
  std::vector<HalloweenClimbTask> tasks = ClimbLadder::Tasks();
  return tasks.empty() ? 0 : tasks.back().targetAmount;
}

void MarkClaimed(int lantern) {
  std::vector<int> claimed = Saved().claimed.GetValue();
  claimed.resize(std::max<size_t>(claimed.size(), lantern + 1));
  claimed[lantern] = 1;
  Saved().claimed.SetValue(claimed);
}

void Lose(Saved& saved, int level) {
  if (level == ClimbLadder::LastReachedStep(level)) return;
  int left = ClimbLadder::Chances() - 1;
  saved.chances.SetValue(left > 0 ? left : ClimbLadder::kChances);
  if (left > 0) return;
  saved.level.SetValue(ClimbLadder::LastReachedStep(level));
  saved.shownLevel.SetValue(level);  // from there he is seen to fall, however far the page had shown him
}

}  // namespace

std::vector<HalloweenClimbTask> ClimbLadder::Tasks() {
  return Orbis::Config::HalloweenClimbTaskTemplateManager::Instance().GetTargetBelong(kDifficulty);
}

int ClimbLadder::Level() { return std::clamp(Saved().level.GetValue(), 0, Top()); }
void ClimbLadder::SetLevel(int level) { Saved().level.SetValue(level); }
int ClimbLadder::Chances() { return std::clamp(Saved().chances.GetValue(kChances), 1, kChances); }
bool ClimbLadder::IsComplete() { return Level() >= Top(); }

int ClimbLadder::Reached(int level) {
  return static_cast<int>(
      std::ranges::count_if(Tasks(), [&](const HalloweenClimbTask& task) { return task.targetAmount <= level; }));
}

int ClimbLadder::LastReachedStep(int level) {
  int reached = Reached(level);
  return reached == 0 ? 0 : Tasks()[reached - 1].targetAmount;
}

double ClimbLadder::PartOfWay(int level) {
  if (level >= Top()) return 1;
  int from = LastReachedStep(level);
  return double(level - from) / (Tasks()[Reached(level)].targetAmount - from);
}

void ClimbLadder::OnLevelEnded(const PlayMode::Level& played, PlayMode::End end) {
  if (!Activities::IsRunning(kEvent) || IsComplete() || !played.IsStepOf(kEvent)) return;
  Preferences::Together together;
  Saved saved;
  int level = Level();
  if (end != PlayMode::End::Won) return Lose(saved, level);
  saved.level.SetValue(level + 1);
  ActivityManager::AddItemSnyDic(kEvent, 1);
  if (LastReachedStep(level + 1) == level + 1) saved.chances.SetValue(kChances);
}

int ClimbLadder::GetLevelChangeScore() {
  if (!Activities::IsRunning(kEvent) || IsComplete()) return 0;
  return (LastReachedStep(Level()) - Level()) * 4 + 12;
}

bool ClimbLadder::IsClaimed(int lantern) {
  std::vector<int> claimed = Saved().claimed.GetValue();
  return lantern >= 0 && lantern < std::ssize(claimed) && claimed[lantern] > 0;
}

int ClimbLadder::Unclaimed() {
  int count = 0;
  for (int lantern = 0; lantern < Reached(); ++lantern) count += !IsClaimed(lantern);
  return count;
}

void ClimbLadder::Claim(int lantern) {
  if (lantern >= Reached() || IsClaimed(lantern)) return;
  constexpr double kQuickGet = 1;
  ItemPackage reward = Tasks()[lantern].reward;
  auto isPack = [](const SubItemData& item) { return kCardPackItems.Holds(item.type); };
  if (std::ranges::any_of(reward.GetItems(), isPack)) Cards::openNextPacksAtOnce();  // over the climb's page
  Rewards::Give(reward, [lantern] { MarkClaimed(lantern); }, {.source = kEvent, .quickGet = kQuickGet});
}

void ClimbLadder::ClaimLeft(DateTime end) {
  if (Unclaimed() == 0 || DateTimeExpend::Now() >= end.AddDays(kDaysToClaim)) return;
  ItemPackage left;
  for (int lantern = 0; lantern < Reached(); ++lantern)
    if (!IsClaimed(lantern)) left = left + Tasks()[lantern].reward;
  auto mark = [] {
    for (int lantern = 0; lantern < Reached(); ++lantern) MarkClaimed(lantern);
  };
  auto rate = [] { PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::ACTIVITY_REWARD); };
  Rewards::Give(left, mark, {.source = kEvent, .title = "HalloweenClimb_Title", .done = rate});
}

int ClimbLadder::ShownLevel() { return std::clamp(Saved().shownLevel.GetValue(), 0, Top()); }
void ClimbLadder::SetShownLevel(int level) { Saved().shownLevel.SetValue(level); }

// Each lantern once, and the start as number 0.
void ClimbLadder::ReportProgress() {
  Saved saved;
  int next = saved.reported.GetValue();
  if (Reached() < next) return;
  saved.reported.SetValue(next + 1);
  FirebaseRecordManager::RecordDataByEvent("Pumpkin_Light_Tree_Task", {"TaskLevel", next});
}
