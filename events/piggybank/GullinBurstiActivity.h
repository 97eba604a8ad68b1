// The piggy bank on the map: a golden boar that fills as levels end. Once a player has met it, it stays.
#pragma once

#include "activities/frame/BaseActivity.h"

class GullinBurstiActivity : public BaseActivity<GullinBurstiActivity> {
 public:
  void Init(DateTime start, DateTime end) override;
  bool RegisterShowUpdate() override;

  void OnClickGullinBurstiBtn();
  static bool OfferAfterShop();  // to somebody who leaves the shop and could watch its advert

 private:
  void ActivityStart();
};
