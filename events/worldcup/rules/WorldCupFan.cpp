#include "events/worldcup/rules/WorldCupFan.h"

#include <algorithm>
#include <climits>

#include "activities/frame/ActivityRun.h"
#include "events/worldcup/WorldCupActivity.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/ConsoleManager.h"

namespace {

using enum WorldCupPref;

constexpr int kShared = 100'000'000;  // coins, among all supporters of the champion
constexpr const char* kHelps = "AddWorldCupFootball";
constexpr int kHelp = 100'000;

struct Saved {
  PlayerPrefLink<int> team{WORLDCUP_JOIN_TEAM_ID};
  PlayerPrefLink<DateTime> lastSeen{WORLDCUP_LAST_TIME}, doubleTime{WORLDCUP_DOUBLE_TIME};
};

// Developers may let their own team win.
int Help() { return ConsoleManager::HasOpenConsole() && Preferences::GetInt(kHelps) == 1 ? kHelp : 0; }

}  // namespace

int WorldCupFan::JoinedTeam() { return Saved().team.GetValue(); }
void WorldCupFan::Join(int teamId) { Saved().team.SetValue(teamId); }

DateTime WorldCupFan::LastSeen(DateTime atFirst) { return Saved().lastSeen.GetValue(atFirst); }
void WorldCupFan::NoteSeen(DateTime moment) { Saved().lastSeen.SetValue(moment); }

// ----- footballs

int WorldCupFan::Footballs() { return Balance::Of(ToName(WORLDCUP_FOOTBALLS)); }

DateTime WorldCupFan::DoubleTimeEnd() { return Saved().doubleTime.GetValue(); }
bool WorldCupFan::IsInDoubleDateTime() { return DateTimeExpend::Now() < DoubleTimeEnd(); }
int WorldCupFan::Multiple() { return IsInDoubleDateTime() ? 2 : 1; }

void WorldCupFan::AddDoubleDateTime(int minutes) {
  DateTime end = std::max(DoubleTimeEnd(), DateTimeExpend::Now()).AddMinutes(minutes);
  if (std::optional<ActivityRun> run = ActivityRun::Load(WorldCupActivity::kName)) end = std::min(end, run->end);
  Saved().doubleTime.SetValue(end);
}

int WorldCupFan::RoomForDoubleTime() {
  std::optional<ActivityRun> run = ActivityRun::Load(WorldCupActivity::kName);
  if (!run) return 0;
  double minutes = (run->end - std::max(DoubleTimeEnd(), DateTimeExpend::Now())).TotalMinutes();
  return static_cast<int>(std::clamp<double>(minutes, 0, INT_MAX));
}

// ----- the end

WorldCupFan::Prize WorldCupFan::PrizeOf(const WorldCupMatch& match, DateTime end) {
  WorldCupData best;
  for (const WorldCupTeam& team : match.TeamData()) {
    WorldCupData last = match.TeamAt(team.teamId, end);
    if (team.teamId == JoinedTeam()) last.football += Help();
    if (last.football > best.football) best = last;
  }
  if (best.teamId == 0 || best.teamId != JoinedTeam()) return {best.teamId, false, {{TotalItemType::BombBallBoost, 1}}};
  return {best.teamId, true, ItemPackage(kShared / std::max(best.person, 1))};
}

Grant WorldCupFan::Pay(const Prize& prize) {
  auto mark = [] {
    Saved().team.RemoveKey();
    ActivityRun::Change(WorldCupActivity::kName, [](ActivityRun& run) { run.hasPlayed = false; });  // no farewell too
  };
  return Rewards::Credit(prize.items, mark, WorldCupActivity::kName);
}
