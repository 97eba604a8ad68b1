#include "events/treasuredig/TreasureDigActivity.h"

#include "activities/frame/LaunchCondition.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "events/treasuredig/panels/TreasureDigGame.h"
#include "events/treasuredig/rules/DigSale.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "foundation/data/PlayerPrefLink.h"
#include "shop/ProductCard.h"
#include "shop/offers/OfferPanel.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

// ----- its life

void TreasureDigActivity::Wake() {
  MapConflictActivity::Wake();
  for (DependencyUI& piece : UIPanels) piece.uiName = Skinned(piece.uiName);
  if (type != kSea) return;
  row = seaRow;
  popups = seaPopups;
}

void TreasureDigActivity::Init(DateTime start, DateTime end) {
  BeginPeriod([this] { DigSale::RenewLevelNum(Rules()); });
  MapConflictActivity::Init(start, end);
}

void TreasureDigActivity::AfterWelcome() {
  TreasureDigGame::usingGuide = true;
  isImmediateEnterLog = true;
}

// ----- the board, and what opens over it

void TreasureDigActivity::Open() {
  auto show = [this](Object& panel) {
    treasureDigPanel = panel.Get<TreasureDigGame>();
    treasureDigPanel->InitSelf(*this);
    ReportVisit();
  };
  PanelRequest request = RequestFor(Skinned(opens), show, [this] { DestroyPanel(); });
  request.process = ProcessType::TreasureDigGame;
  Panels::Open(std::move(request));
}

void TreasureDigActivity::ReportVisit() const {
  if (isImmediateEnterLog) FirebaseInit::RecordMessageByEvent(activityName + "_Enter_Immediate");
  PlayerPrefLink<bool> isFirstVisit(Rules().keys.firstVisit);
  if (!isFirstVisit.GetValue(true)) return;
  isFirstVisit.SetValue(false);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Activity_User_JoinIn,
                                           {"ActivityName", activityName});
}

void TreasureDigActivity::DestroyPanel() {
  RenewBadge();
  MenuHub::ShowColumns();
  UnloadAssetBundle(true);
}

void TreasureDigActivity::OpenTreasureSalePanel() {
  PopShop(sale, [this](Object& panel) { FillSale(panel); });
}

void TreasureDigActivity::FillSale(Object& panel) const {
  int level = DigSale::Level(Rules());
  panel.Get<ProductCard>()->Show(DigSale::KindOf(level));
  panel.Get<OfferPanel>()->ended = [level, &rules = Rules()](OfferPanel::End end) {
    if (end != OfferPanel::End::NoStore) DigSale::ReportClosed(rules, level, end == OfferPanel::End::Bought);
  };
}

// ----- shovels

std::string TreasureDigActivity::ShovelIcon() {
  const auto* dig = instance() ? instance() : BaseLaunchCondition::Of(kName)->object->Get<TreasureDigActivity>();
  return dig->type == kSea ? "贝壳" : "shavel";
}

Object* TreasureDigActivity::ItemCounter() { return treasureDigPanel ? treasureDigPanel->targetShovel.Get() : nullptr; }

void TreasureDigActivity::ShowArrived(int count) {
  treasureDigPanel ? treasureDigPanel->ShowArrivedShovels(count) : MapConflictActivity::ShowArrived(count);
}
