#include "events/piggybank/GullinBurstiActivity.h"

#include "ads/CoinAds.h"
#include "content/bundles/AssetBundleManager.h"
#include "events/piggybank/GullinBurstiModel.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelNotes.h"
#include "shop/offers/OfferGate.h"

namespace Model = GullinBurstiModel;

namespace {

constexpr int kWelcomeImportance = 195, kFullImportance = 100;
constexpr int kQuietDays = 3;  // a player's first, in which it offers nothing by itself

Static<ListenerToken> levelEnd;

bool MayOffer() { return CommonModel::Instance().StartGameDays() >= kQuietDays; }
void OpenedByItself(Object&) { Model::NoteOpened(true); }

// A level counts when it was won, or played to its last move.
void CheckActive(int /*level*/, int /*inDungeon*/) {
  if (GameEvent::Instance()->WinStarted() || LevelData::LimitAmount() == 0)
    Model::AddRestore(Model::GradeData().Premiums + static_cast<int>(*LevelData::OriginLimitAmount));
}

}  // namespace

void GullinBurstiActivity::Init(DateTime start, DateTime end) {
  Model::InitDate();
  BaseActivity::Init(start, end);
  ActivityStart();
}

bool GullinBurstiActivity::RegisterShowUpdate() {
  OfferGate::Ask(RequestFor(opens, OpenedByItself), {}, kWelcomeImportance);
  return true;
}

void GullinBurstiActivity::ActivityStart() {
  GameEvent::OnGameEnd().Remove(levelEnd);
  levelEnd = GameEvent::OnGameEnd().Add(CheckActive);
  LevelNotes::hasBoar.Set(true);
  bool hasBundle = AssetBundleManager::Instance().CheckAssetPackAvailable(assetBundleName);
  if (!hasBundle || !Model::IsAutoPopDue()) return;
  PanelRequest full = RequestFor(opens, OpenedByItself);
  full.wanted = Model::IsAutoPopDue;  // it may be emptied before its turn
  OfferGate::Ask(std::move(full), {}, kFullImportance);
}

void GullinBurstiActivity::Open() {
  PopMountUI(opens, [](Object&) { Model::NoteOpened(false); });
}

bool GullinBurstiActivity::OfferAfterShop() {
  if (!instance() || !instance()->GetMapButton() || !CoinAds::IsWatchable() || !MayOffer()) return false;
  instance()->Open();
  return true;
}
