// The row of a map button that waits for room beside the map and whose feature has no row: his picture and words.
#pragma once

#include "activities/hub/IActivityMessage.h"
#include "engine/objects/Object.h"

class MapEntrance;

class EntranceRow : public Component, public IActivityMessage {
 public:
  std::string GetActivityName() override { return object->name; }
  bool IsActivityActive() override;
  DateTime ActivityEndTime() override;
  void EnterActivity() override;
  int GetSortingPriority() override;
  ActivityTabLook GetTabLook() override;
  bool Sells() const;

  void LateFrame() override;

 private:
  MapEntrance& Entrance() const;

  bool wasClaimable = false;
};
