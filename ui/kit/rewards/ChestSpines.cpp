/*
 * Opens a chest as a chain of timed calls: the skeleton's animation starts, the sound comes just
 * before the burst, the effects at the burst, and the items then or shortly after. The base class
 * offers Open and Bounce for this, while its own ShowChest has no animation and calls back at
 * once. The derived chests prepare their parts and decide what the burst does.
 */
#include "ui/kit/rewards/ChestSpines.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/objects/Scenes.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr const char* kOpening = "active4";
constexpr double kBurstAt = 1, kSoundAhead = 0.05, kItemsAfter = 0.15, kBounce = 1.5;
constexpr double kSeaBurstAt = 2, kSeaBounce = 0.5;
constexpr Vec3 kOutOfSight{0, -1300, 0};

void Show(const Ref<ParticleSystem>& particles, bool on) {
  if (particles) particles->object->SetActive(on);
}

}  // namespace

void BaseChestSpine::ShowChest(std::function<void()> onChestOpen) {
  if (onChestOpen) onChestOpen();
}

void BaseChestSpine::Open(Skeleton& chest, double burstAt, std::function<void()> burst) {
  chest.Play(kOpening);
  // The sound starts 0.05 seconds early: at 0.95 for a burst at 1, at 1.95 for one at 2.
  CallAfter("sound", burstAt - kSoundAhead, [] { SoundBase::Instance()->PlaySound(AudioKind::NORMAL_CHEST_SLASH); });
  CallAfter("burst", burstAt, std::move(burst));
}

void BaseChestSpine::Bounce(double height) {
  if (!chestFollowEffect) return;
  // The height is read before the jump, so the effect comes back down to where it was.
  double y = chestFollowEffect->Position().y;
  Sequence()
      .Append(MoveYTo(chestFollowEffect.Get(), y + height, 0.05))
      .Append(MoveYTo(chestFollowEffect.Get(), y, 0.6));
}

void NormalChestSpine::OnEnable() {
  UIParticle->SetActive(false);
  ChestCurSkeAni->StartAfresh();
  ChestCurSkeAni->Play(kOpening)->end = 0;
  // Only the skeleton is moved away; ShowChest puts it back at the origin.
  ChestCurSkeAni->object->SetLocalPosition(kOutOfSight);
}

void NormalChestSpine::ShowChest(std::function<void()> onChestOpen) {
  bool isSea = object->name.find("ChestSpineSeaCanvas") != std::string::npos;
  UIParticle->SetLocalScale(isSea ? 500 : Scenes::ActiveName() == "game" ? 1.5 : 5);
  UIParticle->SetActive(false);
  ChestCurSkeAni->object->SetLocalPosition({});
  // The lambda copies isSea and the callback, because it runs long after this function has
  // returned.
  Open(*ChestCurSkeAni, isSea ? kSeaBurstAt : kBurstAt, [=, this] {
    UIParticle->SetActive(true);
    Bounce(isSea ? kSeaBounce : kBounce);
    // Items come at 1 + 0.15 = 1.15 seconds, or for a sea chest at 2, together with the burst.
    if (onChestOpen) CallAfter("items", isSea ? 0 : kItemsAfter, onChestOpen);
  });
}

void NormalChestSpine_Game::ShowChest(std::function<void()> onChestOpen) {
  for (const Ref<ParticleSystem>& particles : {chestSmokeEffect, cutOffEffectLeft, cutOffEffectRight})
    Show(particles, false);
  SetActive(chestFollowEffect, false);
  chestCurSkeAni->StartAfresh();
  Open(*chestCurSkeAni, kBurstAt, [=, this] {
    SetActive(fullScreenEffect, true);
    Bounce(kBounce);
    // The full-screen effect is on from second 1, smoke and items follow at 1.15.
    CallAfter("items", kItemsAfter, [=, this] {
      Show(chestSmokeEffect, true);
      if (onChestOpen) onChestOpen();
    });
  });
}
