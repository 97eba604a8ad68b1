#include "level/around/undo/TurnbackTips.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"
#include "ui/shell/guide/Guide.h"

namespace {

constexpr int kTopRows = 5;      // a board that ends within them is as good as won
constexpr int kJustGuided = 32;  // the levels after the lesson count it down
constexpr double kHole = 114;
constexpr Vec2 kNote{0, -400};
constexpr double kFlashSeconds = 1;
constexpr int kPartners = BoardRules::kMatch - 1;  // with which a bubble pops

// A bubble of that colour has partners in a cell that can be reached from below.
bool FindsPartners(ItemColor color) {
  creatorBall& board = *creatorBall::Instance();
  const Ref<Ball>& shot = mainscript::Instance()->shot.latestLaunchedBall;  // no partner: it would be taken back
  int below = board.GetLastLineRow() + 1;
  std::vector<Ref<Square>> cells = board.GetLineSquare(below);
  for (size_t i = 0; i < cells.size(); ++i) {
    Ref<Square> cell = cells[i];
    std::vector<Ref<Ball>> partners;
    BallInfoManager::Instance()->AddColorGroup(partners, color, *cell, false);
    if (std::ranges::count_if(partners, [&](auto& ball) { return ball != shot && ball->isLook; }) >= kPartners)
      return true;
    for (auto& near : board.GetNearSquaresAround(*cell, 1)) {
      if (!near->Busy() && near->row <= below && !std::ranges::count(cells, near)) cells.push_back(near);
    }
  }
  return false;
}

// He would have the last shot's bubble again, and after it the one that is loaded.
bool HelpsToTakeBack() {
  mainscript& level = *mainscript::Instance();
  return FindsPartners(level.shot.currentLaunchBallColor) || FindsPartners(level.launcher->GetLaunchBallColor());
}

}  // namespace

void TurnbackTips::OnStart() {
  if (PromptSystem* prompts = PromptSystem::Instance()) prompts->AddGamePrompts(this);
  StopHand();
}

bool TurnbackTips::InitGamePrompt() {
  TurnbackClockManager& undo = *TurnbackClockManager::Instance();
  undo.FollowTurn();  // the turn is only a frame old
  const Ref<Ball>& lowest = mainscript::Instance()->lowestBall;
  bool isWorthIt = !undo.isHide && GameEvent::State() == GameState::Playing && !(lowest && lowest->Row <= kTopRows);
  return std::exchange(isMissingCombo, false) && isWorthIt && HelpsToTakeBack();
}

void TurnbackTips::ShowGamePrompt() {
  if (TurnbackClockManager::Instance()->isHide || LevelData::LimitAmount() <= 0 || LevelRules::Now().IsEndless())
    return;
  turnbackTipSkeAni->Play("idle");
  if (Preferences::GetInt(kGuideKey) == 0) {
    ShowLesson();
  } else if (!std::exchange(hasPointed, true)) {
    ShowHand();
  }
}

void TurnbackTips::ShowHand() {
  mainscript::Instance()->HideEnergyTips();  // one hand at a time
  handSkeAni->SetEnabled(true);
  handSkeAni->Play("active_hand", true);
  Object* flash = Instantiate(turnbackTipEffect, turnbackBtn.Get());
  flash->SetActive(true);
  Destroy(flash, kFlashSeconds);
}

void TurnbackTips::StopHand() {
  if (handSkeAni) handSkeAni->SetEnabled(false);
}

bool TurnbackTips::IsPointing() const { return handSkeAni && handSkeAni->Enabled(); }

void TurnbackTips::ShowLesson() {
  mainscript& level = *mainscript::Instance();
  Guide& guide = *level.guide;
  if (guide.object->Active()) return;  // another lesson has this turn
  TurnbackClockManager& undo = *TurnbackClockManager::Instance();
  {
    Preferences::Together together;
    Preferences::SetInt(kGuideKey, kJustGuided);
    undo.AddTurnbackTime(1);
  }
  guide.ActiveLevelGuide(turnbackBtn->Position(), kHole, true);
  guide.target = turnbackBtn;
  guide.tipsPos = kNote;
  guide.showOKBtn = true;
  guide.ActivateRaycast();  // who shoots on keeps the undo for later
  guide.clickNoValidIsInvoke = false;
  guide.SetTipsText("Retract your false shots with the UNDO button!");
  guide.SetCallback([undo = Ref(undo)] {
    if (undo) undo->TurnBack();
  });
  guide.Show();
  wasJustTaught.Set(true);
  level.HideEnergyTips();
  undo.isGuideLevel = undo.isGuideLevelUseTurnback = true;
}
