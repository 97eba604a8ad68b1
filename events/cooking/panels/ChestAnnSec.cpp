#include "events/cooking/panels/ChestAnnSec.h"

#include <array>

#include "engine/skeleton/Skeleton.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kOpens = 1.1, kItemsAfter = 0.05;  // seconds
constexpr std::array kBySize{"active_green", "active_red", "active_yellow"};

}  // namespace

void ChestAnnSec::ShowChest(std::function<void()> onChestOpen) {
  UIParticle->SetActive(false);
  ChestCurSkeAni->Play(kBySize.at(animaionID));
  CallAfter("open", kOpens, [this, onChestOpen] {
    SoundBase::Instance()->PlaySound(AudioKind::FOOD_PACKAGE_OPEN);
    UIParticle->SetActive(true);
    CallAfter("items", kItemsAfter, onChestOpen);
  });
}
