#include "activities/starchest/StarChestActivity.h"

#include <algorithm>

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "activities/starchest/StarChest.h"
#include "engine/time/Awaited.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/StarsFlyControlerManager.h"
#include "map/LevelsMap.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kGuidePriority = PopupOrder::kPage;  // behind all that sells
constexpr int kHubPriority = 150;
constexpr double kAfterStars = 0.4;  // seconds

}  // namespace

bool StarChestActivity::isShowStarChestMap() { return StarsFlyControlerManager::isShowStarChestMap(); }

void StarChestActivity::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  Preferences::SetInt("TotalStars", StarChest::TotalStars());
  ProcessManager& queue = ProcessManager::Instance();
  if (StarChest::IsDue()) {
    auto pay = [this] { StartRoutine(Reissue(ProcessManager::Instance().EndOf(ProcessType::StarChestReissue))); };
    queue.Register(ProcessType::StarChestReissue, pay, PopupOrder::kNotice);
  }
  if (isShowStarChestMap() && !StarChest::IsExplained() && StarChest::TotalStars() > 0 && !PlayMode::IsInDungeon()) {
    auto explain = [] {
      StarChest::SetExplained();
      MenuManager::Instance()->ShowStarChestGuide();
    };
    queue.Register(ProcessType::StarChestGuide, explain, kGuidePriority);
  }
}

// He has passed it by on the win screen: here it needs no tap, and doesn't keep him from the next level.
Routine StarChestActivity::Reissue(Action end) {
  for (Awaited shown; StarChest::Open(shown.Call()); shown = {}) co_await Until(shown);
  end();
}

void StarChestActivity::ChestGetStars() {
  ActivitiesUIPanelSystem::RefreshActivityView();
  CallAfter("stars", kAfterStars,
            [] { ProcessManager::Instance().SetProcessState(ProcessType::StarFly, ProcessState::End); });
}

void StarChestActivity::EnterActivity() {
  if (!isShowStarChestMap()) return LevelsMap::InsertOpenPlay();
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kEvents, true);
  MenuManager::Instance()->OnStarChestClick();
}

int StarChestActivity::GetSortingPriority() { return StarChest::IsDue() ? kRemindPriority : kHubPriority; }

ActivityTabLook StarChestActivity::GetTabLook() {
  return {.icon = "Icons/ChestViolet",
          .title = "Win_StarChest",
          .button = StarChest::IsDue() ? ActivityTabLook::Button::Claim : ActivityTabLook::Button::Enter,
          .progress = {{std::min(StarChest::StarsInChest(), StarChest::kStars), StarChest::kStars}}};
}
