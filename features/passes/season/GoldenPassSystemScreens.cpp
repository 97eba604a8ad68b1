// The season pass's button on the map, and the ways into its panels.

#include <memory>
#include "activities/frame/ActivityMapUI.h"
#include "content/remote/ConfigManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/SetLayer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "features/passes/screens/PassDialogs.h"
#include "features/passes/screens/PassSounds.h"
#include "features/passes/season/GoldenPassPanel.h"
#include "features/passes/season/GoldenPassPieces.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "features/passes/season/SeasonSettlement.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kMapSlot = 2, kDoubleImportance = 80;
constexpr double kBarSlides = 0.5, kBlur = 0.15;  // seconds

bool OpensAtEveryTier() {
  return ConfigManager::Instance().GetValue<bool>(RemoteConfigType::If_ShowGoldenPass_InUnlockReward);
}

}  // namespace

// ----- the button

void GoldenPassSystem::InitMapButton(int oldState) {
  auto open = [this] { OnUIClick(); };
  MountMapButton(nowSeason->LastMoment(), open, [=, this] {
    GetMapButton()->object->Find("Finished")->SetActive(false);
    ShowButtonRemind(oldState);
    if (IsBonusBankFull()) return Header()->SetFillBarShow(1, 1);
    Header()->ActiveAnimBarReach(*nowSeason, oldState, oldProgress, activityName);
  });
}

void GoldenPassSystem::InitEndMapButton(const GoldenPassSeason& oldSeason) {
  auto mounted = [this, unclaimed = oldSeason.CheckCompleteReward(oldSeason.TierCount())] {
    GetMapButton()->object->Find("Finished")->SetActive(true);
    GetMapButton()->SetRemindImg(unclaimed);
    Header()->SetFillBarShow(1, 1);
  };
  MountMapButton(
      {}, [this] { OnUIClick(); }, mounted);
}

PassHeader* GoldenPassSystem::Header() const {
  return GetMapButton() ? GetMapButton()->object->Get<PassHeader>() : nullptr;
}

bool GoldenPassSystem::SynGetIconItem(int num) {
  if (Header() && nowSeason) Header()->FlyTicketsIn(num);
  return true;
}

void GoldenPassSystem::ShowButtonRemind(int belowTier) {
  if (GetMapButton() && nowSeason) GetMapButton()->SetRemindImg(nowSeason->CheckCompleteReward(belowTier));
}

void GoldenPassSystem::CheckRefreshButtonRemind() { ShowButtonRemind(GoldenPassSeason::GOLDEN_SHOW_STATE + 1); }

void GoldenPassSystem::UpdateButtonRemind() {
  EntranceOpen(true);
  GetMapButton()->UpdateRemindImg(1);
  PanelRequest page = RequestForPage();
  page.process = ProcessType::OpenGoldenPass;
  page.mayWait = page.isUrgent = true;  // the next tier asks again
  PassPanel::OpenByItself(std::move(page), [] { return OpensAtEveryTier() || entranceOnceLink().GetValue() == 0; });
}

void GoldenPassSystem::EntranceOpen(bool show) {
  if (GetMapButton() && !OpensAtEveryTier()) GetMapButton()->object->Find("Open")->SetActive(show);
}

// ----- the page

void GoldenPassSystem::OnUIClick() {
  if (!nowSeason) {
    if (auto* settlement = object->Get<SeasonSettlement>()) settlement->ProcessOldSeason();
    return;
  }
  SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  Panels::Open(RequestForPage());
}

PanelRequest GoldenPassSystem::RequestForPage() {
  auto opened = [this](Object& panel) {
    entranceOnceLink().SetValue(1);
    showPanel = panel.Get<GoldenPassPanel>();
    showPanel->InitPanel(*nowSeason, false);
  };
  PanelRequest request = RequestFor("GoldenPassPanel", opened, [this] {
    EntranceOpen(false);
    UnloadAssetBundle(true);
  });
  request.mayHide = true;
  return request;
}

void GoldenPassSystem::EnterActivity() {
  if (auto bar = SortingBarSlotPanel::Instance()) bar->OnClick(kMapSlot, false);
  CallAfter("enter", kBarSlides, [this, hold = std::make_shared<TouchHold>()]() mutable {
    hold.reset();
    OnUIClick();
  });
}

void GoldenPassSystem::ShowTutorialPanel() {
  Panels::Show(RequestFor("GoldenPassTutorialPanel", [this](Object& panel) {
    panel.Get<PassTutorialPanel>()->Show(showPanel, "GoldenPassPanelGuide_2");
  }));
}

void GoldenPassSystem::ShowDoublePanel() {
  const AutoPopTime* window = DoubleWindow();
  // Past the last regular tier nothing counts double.
  bool counts = nowSeason && GoldenPassSeason::CheckIsTaskID(nowSeason->GetTaskID());
  if (!window || !counts || PlayMode::IsInDungeon()) return;
  auto opened = [end = window->Window(nowSeason->startTime.GetRealDateTime()).end](Object& panel) {
    SoundBase::Instance()->PlaySound(PassSounds::kDouble);
    MenuHub::SetBlurOn(kBlur, panel);
    panel.GetBelow<CountDownBar>()->CountTo(end);
    Button* play = nullptr;
    panel.Get<ExtendMenuPanel>()->TryGetUI(play, "Button");
    play->SetListener([dialog = Ref(panel.Get<MenuPanel>())] {
      dialog->CloseObj();
      LevelsMap::PlayOn();
    });
  };
  AutoPopMountUI(window->popCount, kDoubleImportance, "GoldenPassDouble", opened, [] { MenuHub::SetBlurOff(kBlur); });
}

// ----- the golden track

void GoldenPassSystem::PublishGoldenZeroItem() {
  SubItemData featured = GoldenZeroItems().GetItem(1);
  GoldenPassSubZeroSlot::type.Set(static_cast<int>(featured.type));
  GoldenPassSubZeroSlot::count.Set(featured.num);
}

void GoldenPassSystem::GetBuyPanel(Object& offer, AfterCreate opened) {
  PublishGoldenZeroItem();
  auto show = [opened, layer = offer.layer](Object& panel) {
    SetLayerWithChildren(panel, layer);
    opened(panel);
  };
  Panels::Show(
      {.bundle = kBundle, .name = "GoldenPassShopPanel", .parent = Canvas::Above(&offer)->object, .opened = show});
}

void GoldenPassSystem::OnBuyGoldenPassClick() {
  if (HasBuyGoldenPass()) return;
  PublishGoldenZeroItem();
  Panels::Show(RequestFor("GoldenPassShopPanel", nullptr, [this] {
    if (HasBuyGoldenPass()) ShowConfirmation();
  }));
}

void GoldenPassSystem::ShowConfirmation() {
  Panels::Show(RequestFor("GoldenPassShopConfirm", [this](Object& panel) {
    panel.Get<MenuPanel>()->SetCallback(
        WhileThere(this, [this, shown = Ref(panel)] { GetTargetGoldenZeroItem(*shown); }));
  }));
}

// Only shows: both came with the purchase. The page steps aside, so that the counters can be seen.
void GoldenPassSystem::GetTargetGoldenZeroItem(Object& confirmation) {
  ItemPackage items = GoldenZeroItems();
  items.MarkCredited();
  const auto& parts = confirmation.Get<ExtendMenuPanel>()->extraAttachs;
  ItemObjects flying{{TotalItemType::MaxLife, FindAttach(parts, "maxLife")},
                     {items.GetItem(1).type, FindAttach(parts, "attachSlot")}};
  if (showPanel) showPanel->object->SetActive(false);
  MenuShop::Instance()->RewardPanel().RewardItemsHandle(items, flying, 0, [page = showPanel] {
    if (!page) return;
    page->object->SetActive(true);
    page->RefreshBuyState();
  });
}
