#include "features/dungeons/panels/DungeonPanelManager.h"

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/text/LocalizedText.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/data/DateTimeExpend.h"
#include "ui/kit/PanelTheme.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

using Event = FirebaseRecordManager::RecordType;
using enum DungeonPanelTextType;

DungeonFafnirPanelManager::DungeonFafnirPanelManager() : DungeonPanelManager(DungeonSystem::kFafnir) {}
DungeonMunarvagrPanelManager::DungeonMunarvagrPanelManager() : DungeonPanelManager(DungeonSystem::kMunarvagr) {}
DungeonCrackenPanelManager::DungeonCrackenPanelManager() : DungeonPanelManager(DungeonSystem::kCracken) {}

void DungeonPanelManager::TellOfEnd(const std::string& dungeonName, const ProcessName& process) {
  DungeonRun run(dungeonName);
  bool isWon = run.IsComplete();
  FirebaseRecordManager::RecordDataByEvent(isWon ? Event::Dungeon_Clearance_Success : Event::Dungeon_Clearance_Fail,
                                           {"Source", dungeonName, "NowLevel", run.OpenLevel()});
  auto closed = [dungeonName, end = ProcessManager::Instance().EndOf(process)] {
    if (DungeonRun(dungeonName).Status() == DungeonStatus::Clear) DungeonChapterBase::QuitDungeon();
    end();
  };
  MenuManager::Instance()->ShowDungeonPanel(dungeonName, isWon ? clear : fail, closed);
}

void DungeonPanelManager::TellOfRest(const std::string& dungeonName) {
  std::string process = dungeonName + "Panel";
  ProcessManager::Instance().InsertRegister(
      process,
      [dungeonName, process] {
        MenuManager::Instance()->ShowDungeonPanel(dungeonName, tommorow, ProcessManager::Instance().EndOf(process));
      },
      nullptr, false, true);
}

void DungeonPanelManager::ShowPanelText(DungeonPanelTextType type) {
  DungeonRun run(name);
  if ((type == clear || type == fail) && run.Status() == DungeonStatus::Open) run.Close();
  const std::pair<const std::string&, const Asset<Sprite>&> looks[] = {{dungeonStartText, dungeonStartImg},
                                                                       {dungeonClearText, dungeonWinImg},
                                                                       {dungeonTomorrowText, dungeonTomorrowImg},
                                                                       {dungeonFailText, dungeonFailImg}};
  const auto& [text, picture] = looks[static_cast<int>(type)];
  message->SetTerm(text);
  theme->head = picture;
  theme->Apply();
  chests->SetActive(type == start);
  claimBtn->SetActive(type == start);
  buyBtn->SetActive(type != start);
  dungeonCountTime->object->SetActive(type != start);
  if (type == start) return;
  dungeonCountTime->attachAction = [this] { ShowPanelText(start); };
  dungeonCountTime->CountTo(DateTimeExpend::Now().Date().AddDays(1));
}

void DungeonPanelManager::OnBuyBtnClick() {
  auto begin = [self = Ref(this), name = name] {
    DungeonRun(name).ResetDungeon();
    FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", DungeonRun::kNewRunCost, "Source", name});
    FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Rechallenge_By_Coin, {"Source", name});
    ActivitiesUIPanelSystem::RefreshActivityView();
    if (!self) return;
    self->AddCallback([name] { DungeonChapterBase::EnterDungeon(name, true); });
    self->Close();
  };
  auto rests = [name = name] { return DungeonRun(name).CloseTime() > DateTimeExpend::Now(); };
  InitScript::Instance()->TrySpendGems(DungeonRun::kNewRunCost, begin, rests);
}
