#include "features/wheel/TurntableModel.h"

#include <algorithm>
#include <charconv>

#include "ads/AdsSDKManager.h"
#include "content/remote/ConfigManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/LoginJson.h"
#include "foundation/player/RecordDayState.h"

namespace {

using StoredSpins = TurntableModel::StoredSpins;

constexpr const char* kStorage = "TurntableStorageKey";  // "33_2,65_1"
constexpr const char* kBoost = "CoinExaraProbabilityKey";

void Log(const std::string& text) { GameUtils::Log("#Turntable#" + text); }
bool IsOn(RemoteConfigType setting) { return ConfigManager::Instance().GetValue_bool(setting); }

int AdvertPauseMinutes() { return ConfigManager::Instance().GetValue_int(RemoteConfigType::SPIN_INTERVAL_TIME); }

bool ReadNumber(std::string_view text, int& number) {
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc() && end == text.data() + text.size();
}

auto EntryOf(StoredSpins& spins, ShopItemType kind) {
  return std::ranges::find(spins, kind, &StoredSpins::value_type::first);
}

void Write(const StoredSpins& spins) {
  if (spins.empty()) return Preferences::Delete(kStorage);
  std::string text;
  for (auto [kind, count] : spins) text += Str(text.empty() ? "" : ",", static_cast<int>(kind), "_", count);
  Preferences::SetText(kStorage, text);
}

}  // namespace

// ----- stored spins

StoredSpins TurntableModel::StorageTurntableDic() {
  StoredSpins spins;
  if (!Preferences::Has(kStorage)) return spins;
  std::string text = Preferences::GetText(kStorage);
  bool isDamaged = text.empty();
  for (std::string_view entry : Split(text, ",")) {
    auto pieces = Split(entry, "_");
    int kind = 0, count = 0;
    if (pieces.size() >= 2 && ReadNumber(pieces[0], kind) && ReadNumber(pieces[1], count) && count > 0 &&
        EntryOf(spins, ShopItemType{kind}) == spins.end()) {
      spins.emplace_back(ShopItemType{kind}, count);
    } else {
      isDamaged = true;
    }
  }
  if (isDamaged) {
    Log("Storage String:" + text);
    Write(spins);
  }
  return spins;
}

bool TurntableModel::IsHasStorageTurntable(ShopItemType kind) {
  StoredSpins spins = StorageTurntableDic();
  bool has = EntryOf(spins, kind) != spins.end();
  Log(Str(has ? "Has Turntable Storage,ItemType:" : "Turntable Storage Is Null,ItemType:", ToName(kind)));
  return has;
}

void TurntableModel::AddTurntableStorage(ShopItemType kind) {
  Log(Str("TurntableStorageAdd:", ToName(kind)));
  StoredSpins spins = StorageTurntableDic();
  if (auto entry = EntryOf(spins, kind); entry != spins.end()) {
    ++entry->second;
  } else {
    spins.emplace_back(kind, 1);
  }
  Write(spins);
}

bool TurntableModel::ConsumeTurntableStorage(ShopItemType kind) {
  StoredSpins spins = StorageTurntableDic();
  auto entry = EntryOf(spins, kind);
  if (entry == spins.end()) {
    Log(Str("Turntable Storage Is Null, ItemType Is:", ToName(kind)));
    return false;
  }
  Log(Str("Consume Turntable Storage, ItemType:", ToName(kind)));
  if (--entry->second == 0) spins.erase(entry);
  Write(spins);
  return true;
}

// ----- the jackpot's boost

float TurntableModel::CoinExaraProbability() const {
  float boost = Preferences::GetFloat(kBoost);
  if (ConsoleManager::HasOpenConsole()) GameUtils::Log(Str("ErrorCheck:ValueNow:", boost));
  return boost;
}

void TurntableModel::SetCoinExaraProbability(float boost) {
  if (ConsoleManager::HasOpenConsole()) GameUtils::Log(Str("ErrorCheck:ValueChange:", boost));
  Preferences::SetFloat(kBoost, std::clamp(boost, 0.f, 1.f));
}

// ----- the advert spin and the badge

void TurntableModel::StartAdvertPause() {
  AdSpineEndTime.SetValue(DateTimeExpend::Now().AddMinutes(AdvertPauseMinutes()));
}

int TurntableModel::GetLeftTime() const {
  DateTime end = AdSpineEndTime.GetValue();
  if (end == DateTime::MinValue()) return 0;
  double seconds = (end - DateTimeExpend::Now()).TotalSeconds();
  // More than a whole pause: the clock has been set back since.
  return seconds > AdvertPauseMinutes() * 60 ? 0 : static_cast<int>(std::max(seconds, -1e9));
}

bool TurntableModel::IsAdsLoad() const {
  return GetLeftTime() < 1 && AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetFreeLuckySpin);
}

bool TurntableModel::IsShowRedPoint() {
  PlayerPrefLink<RecordDayState> lastDay("TurntableModel_RecordDays");
  if (RecordDayState day = lastDay.GetValue(); day.IsNewDay(DateTimeExpend::Now())) {
    SetIsShowRedPoint(true);
    lastDay.SetValue(day);
  }
  bool isSpinReady = IsAdsLoad() || LoginJson::Instance().SpinTime() == 0;
  if (isSpinReady && (isShowRedPoint.GetValue(true) || IsOn(RemoteConfigType::If_RedPoint_Continously))) return true;
  return LoginJson::Instance().SpinTime() == 0 && CoinSpinTime.GetValue() == 0 &&
         IsOn(RemoteConfigType::IF_FreeSpin_FirstEveryDay);
}

// ----- days

int TurntableModel::NormalCount() const { return CoinSpinTime.GetValue() + LoginJson::Instance().SpinTime(); }

void TurntableModel::RegisterDailyReset() {
  Preferences::Together together;
  LoginJson::NewDayActionRegister("Turntable", [] { Get().StartDay(); });
}

void TurntableModel::StartDay() {
  if (!ModelManager::Instance().GetModel<UserDataModel>().IsNewBuy() ||
      IsOn(RemoteConfigType::IF_SHOW_VIP_SPIN_TO_EVERYBODY_EVERYDAY))
    SetCanShowVipSpin(true);
  SetIsActivitySpin(true);
  CoinSpinTime.SetValue(0);
  IsClaimPrize.SetValue(false);
  nowProgress.RemoveKey();
  coinSpineResetTime.RemoveKey();
}

void TurntableModel::RaiseAdvancedRewardID() {
  if (HasAdvancedRewardIDKey()) AdvancedRewardID.SetValue(AdvancedRewardID.GetValue() + 1);
}
