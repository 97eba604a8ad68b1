// On a full-screen picture that swallows touches while a popup is due, unless a guide is open and takes them itself.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Image.h"

class ProcessBlockPanel : public Component {
 public:
  Ref<Image> image;
  FIELDS(ProcessBlockPanel, image)
  METHODS(ProcessBlockPanel, CountDownSelfDestory)

  // The fifth call takes the blocker away for good.
  void CountDownSelfDestory();
  void FixedStep() override;

 private:
  int selfDestory_ = 5;
};
