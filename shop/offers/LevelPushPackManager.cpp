#include "shop/offers/LevelPushPackManager.h"

#include "economy/InitScript.h"
#include "foundation/plain/Balance.h"
#include "level/plan/GameEvent.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kShown = "Is_Show_PushPack";
constexpr const char* kLastLevel = "LastPopLevel";  // the player's level at the last offer
constexpr const char* kTemplate = "LevelPushPack";

}  // namespace

bool LevelPushPackManager::MayOffer() {
  return Preferences::GetInt(kLastLevel) < InitScript::nowLevel() && OfferGate::IsOpen();
}

void LevelPushPackManager::NoteOffered(const std::string& offer) {
  Preferences::SetInt(kLastLevel, InitScript::nowLevel());
  OfferGate::NoteShown(offer);
}

bool LevelPushPackManager::IsShowPushPack() { return Preferences::GetInt(kShown) == 0 && isThere() && MayOffer(); }

void LevelPushPackManager::OpenLevelPushPack() {
  Balance::Set(kShown, 1);
  NoteOffered(kTemplate);
  Panels::Show({.bundle = "postsystem", .name = kTemplate, .closed = [] {
                  if (GameEvent* game = GameEvent::Instance()) game->SetGameStatus(GameState::PlayMenu);
                }});
}
