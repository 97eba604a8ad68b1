// The Christmas tree: six tasks in a row, whose prizes hang one ornament after the other. Hard levels count more, and
// the last two days and a pack that is sold double all.
#pragma once

#include "events/christmas/TreeAndTown.h"
#include "events/christmas/page/OrnamentEvent.h"

class ChristmasTree_Activity : public OrnamentEvent<ChristmasTree_Activity> {
 public:
  static constexpr const char* kName = "Christmas_Tree";
  static constexpr DoublePack kDouble{kName,
                                      TotalItemType::ChristmasTreeExtraRate,
                                      ShopItemType::ChristmasTree_Double_2022,
                                      "Christmas_Double",
                                      "CHRISTMAS_TREE_DOUBLE_BUFF",
                                      "ChristmasTreeDoublePack"};

  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  void NoteClaimed() override;  // and to the analytics
  float Factor() override { return kDouble.Factor(chain); }
  void OpenWheel(Action closed) override;
  bool SellsDouble() const override { return kDouble.IsOffered(*this); }
  void OfferDouble(Action closed) override { kDouble.Offer(*this, closed); }

 private:
  bool CheckButtonTutorial();
};
