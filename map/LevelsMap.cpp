#include "map/LevelsMap.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Input.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/DelegateX.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlayHooks.h"
#include "map/Chapter.h"
#include "map/LevelLocateBtn.h"
#include "map/MapCamera.h"
#include "map/MapFeatures.h"
#include "map/MapLevel.h"
#include "map/NewStars.h"
#include "map/WaypointsMover.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr double kAutoSelectAfter = 0.2;  // seconds
constexpr int kDailyGuideLevel = 18;

}  // namespace

void LevelsMap::Wake() {
  ComponentSingleton::Wake();
  openChapterNum = Preferences::GetInt("OpenChapterNum", 1);
  LevelSelected.Add([](int level) { InitScript::Instance()->OnLevelClicked(level); });
  waypointsMover->MoveComplete.Add(this, [this] { OnWalkOver(); });
  MenuPlayHooks::openPanelCheck->Add(
      this, [this](int) { wasNewestOpened |= CommonModel::Instance().OpenLevel() == NewestMapLevel(); });
}

void LevelsMap::Observe(Observers& on) { on(NotifyType::PeakRankOver, this, &LevelsMap::RefreshLevels); }
void LevelsMap::OnEnable() { ClientNotifier::Instance().Bind(this); }
void LevelsMap::OnDisable() { ClientNotifier::Instance().Unbind(this); }

// New levels open at their date, also while the player looks on.
void LevelsMap::Frame() {
  if (std::ssize(mapLevelStars) == LEVEL_NUM()) return;
  LoadStarData(NowLevel());
  RefreshLevels();
}

// ----- buttons

MapLevel* LevelsMap::GetTargetLevel(int level) const {
  return nowchapter ? nowchapter->GetTargetLevel(level) : nullptr;
}

MapLevel* LevelsMap::GetNewestLevel(int delta) const {
  if (auto dungeon = PlayMode::dungeon())
    return GetTargetLevel(Preferences::GetInt(dungeon->name + "NowLevel", 1) + delta);
  int level = NowLevel() + delta;
  return level <= LEVEL_NUM() ? GetTargetLevel(level) : nullptr;
}

Object* LevelsMap::GetLastFinishedMapLevel(int star) const {
  MapLevel* played = GetTargetLevel(CommonModel::Instance().OpenLevel());
  if (!played) return LevelLocateBtn::Instance() ? LevelLocateBtn::Instance()->object : nullptr;
  int slot = NewStars::Before() + star;
  return slot >= 1 && slot <= std::ssize(played->stars) ? played->stars[slot - 1].Get() : played->object;
}

// ----- the way into a level

bool LevelsMap::GetIsClickEnabled() const {
  return !GameLoading::loadingBlock && !mapCamera->IsMoving() && !waypointsMover->IsWalking();
}

void LevelsMap::OnLevelSelected(int level) {
  if (!mapCamera->isOnUI) LevelSelected.Raise(level);
}

void LevelsMap::PopAutoSelectLevel(int level) {
  CallAfter("select", kAutoSelectAfter, [this, level] {
    MenuManager& hub = *MenuManager::Instance();
    if (!hub.IfStarChestActive() && !hub.IfTurntableActive() && !hub.guideGO->Active()) LevelSelected.Raise(level);
  });
}

void LevelsMap::InsertOpenPlay(const std::string& returnsTo) {
  MenuHub::QueuePlay(PlayMode::Level{.number = NewestMapLevel(), .returnsTo = returnsTo});
}

void LevelsMap::OnWalkOver() {
  int reached = waypointsMover->Level();
  std::optional<PlayMode::Level> level = PlayMode::Level{.number = reached};
  if (PlayMode::IsInDungeon()) level = MapFeatures::levelOfDungeonLevel(reached);
  bool isExplained = !PlayMode::IsInDungeon() || Preferences::GetInt("HaveShowDungeonGuide") == 1;
  if (!level || level->number < 1 || !isExplained ||
      !ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_AutoOpen_MenuPlay))
    return;
  auto open = [this, level = *level] {
    bool hasClosedIt = !PlayMode::IsInDungeon() && wasNewestOpened;  // a popup has led him there before
    bool isBusy = Input::PointerHeld();                              // it would cover what that finger is about to do
    if (hasClosedIt || isBusy) return false;
    MenuManager::Instance()->OpenPlay(level);
    return true;
  };
  ProcessManager::Instance().Register(ProcessType::OpenPlay, open, PopupOrder::kNextLevel, true);
}

void LevelsMap::RegisterActivityFindMore(int priority, std::function<bool()> handler, std::function<int()> nextLevel) {
  auto place = std::ranges::upper_bound(findMores, priority, std::greater(), &FindMore::priority);
  findMores.insert(place, {priority, std::move(handler), std::move(nextLevel)});
  if (LevelLocateBtn* button = LevelLocateBtn::Instance()) button->Refresh();
}

bool LevelsMap::ActiveActivityFindMore() {
  if (!IsGameCleared()) return false;
  std::vector<FindMore> present = findMores;  // a handler may add another
  return std::ranges::any_of(present, [](const FindMore& one) { return one.handler(); });
}

int LevelsMap::NextLevel() const {
  for (const FindMore& one : findMores) {
    int level = IsGameCleared() && one.nextLevel ? one.nextLevel() : 0;
    if (level != 0) return level;
  }
  return NewestMapLevel();
}

void LevelsMap::PlayOn() {
  if (!Instance()->ActiveActivityFindMore()) InsertOpenPlay();
}

void LevelsMap::GuidePopOrDailyReward(Action callback) {
  constexpr const char* kShown = "DailyRewardGuide";
  if (NowLevel() == kDailyGuideLevel && !LoginJson::Instance().isPrizeClaimed() && Preferences::GetInt(kShown) == 0) {
    Preferences::SetInt(kShown, 1);
    MenuManager& hub = *MenuManager::Instance();
    if (hub.ShowDailyRewardGuide()) return hub.guide->SetCallback(std::move(callback));
  }
  DelegateX::InvokeSafely(callback);
}
