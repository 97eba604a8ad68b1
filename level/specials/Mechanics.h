// What the mechanics of special bubbles have in common.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Object.h"
#include "foundation/AudioKind.h"
#include "level/plan/Kinds.h"

class Ball;
class Square;

// What flies over the board by itself. The turn waits for it while it is on, so it must end its flight also when its
// target has gone.
class FlyingSubObject : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;
};

namespace Mechanics {

bool Stands(const Ref<Ball>& ball);  // it is there, and stands
// Those of a list that stand and are still what it took them for.
std::vector<Ref<Ball>> Standing(std::vector<Ref<Ball>> listed, const std::function<bool(Ball&)>& isMember);
bool CountsThisTurn(Ball& ball);  // a counter in view does, but in the turn in which it came there
bool IsLevelOver();               // won, or given up
void SettleBoard();               // lets fall what holds no more, then asks whether the turn is over

// The turn doesn't end before that work has, in whatever way.
void HoldTurn(Routine work);

// Makes it a bubble of that colour or kind, with nothing left of what it was or carried.
void Rebuild(Ball& ball, ItemColor color, const ItemKindRef& kind = nullptr);
// A new bubble in a free cell; none when the cell is taken or the level is over.
Ball* Fill(Square& cell, const ItemKindRef& kind, const AttachmentKindRef& attachment = nullptr);
// The bubble glides into the cell and is its occupant at once. Its old cell is the caller's to empty.
void Carry(Ball& ball, Square& cell);
void EmptyCellOf(Ball& ball);  // unless another one has it by now

// An effect from the level's pool, for some seconds; null without a template.
Object* ShowEffect(const Asset<Template>& effect, Vec3 place, double seconds = 3);
void PointUpAlong(Object& object, Vec2 way);  // nothing for no way
void PlayOnce(AudioKind sound);               // however many bubbles ask for it in one moment

}  // namespace Mechanics
