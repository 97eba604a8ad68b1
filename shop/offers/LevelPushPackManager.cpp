#include "shop/offers/LevelPushPackManager.h"

#include "economy/InitScript.h"
#include "engine/text/LocalizedText.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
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

bool LevelPushPackManager::IsShowPushPack() { return Preferences::GetInt(kShown) == 0 && bundle() && MayOffer(); }

void LevelPushPackManager::OpenLevelPushPack() {
  Balance::Set(kShown, 1);
  NoteOffered(kTemplate);
  auto opened = [](Object& panel) {
    if (LevelData::GetDifficultyOnLevel(CommonModel::Instance().OpenLevel()) == LevelDifficult::HEROIC)
      panel.Find("Panel/Head/Tag/Label")->Get<LocalizedText>()->SetTerm("Offer_HeroicLevel");
  };
  auto closed = [] {
    if (GameEvent* game = GameEvent::Instance()) game->SetGameStatus(GameState::PlayMenu);
  };
  Panels::Show({.bundle = bundle().value_or(""), .name = kTemplate, .opened = opened, .closed = closed});
}
