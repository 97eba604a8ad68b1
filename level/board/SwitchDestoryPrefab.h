// On the end of a bubble that has several forms: one for each state of the bubble.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class SwitchDestoryPrefab : public Component {
 public:
  std::vector<Ref<Object>> childs;
  FIELDS(SwitchDestoryPrefab, childs)

  void TriggerSwitch(int index) {
    for (int i = 0; i < static_cast<int>(childs.size()); ++i) childs[i]->SetActive(i == index);
  }
};
