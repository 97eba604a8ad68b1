// The player's figure on the map. Its first child is what is seen; an event may add an icon of its own beside that.
#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"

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

  void OnDisable() override { Stop(); }

 private:
  Routine Walk(int level, Vec2 goal, double seconds);
  void StandOn(int level, Vec2 place);
  void Arrive(int level, Vec2 place);
  int NearestPoint(Vec2 place) const;

  int level_ = 0;
  bool isWalking_ = false;
};
