#include "events/coupons/CouponsSystem.h"

#include "activities/frame/ActivityMapUI.h"
#include "content/FirebaseRecordManager.h"
#include "engine/core/WhileThere.h"
#include "events/coupons/CouponsModel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/MenuManager.h"

bool CouponsSystem::IsInActivity() { return CouponsModel::IsCanShowActivationEntrance(); }

void CouponsSystem::InitActivity() {
  auto open = [this] { PopMountUI("CouponsActivationPanel"); };
  MountMapButton(CouponsModel::CouponsShopEndTime(), open,
                 [this] { GetMapButton()->countDownOverAction = WhileThere(this, [this] { RemoveMapButton(); }); });
}

void CouponsActivationPanel::OnEnable() {
  VideoBtn->SetActive(!CouponsModel::CouponsState());
  ClaimBtn->SetActive(CouponsModel::CouponsState());
  countdown->attachAction = [self = Ref(this)] {
    if (self) self->Close();
  };
  countdown->CountTo(CouponsModel::CouponsShopEndTime());
  FirebaseRecordManager::RecordDataByEvent(CouponsModel::CouponsState() ? "Coupon_Activated_Click" : "Coupon_Popup");
}

void CouponsActivationPanel::OnVideoComplete() {
  FirebaseRecordManager::RecordDataByEvent("Coupon_Get");
  CouponsModel::Activate();
  OpenShop();
}

void CouponsActivationPanel::GoToShop() {
  FirebaseRecordManager::RecordDataByEvent("Coupon_Go_Shop");
  OpenShop();
}

void CouponsActivationPanel::OpenShop() {
  AddCallback([] { MenuManager::Instance()->OnBuyCoinClick(); });
  Close();
}
