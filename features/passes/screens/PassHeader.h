// The ring around a pass's button on the map. Back from a level it waits for the tickets that fly in, then fills, once
// round for every tier that was reached.
#pragma once

#include "ui/kit/bars/BaseFillBar.h"

class PassTrack;

class PassHeader : public MultiFillBar {
 public:
  Ref<Image> keyItem;  // the ticket
  Ref<Object> plate;   // with the numbers; over the countdown while the ring has something to show
  FIELDS_ON(BaseFillBar, keyItem, plate)

  bool isWait = false;    // tickets are still to come
  bool fillAnim = false;  // it has something to show yet

  void Show(const PassTrack& track, int state, int progress);
  // From there to where the track stands, if that is further. `event` is the name under which its tickets are noted.
  void ActiveAnimBarReach(const PassTrack& track, int oldState, int oldProgress, const std::string& event);
  void FillBarAnim(int oldCount, int priState, int nowState, int nowCount, const PassTrack& track, Action callBack);
  void FlyTicketsIn(int num);  // the step after a level waits until the ring stands

 protected:
  virtual void UpdateButtonRemind() = 0;        // it has come round
  virtual void CheckRefreshButtonRemind() = 0;  // it stands

  Routine PrepareAnim() override;
  int GetDeltaNum() const override { return 0; }

 private:
  Routine WaitUntilCanPlay(int oldCount, int nowCount, Action callBack);
  Routine FillRoundComplete();

  int count = 1;  // points of the running fill
};
