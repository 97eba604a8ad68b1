#include "events/cooking/panels/AnnSecDialogs.h"

#include "activities/tasks/RecordWays.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "events/cooking/AnnSecActivity.h"
#include "events/cooking/rules/CookBook.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

// ----- more materials

AnnSecActivity* AnnSecFindMore::Event() {
  AnnSecActivity* event = AnnSecActivity::instance();
  if (event && event->IsCooking()) return event;
  Close();
  return nullptr;
}

void AnnSecFindMore::OnLevelButtonClick() {
  if (AnnSecActivity* event = Event()) event->OpenNextCanGetItemLevel();
}

void AnnSecFindMore::OnWheelButtonClick() {
  if (Event()) HubFeatures::openWheel({.kind = TurntableType::Anniversary});
}

void AnnSecFindMore::OnShopButtonClick() {
  if (AnnSecActivity* event = Event()) event->OpenShop();
}

void AnnSecFindMore::OnGoldenPassButtonClick() {
  RecordWays::Go(RecordType::ENTER_GOLDENPASS, [this] {
    if (AnnSecActivity* event = Event()) event->ClosePage();
    CloseObj();
  });
}

// ----- the next menu

void AnnSecNextMenu::OnEnable() { videoBtn->SetActive(Preferences::GetInt(kAdvertToday) != 1); }

void AnnSecNextMenu::Renew(const char* way) {
  CookBook::RenewSerialToNext();
  FirebaseRecordManager::RecordDataByEvent("Food_ForceRefresh", {"Way", way});
}

void AnnSecNextMenu::OnBuyRefreshClick() {
  auto renew = [this] {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Spend,
                                             {"Num", kPrice, "Source", "FoodRefresh"});
    Renew("buy");
    CloseRenewed();
  };
  // The kitchen may close this while he buys coins.
  auto isThere = [self = Ref(this)] { return static_cast<bool>(self); };
  InitScript::Instance()->TrySpendGems(kPrice, renew, isThere);
}

// Inside the advert's save.
void AnnSecNextMenu::RewardAdsShowCallBack() {
  Preferences::SetInt(kAdvertToday, 1);
  LoginJson::RecordDailyPref(kAdvertToday);
  Renew("ads");
  CloseRenewed();
}

void AnnSecNextMenu::CloseRenewed() {
  DelegateX::InvokeSafely(renewed);
  CloseObj();
}
