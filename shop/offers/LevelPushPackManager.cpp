#include "shop/offers/LevelPushPackManager.h"

#include "economy/Balance.h"
#include "gameplay/GameEvent.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kShown = "Is_Show_PushPack";

}  // namespace

bool LevelPushPackManager::IsShowPushPack() { return Preferences::GetInt(kShown) == 0; }

void LevelPushPackManager::OpenLevelPushPack() {
  Balance::Set(kShown, 1);
  Panels::Show({.bundle = "postsystem", .name = "LevelPushPack", .closed = [] {
                  if (GameEvent* game = GameEvent::Instance()) game->SetGameStatus(GameState::PlayMenu);
                }});
}
