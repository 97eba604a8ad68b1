// A cloud creator in view moves on to a bubble beside it after every shot, at priority 10, and hides the one that it
// leaves under a cloud. In a dead end it vanishes. A cloud opens when its bubble or one beside it is hit.
#include <algorithm>

#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"
#include "ui/kit/SkeletonPlayers.h"

namespace {

using BallList = BallManager::BallList;

constexpr int kCloudAttachment = 1;
// KeepClouds reports these numbers for a bubble, and the same number picks the function that
// restores it.
constexpr int kCarriesCreator = 1, kUnderCloud = 3;  // belongings for the undo
constexpr double kCloudGrowing = 0.4, kCloudOpening = 1;
constexpr double kBreath = 0.2, kDrift = 0.5;  // seconds before it leaves, and on its way

// The bubble itself included.
BallList UncoveredAround(const Ball& ball) {
  auto cells = creatorBall::Instance()->GetNearSquaresAround(*ball.square(), 1);
  BallList near = mainscript::Instance()->GetBallsFromSquare(cells);
  // Bubbles under a cloud are left out, so the creator does not go back over ground that it has
  // covered.
  std::erase_if(near, [](const Ref<Ball>& one) { return one->isHide || !Mechanics::Stands(one); });
  return near;
}

// It avoids dead ends: best is a bubble from which it can go on in view, then one from which it can go on at all.
Ball* ChooseNext(const BallList& candidates, std::vector<Ref<Square>>& examined) {
  Ball *leadsOutOfView = nullptr, *last = nullptr;
  for (auto& candidate : candidates) {
    // Candidates out of view are passed over; one of them is taken only if no candidate is in
    // view.
    if (!candidate->isLook) continue;
    // The candidate's own square counts as examined too, since UncoveredAround returns the bubble
    // itself and that would look like a way on.
    examined.emplace_back(candidate->square());
    for (auto& beyond : UncoveredAround(*candidate)) {
      if (std::ranges::count(examined, beyond->selfSquare)) continue;
      // Say the creator leaves S for A or B. If A has only S beside it, A is just remembered as
      // last; if B has a fresh bubble in view beside it, B is taken at once.
      if (beyond->isLook) return candidate.Get();
      leadsOutOfView = candidate.Get();
    }
    last = candidate.Get();
  }
  // From best to worst: a way on out of view, a dead end in view, then simply the first. The list
  // of candidates must not be empty.
  return leadsOutOfView ? leadsOutOfView : last ? last : candidates.front().Get();
}

}  // namespace

void BallManager::RegisterCloudCreator(Ball& ball, const AttachmentKindRef& attachment) {
  // A second registration would put another creator on the same bubble.
  if (std::ranges::count(cloudCreators, Ref<Ball>(ball))) return;
  cloudCreators.push_back(ball);
  ball.cloudCreator = Instantiate(attachment->prefab, ball.object);
  ball.cloudCreator->SetLocalPosition({});
  ball.cloudCreator->SetLocalScale(1);
  // From now on the creator is an object of its own and no attachment. That leaves the place free
  // for the cloud that it will drop on leaving.
  ball.SetAttachmentKind(nullptr);
}

bool BallManager::CloudCreatorMoveNextPos() {
  bool isAnyInView = false;
  for (Ref<Ball>& carrier : cloudCreators) {
    if (!Mechanics::Stands(carrier) || !carrier->cloudCreator || !carrier->isLook || !carrier->square()) continue;
    // The entry itself is replaced, so the list follows the creator from bubble to bubble. It
    // becomes null when the creator vanishes.
    carrier = CheckCreatorNextPos(*carrier);
    // Counts creators that vanished or could not move as well.
    isAnyInView = true;
  }
  return isAnyInView;
}

Ball* BallManager::CheckCreatorNextPos(Ball& cloudCreatorBall) {
  BallList candidates = UncoveredAround(cloudCreatorBall);
  // This also removes the bubble that the creator sits on, which UncoveredAround had included.
  std::erase_if(candidates,
                [](const Ref<Ball>& ball) { return ball->cloudCreator || BallExpend::IsBallCanNotSpawnCloud(*ball); });
  if (candidates.empty()) {
    // Dead end: the creator goes up in its effect, which must be shown while its position can
    // still be read.
    RestoreCloud(*cloudCreatorBall.object);
    Mechanics::ShowEffect(LevelEditorBase::THIS()->Attachment(kCloudAttachment)->onDestroyEffect,
                          cloudCreatorBall.cloudCreator->Position());
    Destroy(std::exchange(cloudCreatorBall.cloudCreator, nullptr));
    return nullptr;
  }
  // ChooseNext takes the first good candidate, so the shuffle is what makes the path random.
  chance.Shuffle(candidates);
  // Begins with the present square, so that the way back does not pass for a way on.
  haveGonePos = {cloudCreatorBall.selfSquare};
  Ball* next = ChooseNext(candidates, haveGonePos);
  // If the move is refused, the creator stays listed with its old bubble.
  return MoveCloudCreator(cloudCreatorBall, *next) ? next : &cloudCreatorBall;
}

bool BallManager::MoveCloudCreator(Ball& cloudCreatorBall, Ball& nextBall) {
  // The cloud goes into the first attachment slot, or into the second if the first is in use. If
  // that is taken as well, the move is refused before anything has changed.
  AttachmentKindRef& slot =
      cloudCreatorBall.attachmentKind() ? cloudCreatorBall.secondAttachmentKind : cloudCreatorBall.m_attachmentKind;
  if (!cloudCreatorBall.cloudCreator || (slot && slot->attachmentType != AttachmentTypes::None)) return false;
  slot = LevelEditorBase::THIS()->Attachment(kCloudAttachment);
  Object* creator = std::exchange(cloudCreatorBall.cloudCreator, nullptr).Get();
  // The slot has to be filled before this call, which builds the cloud at its small starting size.
  // RestoreCloud then lets it grow to full size.
  cloudCreatorBall.InitAttachment(creatorBall::Instance()->attachPrefab, CHILDBRITH_CLOUD_SIZE);
  RestoreCloud(*cloudCreatorBall.object);

  nextBall.cloudCreator = creator;
  creator->SetParent(nextBall.object);
  if (auto* figure = creator->GetBelow<SpineAnimControler>()) figure->PlayMoveAnim();
  Mechanics::PlayOnce(AudioKind::CloudBlow);
  // The target is zero in the new bubble's own space, so the creator ends up on it even if the
  // board moves meanwhile.
  MoveLocalTo(creator, {}, kDrift).SetDelay(kBreath);
  return true;
}

void BallManager::RestoreCloud(Object& parent) {
  for (Object* child : parent.Children()) {
    bool isCloud = child->name == "Cloud1" || child->name == "Cloud2" || child->name == "Cloud3";
    if (isCloud) ScaleTo(child, 1, kCloudGrowing);
  }
}

// ----- a cloud alone

void Ball::OpenCloud() {
  // A cloud may sit in either slot, as MoveCloudCreator uses the second when the first is taken.
  // Without a cloud nothing happens.
  if (IsAttach(AttachmentTypes::Cloud)) {
    m_attachmentKind = nullptr;
  } else if (secondAttachmentKind && secondAttachmentKind->attachmentType == AttachmentTypes::Cloud) {
    secondAttachmentKind = nullptr;
  } else {
    return;
  }
  // The bubble counts as uncovered at once, while the cloud is still playing its opening.
  isHide = false;
  if (!cloudSkelAni) return;
  Object* cloud = cloudSkelAni->object;
  if (auto* driver = cloud->Get<ManualUpdateSkeletonAnimation>()) driver->ActiveSkeletonAnimation(true);
  cloudSkelAni->Play(cloud->name == "Cloud1" ? "active1" : cloud->name == "Cloud2" ? "active2" : "active3");
  // Delayed by a second so that the opening can be seen.
  Destroy(cloud, kCloudOpening);
}

void Ball::DestroyCloudCreator() {
  Destroy(cloudCreator);
  // Clears the slot of a creator that was not yet registered and is still a plain attachment.
  if (IsAttach(AttachmentTypes::CloudCreator)) m_attachmentKind = nullptr;
  for (auto& held : attachObject) Destroy(held);
}

// ----- after an undo. A cloud itself is an attachment, and comes back with its bubble

void BallManager::KeepClouds() {
  // A creator on the bubble goes before a cloud over it, as one number is all that is kept.
  turnbackHooks.belongCheckList.emplace_back([](Ball& ball) {
    return ball.cloudCreator ? kCarriesCreator : ball.isHide ? kUnderCloud : 0;
  });
  turnbackHooks.belongingRestorList[kCarriesCreator] = [this](Ball& ball) {
    // RegisterCloudCreator empties the attachment slot, so the bubble's own attachment is
    // remembered here and put back afterwards.
    AttachmentKindRef own = ball.attachmentKind();
    RegisterCloudCreator(ball, LevelEditorBase::THIS()->Attachment(kCloudCreatorAttachment));
    ball.SetAttachmentKind(own);
  };
}
