#include "board/LevelData.h"
#include "gameplay/BubbleLauncher.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"

namespace {
constexpr int kFirstLampLevel = 6;
constexpr double kArrival = 1.9;  // seconds until the launcher's bubbles are there
}

bool mainscript::IfShowEnergy() { return LevelData::IsUseEnergy && currentLevel >= kFirstLampLevel; }

void mainscript::InitTutorialLevel() {
  if (EnergySuppleUI && !IfShowEnergy()) EnergySuppleUI->SetActive(false);
}

void mainscript::ShowUIFadeIn() {
  launcher->CreateBallAnimation();
  if (topBorderGO) topBorderGO->SetActive(true);
  StartRoutine(BeforeGamePrepare());
}

Routine mainscript::BeforeGamePrepare() {
  co_await Seconds(showDelayTime + kArrival);
  GameEvent::Instance()->SetGameStatus(GameState::Playing);
}

void mainscript::HideUI() {}
void mainscript::ShowTips() {}
void mainscript::ShowCloudAni() {}
void mainscript::HideEnergyTips() {}
void mainscript::HideShootGuide() {}
