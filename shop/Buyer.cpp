/*
 * Keeps the player's rank and the time of his last purchase in the preferences, and answers from
 * there. NotePurchase first reports the purchase by what was saved before it, and only then
 * overwrites that.
 */
#include "shop/Buyer.h"

#include <algorithm>
#include <cmath>

#include "content/FirebaseRecordManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/IAP_Item.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ModelManager.h"
#include "shop/Products.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kRank = "BuyerRankNew";
constexpr const char* kOlderRank = "BuyerRank";
constexpr const char* kLastTime = "BuyerLastTime";

DateTime LastTime() { return DateTime::Parse(Preferences::GetText(kLastTime)).value_or(DateTime()); }

// The rank doesn't fall: after 4.99 it is 5, and a later 1.99, rounded up to 2, leaves it at 5.
void RaiseRank(int atLeast) {
  int rank = std::max(atLeast, Buyer::Rank());
  for (const char* key : {kRank, kOlderRank}) Preferences::SetInt(key, rank);
}

}  // namespace

int Buyer::Rank() { return Preferences::GetInt(kRank); }
bool Buyer::HasBoughtSince(DateTime time) { return LastTime() > time; }

void Buyer::NotePurchase(const Product& product, const IAP_Item& item) {
  DateTime now = DateTimeExpend::Now();
  UserDataModel& user = ModelManager::Instance().GetModel<UserDataModel>();
  FirebaseRecordManager::RecordDataByEvent(Event::In_App_Purchase,
                                           {"ItemName", ToName(product.kind), "Price", item.Price});
  FirebaseRecordManager::RecordDataByEvent(Event::Buy_Purchase_Success);
  // Must come before kLastTime is written below, else the days would match and the event would not
  // be sent. IsNewBuy is likewise asked before it is cleared.
  if (LastTime().Date() != now.Date()) FirebaseRecordManager::RecordDataByEvent(Event::Daliy_Purchased_User);
  if (user.IsNewBuy())
    FirebaseRecordManager::RecordDataByEvent(Event::First_Purchase_Level,
                                             {"LevelNum", CommonModel::Instance().NowLevel()});

  // A price that can't be read as a number counts as 0 and leaves the rank as it is.
  RaiseRank(static_cast<int>(std::ceil(ToNumber<double>(item.Price).value_or(0))));
  Preferences::SetText(kLastTime, now.Text());
  Preferences::SetInt("Is_Show_PushPack", 1);  // a buyer is no beginner
  if (!product.keepsAds) CommonModel::Instance().IsNoAds.SetValue(1);
  user.SetIsNewBuy(false);
}
