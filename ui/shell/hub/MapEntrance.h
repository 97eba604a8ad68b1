// A button in one of the columns beside the map. A column shows six: first what can be claimed, then what ends first.
// The others stay alive and wait, unseen, on the bottom bar's EVENTS, which takes what flies to them; behind it they
// have a row (activities/hub/EntranceRow.h).
#pragma once

#include <string>
#include <vector>

#include "engine/core/Listed.h"
#include "engine/objects/Object.h"
#include "engine/time/DateTime.h"

class Image;

class MapEntrance : public Component, public Listed<MapEntrance> {
 public:
  std::string title, note;  // terms, for its row
  OptionalRef<Image> icon;
  OptionalRef<Object> badge;      // shown: it has something for the player
  OptionalRef<Object> countdown;  // may have a CountDownBar
  FIELDS(MapEntrance, title, note, icon, badge, countdown)

  bool IsClaimable() const;
  DateTime End() const;  // the minimum: none
  bool IsWaiting() const { return isWaiting; }
  void SetWaiting(bool waits);

 private:
  bool isWaiting = false;
};

// Those of a column that are shown, from the top down. `pointedAt`, which a guide shows, is among them.
std::vector<MapEntrance*> ChooseEntrances(Object& column, size_t most, const Object* pointedAt);
