#include "events/christmas/page/OrnamentEvent.h"

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "events/christmas/page/ChristmasActivityMainPanel.h"
#include "foundation/player/Note.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kPageImportance = 200, kCoinsForSpin = 500;

const Note<std::string> cameFromPage{"ChristmasPlayedFromPage"};  // the event's name

}  // namespace

// Its page comes by itself when an ornament waits there, and when the level was begun from it.
void OrnamentActivity::Init(DateTime start, DateTime end) {
  TaskChainActivity::Init(start, end);
  bool isBack = cameFromPage.Get() == activityName;
  if (isBack) cameFromPage.Clear();
  if (!chain.needPlayFullFill() && !isBack) return;
  ActivityManager::AutoPopMountUI(RequestForPage(), {}, kPageImportance);
}

void OrnamentActivity::ActivityShutDown() {
  if (Activities::IsRunning(followedBy)) popups.picture.clear();
  TaskChainActivity::ActivityShutDown();
}

PanelRequest OrnamentActivity::RequestForPage() {
  auto show = [this](Object& page) { page.Get<ChristmasActivityMainPanel>()->InitMainPanel(*this); };
  return RequestFor(opens, show, [this] { RenewBadge(); });
}

void OrnamentActivity::Open() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  Panels::Open(RequestForPage());
}

void OrnamentActivity::OpenNextLevel() {
  cameFromPage.Set(activityName);
  OpenNextCanGetItemLevel();
}

bool OrnamentActivity::HasSpin() const { return Preferences::GetInt(spinKey) == 1; }

void OrnamentActivity::NoteClaimed() {
  if (chain.isTotalComplete() && !Preferences::Has(spinKey)) Preferences::SetInt(spinKey, 1);
}

// Coins for a spin that he has earned and not taken.
ItemPackage OrnamentActivity::ClaimLeft() {
  NoteClaimed();
  if (!HasSpin()) return {};
  Preferences::SetInt(spinKey, 0);
  return ItemPackage(kCoinsForSpin);
}
