// After every shot, at priority 10, each snowman in view jumps from his bubble onto another one and turns that to snow.
// After two jumps he melts.
#include "level/specials/SnowMen.h"

#include <algorithm>

#include "engine/draw/ParticleSystem.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kSnowManAttachment = 11, kSnowItem = 18;
constexpr int kTurnPriority = 10;
constexpr int kJumps = 2;
constexpr double kTurnSeconds = 2;  // of a jump and the rest after it

// The steps of a jump, in seconds.
constexpr double kPace = 2.0 / 3;
constexpr double kCrouch = 0.2 * kPace, kFlight = 0.7333 * kPace, kLanding = 0.2 * kPace, kStamp = 0.8 * kPace,
                 kFlurry = 0.4 * kPace, kMelting = kPace;

bool CanTurnToSnow(const Ref<Ball>& ball) {
  return Mechanics::Stands(ball) && !ball->IsAttach(AttachmentTypes::Web) && !ball->cloudCreator &&
         !ball->IsCueBall() && !ball->IsType(ItemTypes::Breakable) && !BallExpend::IsBallCanNotChangeAble(*ball);
}

}  // namespace

void Attachment_SnowMan::Init() {
  prefabName = "Attachment_SnowMan";
  selfNum = 2;
  type = AttachmentTypes::SnowMan;
  BallManager& manager = *BallManager::instance();
  TurnbackHooks& undo = manager.turnbackHooks;
  undo.belongCheckList.emplace_back([this](Ball& ball) { return CheckBelonging(ball); });
  undo.ballStateCheckList.emplace_back([this](Ball& ball, int state) { BallStateRestore(ball, state); });
  undo.belongingRestorList[selfNum] = [this](Ball& ball) { RestoreBelonging(ball); };
  manager.StartRoutine(JoinTurns());
}

Routine Attachment_SnowMan::JoinTurns() {
  while (!mainscript::Instance()) co_await NextFrame();
  mainscript::Instance()->RegisterNewTurnAction(
      kTurnPriority, 0, [this] { NewTurnAction(); }, [this] { return needMove <= 0; });
}

void Attachment_SnowMan::AttachmentCreate(Ball& ball) {
  if (GetAttachment(ball)) return;
  BallManager::instance()->AddAttachment(selfNum, ball);
  Object* figure = Instantiate(LevelEditorBase::THIS()->Attachment(kSnowManAttachment)->prefab, ball.object);
  figure->name = prefabName;
  ball.attachObject.emplace_back(figure);
  if (ball.IsAttach(type)) ball.SetAttachmentKind(nullptr);
}

void Attachment_SnowMan::NewTurnAction() {
  BallManager& manager = *BallManager::instance();
  if (!manager.attachObjectListDic.contains(selfNum) || Mechanics::IsLevelOver()) return;
  BallManager::BallList jumpers = manager.attachObjectListDic[selfNum], targets = manager.GetInLookBalls();
  std::erase_if(jumpers, [this](auto& ball) { return !CheckCanActive(ball.Get()); });
  if (jumpers.empty()) return;
  std::erase_if(targets, [this](auto& ball) { return !CanTurnToSnow(ball) || GetAttachment(*ball); });
  chance.Shuffle(jumpers);
  chance.Shuffle(targets);
  for (size_t i = 0; i < std::min(jumpers.size(), targets.size()); ++i) {
    manager.StartRoutine(CountedJump(jumpers[i], targets[i]));
  }
}

// The turn goes on after it, whatever breaks off there.
Routine Attachment_SnowMan::CountedJump(Ref<Ball> from, Ref<Ball> to) {
  double end = Time::Now() + kTurnSeconds;
  ++needMove;
  co_await Jump(from, to);
  co_await Seconds(end - Time::Now());
  --needMove;
}

Routine Attachment_SnowMan::Jump(Ref<Ball> from, Ref<Ball> to) {
  Ref<SnowMan> snowMan = GetAttachment(*from)->Get<SnowMan>();
  auto isOff = [&] { return !snowMan || !Mechanics::Stands(from) || !Mechanics::Stands(to); };
  snowMan->snowManAnimation->Play("01");
  Mechanics::PlayOnce(AudioKind::SnowmanHop);
  co_await Seconds(kCrouch);
  if (isOff()) co_return;
  // A snail may push either bubble meanwhile.
  Vec3 start = snowMan->object->Position();
  auto follow = [snowMan, to, start](double part) {
    if (to) snowMan->object->SetPosition(Blend(start, to->object->Position(), std::min(part, 1.0)));
  };
  double stay = kLanding + kStamp + kFlurry;
  ValueTo(snowMan.Get(), 0, 1 + stay / kFlight, kFlight + stay, follow).SetEase(Ease::Linear);
  co_await Seconds(kFlight);
  if (isOff()) co_return;
  to->OpenCloud();
  co_await Seconds(kLanding);
  if (isOff()) co_return;
  snowMan->snowManAnimation->Play("02");
  snowMan->snowManAnimation->Queue("idle", true);
  co_await Seconds(kStamp);
  if (isOff()) co_return;
  snowMan->effect->Play();
  Mechanics::PlayOnce(AudioKind::SnowBallHit);
  co_await Seconds(kFlurry);
  if (!isOff()) Settle(*snowMan, *from, *to);
}

void Attachment_SnowMan::Settle(SnowMan& snowMan, Ball& from, Ball& to) {
  BallManager& manager = *BallManager::instance();
  Object* figure = snowMan.object;
  Mechanics::Rebuild(to, ItemColor::None, LevelEditorBase::THIS()->Item(kSnowItem));
  std::erase(from.attachObject, Ref<Object>(figure));
  figure->SetParent(to.object);
  figure->SetLocalPosition({});
  snowMan.SetState(snowMan.hasMovedCount + 1);
  if (snowMan.hasMovedCount < kJumps) {
    manager.MoveAttachment(selfNum, from, to);
    to.attachObject.emplace_back(figure);
    return;
  }
  manager.RemoveAttachment(selfNum, from);
  ScaleTo(figure, {1.3, 0, 1}, kMelting).SetEase(Ease::InBack);
  Destroy(figure, kMelting);
}

void SnowMan::SetState(int state) {
  hasMovedCount = state;
  if (Ball* ball = object->GetAbove<Ball>(); Mechanics::Stands(ball)) ball->ballState = state;
}

// ----- after an undo

void Attachment_SnowMan::BallStateRestore(Ball& ball, int ballState) {
  if (Object* figure = GetAttachment(ball)) figure->Get<SnowMan>()->SetState(ballState);
}
