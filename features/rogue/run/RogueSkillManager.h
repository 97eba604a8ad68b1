// Lets the skills and talents of a run act on the board, and opens the choice of a skill. What they do is a matter of
// the run's plain data (skills/RogueSkills.h).
#pragma once

#include "engine/objects/Object.h"
#include "features/rogue/RogueSkillType.h"

class Ball;
class Square;

class RogueSkillManager : public Component {
 public:
  void OnStart() override;

  // Goes on when all choices that were earned have been made.
  Routine CheckRogueSkiilGet();
  void PropGet();  // hands out one that combos have earned, if the launcher has room
  void AppleTaken(Ball& ball);
  // Destroys the lowest rows; false without that skill.
  bool TryTriggerFailProof();
  RoutineHandle AtWork() const { return waitAnim; }  // until what a skill destroys has gone

 private:
  Routine OfferChoices();
  void OnDestroyed(Ball& ball);
  void Trigger(Ball& ball, bool isShot);
  void ReachRogueSkill(RogueSkillType type);
  Routine DestroyAll(std::vector<Ref<Ball>> balls);
  Routine FireAround(std::vector<Ref<Square>> cells);
  void ShowAtWork(RogueSkillType type, Vec3 place);

  RoutineHandle choices;   // one is open, or the next one follows
  RoutineHandle waitAnim;  // a skill destroys bubbles
};
