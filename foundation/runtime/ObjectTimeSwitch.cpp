/*
 * Compares the game clock with the target and switches both objects, one on, one off.
 */
#include "foundation/runtime/ObjectTimeSwitch.h"

#include "foundation/data/DateTimeExpend.h"

void ObjectTimeSwitch::OnEnable() {
  bool isAfter = DateTimeExpend::Now() > targetTime.GetRealDateTime();
  afterTarget->SetActive(isAfter);
  beforeTarget->SetActive(!isAfter);
}
