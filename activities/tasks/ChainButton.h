// On an event's button beside the map ("Tasks/ChainButton"): a ring that fills with the present task of its chain. When
// all are claimed, a tick stands there in place of the clock.
#pragma once

#include "engine/objects/Object.h"

class DataModel_Task;
class Image;

class ChainButton : public Component {
 public:
  Ref<Image> ring;
  Ref<Object> finished, countdown;
  FIELDS(ChainButton, ring, finished, countdown)

  void Show(const DataModel_Task& chain, int onItsWay);  // without what still has to fly there

  void OnMade() override;

 private:
  void FillTo(int task, double part);

  int shownTask = -1;
};
