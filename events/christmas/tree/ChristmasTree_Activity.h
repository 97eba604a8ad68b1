// The Christmas tree: six tasks in a row, whose prizes hang one ornament after the other. Hard levels count more, and
// the last two days and a pack that is sold double all.
#pragma once

#include "events/christmas/page/OrnamentEvent.h"

class ChristmasTree_Activity : public OrnamentEvent<ChristmasTree_Activity> {
 public:
  static constexpr const char* kName = "Christmas_Tree";

  static void AddProducts();  // an order needs no running event
  static bool IsBuyDoubleBuffPack();
  static bool IsCompleteChristmasTree();  // the running one's chain; false when none runs

  void Init(DateTime start, DateTime end) override;
  void NoteClaimed() override;  // and to the analytics
  float Factor() override;
  void OpenWheel(Action closed) override;
  bool SellsDouble() const override;
  void OfferDouble() override;

 private:
  void PopDouble();
};
