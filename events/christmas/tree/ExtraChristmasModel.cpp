#include "events/christmas/tree/ExtraChristmasModel.h"

#include <algorithm>

#include "activities/frame/ActivityRun.h"
#include "events/christmas/tree/ChristmasTree_Activity.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "shop/Products.h"

namespace {

constexpr const char *kIsBought = "IsExtraChristmasActivityTime", *kEnd = "EndExtraDateTimeByBuy";

// Not before the end that the tree has anyway.
void BuySuccess() {
  std::optional<ActivityRun> run = ActivityRun::Load(ChristmasTree_Activity::kName);
  DateTime now = DateTimeExpend::Now();
  PlayerPrefLink<bool>(kIsBought).SetValue(true);
  PlayerPrefLink<DateTime>(kEnd).SetValue(run ? std::max(now, run->end) : now);
}

}  // namespace

void ExtraChristmasModel::AddProduct() {
  Products::Add({.kind = ShopItemType::Christmas_Extra_Time,
                 .source = ChristmasTree_Activity::kName,
                 .afterPurchase = BuySuccess,
                 .name = "Christmas_MoreDays",
                 .picture = "Icons/ChristmasTreeExtraRate"});
}

bool ExtraChristmasModel::IsInExtraChristmasTime() { return PlayerPrefLink<bool>(kIsBought).GetValue(); }

// ----- nothing in the game calls these

DateTime ExtraChristmasModel::GetEndTime(DateTime oldEndTime) {
  return IsInExtraChristmasTime() ? PlayerPrefLink<DateTime>(kEnd).GetValue() : oldEndTime;
}
