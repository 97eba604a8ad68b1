#include "features/daily/DailyGifts.h"

#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/LoginJson.h"

namespace {

const DayMark kLoginPrize("DailyRewardClaimDate");

}  // namespace

void DayMark::MarkToday() const { PlayerPrefLink<DateTime>(key).SetValue(DailyGifts::Today()); }

bool DayMark::IsPast() const { return !Preferences::Has(key) || Day() < DailyGifts::Today(); }

DateTime DayMark::Day() const {
  return Preferences::Has(key) ? PlayerPrefLink<DateTime>(key).GetValue() : DailyGifts::Today();
}

DateTime DailyGifts::Today() { return DateTimeExpend::Now().Date(); }

void DailyGifts::ClaimLoginPrize() {
  LoginJson::Instance().AreadyGet();
  kLoginPrize.MarkToday();
}

void DailyGifts::KeepLoginPrizeClaimed() {
  if (!kLoginPrize.IsPast()) LoginJson::Instance().AreadyGet();
}
