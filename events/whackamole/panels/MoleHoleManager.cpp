#include "events/whackamole/panels/MoleHoleManager.h"

#include "engine/skeleton/Skeleton.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/fx/ScatterUpAnimation.h"

using enum MoleHoleType;

namespace {

constexpr double kIsOut = 2;  // seconds into "appear_normal": it stands there

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

}  // namespace

void MoleHoleManager::Show(const MoleHole& hole) {
  MoleHole before = std::exchange(shown, hole);
  if (before.state == hole.state) return;
  if (hole.state == MoleHoleState::Showing) ComeOut(hole);
  if (hole.state == MoleHoleState::Hiding) spine->Play(hole.type == HelmetMole ? "helmet_miss" : "miss");
}

// Clocks and bombs go by themselves, at the end of their animation.
void MoleHoleManager::ComeOut(const MoleHole& hole) {
  if (hole.type == Mole || hole.type == HelmetMole) {
    spine->Play(hole.type == Mole ? "appear_normal" : "appear_helmet");
  } else {
    TrackRef entry = spine->Play(hole.type == Clock ? "clock" : "bomb");
    entry->speed = entry->Length() / hole.countDown;
  }
}

void MoleHoleManager::ShowHit(const MoleGame::Hit& hit, const MoleHole& after) {
  shown = after;
  hammerSpine->Play("hammer");
  Play(AudioKind::HAMMER_HIT);
  effects->Play(hit.type == Bomb ? "explode" : hit.type == HelmetMole ? "helmet" : "hit");
  switch (hit.type) {
    case Mole:
      spine->Play("kill");
      return scatterUpAnimation->ShowScatterAnimation(hit.coins);
    case Clock:
      Play(AudioKind::HIT_CLOCK);
      spine->Play("clock2");
      return;
    case Bomb:
      Play(AudioKind::HIT_BOOM);
      spine->ClearTracks();
      return spine->ToSetupPose();
    case HelmetMole:
      Play(AudioKind::HIT_HELMET);
      if (after.state == MoleHoleState::Hiding) {
        spine->Play("miss");
      } else {
        spine->Play("appear_normal")->time = kIsOut;
      }
      return;
    case None:
      return;
  }
}

void MoleHoleManager::GameOver() {
  if (shown.state == MoleHoleState::Showing && (shown.type == Mole || shown.type == HelmetMole))
    spine->Play(shown.type == HelmetMole ? "helmet_miss" : "miss");
  shown = {};
}
