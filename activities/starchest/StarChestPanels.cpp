#include "activities/starchest/StarChestPanels.h"

#include <algorithm>

#include "activities/starchest/StarChest.h"
#include "engine/core/Static.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/plain/ItemPackage.h"
#include "level/road/results/MenuComplete.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

using StarChest::kStars;

namespace {

constexpr double kPerStar = 0.15, kStandFull = 0.3;  // seconds

Static<Ref<StarChestBtnSlider>> onScreen;

int Shown(int stars) { return std::clamp(stars, 0, kStars); }

}  // namespace

StarChestBtnSlider* StarChestBtnSlider::OnScreen() { return onScreen->Get(); }
BaseFillBar& StarChestBtnSlider::Bar() const { return *Ref(object->GetBelow<BaseFillBar>(Inactive::Include)); }
bool StarChestBtnSlider::IsScreenOpen() const { return !Ref(object->GetAbove<MenuComplete>())->hasOver; }

void StarChestBtnSlider::ShowBefore(int newStars) {
  onScreen = Ref(this);
  Bar().SetFillBarShow(Shown(StarChest::StarsInChest() - newStars), kStars);
  if (newStars == 0) TakeTaps();
}

void StarChestBtnSlider::TakeTaps() {
  object->GetOrAdd<Button>().SetListener(this, [] { MenuManager::Instance()->OnStarChestClickGame(); });
}

void StarChestBtnSlider::ChangeStarText(int num, bool isOldPlayer) {
  if (EnabledAndActive()) StartRoutine(Fill(num, isOldPlayer));
}

// A chest that isn't opened here waits on the map.
Routine StarChestBtnSlider::Fill(int num, bool isOldPlayer) {
  co_await FillBar(StarChest::StarsInChest() - num, StarChest::StarsInChest());
  if (!IsScreenOpen()) co_return;
  if (isOldPlayer) StarChest::SetExplained();
  if (!StarChest::IsDue()) {
    TakeTaps();
    if (isOldPlayer)
      MenuHub::PointAt(object->Get<Image>(), "Collect more stars to open the chest!",
                       {.okButton = true, .isRect = true});
    co_return;
  }
  int before = StarChest::StarsInChest();
  object->GetBelow<Skeleton>()->Play("ready", true);
  co_await Seconds(kStandFull);
  if (!IsScreenOpen()) co_return;
  auto show = [] { MenuManager::Instance()->ShowStarChest(); };
  ProcessManager::Instance().InsertRegister(ProcessType::StarChest, show, nullptr, false, true);
  co_await Until([] { return !ProcessManager::Instance().IsHaveProcess(); });
  if (StarChest::StarsInChest() == before) co_return;
  object->GetBelow<Skeleton>()->Play("idle", true);
  co_await FillBar(0, StarChest::StarsInChest());
  TakeTaps();
}

Routine StarChestBtnSlider::FillBar(int from, int to) {
  for (int stars = Shown(from); stars < Shown(to); ++stars) {
    Bar().SetFillBarShow(stars, kStars);
    co_await Seconds(kPerStar);
  }
  Bar().SetFillBarShow(Shown(to), kStars);
}

void MenuStarChest::Show() {
  bool isDue = StarChest::IsDue();
  chest->Play(isDue ? "ready" : "idle", true);
  bar->SetFillBarShow(Shown(StarChest::StarsInChest()), kStars);
  prize->InitItemSlotPanel(StarChest::NextPrize());
  openButton->SetActive(isDue);
  collectMore->SetActive(!isDue);
  closeButton->SetActive(!isDue);
}

void MenuStarChest::OpenChest() {
  if (!openButton->Active()) return;
  openButton->SetActive(false);
  StarChest::Open();
  CloseObj();
}
