#include "events/christmas/page/OrnamentEvent.h"

#include "events/christmas/page/ChristmasActivityMainPanel.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/panels/Panels.h"

namespace {
constexpr int kCoinsForSpin = 500;
}  // namespace

PanelRequest OrnamentActivity::RequestForPage() {
  auto show = [this](Object& page) { page.Get<ChristmasActivityMainPanel>()->InitMainPanel(*this); };
  return RequestFor(opens, show, [this] { RenewBadge(); });
}

void OrnamentActivity::Open() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  Panels::Open(RequestForPage());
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
