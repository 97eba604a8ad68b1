#include "shop/offers/OneTimePackageControler.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/store/Preferences.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/DateTimeHelper.h"
#include "shop/Buyer.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kEndTime = "OneTimePackageEndTime";

}  // namespace

DateTime OneTimePackageControler::EndTime() {
  return DateTime::Parse(Preferences::GetText(kEndTime)).value_or(DateTime());
}

bool OneTimePackageControler::IsRunning() { return Buyer::Rank() == 0 && EndTime() > DateTimeExpend::Now(); }

bool OneTimePackageControler::CheckIfShowShopClosePackage() {
  if (Buyer::Rank() > 0 || IsRunning()) return false;
  int days = ConfigManager::Instance().GetValue_int(RemoteConfigType::SHOP_CLOSE_PACKAGE_REINIT_TIME);
  Preferences::SetText(kEndTime, DateTimeExpend::Now().AddDays(days).Text());
  Preferences::Save();
  FirebaseRecordManager::RecordDataByEvent(Event::Shop_Close_Package_Show);
  Open();
  return true;
}

void OneTimePackageControler::Open() {
  Panels::Open({.name = "Prefabs/Shop/OneTimePackage", .process = ProcessType::OneTimePackage, .wanted = IsRunning});
}

void OneTimePackageControler::OnEnable() {
  OfferPanel::OnEnable();
  countdown->attachAction = [self = Ref(this)] {
    if (self) self->Close();
  };
  countdown->CountTo(EndTime());
}

void OneTimePackageControler::OnBought() {
  FirebaseRecordManager::RecordDataByEvent(Event::Buy_One_TimePackage_Success);
  OfferPanel::OnBought();
}

std::string FirstBuyTimeCountdown::Text() {
  if (!OneTimePackageControler::IsRunning()) return "";
  return DateTimeHelper::TimeFormatHourMinuteSecond(OneTimePackageControler::EndTime() - DateTimeExpend::Now());
}
