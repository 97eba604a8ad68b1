// The piggy bank on the map: a golden boar that fills as levels end. Once a player has met it, it stays.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "foundation/player/ClientNotifier.h"

class GullinBurstiActivity : public BaseActivity<GullinBurstiActivity> {
 public:
  void Init(DateTime start, DateTime end) override;
  bool RegisterShowUpdate() override;

  void Open() override;
  static bool OfferAfterShop();  // to somebody who leaves the shop and could watch its advert

  // Once welcomed it counts also without its bundle, as on a new phone.
  void Observe(Observers& on) { on(NotifyType::AssetPack_DownloadSuccess, this, &GullinBurstiActivity::MountOwnButton); }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }

 private:
  void ActivityStart();
};
