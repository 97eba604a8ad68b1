// A button in one of the columns beside the map. What a player uses every day has a place of its own there, and so have
// the season's event, the gold rush, which may run beside it, and the races, whose buttons tell his rank: each is
// always found where it was. All others stay alive and wait, unseen, on the bottom bar's EVENTS, which takes what flies
// to them; behind it they have a row (activities/hub/EntranceRow.h).
#pragma once

#include <string>

#include "engine/core/Enum.h"
#include "engine/core/Listed.h"
#include "engine/objects/Object.h"
#include "engine/time/DateTime.h"
#include "engine/time/Tween.h"

class Image;

// From the top of a column down. The day's gift goes once it is taken: below it nothing has to move up.
ENUM(EntrancePlace, None, Wheel, Tasks, Season, GoldRush, Gift, Pass, HolidayPass, Islands, PeakRace, MedalRace, Coins)

class MapEntrance : public Component, public Listed<MapEntrance> {
 public:
  std::string title, note;  // terms, for its row
  EntrancePlace place = EntrancePlace::None;
  int rank = 0;              // where several share a place the highest has it, and of equals the upper
  bool sells = false;        // its row comes after all others
  bool hasToBeSeen = false;  // for as long as something happens on it
  OptionalRef<Image> icon;
  OptionalRef<Object> badge;      // shown: it has something for the player
  OptionalRef<Object> countdown;  // may have a CountDownBar
  FIELDS(MapEntrance, title, note, place, rank, sells, icon, badge, countdown)

  bool IsClaimable() const;
  DateTime End() const;  // the minimum: none
  bool IsWaiting() const { return isWaiting; }
  // `asGuest`: it has no place here, and is seen flying to EVENTS when it leaves.
  void Show(bool asGuest);
  void Wait();
  // What the player sees of a button beside the map: the slot of EVENTS while it waits there.
  static Object* SeenOf(Object* button);

 private:
  void SetWaiting(bool waits);
  bool isWaiting = false, isGuest = false;
  Tween leaving;
};

// Shows those of a column that have their place or have to be seen, and what a guide points at. The others wait.
void ArrangeEntrances(Object& column, const Object* pointedAt);
