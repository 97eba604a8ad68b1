// What is played: the mode, and the choice of a level.
#include "board/PlayMode.h"
#include "economy/InitScript.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

bool IsOpenLevelIn(int first, int last) {
  int level = CommonModel::Instance().OpenLevel();
  return level >= first && level <= last;
}

bool IsWeekendDungeon() { return IsOpenLevelIn(90001, 90045); }
bool IsEdensGarden() { return IsOpenLevelIn(100076, 100301); }

}  // namespace

std::string InitScript::GetModularName() const {
  if (PlayMode::IsInDungeon()) return PlayMode::dungeon()->name;
  if (IsWeekendDungeon()) return "WeekendDungeon";
  if (IsEdensGarden()) return "EdensGarden";
  if (PlayMode::isPeakRankPlay()) return "PeakRank";
  return PlayMode::isEggshellPlay() ? "LuckyEgg" : "MAP";
}

bool InitScript::IsInDungeon() const {
  return PlayMode::IsInDungeon() || PlayMode::isAnniversaryPlay() || PlayMode::isEggshellPlay() || IsWeekendDungeon() ||
         IsEdensGarden();
}

void InitScript::OnLevelClicked(int level) {
  GameUtils::Log("OnLevelClicked");
  SelectLevel(level);
}

void InitScript::SelectLevel(int levelNum) {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  GameUtils::Log(Str("OpenLevel:", CommonModel::Instance().OpenLevel(), ";;NowLevel:", nowLevel()));
  auto open = [levelNum] { MenuManager::Instance()->OpenPlay(levelNum); };
  ProcessManager::Instance().InsertRegister(ProcessType::OpenPlay, open, nullptr, false, true);
}
