/*
 * Fills the result panel when it starts, and for a won level also runs the score, coins and stars.
 * SkipWinMenuAnim brings these to their end state.
 */
#include "levelflow/LevelResultPanel.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"
#include "ui/kit/CountUp.h"

namespace {
constexpr double kFirstStar = 0.3, kStarStep = 0.2;  // seconds, as the stars land in their animation
constexpr AudioKind kStarSounds[] = {AudioKind::WinStarCollect1, AudioKind::WinStarCollect2,
                                     AudioKind::WinStarCollect3};
}  // namespace

void LevelResultPanel::OnStart() {
  title->SetParameter("LEVEL_NUM", Str(CommonModel::Instance().OpenLevel()));
  for (const Ref<Object>& part : notOffered) SetActive(part, false);
  mainscript* level = mainscript::Instance();
  // A level that was not won gets its number and hidden parts, but no counting or stars.
  if (!GameEvent::Instance()->WinStarted()) return;

  mainscript::SetScore(mainscript::maxScore);  // more moves may be left than bubbles are shot for them
  if (score) score->CountTo(mainscript::Score());
  // Coins are paid for newly gained stars: 3 now against 1 before pays for 2, and a poorer replay
  // pays for 0.
  if (coins) coins->CountTo(GameEvent::CoinsFor(std::max(0, level->stars - GameEvent::Instance()->lastStarNum)));
  GameEvent::Instance()->canSkip = true;
  // The range keeps the animation name within "01" to "03" and the index within the three sounds.
  int stars = std::clamp(level->stars, 1, 3);
  if (winningStar) winningStar->Play(Str("0", stars));
  StartRoutine(SoundStars(stars));
}

Routine LevelResultPanel::SoundStars(int count) {
  for (int star = 0; star < count; ++star) {
    // Three stars sound at about 0.3, 0.5 and 0.7 seconds.
    co_await Seconds(star == 0 ? kFirstStar : kStarStep);
    SoundBase::Instance()->PlaySound(kStarSounds[star]);
  }
}

void LevelResultPanel::SkipWinMenuAnim() {
  // Stops the star sounds that are still to come.
  StopAllRoutines();
  if (TrackRef stars = winningStar ? winningStar->Current() : nullptr) stars->time = stars->Length();
  if (score) score->Finish();
  if (coins) coins->Finish();
}
