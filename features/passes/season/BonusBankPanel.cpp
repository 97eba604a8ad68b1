#include "features/passes/season/BonusBankPanel.h"

#include "economy/display/MenuShop.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "features/passes/season/SeasonLedger.h"
#include "foundation/plain/CoinText.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemFlights.h"

namespace {

constexpr double kGrows = 1, kOpensAt = 0.6, kBursts = 0.83, kSumAfter = 1.8, kSumFades = 0.1;  // seconds
constexpr double kStands = 2, kFades = 0.4, kCoinsAfter = 0.3;
constexpr double kChestSpeed = 1.2;

}  // namespace

Routine BonusBankPanel::NextPopLastGet(Ref<Object> from) {
  Ref<Object> box = boxAnim->object;
  if (from) box->SetPosition(from->Position());
  box->SetLocalScale(0);
  canvas->alpha = 0;
  text->content = CoinText(SeasonLedger::bonusBankCountLink().GetValue());
  ScaleTo(box.Get(), 1, kGrows);
  StartRoutine(ItemFlights::FlyToTarget(box, {}, nullptr));
  co_await Seconds(kOpensAt);

  FadeTo(canvas.Get(), 1, kSumFades).SetDelay(kSumAfter);
  CallAfter("sound", kBursts, [] { SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN); });
  boxAnim->speed = kChestSpeed;
  co_await boxAnim->Play("active4");
  co_await Seconds(kStands);

  for (Component* part : std::initializer_list<Component*>{canvas.Get(), boxAnim.Get(), bg.Get()})
    FadeTo(part, 0, kFades);
  co_await Seconds(kCoinsAfter);
  int coins = SeasonLedger::PayBonusBank();
  MenuShop::Instance()->FlyNormalCoin(MenuShop::PlaceOf(*canvas->object), coins, nullptr,
                                      [panel = Ref(object)] { Destroy(panel); });
}
