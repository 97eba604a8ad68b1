// A feature's offer below the panel that sells more moves. The feature puts it there when PreFailedBanner::addOffers
// asks. It shows nothing until Active is called, for a post may have the place.
#pragma once

class ICanPrefailLoad {
 public:
  virtual ~ICanPrefailLoad() = default;
  virtual bool CheckCanPrefialLoad() = 0;  // it has something to offer
  virtual bool IsActivating() = 0;         // it is shown now
  virtual void Active() = 0;
};
