#include "events/whackamole/panels/HammerSources.h"

#include "events/whackamole/WhackAMoleActivity.h"
#include "events/whackamole/panels/MoleBars.h"
#include "events/whackamole/rules/WhackAMoleModel.h"
#include "foundation/player/ClientNotifier.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

void HammerSources::Observe(Observers& on) {
  on(NotifyType::Update_WhackAMole_HammerGet, this, &HammerSources::Refresh);
}

void HammerSources::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  Refresh();
}

void HammerSources::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void HammerSources::Refresh() {
  hammers->Init();
  bool isReady = WhackAMoleModel::IsFreeHammerReady();
  advertButton->SetActive(isReady);
  nextAdvert->object->SetActive(!isReady);
  if (isReady) return;
  nextAdvert->attachAction = [this] { Refresh(); };
  nextAdvert->CountTo(WhackAMoleModel::FreeHammerTime());
}

WhackAMoleActivity* HammerSources::Event() {
  WhackAMoleActivity* event = WhackAMoleActivity::instance();
  if (event && event->IsInTime()) return event;
  Close();
  return nullptr;
}

void HammerSources::OnPlayClick() {
  if (WhackAMoleActivity* event = Event()) event->OpenNextCanGetItemLevel();
}

void HammerSources::OnSpinClick() {
  if (Event()) HubFeatures::openWheel({.kind = TurntableType::WhackAMoleNew});
}

void HammerSources::OnBuyClick() {
  if (WhackAMoleActivity* event = Event()) event->OpenPack();
}
