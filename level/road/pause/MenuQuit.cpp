#include "level/road/pause/MenuQuit.h"

#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/InitScript.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/pause/MenuPause.h"
#include "level/road/results/LostItems.h"
#include "ui/kit/PanelTheme.h"
#include "ui/shell/MenuManager.h"

namespace {

// The most that one loss takes.
const char* WhatEnds() {
  if (LostItems::lavaLevels()) return "LavaDungeon_GiveUp";
  return LostItems::winningStreak() > 0 ? "WinningStreak_Fail" : "Quit_Progress";
}

}  // namespace

void MenuQuit::ShowButton(bool isRetry) {
  quitBtn->SetActive(!isRetry);
  restartBtn->SetActive(isRetry);
}

void MenuQuit::OnEnable() {
  bool hasExtraTip = ShowExtraTip();
  bool isChallenge = MenuPause::DressForChallenge(*theme) && !hasExtraTip;
  weekendTip->SetActive(hasExtraTip);
  challengeLevelTip->SetActive(isChallenge);
  tipsPanel->SetActive(!hasExtraTip && !isChallenge);
  if (isChallenge) InitChallengeLevelReward();
  ShowCost();
}

bool MenuQuit::ShowExtraTip() {
  const PlayMode::Piece& tip = PlayMode::Played().lossTip;
  if (tip.name.empty()) return false;
  if (extraTipPanel) return true;
  auto come = [self = Ref(this)](const Asset<Template>& made) {
    if (!self || self->extraTipPanel) return;
    self->extraTipPanel = Instantiate(made, self->weekendTip.Get());
    self->extraTipPanel->SetLocalPosition({});
  };
  AssetBundleManager::Instance().LoadAssetAsync<Template>(tip.bundle, tip.name, come);
  return true;
}

void MenuQuit::ShowCost() {
  auto dungeon = PlayMode::dungeon();
  const PlayMode::Level& level = PlayMode::Played();
  Ref<Object> cost = normalText;
  if (dungeon && dungeon->hasGemLives) {
    cost = dungeon->areGemsBlue ? gemBlueText : gemText;
  } else if (!level.costsLife) {
    cost = {};
  } else if (!level.lifeKey.empty()) {
    cost = gemText;
  } else if (LevelModel::Instance().IsPassAllLevel() && LostItems::OfEvents().GetItemCount() > 0) {
    cost = shovelText;
  }
  for (const Ref<Object>& text : {normalText, shovelText, gemText, gemBlueText}) text->SetActive(text == cost);
  normalText->Get<LocalizedText>()->SetTerm(WhatEnds());
  bool costsLife = (cost == normalText || cost == shovelText) && InitScript::GetUnlimitedLifeTime() <= 0;
  lostLifeText->SetActive(costsLife);
  lostLifeImage->SetActive(costsLife);
}

void MenuQuit::InitChallengeLevelReward() { LostItems::ShowChallengeItems(*challengeItemParent); }

// False when the level has ended behind the panel.
bool MenuQuit::GiveUp() {
  if (!object->Active()) return false;
  CloseObj();
  Time::SetScale(1);
  if (!GameEvent::IsUndecided()) return false;
  LostTries::Add(CommonModel::Instance().OpenLevel());
  return true;
}

void MenuQuit::OnQuitClick() {
  if (!GiveUp()) return;
  AnimationManager::Instance()->GameOverAndGoToMap();
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Quit_Game_By_QuitButton,
                                           {"LevelNum", InitScript::nowLevel()});
  MenuManager::winningStreak = 0;
}

void MenuQuit::OnRestartClick() {
  if (GiveUp()) AnimationManager::Instance()->GameOver();
}
