/*
 * Keeps the level's record of special bubbles and answers questions about the board. Register
 * sorts a bubble into lists by its kind and attachment and sets flags, with which BallDestroyed
 * and IsCrowBall skip mechanics that the level lacks. RemoveBallRef undoes part of that when a
 * bubble changes kind. The queries walk these lists, the links between neighbours, or the objects
 * below the common parent, which must exist by then. Wake comes before any use through instance(),
 * since it publishes the live manager.
 */
#include "level/specials/BallManager.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/plan/KnownItems.h"
#include "level/specials/BlackHoles.h"
#include "level/specials/CountDownBombs.h"
#include "level/specials/Helmets.h"
#include "level/specials/Irons.h"
#include "level/specials/MoveBubbles.h"
#include "level/specials/SnowMen.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kMiddleColumn = 5;

bool Lists(const BallManager::BallList& list, const Ball& ball) {
  return std::ranges::any_of(list, [&](const Ref<Ball>& one) { return one.Get() == &ball; });
}

void AddOnce(BallManager::BallList& list, Ball& ball) {
  if (!Lists(list, ball)) list.push_back(ball);
}

bool Remove(BallManager::BallList& list, Ball& ball) { return std::erase(list, Ref<Ball>(ball)) > 0; }

}  // namespace

void BallGameDataStore::AddBall(Ball* ball, Powerups key) {
  // The base class has to be named: an unqualified call would find this method again and never
  // end.
  BallDataStore::AddBall(ball, key == Powerups::NONE ? ball->KindPower() : key);
}

// Without a key, the bubble's present kind decides, so this must run before the kind changes, or
// the entry under the old power-up stays.
void BallGameDataStore::RemoveBall(Ball* ball, Powerups key) {
  BallDataStore::RemoveBall(ball, key == Powerups::NONE ? ball->KindPower() : key);
}

void BallManager::Wake() {
  live = Ref<BallManager>(this);
  auto snowMen = std::make_shared<Attachment_SnowMan>();
  snowMen->Init();
  attachmentDataDic[snowMen->type] = snowMen;
  JoinUndo();
}

// Beside the attachments of handlers, which join by themselves.
void BallManager::JoinUndo() {
  KeepClouds();
  for (auto giveBack : {CountDownBombBall::GiveBack, BlackHoleBall::GiveBack, BallStepCounter::GiveBack,
                        IronAnim::GiveBack, HelmetAnim::GiveBack}) {
    turnbackHooks.ballStateCheckList.emplace_back(giveBack);
  }
}

// ----- the parents of bubbles

Object* BallManager::BallsParent() {
  // Searched by name once and then kept. While there is no such object, each call searches again
  // and returns null.
  if (!ballsParent) ballsParent = World::Get().Find("-Ball");
  return ballsParent.Get();
}

Object* BallManager::NecessaryBallsParent() {
  if (!necessaryBallsParent && BallsParent()) necessaryBallsParent = BallsParent()->Find("-NecessaryBall");
  return necessaryBallsParent.Get();
}

Object* BallManager::UnnecessaryBallsParent() {
  if (!unnecessaryBallsParent && BallsParent()) unnecessaryBallsParent = BallsParent()->Find("-UnnecessaryBall");
  return unnecessaryBallsParent.Get();
}

// ----- registration

void BallManager::Register(Ball& ball) {
  // Attachments come first because a bubble without a kind still needs its flags and lists; what
  // follows the return below reads ItemKind.
  RegisterAttachment(ball);
  if (!ball.ItemKind) return;
  Powerups power = ball.KindPower();
  if (ball.IfArrowBall()) arrowBalls.push_back(ball);
  if (power == Powerups::ADD_FIVE_STEP) stepBalls.push_back(ball);
  if (power == Powerups::ADD_ONE_STEP || power == Powerups::DEC_ONE_STEP) oneStepBalls.push_back(ball);
  if (ball.ItemKind->color == ItemColor::Transparent) hasTransparent = true;
  if (ball.IsType(ItemTypes::Clear)) hasClear = true;
  if (power == Powerups::SNAIL_LEFT || power == Powerups::SNAIL_RIGHT) {
    hasSnail = true;
    snailBalls.push_back(ball);
  }
  if (ball.ItemKind->color == ItemColor::None) {
    ball.isSpecialBall = hasRing = true;
    AddOnce(ringBalls, ball);
  }
  if (power == Powerups::MIRROR) RegisterMirror(ball);
  if (power == Powerups::SQUIRREL_NEST) hasBee = true;
  if (ball.IsType(ItemTypes::Extra)) ballData.AddBall(&ball);  // a mirror has become plain by now
}

void BallManager::RegisterAttachment(Ball& ball) {
  const AttachmentKindRef& attachment = ball.attachmentKind();
  switch (attachment ? attachment->attachmentType : AttachmentTypes::None) {
    case AttachmentTypes::Iron:
      // InitIronBall runs only as the bubble enters the list, so registering it again doesn't
      // initialise it twice.
      if (!Lists(ironBalls, ball)) {
        ironBalls.push_back(ball);
        ball.InitIronBall();
      }
      break;
    case AttachmentTypes::Ice:
    case AttachmentTypes::Leaf:
      ball.isUnbreakable = true;
      break;
    case AttachmentTypes::Shield:
      hasShield = true;
      ball.isUnbreakable = !ball.IsHelmetOpen();
      AddOnce(shieldBalls, ball);
      break;
    case AttachmentTypes::Crow:
      hasCrow = true;
      crowBalls.Add(ball);
      break;
    default:
      // Only a bubble with no attachment at all loses the flag; a type that has no case here
      // leaves it as it was.
      if (!attachment) ball.isUnbreakable = false;
  }
}

void BallManager::RemoveBallRef(Ball& ball) {
  for (BallList* list : {&ringBalls, &mirrorBalls}) {
    if (!Remove(*list, ball) || !ball.BallSpr()) continue;
    // Tweens are stopped before the colour is reset, since one still running could write its own
    // colour over it.
    KillTweens(ball.object);
    ball.BallSpr()->color = {};
  }
  crowBalls.Remove(ball);
  if (ball.IsType(ItemTypes::Extra)) ballData.RemoveBall(&ball);
}

void BallManager::ForgetBubbles() {
  ballData.Clear();
  cloudCreators.clear();
  attachObjectListDic.clear();
}

void BallManager::BallDestroyed(Ball& ball) {
  if (ball.IsSquirrel()) TriggerSquirrel(ball);
  if (!hasTransparent || !ball.ItemKind || !ball.ItemKind->HasOneColor()) return;
  ItemColor color = ball.ItemKind->color;
  if (color >= ItemColor::BLUE && color <= ItemColor::YELLOW) CheckTransparentSurround(ball, color);
}

// ----- queries

uint8_t BallManager::ItemOf(const Ball& ball) const {
  // The lists are asked before the kind, because a ring or mirror may wear a colour's kind, whose
  // editorBaseId would name another item. A bubble in neither list must have a kind.
  if (Lists(ringBalls, ball)) return kRingItem;
  return Lists(mirrorBalls, ball) ? kMirrorItem : ball.ItemKind->editorBaseId;
}

bool BallManager::IsCrowBall(const Ball& ball) const { return hasCrow && crowBalls.Has(const_cast<Ball&>(ball)); }

bool BallManager::isTargetAble(Ball* ball, const Square& center) {
  if (!ball || ball->destroyed || BallExpend::IsBallObstacle(*ball)) return false;
  if (ball->isfall && !ball->IfCanFly()) return false;
  if (mainscript::Instance()->shot.newBall2.Get() == ball->object) return false;
  return !ball->square() || !creatorBall::Instance()->IsSquareNearByTarget(*ball->square(), center, 1);
}

BallManager::BallList BallManager::GetInLookBalls() {
  BallList found;
  std::vector<Ball*> all = BallsParent()->GetAllBelow<Ball>();
  for (auto ball = all.rbegin(); ball != all.rend(); ++ball) {
    if ((*ball)->isLook && (*ball)->Stands()) found.push_back(*ball);
  }
  return found;
}

// Marked bubbles are already the target of a flying item, so leaving them out keeps two items from
// choosing the same one. An empty check lets all the others through.
BallManager::BallList BallManager::GetInLookBalls(const std::function<bool(Ball&)>& otherCheck) {
  BallList found = GetInLookBalls();
  std::erase_if(found, [&](Ref<Ball>& ball) { return ball->isMarkedTarget || (otherCheck && !otherCheck(*ball)); });
  return found;
}

Ball* BallManager::GetRandomInLookTarget(const std::function<bool(Ball&)>& check) {
  BallList targets = GetInLookBalls(check);
  return targets.empty() ? nullptr : chance.Pick(targets).Get();
}

// Searches outward, depth first: a bubble needs six neighbours, and each one not yet visited must
// pass with one rank less. At rank 1 the six only have to exist, because rank 0 returns true at
// once; a bubble with five fails. The caller clears tempCheckSet beforehand.
bool BallManager::IsBallSurrounded(Ball* ball, int rank) {
  if (!ball) return false;
  if (rank == 0) return true;
  tempCheckSet.Add(ball);
  if (ball->nearBalls.size() != 6) return false;
  return std::all_of(ball->nearBalls.begin(), ball->nearBalls.end(), [&](const Ref<Ball>& near) {
    return tempCheckSet.Has(near) || IsBallSurrounded(near.Get(), rank - 1);
  });
}

BallManager::BallList BallManager::GetSurroundedBalls(int rank, bool forceCanLook) {
  BallList found = forceCanLook ? GetInLookBalls() : BallList{};
  if (!forceCanLook) {
    for (Ball* ball : BallsParent()->GetAllBelow<Ball>()) found.push_back(ball);
  }
  std::erase_if(found, [&](Ref<Ball>& ball) {
    // The set is shared by all searches; uncleared, bubbles visited for one candidate would count
    // as passed for the next.
    tempCheckSet.Clear();
    return !IsBallSurrounded(ball.Get(), rank);
  });
  return found;
}

BallManager::BallList BallManager::GetLastLinesBalls(int lines) {
  BallList found;
  for (int row = 0; row < lines; ++row) {
    BallList line = mainscript::Instance()->GetBallsFromSquare(creatorBall::Instance()->GetLineSquare(row));
    found.insert(found.end(), line.begin(), line.end());
  }
  return found;
}

// Searches breadth first. countCheck also decides where the search goes on: a bubble that fails it
// is neither returned nor searched past. connectCheck isn't asked about the starting bubbles,
// which are the base itself or, without selfCount, its neighbours.
BallManager::BallList BallManager::GetConectedBalls(Ball& baseBall, bool selfCount,
                                                    const std::function<bool(Ball&)>& countCheck,
                                                    const std::function<bool(Ball&)>& connectCheck) {
  BallList queue = selfCount ? BallList{baseBall} : baseBall.nearBalls, found;
  std::unordered_set<Ref<Ball>> seen(queue.begin(), queue.end());
  for (size_t next = 0; next < queue.size(); ++next) {
    // Copied, because push_back below may move the queue's storage and leave a reference dangling.
    // The loop counts by index for the same reason.
    Ref<Ball> ball = queue[next];
    if (!ball || !countCheck(*ball)) continue;
    found.push_back(ball);
    for (auto& near : ball->nearBalls) {
      if (near && !seen.contains(near) && connectCheck(*near)) {
        seen.insert(near);
        queue.push_back(near);
      }
    }
  }
  return found;
}

namespace {

// The cell of the lowest of these bubbles, in its row the nearest to the middle.
Square* CellOfLowest(const BallManager::BallList& balls, int lastRow, bool firstCounts) {
  // A greater Row is lower, and a lastRow of -1 means no limit. Without one, a bubble at row 7,
  // column 2 gives way to one at row 7, column 6, which is 1 from the middle column instead of 3;
  // one at row 5, column 5 then loses by its row. At equal distance the earlier bubble stays.
  Ball* best = nullptr;
  auto aside = [](const Ball& ball) { return std::abs(ball.Col - kMiddleColumn); };
  for (auto& ball : balls) {
    if (!ball) continue;
    bool inRange = lastRow == -1 || ball->Row <= lastRow;
    if (!best) {
      if (inRange || firstCounts) best = ball.Get();
    } else if (ball->Row == best->Row ? aside(*ball) < aside(*best) : ball->Row > best->Row && inRange) {
      best = ball.Get();
    }
  }
  return best ? best->square() : nullptr;
}

}  // namespace

Square* BallManager::FindBottomRingBall(int targetRoll) { return CellOfLowest(ringBalls, targetRoll, true); }
Square* BallManager::FindBottomMirrorBall(int targetRoll) { return CellOfLowest(mirrorBalls, targetRoll, false); }

// ----- attachments of handlers

void BallManager::AddAttachment(int num, Ball& ball) { AddOnce(attachObjectListDic[num], ball); }

// The two bubbles must differ: given the same one twice, the add finds it listed already and the
// removal then drops it.
void BallManager::MoveAttachment(int num, Ball& from, Ball& to) {
  AddAttachment(num, to);
  RemoveAttachment(num, from);
}

void BallManager::RemoveAttachment(int num, Ball& ball) { Remove(attachObjectListDic[num], ball); }

// ----- nothing in the game calls these

bool BallManager::AttachmentContains(int num, const Ball& ball) const {
  // Uses find because operator[] would insert an empty list for an unknown number, which a const
  // method can't do.
  auto list = attachObjectListDic.find(num);
  return list != attachObjectListDic.end() && Lists(list->second, ball);
}
