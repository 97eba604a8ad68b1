#include "events/weeklytrial/panels/DungeonWinPanel.h"

#include "engine/assets/Assets.h"
#include "events/weeklytrial/panels/WeekEndGems.h"
#include "events/weeklytrial/rules/WeekEndModel.h"
#include "level/plan/LevelData.h"
#include "ui/kit/PanelTheme.h"

void DungeonWinPanel::Init() {
  ModeWinPanel::Init();
  int trial = WeekEndModel::ThisWeek().Theme();
  RewardImage->sprite = Assets::Load<Sprite>(Str("weekenddungeon:Gem", trial));
  world->sprite = Assets::Load<Sprite>(Str("weekenddungeon:Path", trial));
  gems->Show(PlayMode::Played().shownNumber);
  if (LevelData::GetDifficult() != LevelDifficult::HARD) return;
  theme->main = theme->second = Palette::Violet;
  theme->Apply();
}
