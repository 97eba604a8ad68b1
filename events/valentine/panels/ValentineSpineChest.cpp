#include "events/valentine/panels/ValentineSpineChest.h"

#include "engine/core/Str.h"
#include "engine/skeleton/Skeleton.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr int kStages = 3;
constexpr double kSoundAt = 0.4, kEffectAt = 0.533, kItemsAt = 0.55, kEffectOver = 2;  // seconds
}  // namespace

void ValentineSpineChest::ShowChest(std::function<void()> onChestOpen) {
  int stage = GameInfoManager::Instance().GetGameTempData(kStage, false, 0);
  chestCurSkeAni->StartAfresh();
  if (stage >= 0 && stage < kStages) chestCurSkeAni->Play(Str("0", stage + 1));
  CallAfter("sound", kSoundAt, [] { SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN); });
  CallAfter("effect", kEffectAt, [this] { fireworkEffect->SetActive(true); });
  CallAfter("over", kEffectOver, [this] { fireworkEffect->SetActive(false); });
  if (onChestOpen) CallAfter("items", kItemsAt, std::move(onChestOpen));
}
