#include "events/hattrick/panels/HatTrickBulbArea.h"

#include "engine/ui/Image.h"
#include "events/hattrick/rules/HatLadder.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"

namespace {

constexpr double kBeforeLight = 0.3, kBeforeDark = 0.2, kBetweenDark = 0.35;  // seconds
constexpr double kBurst = 90;

int PlaceOf(int level) { return (level - 1) % HatLadder::kStageLevels; }

}  // namespace

Image& HatTrickBulbArea::BulbOf(int level) { return *bulbs.at(PlaceOf(level)); }

void HatTrickBulbArea::SetPosition(int level) {
  for (int place = 0; place < std::ssize(bulbs); ++place) bulbs[place]->sprite = place < PlaceOf(level) ? lit : dark;
}

Routine HatTrickBulbArea::ShowBulb(int level) {
  co_await Seconds(kBeforeLight);
  SoundBase::Instance()->PlaySound(AudioKind::wheelDing);
  BulbOf(level).sprite = lit;
  EffectManager::Instance().PunchAnimPlayInTarget(BulbOf(level).object, kBurst);
  co_await Seconds(kBeforeLight);
}

Routine HatTrickBulbArea::LightOutAnim(int level) {
  SetPosition(level);
  co_await Seconds(kBeforeDark);
  for (int place = PlaceOf(level); place-- > 0;) {
    SoundBase::Instance()->PlaySound(AudioKind::HAT_LIGHTOFF);
    bulbs[place]->sprite = dark;
    co_await Seconds(kBetweenDark);
  }
}
