/*
 * Plays the cracking of an egg as one coroutine: the egg comes forward, waits for a tap or for its
 * time to run out, and is then struck. OnTap merely sets a flag, which the coroutine watches.
 */
#include "ui/kit/rewards/EggScene.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr double kUntilHand = 1.5;  // seconds
constexpr double kComesForward = 0.5, kSmall = 0.3, kDark = 0.75;
constexpr double kUntilHit = 0.56, kUntilBright = 0.12, kUntilPrize = 0.58, kUntilGone = 0.5;  // one after the other
}  // namespace

Routine EggScene::Crack(int kind, Ref<Object> from) {
  // Cleared before the egg moves, so an old tap doesn't count, but one made on the way does.
  isTapped = false;
  object->SetActive(true);
  hammer->object->SetActive(false);
  egg->skin = Str(kind);
  egg->Play("open", true);
  egg->object->SetPosition(from ? from->Position() : object->Position());
  egg->object->SetLocalScale(kSmall);
  if (from) from->SetActive(false);
  FadeTo(shade.Get(), kDark, kComesForward);
  ScaleTo(egg->object, 1, kComesForward);
  co_await MoveLocalTo(egg->object, {}, kComesForward);

  double since = Time::Now();
  CallAfter("hand", kUntilHand, [this] { hand->SetActive(true); });
  co_await Until([this, since] { return isTapped || (hitsAfter >= 0 && Time::Now() - since >= hitsAfter); });
  // A quick tap comes before the hand is due; without this the hand would still appear during the
  // blow.
  CancelCall("hand");
  hand->SetActive(false);
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  hammer->object->SetActive(true);
  hammer->Play("hammer");
  co_await Seconds(kUntilHit);
  SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_Egghit);
  egg->Play("burst");
  co_await Seconds(kUntilBright);
  FadeTo(shade.Get(), 0, kUntilPrize);
  co_await Seconds(kUntilPrize);
  // The routine ends 0.56 + 0.12 + 0.58 = 1.26 seconds after the hammer starts, and the scene
  // hides half a second later.
  CallAfter("gone", kUntilGone, [this] { object->SetActive(false); });
}
