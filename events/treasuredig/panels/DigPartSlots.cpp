#include "events/treasuredig/panels/DigPartSlots.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "ui/kit/items/EffectManager.h"

namespace {

constexpr double kFlight = 0.6, kTrailFades = 1, kSwellSeconds = 0.35, kSettleSeconds = 0.15;  // seconds
constexpr double kSwell = 1.3, kArc = 160;

}  // namespace

void DigPartSlots::Show(const std::vector<Asset<Sprite>>& found) {
  for (size_t slot = 0; slot < icons.size(); ++slot) {
    icons[slot]->object->SetActive(slot < found.size());
    if (slot < found.size()) icons[slot]->sprite = found[slot];
  }
}

Routine DigPartSlots::Collect(Ref<Image> part, int slot) {
  Ref<Image> icon = icons[slot];
  Ref<Object> socket = icon->object->Parent();
  icon->sprite = part->sprite;

  Ref<Object> trail = Instantiate(energyTrail, socket.Get());
  trail->SetPosition(part->object->Position());
  co_await JumpLocalTo(trail.Get(), {}, kArc, 1, kFlight).SetEase(Ease::InOutQuad);
  trail->Get<ParticleSystem>()->Stop();
  Destroy(trail, kTrailFades);

  EffectManager::Instance().PunchAnimPlayInTarget(socket.Get());
  icon->object->SetActive(true);
  icon->object->SetLocalScale(0);
  co_await Sequence()
      .Append(ScaleTo(icon->object, kSwell, kSwellSeconds))
      .Append(ScaleTo(icon->object, 1, kSettleSeconds));
}
