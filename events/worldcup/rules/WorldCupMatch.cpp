#include "events/worldcup/rules/WorldCupMatch.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "events/worldcup/tables/WorldCupTeamTemplateManager.h"

namespace {

constexpr int kOtherCurvesEachYear = 11;
constexpr float kHoursBefore = 72;  // the league has been played for three days when it opens

// The points stand at even distances.
float On(const std::vector<float>& points, float part) {
  if (points.empty()) return 0;
  float place = part * static_cast<float>(points.size() - 1);
  size_t before = std::min(static_cast<size_t>(place), points.size() - 1);
  size_t after = std::min(before + 1, points.size() - 1);
  return std::lerp(points[before], points[after], place - static_cast<float>(before));
}

int Whole(float number) {
  constexpr float kMost = 1e9f;
  return static_cast<int>(std::clamp(number, 0.0f, kMost));
}

}  // namespace

WorldCupMatch::WorldCupMatch(const ActivityWindow& days)
    : window(days), teams(Orbis::Config::WorldCupTeamTemplateManager::Instance().GetData()) {
  std::vector<Color> colors = Assets::LoadRecord<WorldCupMatchData>("worldcup:League")->value.colors;
  std::vector<WorldCupTeam> rows = teams;
  for (size_t i = 0; i < teams.size(); ++i) {
    const WorldCupTeam& curves = rows[(i + kOtherCurvesEachYear * window.start.Year()) % rows.size()];
    teams[i].a = curves.a;
    teams[i].b = curves.b;
    teams[i].c = curves.c;
    teams[i].d = curves.d;
    if (i < colors.size()) teams[i].teamColor = colors[i];
  }
}

WorldCupData WorldCupMatch::TeamAt(int teamId, DateTime moment) const {
  moment = std::clamp(moment, window.start, window.end);
  auto part = static_cast<float>((moment - window.start).TotalSeconds() /
                                 (window.end.AddSeconds(1) - window.start).TotalSeconds());
  auto hours = static_cast<float>((moment - window.start.Date()).TotalHours()) + kHoursBefore;
  const WorldCupTeam& team = Team(teamId);
  float sway = 0.5f * std::sin(2 * On(team.a, part) + hours);
  int pairs = Whole(On(team.d, part) * (hours - sway) * hours);
  float eager = On(team.c, part) * std::log(hours / 4 + On(team.b, part));
  return {.teamId = teamId, .football = 2 * Whole(eager * static_cast<float>(pairs)), .person = 2 * pairs};
}

std::vector<WorldCupData> WorldCupMatch::GetTargetTimeData(DateTime moment) const {
  std::vector<WorldCupData> standings;
  for (const WorldCupTeam& team : teams) standings.push_back(TeamAt(team.teamId, moment));
  std::ranges::stable_sort(standings, std::greater(), &WorldCupData::football);
  return standings;
}
