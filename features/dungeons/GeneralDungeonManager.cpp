#include "features/dungeons/GeneralDungeonManager.h"

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/store/Preferences.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "features/dungeons/panels/DungeonPanelManager.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/player/CommonModel.h"
#include "profile/Wardrobe.h"
#include "shop/offers/PopRule.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kShownAfter = 45;  // levels of the map
constexpr const char *kHasShownButton = "HaveShowDungeonGuide", *kClearProcess = "WaitToClearDungoen";

ProcessManager& Queue() { return ProcessManager::Instance(); }

}  // namespace

FafnirDungeonManager::FafnirDungeonManager() : GeneralDungeonManager(DungeonSystem::kFafnir) {}
MunarvagrDungeonManager::MunarvagrDungeonManager() : GeneralDungeonManager(DungeonSystem::kMunarvagr) {}
CrackenDungeonManager::CrackenDungeonManager() : GeneralDungeonManager(DungeonSystem::kCracken) {}

// ----- its days

bool GeneralDungeonManager::IsInActivity() { return CommonModel::Instance().NowLevel() > kShownAfter; }

void GeneralDungeonManager::InitActivity() {
  ActivitiesUIPanelSystem::SubscribeInstanceMessage(this);
  Announce(Run().Renew());
  StartRoutine(CheckTimerCountDown());
}

Routine GeneralDungeonManager::CheckTimerCountDown() {
  while (true) {
    co_await Seconds(1);
    if (DungeonSystem::IsInDungeon() || !Run().Renew()) continue;
    ActivitiesUIPanelSystem::RefreshActivityView();
    if (!Queue().IsHaveProcess()) Announce(true);
  }
}

// The first time ever it comes on the next return that has room. Later it is a reminder among others, since all three
// may begin at once.
void GeneralDungeonManager::Announce(bool hasBegun) {
  DungeonRun run = Run();
  if (DungeonSystem::IsInDungeon() || run.Status() != DungeonStatus::Open) return;
  if (run.IsOver() && run.ChestLevel() == 0) {
    Queue().Register(
        kClearProcess,
        [name = name] {
          DungeonRun run(name);
          bool isDue = run.Status() == DungeonStatus::Open && run.IsOver();
          if (isDue) DungeonPanelManager::TellOfEnd(name, kClearProcess);
          return isDue;
        },
        PopupOrder::kBeforeOffers, true);
    return;
  }
  bool isNew = !run.IsMarked(name + "Announced");
  if (!isNew && (!hasBegun || PopRule::IsLimitedAble())) return;
  Queue().Register(
      ProcessType::DungeonGuide,
      [self = Ref(this), isNew] {
        bool isPlaceTaken = !isNew && PopRule::IsLimitedAble();
        if (!self || isPlaceTaken || !Panels::HasRoom({.isUrgent = true})) return false;
        if (!isNew) PopRule::AddLimited();
        self->ShowDungeonGuide();
        return true;
      },
      PopupOrder::kNextLand, true);
}

void GeneralDungeonManager::ShowDungeonGuide() {
  Run().Mark(name + "Announced");
  Panels::NoteCome();
  MenuManager::Instance()->ChangeUISidePanelForceShow();
  auto pointAtButton = [] {
    bool isDue = Preferences::GetInt(kHasShownButton) == 0 && SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap);
    if (!isDue || !MenuManager::Instance()->ShowDungeonBtnGuide())
      Queue().SetProcessState(ProcessType::DungeonGuide, ProcessState::End);
  };
  MenuManager::Instance()->ShowDungeonPanel(name, DungeonPanelTextType::start, pointAtButton);
}

// ----- its row

ActivityTabLook GeneralDungeonManager::GetTabLook() {
  using enum ActivityTabLook::Button;
  DungeonRun run = Run();
  DungeonStatus status = run.Status();
  constexpr int kLastChest = 5;
  bool isPrizeWon = !run.config.noteOfOwner.empty() && !Wardrobe::GetDungeonReward(name, kLastChest);
  ActivityTabLook look{.icon = run.config.Bundle() + ":Icon", .title = run.config.title, .note = run.config.note};
  if (isPrizeWon) look.note = run.config.noteOfOwner;
  if (status == DungeonStatus::Clear) {
    look.note = "Dungeon_Rests";
    look.enterTerm = "RETRY";
  }
  if (status == DungeonStatus::Open && run.ChestLevel() > 0) look.button = Claim;
  if (status == DungeonStatus::LevelLimit) look.unlockLevel = run.config.openLevel + 1;
  return look;
}

void GeneralDungeonManager::EnterActivity() {
  if (SortingBarSlotPanel::Instance()->Moving()) return;
  DungeonRun run = Run();
  switch (run.Status()) {
    case DungeonStatus::Open:
      return DungeonChapterBase::EnterDungeon(name, true);
    case DungeonStatus::Clear:
      return DungeonPanelManager::TellOfRest(name);
    case DungeonStatus::AssetBundleUnAvailable:
      AssetBundleManager::Instance().GetAssetBundle(run.config.Bundle(), nullptr, nullptr, true);
      return;
    default:
      return AnnotationController::Instance()->CreateLevelLimitAnnotation(run.config.openLevel + 1);
  }
}
