// The hub's services for the screen as a whole.
#include "engine/objects/Scenes.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/TextureImage.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

// Seconds.
constexpr double kColumnsLeaveAt = 0.25, kMenuOpensAt = 0.4, kMapListensAt = 0.52, kGameMenuOpensAt = 0.1;
constexpr double kBlurFades = 0.15;
constexpr double kUnitLeaves = 0.35, kUnitReturns = 0.4;
constexpr double kUnitRises = 150;  // design pixels

bool ShowsMapPage() { return SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap); }

// The canvas by whose order an object is drawn; null when there is none.
Canvas* SortingCanvas(Object* part) {
  for (; part; part = part->Parent()) {
    Canvas* canvas = part->Get<Canvas>();
    if (canvas && (canvas->ownOrder || canvas->IsRoot())) return canvas;
  }
  return nullptr;
}

}  // namespace

void MenuManager::After(double seconds, Action action) {
  CoroutineManager::StartDelayedCoroutine(this, seconds, std::move(action));
}

// ----- blocker and keys

void MenuManager::BlockTouches(bool active) {
  if (MenuManager* hub = Instance()) hub->SetUIColliderActive(active);
}

bool MenuManager::IfCollider() const { return !guideGO || guideGO->Active() || MenuLoading::instance()->BLoading(); }

void MenuManager::Frame() {
  if (Input::BackPressed() && Scenes::ActiveName() == "map") {
    bool isHeld = IfDailyRewardActive() || IfStarChestActive() || IfTurntableActive() || IfMenuSettingActive();
    if (!isHeld && !IfCollider()) SetUIColliderActive(false);
  }
  ReadKeys();
}

// For developers only: a player who types a name mustn't lose what waits in the queue.
void MenuManager::ReadKeys() {
  bool showsReward = Input::KeyPressed("F11"), emptiesQueue = Input::KeyPressed("Q");
  if (!(showsReward || emptiesQueue) || !ConsoleManager::HasOpenConsole()) return;
  if (showsReward) ShowDailyReward(nullptr);
  if (emptiesQueue) ProcessManager::Instance().UnAllRegister();
}

// ----- blur and black

void MenuManager::SetBlurOn(double time, Object* popUpObj) {
  if (Canvas* canvas = SortingCanvas(popUpObj)) {
    SetBlurOn(time, canvas->sortingOrder - 1);
  } else if (BlurryCanvas) {
    BlurryCanvas->object->SetActive(false);
  }
}

void MenuManager::SetBlurOn(double time, int sortingOrder) {
  if (BlurryCanvas) {
    BlurryCanvas->sortingOrder = sortingOrder;
    BlurryCanvas->object->SetActive(true);
  }
  if (!BlurryBlurScreenShot) return;
  // The popup that asks for it is there already, and mustn't be seen behind itself.
  AlphaGroup& popups = PopupParent()->GetOrAdd<AlphaGroup>();
  float alpha = std::exchange(popups.alpha, 0);
  BlurryBlurScreenShot->Capture();
  popups.alpha = alpha;
  KillTweens(BlurryBlurScreenShot->object);
  BlurryBlurScreenShot->object->SetActive(true);
  BlurryBlurScreenShot->SetAlpha(0);
  FadeTo(BlurryBlurScreenShot.Get(), 1, time);
}

void MenuManager::SetBlurOff(double time) {
  if (!BlurryBlurScreenShot) return;
  KillTweens(BlurryBlurScreenShot->object);
  FadeTo(BlurryBlurScreenShot.Get(), 0, time);
  BlurryBlurScreenShot->object->SetActive(false);
  BlurryBlurScreenShot->Release();
}

// ----- opening and closing a menu

void MenuManager::OpenNormalMenu(Action openMenuAction, AudioKind audioKind) {
  MapCamera::PauseRenewIsOnUI(kMapListensAt);
  SoundBase::Instance()->PlaySound(audioKind);
  SetUIColliderActive(true);
  After(kColumnsLeaveAt, [this] { ChangeUISidePanelShow(false, true); });
  After(kMenuOpensAt, [this, openMenuAction] {
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
    SetUIColliderActive(false);
    if (openMenuAction) openMenuAction();
  });
}

void MenuManager::AfterClick(Action openMenuAction) { OpenNormalMenu(std::move(openMenuAction), AudioKind::Click); }

void MenuManager::CloseNormalMenu() {
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
  SetBlurOff(kBlurFades);
  MainMenu::GiveCountersBack();
}

// ----- the map's columns and units

void MenuManager::ChangeUISidePanelShow(bool isIn, bool isForce) {
  auto* layout = MainMenu ? MainMenu->Get<::MainMenu>() : nullptr;
  if (!layout || IsBlockSidePanelMove || PlayMode::IsInDungeon()) return;
  if (!isIn) {
    layout->MoveOutUI(isForce);
  } else if (ShowsMapPage()) {
    layout->MoveInUI();
  }
}

void MenuManager::ChangeUISidePanelForceShow() {
  auto* layout = MainMenu ? MainMenu->Get<::MainMenu>() : nullptr;
  if (layout && !PlayMode::IsInDungeon() && ShowsMapPage()) layout->ForceMoveInUI();
}

int MenuManager::MoveTempFlag(int slot, Vec3 delta, const std::vector<std::string>& units, bool value) {
  for (UIPositionUnit* unit : MainMenu::GetUnits(units, false)) {
    std::optional<Vec3>& home = tempPositions.at(slot++);
    if (!unit) continue;
    Object* shown = unit->GetOriginUI();
    if (!value && !home) home = shown->LocalPosition();
    if (home) MoveLocalTo(shown, value ? *home : *home + delta, value ? kUnitReturns : kUnitLeaves);
  }
  return slot;
}

// ----- nothing in the game calls these

bool MenuManager::IfGuideActive() const {
  return IsActive(guideGO) && dailyRewardBtn && guide->target.Get() == dailyRewardBtn->object;
}

void MenuManager::SetBgBlack(bool value, double time) {
  if (!blackBlockBg) return;
  KillTweens(blackBlockBg->object);
  if (value) blackBlockBg->object->SetActive(true);
  FadeTo(blackBlockBg.Get(), value, time).OnDone(this, [this, value] { blackBlockBg->object->SetActive(value); });
}

void MenuManager::OpenGameMenu(Action openAction, Action preAction) {
  if (preAction) preAction();
  if (openAction) After(kGameMenuOpensAt, std::move(openAction));
}

void MenuManager::ChangeTotalUIShow(bool value) {
  if (PlayMode::IsInDungeon()) return;
  ChangeUISidePanelShow(value, true);
  int slot = MoveTempFlag(0, {0, 500, 0}, MainMenu::kCounters, value);
  slot = MoveTempFlag(slot, {200, 0, 0}, {"RightBottom"}, value);
  slot = MoveTempFlag(slot, {300, 0, 0}, {"LevelButton"}, value);
  MoveTempFlag(slot, {-300, 0, 0}, {"SetInfoGuideBtn"}, value);
  LevelsMap* map = LevelsMap::Instance();
  if (!map || !map->HasChapter()) return;
  CancelCall("figure");
  if (!value) return map->ShowFigure(false);
  CallAfter("figure", kUnitReturns, [] { LevelsMap::Instance()->ShowFigure(true); });
}

void MenuManager::ChangeSingleTargetUIShow(const std::string& uiName, bool value) {
  UIPositionUnit* unit = MainMenu::GetUnit(uiName);
  if (!unit) return;
  Vec2 place = unit->GetDefaultAnchoredPosition() + Vec2{0, value ? 0 : kUnitRises};
  MoveAnchoredTo(unit->GetOriginUI(), place, value ? kUnitReturns : kUnitLeaves);
}
