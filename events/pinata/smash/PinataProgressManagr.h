// The pointer as the player sees it: a marker that slides along the bar, and a needle that follows it.
#pragma once

#include "engine/objects/Object.h"

class Image;

class PinataProgressManagr : public Component {
 public:
  Ref<Object> m_hand;    // the marker; it slides as far as its parent is wide
  Ref<Image> m_pointer;  // the needle
  FIELDS(PinataProgressManagr, m_hand, m_pointer)

  void Show(double place);  // from 0 to 1
};
