#include "map/LevelLocateBtn.h"

#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "foundation/player/ClientNotifier.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "map/MapFeatures.h"
#include "map/MapLevel.h"
#include "ui/shell/hub/MainMenu.h"

namespace {
constexpr double kShake = 0.15, kShakeSeconds = 0.3;
constexpr int kShakeSwings = 4;
}  // namespace

void LevelLocateBtn::OnClick() {
  LevelsMap& map = *LevelsMap::Instance();
  if (map.ActiveActivityFindMore()) return;
  int level = LevelsMap::NewestMapLevel();
  if (MapLevel* button = map.GetTargetLevel(level)) map.mapCamera->LookAt(*button->object);
  InitScript::Instance()->SelectLevel(level);
}

void LevelLocateBtn::Refresh() {
  int special = MapFeatures::peakRankLevel();
  cup->SetActive(special != 0);
  nextLevel->SetParameter("LEVEL_NUM", Str(special != 0 ? special : LevelsMap::Instance()->NextLevel()));
}

void LevelLocateBtn::FlyTrigger() {
  CompleteTweens(object);
  PunchScale(object, {kShake, kShake, 0}, kShakeSeconds, kShakeSwings);
}

void LevelLocateBtn::Observe(Observers& on) {
  for (NotifyType type : {NotifyType::AddCup, NotifyType::PeakRankOver, NotifyType::ClosePeakRank})
    on(type, this, &LevelLocateBtn::Refresh);
}

void LevelLocateBtn::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  RewardManager::SetTrigger(this);
  Refresh();
}

void LevelLocateBtn::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  RewardManager::RemoveTrigger(this);
}

void LevelLocateBtn::OnStart() {
  if (MainMenu* menu = MainMenu::Instance()) menu->levelLocateButton = object;
}
