// The player's figure on the map. Its first child is what is seen; in the second, beside the level's button, an event
// may put an icon of its own.
#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"

class MapLevel;

class WaypointsMover : public Component {
 public:
  std::vector<Vec2> path;  // the shown chapter's
  Signal<> MoveComplete;   // after a walk, not after a flash

  // To that button of the shown chapter; nothing happens when there is none. A walk takes the camera along, and ends
  // the process MoveCharacter however it ends.
  void MoveTo(int level, bool flash);
  void Stop();
  int Level() const { return level_; }
  bool IsWalking() const { return isWalking_; }
  Object* Beside() const { return object->Child(1); }
  // From that button's middle to where an icon covers neither the next one, nor the one before, nor the pin.
  static Vec2 FreePlaceBeside(const MapLevel& button);

  void OnDisable() override { Stop(); }

 private:
  Routine Walk(int level, Vec2 goal, double seconds);
  void StandOn(int level, Vec2 place);
  void Arrive(int level, Vec2 place);
  int NearestPoint(Vec2 place) const;

  int level_ = 0;
  bool isWalking_ = false;
};
