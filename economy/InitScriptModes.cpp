// What is played: the mode, and the choice of a level.
#include "economy/InitScript.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/hub/MenuHub.h"

std::string InitScript::GetModularName() const {
  return PlayMode::IsInDungeon() ? PlayMode::dungeon()->name : PlayMode::Played().modular;
}

bool InitScript::IsInDungeon() const {
  return PlayMode::IsInDungeon() || CommonModel::Instance().OpenLevel() > LevelModel::Instance().LEVEL_NUM();
}

void InitScript::OnLevelClicked(int level) {
  GameUtils::Log("OnLevelClicked");
  SelectLevel(level);
}

void InitScript::SelectLevel(int levelNum) {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  GameUtils::Log(Str("OpenLevel:", CommonModel::Instance().OpenLevel(), ";;NowLevel:", nowLevel()));
  MenuHub::QueuePlay(PlayMode::Level{.number = levelNum});
}
