#include "features/goals/streak/WinningStreakSystem.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/LaunchCondition.h"
#include "features/goals/GoalSounds.h"
#include "features/goals/streak/WinningStreakBoost.h"
#include "features/goals/streak/WinningStreakPanels.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/PreFailedBanner.h"
#include "level/road/start/MenuPlay.h"
#include "map/LevelsMap.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char *kCountKey = "WinningStreakCountLink", *kExplained = "WinningStreakExplained";
const Note<bool> isTipDue{"ShowWinningStreakTip"};
constexpr double kBlurFades = 0.1;  // seconds
constexpr double kRestAbove = 600;  // design pixels: over the mascot, where the chest was

// The level outlives the event's object, and a map may follow a map without the level's listeners being cleared.
Static<ListenerToken> enterListener, winListener, failListener, restListener;

// Found out as a level begins, also again after a loss: midnight changes nothing for the one that is played.
Static<bool> isCounted;

bool IsNewest() { return PlayMode::Played().kind == PlayMode::Kind::Newest; }

void OnEnter() {
  constexpr const char* kName = WinningStreakSystem::kName;
  isCounted =
      IsNewest() && Activities::IsRunning(kName) && ActivityRun::Load(kName)->Window().Holds(DateTimeExpend::Now());
}

void SaveCount(int count) {
  Preferences::SetInt(kCountKey, count);
  Preferences::Save();
}

void OnWin(int, int) {
  int count = WinningStreakSystem::GetWinningStreakCount();
  if (!*isCounted || count >= LevelNotes::kLongestStreak) return;
  SaveCount(count + 1);
  if (count == 0) isTipDue.Set(true);
}

void OnFail(int, int) {
  if (*isCounted) SaveCount(0);
}

// Where he looks for the chest: on the panel before a level, also an old one, since any start empties openPanelCheck.
void TellRest(int) {
  MenuPlay::openPanelCheck->Remove(restListener);
  // Said only where the days are what stops it: on one of them the next map brings it, and on a cleared map none does.
  const BaseLaunchCondition& condition = *BaseLaunchCondition::Of(WinningStreakSystem::kName);
  if (condition.Judge().nowState != ActivityState::TIME_AFTER || condition.IsFinished()) return;
  AnnotationController& notes = *AnnotationController::Instance();
  notes.SetTempBornPosition(kRestAbove);
  notes.CreateAnnotation("WinningStreak_Rests");
}

template <class... Arguments>
void ListenOnce(Signal<Arguments...>& signal, ListenerToken& token, void (*listener)(Arguments...)) {
  signal.Remove(token);
  token = signal.Add(listener);
}

}  // namespace

int WinningStreakSystem::GetWinningStreakCount() {
  return std::clamp(Preferences::GetInt(kCountKey), 0, LevelNotes::kLongestStreak);
}

int WinningStreakSystem::WinsAtStake() { return *isCounted ? GetWinningStreakCount() : 0; }

bool WinningStreakSystem::CheckExtraEndCondition() { return LevelsMap::IsGameCleared(); }

bool WinningStreakSystem::CheckLevelActive() const { return levelLimit < LevelsMap::NowLevel(); }

void WinningStreakSystem::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  if (!CheckLevelActive()) return;
  if (isTipDue.Get() && GetWinningStreakCount() > 0) {  // it may have waited for longer than the streak held
    PanelRequest tip = RequestFor("WinningStreakNotifyPanel", [](Object&) {
      isTipDue.Clear();
      Preferences::SetInt(kExplained, 1);
      SoundBase::Instance()->PlaySound(GoalSounds::kReached);
    });
    tip.mayWait = true;
    tip.isUrgent = !Preferences::Has(kExplained);  // later ones he knows
    ActivityManager::AutoPopMountUI(std::move(tip), {}, PopupOrder::kHint);
  }
  ListenOnce(GameEvent::OnEnterGame(), enterListener, OnEnter);
  ListenOnce(GameEvent::OnWinGame(), winListener, OnWin);
  ListenOnce(GameEvent::OnGameFailed(), failListener, OnFail);
  MenuPlay::startGameCheck->Add(this, [this] { CheckActiveGameReward(); });
  MenuPlay::openPanelCheck->Add(this, [this](int) { ShowOnMenuPlay(); });
  if (!*WinningStreakBoost::outsidePrefab)
    WinningStreakBoost::outsidePrefab = GetMapMountUIPrefab("WinningStreak_Chest");
}

void WinningStreakSystem::ActivityShutDown() {
  BaseActivity::ActivityShutDown();
  if (GetWinningStreakCount() > 0) ListenOnce(*MenuPlay::openPanelCheck, restListener, TellRest);
}

void WinningStreakSystem::CheckActiveGameReward() {
  if (!IsNewest() || !IsInTime()) return;
  LevelNotes::GiveForStreak(GetWinningStreakCount());
  *PreFailedBanner::winningStreakLoad = [warning = GetMapMountUIPrefab("WinningStreakFailPanel")] { return warning; };
}

// The streak's chest takes the place of the mascot.
void WinningStreakSystem::ShowOnMenuPlay() {
  Object* mascot = MenuPlay::OfHub()->object->Find("Panel/Head/Mascot");
  if (!menuPlaySwitch) {
    Object* made = InstantiateTargetMountUI("ExtraWinningStreak", mascot->Parent());
    if (!made) return;
    made->SetSiblingIndex(mascot->SiblingIndex());
    menuPlaySwitch = made->Get<WinningStreakMenuPlaySwitch>();
  }
  menuPlaySwitch->SetOriginPanel(mascot);
}

PanelRequest WinningStreakSystem::RequestForPage() {
  return RequestFor("WinningStreakPanel",
                    [](Object& panel) { panel.Get<WinningStreakPanel>()->Init(GetWinningStreakCount()); });
}

void WinningStreakSystem::ShowProgressPanel() {
  PanelRequest request = RequestForPage();
  request.opened = [show = request.opened](Object& panel) {
    MenuHub::SetBlurOn(kBlurFades, panel);
    show(panel);
  };
  request.turn = PanelRequest::Turn::Forced;  // were it refused, nothing would bring the level's panel back
  Panels::Open(std::move(request));
}
