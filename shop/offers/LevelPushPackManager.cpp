#include "shop/offers/LevelPushPackManager.h"

#include "activities/frame/OfferGate.h"
#include "economy/Balance.h"
#include "gameplay/GameEvent.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kShown = "Is_Show_PushPack";
constexpr const char* kTemplate = "LevelPushPack";

}  // namespace

bool LevelPushPackManager::IsShowPushPack() { return Preferences::GetInt(kShown) == 0 && OfferGate::IsOpen(); }

void LevelPushPackManager::OpenLevelPushPack() {
  Balance::Set(kShown, 1);
  OfferGate::NoteShown(kTemplate);
  Panels::Show({.bundle = "postsystem", .name = kTemplate, .closed = [] {
                  if (GameEvent* game = GameEvent::Instance()) game->SetGameStatus(GameState::PlayMenu);
                }});
}
