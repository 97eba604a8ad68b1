#include "events/treasuredig/AnniversaryActivity.h"

#include <algorithm>

#include "economy/RewardManager.h"
#include "events/treasuredig/rules/DigSale.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"
#include "shop/offers/OfferGate.h"

namespace {

constexpr int kTwoShovelsAbove = 99;
constexpr int kOfferImportance = 99;
const PopCounts kOfferReturns{6, 10, 15, 20};
constexpr const char* kOthersWithSales[] = {"Halloween", "ThanksGiving"};  // it sells nothing beside them

}  // namespace

void AnniversaryActivity::Init(DateTime start, DateTime end) {
  BeginPeriod([&] {
    AnniversaryRuns::Begin(start);
    if (AnniversaryRuns::IsExtension()) return;  // it goes on with the board as it was
    const DigRules::Keys& keys = Rules().keys;
    for (const std::string& key : {keys.board, keys.advert, keys.chestsOpened, keys.received, keys.saleCloses})
      Preferences::Delete(key);
    DigSale::RenewLevelNum(Rules());
  });
  if (!LevelsPay()) {
    popups.rules.erase(popups.rules.begin());  // how to win shovels
    TimedActivity::Init(start, end);
    return RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this, {iconType});
  }
  TreasureDigActivity::Init(start, end);
  if (CanShowShop())
    OfferGate::Ask(RequestFor(sale, [this](Object& panel) { FillSale(panel); }), kOfferReturns, kOfferImportance);
}

// In the extension he has his shovels, and gets no others.
bool AnniversaryActivity::RegisterShowUpdate() { return !LevelsPay() || TreasureDigActivity::RegisterShowUpdate(); }

DigSite AnniversaryActivity::Site() const {
  return DigSite(Rules(), AnniversaryRuns::FirstStart(), AnniversaryRuns::IsReturn() && LevelsPay());
}

bool AnniversaryActivity::LevelsPay() const { return !AnniversaryRuns::IsExtension(); }

bool AnniversaryActivity::HasMoreToDo() {
  return LevelsPay() ? TreasureDigActivity::HasMoreToDo() : DigShovels::Owned(Rules()) > 0;
}

int AnniversaryActivity::ItemsOfWin(const PlayMode::Level& level) {
  if (!LevelsPay()) return 0;
  if (level.kind == PlayMode::Kind::Island) return 2;
  return TreasureDigActivity::ItemsOfWin(level) * (LevelsMap::NowLevel() > kTwoShovelsAbove ? 2 : 1);
}

bool AnniversaryActivity::CanShowShop() {
  return LevelsPay() && std::ranges::none_of(kOthersWithSales, ActivityWindow::IsNowIn) &&
         TreasureDigActivity::CanShowShop();
}
