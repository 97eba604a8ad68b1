#include "level/road/pause/MiniGameForceQuit.h"

#include "content/remote/ConfigManager.h"
#include "engine/core/WhileThere.h"
#include "foundation/player/CommonModel.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/CommonTipsManager.h"

void MiniGameForceQuit::OnStart() {
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Use_MiniGame_FrontQuit)) Destroy(object);
}

void MiniGameForceQuit::OnForceQuitClick() {
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.SetTip(showContext, nullptr, WhileThere(this, [this] { Leave(); }));
  tips.SetButtonText("CONTINUE", "QUIT");
  tips.WarnOf(tips.RightBtn);
  tips.ShowTips(true);
}

void MiniGameForceQuit::Leave() {
  Destroy(destroyTarget);
  SetGameComplete();
  ProcessManager::Instance().SetProcessState(endProcessName, ProcessState::End);
}

void MiniGameForceQuit::SetGameComplete() {
  constexpr int kPinata = 1, kComplete = 2;
  const char* game = gameType == kPinata ? "PinataLevelComplete_" : "MiniGame_CastleBattle_LevelComplete_";
  Preferences::SetInt(Str(game, CommonModel::Instance().NowLevel()), kComplete);
}
