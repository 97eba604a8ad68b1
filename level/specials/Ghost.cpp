// The ghost of levels where it has to escape: after each shot it climbs as high as the gaps let it, and all else waits.
// The level is won when it reaches the top row. An undo puts it back into the cell where it was.
#include <algorithm>
#include <array>
#include <deque>

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/TopEinherjar.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kTurnTime = 0.3;  // in which the ghost turns towards its next cell
constexpr double kGhostMoveSpeed = 1.6, kLimitError = 0.01;
constexpr int kTopRows = 5;            // once there, the camera goes up all the way
constexpr double kBelowScreen = 0.01;  // bubbles that far under the lower line drop
// Of those who wait at the top: how far they follow the ghost, their speeds, and the seconds until they look after it.
constexpr double kFollowReach = 0.5, kFollowSpeed = 0.5, kMeetSpeed = 0.7, kLookUpWait = 0.5;

double UpTowards(Vec2 way) { return std::atan2(way.y, way.x) * 180 / kPi - 90; }

}  // namespace

// ----- where it starts, and where it escapes to

void creatorBall::PlaceGhost(int row, int column) {
  Square* cell = GetSquareNullAble(row, column);
  if (!cell) return;
  Object* ghost = Instantiate(Assets::Load<Template>("gameui:Ghost"), World::Get().Find("-Meshes"));
  ghost->SetPosition(cell->object->Position());
  ghost->SetLocalScale(1);
  if (ghostBorder) ghostBorder->SetParent(ghost, Place::KeepLocal);
  nowghost = ghost;
  ghostSquare = cell;
  mainscript& level = *mainscript::Instance();
  level.ghostSkeAni = ghost->GetBelow<Skeleton>(Inactive::Include);
  level.climb.LastHigh = level.TotalTargetNum = row;
}

void mainscript::LeaveRoomForGhost() {
  Object& top = *gameBoxTrans->Find("Top");
  view.fTopMeshPosY = top.Position().y - top.Find("TopGhostMeshPos")->Position().y;
}

void mainscript::ShowGhostsGoal() {
  SetActive(topCloudEff, true);
  if (topEinherjar) return;
  AssetBundleManager::Instance().LoadAssetAsync<Template>(
      "gameui", "TopEinherjar", [self = Ref<mainscript>(this)](const Asset<Template>& figures) {
        if (self) self->topEinherjar = Instantiate(figures, self->gameBoxTrans->Find("Top"))->Get<TopEinherjar>();
      });
}

// ----- looking for a way

// In an order of its own, which decides between ways of one length.
std::vector<Ref<Square>> mainscript::GetNearSquare(const Square& cell) {
  using enum Direction;
  constexpr std::array evenRow{TOP_LEFT, TOP_RIGHT, LEFT, RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT};
  constexpr std::array oddRow{TOP_RIGHT, TOP_LEFT, LEFT, RIGHT, BOTTOM_RIGHT, BOTTOM_LEFT};
  std::vector<Ref<Square>> found;
  for (Direction way : cell.row % 2 ? oddRow : evenRow) {
    GridCell next = BoardRules::Next({cell.row, cell.col}, way);
    if (Square* near = creatorBall::Instance()->GetSquareNullAble(next.row, next.column)) found.emplace_back(near);
  }
  return found;
}

// The shortest over free cells to the highest of them, with both ends; empty when it is best off where it is.
std::vector<Ref<Square>> mainscript::FindClimb(Square& start) {
  creatorBall& board = *creatorBall::Instance();
  int lowest = std::max(start.row, BallInfoManager::Instance()->GetTheLowestBallRow() + 1);
  int best = start.Busy() ? start.row + 2 : start.row;
  Square* goal = nullptr;
  std::vector<std::vector<int>> distances(board.maxRows, std::vector<int>(board.maxCols));
  auto distance = [&](const Square* cell) -> int& { return distances[cell->row][cell->col]; };
  distance(&start) = 1;
  for (std::deque<Square*> reached{&start}; !reached.empty(); reached.pop_front()) {
    Square* from = reached.front();
    for (auto& next : GetNearSquare(*from)) {
      Square* cell = next.Get();
      if (!cell->CanOccupy() || cell->row > lowest || distance(cell) != 0) continue;
      distance(cell) = distance(from) + 1;
      reached.push_back(cell);
      if (cell->row >= best) continue;
      goal = cell;
      best = cell->row;
    }
  }
  if (!goal) return {};
  std::vector<Ref<Square>> way{goal};
  while (way.back().Get() != &start) {
    const Square& at = *way.back();
    auto near = GetNearSquare(at);
    auto isBefore = [&](const Ref<Square>& cell) { return distance(cell.Get()) == distance(&at) - 1; };
    way.push_back(*std::ranges::find_if(near, isBefore));
  }
  std::ranges::reverse(way);
  return way;
}

bool mainscript::IsGhostFly() {
  if (climb.ismove && !fleeMoveCoroutine.IsOver()) return false;
  climb.ismove = false;
  Ref<Square>& place = creatorBall::Instance()->ghostSquare;
  if (GameEvent::State() == GameState::WinProccess || !place) {
    climb.isWaitForGhost = false;
    return false;
  }
  std::vector<Ref<Square>> way = FindClimb(*place);
  if (way.empty()) {
    if (!std::exchange(climb.blockGhostShock, false)) PlayGhostNotFindPathSkeAni({});
    climb.isWaitForGhost = false;
    fleeMoveCoroutine = {};
    return false;
  }

  if (int rows = place->row - way.back()->row; rows > 0)
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::GAME_GHOST_PASSLINE, rows});
  for (size_t i = 1; i < way.size(); ++i) way[i]->isOccupied = true;
  place = way.back();
  ghostPathSquares = std::move(way);
  climb.ismove = true;
  GameActionHappen();
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_ENABLE_GHOST_SOUND))
    SoundBase::Instance()->PlaySound(AudioKind::EnherjarClimb);
  PlayGhostFindPathSkeAni([this] { PlayGhostFindPathComplete(); });
  return true;
}

bool mainscript::SendGhostOn() {
  return LevelData::GetTarget() == TargetType::Flee && (!fleeMoveCoroutine.IsOver() || IsGhostFly());
}

// ----- the climb

void mainscript::PlayGhostFindPathComplete() {
  if (fleeMoveCoroutine.IsOver()) fleeMoveCoroutine = StartRoutine(fleemove());
}

Routine mainscript::fleemove() {
  climb.blockGhostShock = true;
  std::vector<Ref<Square>> path = ghostPathSquares;
  BallList bubbles = BallInfoManager::BoardBalls();
  Ref<Object> ghost = creatorBall::Instance()->nowghost;
  Vec3 begin = ghost->Position(), end = path.back()->object->Position();
  if (topEinherjar) topEinherjar->DoMove(std::clamp(end.x, -kFollowReach, kFollowReach), kFollowSpeed);
  size_t next = 0;
  double turning = kTurnTime;
  while (true) {
    if (Distance(ghost->Position(), path[next]->object->Position()) < kLimitError) {
      climb.LastHigh = path[next]->row;
      path[next]->isOccupied = false;
      turning = kTurnTime;
      GameActionHappen();
      if (next + 1 == path.size()) break;
      ++next;
    }
    Vec3 from = ghost->Position(), to = path[next]->object->Position();
    ghost->SetPosition(MoveToward(from, to, kGhostMoveSpeed * Time::Delta()));
    Meshmove(end.y, ghost->Position().y - from.y, bubbles, begin);

    double up = next + 1 == path.size() ? 0 : UpTowards(to - from);
    double bend = std::remainder(up - ghost->Angle(), 360);
    ghost->SetAngle(up == 0 ? 0 : ghost->Angle() + bend * (kTurnTime - turning) / kTurnTime);
    turning = std::max(0.0, turning - Time::Delta());
    co_await NextFrame();
  }
  while (path.back()->row < kTopRows && std::abs(mainCamera->object->Position().y - view.fTopMeshPosY) >= kLimitError) {
    Meshmove(end.y, 0, bubbles, begin);
    co_await NextFrame();
  }
  path.back()->isOccupied = false;
  OnFleeMoveEnd();
  if (!fleeMoveCoroutine.IsOver()) co_return;  // it climbs on
  if (path.back()->row == 0) {
    PlayGhostWinAni();
  } else {
    PlayGhostFindPathEndSkeAni();
  }
}

void mainscript::Meshmove(double targetHigh, double moveHigh, const BallList& all, Vec3 begin) {
  Object& camera = *mainCamera->object;
  double height = camera.Position().y;
  if (std::abs(height - view.fTopMeshPosY) < kLimitError) return;
  Vec3 ghost = creatorBall::Instance()->nowghost->Position();
  if (ghostPathSquares.back()->row < kTopRows && moveHigh < kLimitError) {
    GameUtils::LogBold(Str("Mesh fCameraY222:", height, ",fTopMeshPosY:", view.fTopMeshPosY));
    height = MoveToward(height, view.fTopMeshPosY, kGhostMoveSpeed * Time::Delta());
  } else if (targetHigh >= begin.y) {
    bool follows = targetHigh > height + view.fTopGhostPosY - kLimitError && ghost.y > height + view.fTopGhostPosY;
    if (moveHigh > 0 && follows)
      height = std::max(height, std::min(height + moveHigh, targetHigh - view.fTopGhostPosY));
  } else {
    height += moveHigh;
  }
  camera.SetPosition({0, height});
  for (auto& ball : all) {
    if (!Mechanics::Stands(ball)) continue;
    if (ball->object->Position().y < height + view.fLowerBallPosY - kBelowScreen) FallBallCrossBelow(*ball);
  }
}

void mainscript::OnFleeMoveEnd() {
  creatorBall::Instance()->nowghost->SetAngle(0);
  climb.ismove = false;
  fleeMoveCoroutine = {};
  GameUtils::Log("调用22222222222222222222");  // "it calls"
  CheckWin();
  if (!IsGhostFly()) {
    climb.isWaitForGhost = false;
    SettleBoard();
    launcher->SetShootBuffer(0.1);
  }
}

// ----- how it looks

void mainscript::PlayGhostFindPathSkeAni(Done done) {
  if (ghostSkeAni) ghostSkeAni->Play("Small02");
  done();  // it sets off while it still rejoices
}

void mainscript::PlayGhostFindPathEndSkeAni() {
  if (!ghostSkeAni) return;
  ghostSkeAni->Play("Small03");
  ghostSkeAni->Queue("Small01", true);
}

void mainscript::PlayGhostNotFindPathSkeAni(Done done) {
  if (ghostSkeAni) {
    ghostSkeAni->Play("Small06");
    ghostSkeAni->Queue("Small01", true);
  }
  if (done) done();
}

void mainscript::PlayGhostWinAni() {
  Ref<Object> ghost = creatorBall::Instance()->nowghost;
  Vec3 camera = mainCamera->object->Position();
  if (topEinherjar) topEinherjar->DoMove(0, kMeetSpeed);
  MoveTo(ghost.Get(), camera + Vec3(0, 0.2), 0.7).OnDone(this, [this, ghost, camera] {
    if (Object* way = ghost ? ghost->Find("Einherjar_FindPath") : nullptr)
      MoveTo(way, camera + Vec3(0, 1.8), 0.3).SetDelay(1.4);
    CallAfter("ShowCloudAni", 1.5, [this] { ShowCloudAni(); });
    if (topEinherjar) topEinherjar->AllEinherjarsLookUp(kLookUpWait);
    if (!ghostSkeAni) return;
    ghostSkeAni->Play("Small05")->completed.Add(this, [this](TrackEntry&) {
      Vec3 top = topBorderGO ? topBorderGO->Position() : mainCamera->object->Position() + Vec3(0, mainCamera->size);
      if (ghostSkeAni) MoveTo(ghostSkeAni->object, top + Vec3(0, 1), 0.5);
    });
  });
}

// ----- after an undo

void GhostClimb::PutBack(Square& cell) {
  creatorBall& board = *creatorBall::Instance();
  if (!board.nowghost) return;
  board.nowghost->SetPosition(cell.object->Position());
  board.ghostSquare = &cell;
  LastHigh = cell.row;
}

// ----- nothing in the game calls these

Routine mainscript::ghostFade(Ref<Skeleton> ghost) { co_await FadeTo(ghost.Get(), 0, 0.5).SetEase(Ease::Linear); }
