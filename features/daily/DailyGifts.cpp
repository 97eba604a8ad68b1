#include "features/daily/DailyGifts.h"

#include "content/FirebaseRecordManager.h"
#include "economy/ItemPackage.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/GameInfoManager.h"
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

void DailyGifts::Report(const ItemPackage& gift, std::string_view source) {
  if (gift.coinNum() > 0) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Get,
                                             {"Num", gift.coinNum(), "Source", std::string(source)});
  }
  GameInfoManager::FirebaseRecordItempackage(gift, source);
}

void DailyGifts::ClaimLoginPrize() {
  LoginJson::Instance().AreadyGet();
  kLoginPrize.MarkToday();
}

void DailyGifts::KeepLoginPrizeClaimed() {
  if (!kLoginPrize.IsPast()) LoginJson::Instance().AreadyGet();
}
