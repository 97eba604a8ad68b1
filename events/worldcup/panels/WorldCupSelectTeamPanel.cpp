#include "events/worldcup/panels/WorldCupSelectTeamPanel.h"

#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/worldcup/WorldCupActivity.h"
#include "events/worldcup/panels/WorldCupItem.h"
#include "events/worldcup/panels/WorldCupSounds.h"
#include "events/worldcup/rules/WorldCupMatch.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"

void WorldCupSelectSlot::Init(const WorldCupTeam& team) {
  object->name = team.teamFlag;
  object->SetActive(true);
  WorldCupItem::ShowFlag(*flag, team);
  countyName->SetTerm(team.countyName);
  Selected->SetActive(false);
}

void WorldCupSelectTeamPanel::Init(WorldCupActivity& event) {
  activity = &event;
  selectBtn->SetActive(false);
  WorldCupMatch match(event.Days());
  for (const WorldCupTeam& team : match.TeamData()) {
    auto& slot = *Instantiate(FlagArea.Get(), FlagListView.Get())->Get<WorldCupSelectSlot>();
    slot.Init(team);
    slot.object->Get<Button>()->onClick.Add(this, [this, &slot, id = team.teamId] { FlagChoosed(slot, id); });
  }
}

void WorldCupSelectTeamPanel::FlagChoosed(WorldCupSelectSlot& slot, int teamId) {
  if (selectId == teamId) return;
  if (selectedSlot) selectedSlot->Selected->SetActive(false);
  selectId = teamId;
  selectedSlot = &slot;
  slot.Selected->SetActive(true);
  selectBtn->SetActive(true);
  EffectManager::Instance().PunchAnimPlayInTarget(slot.flag->object);
  SoundBase::Instance()->PlaySound(WorldCupSounds::kKick);
}

void WorldCupSelectTeamPanel::OnSelectClick() {
  AddCallback([event = activity, teamId = selectId] {
    if (event) event->Join(teamId);
  });
  Close();
}
