/*
 * Puts the chain on the map when the activity frame calls. InitActivity settles the week first,
 * then asks for the popup and mounts the button. After that the countdown and the closing of the
 * panel both come back to RenewPeriod, and a purchase refreshes the reminder mark.
 */
#include "events/endlesstreasure/EndlessTreasureSystem.h"

#include "activities/frame/ActivityMapUI.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "events/endlesstreasure/EndlessTreasureModel.h"
#include "foundation/player/ConsoleManager.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"

namespace Model = EndlessTreasureModel;

namespace {

constexpr const char* kPanel = "EndlessTreasurePanel";
constexpr int kImportance = 200;

}  // namespace

bool EndlessTreasureSystem::IsInActivity() {
  // A finished chain takes part again once its week is over, so that InitActivity gets to reset
  // it.
  return InitScript::nowLevel() >= Model::LimitLevel && (Model::IsPeriodOver() || !Model::IsFinished()) &&
         AssetBundleManager::Instance().CheckAssetPackAvailable(assetBundleName);
}

void EndlessTreasureSystem::InitActivity() {
  // Comes before the questions below, so that they are answered for the new week's chain.
  Model::PeriodReset();
  if (Model::IsFirstShowMessage() && !ConsoleManager::IsDevicesTest())
    OfferGate::Ask(ShowEndlessTreasurePanel(), {2}, kImportance);
  ShowEndlessTreasureBtn();
}

PanelRequest EndlessTreasureSystem::ShowEndlessTreasurePanel() {
  return RequestFor(
      kPanel, [](Object&) { Model::NoteShown(); }, [this] { RenewPeriod(); });
}

void EndlessTreasureSystem::ShowEndlessTreasureBtn() {
  if (Model::IsFinished()) return RemoveMapButton();
  auto open = [this] { Panels::Open(ShowEndlessTreasurePanel()); };
  MountMapButton(Model::PeriodEndTime(), open, [this] {
    GetMapButton()->countDownOverAction = WhileThere(this, [this] { RenewPeriod(); });
    RefreshMapRemind();
  });
}

void EndlessTreasureSystem::RefreshMapRemind() {
  if (ActivityMapUI* button = GetMapButton()) button->SetRemindImg(Model::IsGiftNext());
}

// Who is at his boxes at midnight goes on with them until he closes the panel.
void EndlessTreasureSystem::RenewPeriod() {
  // The countdown can end while the panel is open; closing the panel calls this again, and the
  // reset happens then.
  if (FindPanel(kPanel)) return;
  if (Model::IsPeriodOver()) {
    Model::PeriodReset();
    RemoveMapButton();  // its countdown says "END"
  }
  ShowEndlessTreasureBtn();
}
