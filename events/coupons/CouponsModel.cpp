#include "events/coupons/CouponsModel.h"

#include "economy/InitScript.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/ModelManager.h"

namespace {

constexpr int kLimitLevel = 150;
constexpr const char* kActivated = "CouponsIsActivity";  // a new day deletes it

}  // namespace

DateTime CouponsModel::CouponsShopEndTime() { return PlayerPrefLink<DateTime>("CouponsShopEndTime").GetValue(); }

bool CouponsModel::IsCanShowActivationEntrance() {
  return DateTimeExpend::Now() < CouponsShopEndTime() && ModelManager::Instance().GetModel<UserDataModel>().IsNewBuy();
}

bool CouponsModel::CouponsState() { return Preferences::GetInt(kActivated) == 1; }

void CouponsModel::Activate() {
  Preferences::SetInt(kActivated, 1);
  Preferences::Save();
}

bool CouponsModel::CanOpenCouponsShop() {
  return InitScript::nowLevel() >= kLimitLevel && CouponsState() && IsCanShowActivationEntrance();
}
