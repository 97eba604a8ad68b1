// The Christmas tasks: six kinds of ornaments are gathered for a wreath, before the tree comes. It is over early for
// who has finished the wreath and taken its spin.
#pragma once

#include "activities/frame/LaunchCondition.h"
#include "events/christmas/page/OrnamentEvent.h"

class ChristmasActivityCore : public OrnamentEvent<ChristmasActivityCore>, public IActivityExtraEnd {
 public:
  static constexpr const char* kName = "ChristmasActivity2020";

  std::vector<int> TaskIDs() override;
  void OpenWheel(Action closed) override;
  bool CheckExtraEndCondition() override;
};
