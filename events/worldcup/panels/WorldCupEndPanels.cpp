#include "events/worldcup/panels/WorldCupEndPanels.h"

#include "engine/text/Localization.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/worldcup/panels/WorldCupItem.h"
#include "events/worldcup/panels/WorldCupSounds.h"
#include "events/worldcup/rules/WorldCupFan.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kTrophyAlone = 0.7, kGrow = 0.5;  // seconds

void Grow(Object& object, double delay) {
  object.SetLocalScale(0);
  ScaleTo(&object, 1, kGrow).SetDelay(delay).SetEase(Ease::OutBack);
}

}  // namespace

void WorldCupEndPanel::Init(const ActivityWindow& days) {
  WorldCupMatch match(days);
  std::vector<WorldCupData> standings = match.GetTargetTimeData(days.end);
  for (size_t place = 0; place < winners.size(); ++place)
    WorldCupItem::ShowFlag(*winners[place], match.Team(standings[place].teamId));
  message->SetParameter("team", Localization::Written(match.Team(standings.front().teamId).countyName));
  int joined = WorldCupFan::JoinedTeam();
  auto own = std::ranges::find(standings, joined, &WorldCupData::teamId);
  SelfWorldCupItem->Init(match.Team(joined));
  SelfWorldCupItem->Show(*own, standings.front().football);
  SelfWorldCupItem->ShowRank(static_cast<int>(own - standings.begin()) + 1);
  SoundBase::Instance()->PlaySound(WorldCupSounds::kWhistle);
}

void WorldCupWinPanel::Init(const WorldCupTeam& champion) {
  WorldCupItem::ShowFlag(*Flag, champion);
  SoundBase::Instance()->PlaySound(WorldCupSounds::kCheer);
}

void WorldCupRewardPanel::Init(const WorldCupTeam& team) {
  Grow(*trophy, 0);
  for (const Ref<Image>& flag : flags) {
    WorldCupItem::ShowFlag(*flag, team);
    Grow(*flag->object, kTrophyAlone);
  }
}
