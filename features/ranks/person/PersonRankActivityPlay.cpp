// From the start of a level to its medal.
#include "activities/frame/ActivityManager.h"
#include "content/FirebaseRecordManager.h"
#include "features/ranks/peak/PeakRankActivity.h"
#include "features/ranks/person/PersonRankActivity.h"
#include "features/ranks/person/PersonRankModel.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

// Not the event's own: it goes with the map.
Static<MenuPlayJoin> joined;
Static<ListenerToken> winHook{0};

PeakRankActivity* ActivePeakRank() { return PeakRankActivity::IsActive() ? PeakRankActivity::instance() : nullptr; }

}  // namespace

void PersonRankActivity::OpenNextCanGetRewardLevel() {
  bool isCleared = LevelModel::Instance().IsPassAllLevel();
  if (PeakRankActivity* peak = ActivePeakRank()) return peak->OpenNextCanGetRewardLevel(HookPlay);
  int level = isCleared ? LevelModel::Instance().FromUpperHalf() : CommonModel::Instance().NowLevel();
  if (level < 1) return;
  MenuHub::QueuePlay([level] {
    HookPlay();
    MenuPlayHooks::LevelLocalBtnType = LevelLocalBtnType::Person;
    MenuHub::OpenPlay(level);
  });
}

int PersonRankActivity::GetIconCount() {
  PlayMode::Kind kind = PlayMode::Played().kind;
  bool isNewest = kind == PlayMode::Kind::Newest, isContest = kind == PlayMode::Kind::Contest;
  return (isNewest && CurDateTimeTerm()) || (isContest && ActivePeakRank()) ? 1 : 0;
}

void PersonRankActivity::StartPlay() {
  if (GetIconCount() > 0) HookPlay();
}

void PersonRankActivity::HookPlay() {
  IsPersonkRankMenuPlay_PersonkRank = true;
  GameEvent::SetOnGoToMapEvent(MenuPlayClose);
  joined->Set(MenuPlayEvent, MenuPlayClose);
}

void PersonRankActivity::MenuPlayEvent() {
  GameEvent::OnWinGame().Remove(winHook);
  winHook = GameEvent::OnWinGame().Add(WinGame);
}

void PersonRankActivity::MenuPlayClose() {
  joined->Clear();
  IsPersonkRankMenuPlay_PersonkRank = false;
}

void PersonRankActivity::WinGame(int, int) {
  GameEvent::OnWinGame().Remove(winHook);
  if (!std::exchange(*IsPersonkRankMenuPlay_PersonkRank, false)) return;
  Preferences::Together together;
  OpenPersonRankCurTerm();
  if (!IsRankOpen()) return;
  ActivityManager::AddItemSnyDic(kName, 1);
  int medals = PersonRankModel::Instance().LocalPlayerData().MedalCount + 1;
  UpdateData(medals);
  FirebaseRecordManager::RecordDataByEvent(Str("PersonRank_", LastRecordTermNum(), "_", medals));
}

void PersonRankActivity::UpdateData(int medals) {
  PersonRankModel::Instance().SavePlayerDataToLocal(medals);
  PersonRankModel::Instance().SyncPlayerDataServerData([] { PersonRankModel::Instance().GetAllPlayerServerData(); });
}
