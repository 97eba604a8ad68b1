// The buttons below a prize: its first child claims, its second offers an advert that doubles the prize.
#pragma once

#include "engine/objects/Object.h"
#include "engine/ui/UIRect.h"

class ClaimPanel : public Component {
 public:
  METHODS(ClaimPanel, CentreClaim)

  void Show(bool canDouble) {
    Object& advert = *object->Child(1);
    advert.SetActive(canDouble);
    UIRect::Of(object->Child(0))->SetAnchoredX(canDouble ? -UIRect::Of(&advert)->anchoredPosition.x : 0);
    object->SetActive(true);
  }
  void CentreClaim() { Show(false); }
};
