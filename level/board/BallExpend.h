// What kind of bubble one is, by its kind and attachment.
#pragma once

class Ball;
class Object;

namespace BallExpend {

bool IsBallObstacle(const Ball& ball);  // a gear or a tree hollow
inline bool IsBallCanNotBeenHit(const Ball& ball) { return IsBallObstacle(ball); }
bool IsBallStrongObstacle(const Ball& ball);  // a gear
bool IsBallCanNotChangeAble(const Ball& ball);
bool IsBallCanNotSpawnCloud(const Ball& ball);
bool IsBreakableClear(const Ball* ball);  // a shot breaks it and flies on; false for none
bool IsBallExpodeAble(const Ball& ball);
bool IsBallContinueExpodeAble(const Ball& ball);  // sets off further explosions
int GetBallExpodeRange(const Ball& ball);
double GetDestoryEffectSize(const Ball& ball);  // -1: as it is
bool IsWorthAnElf(const Ball& ball);            // by itself, whatever its group
bool IsShunnedByElves(const Ball& ball);
bool SwallowsShots(const Ball& ball);  // the plain ones that land beside it, before they match anything

bool IsHaveVine(const Ball& ball);
// Asked when the bubble is about to be destroyed: a vine takes the hit in its place and is gone.
bool IsBallAbsoluteUnBreakAble(Ball& ball, bool isDestroy);
void PlayVineAttachmentKind(Ball& ball);
void PlayVineAttachmentKind(Ball& ball, Object* vine);

// Nothing in the game calls these.
inline bool IsBallCanNotBePush(const Ball& ball) { return IsBallStrongObstacle(ball); }

}  // namespace BallExpend
