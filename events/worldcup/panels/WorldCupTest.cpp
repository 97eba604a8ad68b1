#include "events/worldcup/panels/WorldCupTest.h"

#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "events/worldcup/WorldCupActivity.h"
#include "events/worldcup/panels/WorldCupItem.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "foundation/data/DateTimeExpend.h"

bool WorldCupTest::Open() {
  WorldCupActivity* event = WorldCupActivity::instance();
  return event && event->PopMountUI("WorldCupTest");
}

void WorldCupTest::Wake() {
  WorldCupActivity* event = WorldCupActivity::instance();
  if (!event) return;
  WorldCupMatch match(event->Days());
  for (const WorldCupTeam& team : match.TeamData()) {
    Object* bar = Instantiate(originObject.Get(), outPutPanel.Get());
    bar->SetActive(true);
    nationBars.emplace_back(bar->Get<WorldCupItem>())->Init(team);
  }
  nowUseTime = DateTimeExpend::Now();
  Refresh();
}

void WorldCupTest::Refresh() {
  timeText->content = nowUseTime.Text();
  std::vector<WorldCupData> standings =
      WorldCupMatch(WorldCupActivity::instance()->Days()).GetTargetTimeData(nowUseTime);
  for (int rank = 1; const WorldCupData& data : standings) {
    nationBars[data.teamId - 1]->Show(data, standings.front().football);
    nationBars[data.teamId - 1]->ShowRank(rank++);
  }
}

void WorldCupTest::Frame() {
  if (!timeSyn || !WorldCupActivity::instance()) return;
  nowUseTime = nowUseTime.AddSeconds(Time::Delta());
  Refresh();
}
