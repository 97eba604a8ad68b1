#include "features/dungeons/DungeonBtnManager.h"

#include <algorithm>

#include "activities/hub/ActivitiesPanel.h"
#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/ui/Image.h"
#include "features/dungeons/rules/DungeonRun.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

void DungeonBtnManager::OnStart() {
  MenuManager::Instance()->dungeonBtn = object->Get<Image>();
  bool isOpen =
      std::ranges::any_of(DungeonSystem::kNames, [](const char* name) { return DungeonRun(name).IsOpenForPlayer(); });
  object->SetActive(isOpen);
  if (!isOpen) return;
  DateTime today = DateTimeExpend::Now().Date();
  PlayerPrefLink<DateTime> firstDay("DungeonRedPointActiveDay");
  if (!firstDay.HasKey()) firstDay.SetValue(today);
  int days = ConfigManager::Instance().GetValue_int(RemoteConfigType::ForceDungeonRedPointDays);
  reminderRedPoint->SetActive((today - firstDay.GetValue()).Days() < days);
}

void DungeonBtnManager::OnDungeonBtnClick() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Dungeon_Icon_Click);
  ActivitiesPanel::beginsAtDungeons.Set(true);
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kEvents, true);
  ActivitiesUIPanelSystem::RefreshActivityView();
  Preferences::SetInt("HaveShowDungeonGuide", 1);
}
