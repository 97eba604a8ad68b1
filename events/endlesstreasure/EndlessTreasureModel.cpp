#include "events/endlesstreasure/EndlessTreasureModel.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/RetrieveManager.h"
#include "events/endlesstreasure/tables/EndlessTreasureTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/LoginJson.h"
#include "shop/Buyer.h"
#include "shop/Products.h"

using namespace Orbis::Config;

namespace EndlessTreasureModel {
namespace {

constexpr const char* kPosition = "EndlessTreasureOpenLevelName";
constexpr const char* kIsOwedGifts = "IsBuyEndlessPackageName";  // those up to the next priced offer are the player's
constexpr const char* kIsShown = "EndlessTreasureFirstShowName";
constexpr const char* kChain = "EndlessTreasure_UseRewardData";  // 0: that of who buys often

// The Monday with which the chain ends. It only moves on, so a clock that is set back brings no second gifts.
PlayerPrefLink<DateTime> End() { return PlayerPrefLink<DateTime>("EndlessTreasureEnd"); }

ShopItemType ProductOf(int id) {
  return id > 0 ? ShopItemType{static_cast<int>(ShopItemType::EndlessTreaurePackage1) + id - 1} : ShopItemType::None;
}

std::vector<TreasureOffer> ReadChain(const auto& rows) {
  std::vector<TreasureOffer> offers;
  for (const auto& row : rows) {
    TreasureOffer& offer = offers.emplace_back(ProductOf(row.ProductID), ItemPackage(), row.RewardChestID);
    for (auto [item, count] : {std::pair(row.Reward1ID, row.Reward1Amount),
                               {row.Reward2ID, row.Reward2Amount},
                               {row.Reward3ID, row.Reward3Amount},
                               {row.Reward4ID, row.Reward4Amount}}) {
      if (count > 0) offer.contents.AddItem(TotalItemType{item}, count);
    }
  }
  offers.at(0).product = ShopItemType::None;
  return offers;
}

std::vector<TreasureOffer> TableOf(bool isForBuyers) {
  return isForBuyers ? ReadChain(EndlessTreasureDatas_0TemplateManager::Instance().Items())
                     : ReadChain(EndlessTreasureDatas_1TemplateManager::Instance().Items());
}

bool IsForBuyers() { return Preferences::GetInt(kChain, 1) == 0; }

// One that was ordered from the other chain still has its contents there.
ItemPackage ContentsOf(ShopItemType product) {
  for (bool isForBuyers : {IsForBuyers(), !IsForBuyers()}) {
    std::vector<TreasureOffer> offers = TableOf(isForBuyers);
    auto offer = std::ranges::find(offers, product, &TreasureOffer::product);
    if (offer != offers.end()) return offer->contents;
  }
  return {};
}

void MoveOn() {
  int claimed = CanClaimLevel();
  Preferences::SetInt(kPosition, claimed + 1);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Endless_Treasure_Claim,
                                           {"Claim", claimed});
}

// A late order may find the player elsewhere in the chain: then it only pays.
void NoteBought(ShopItemType product) {
  if (IsFinished() || Chain()[CanClaimLevel()].product != product) return;
  Preferences::SetInt(kIsOwedGifts, 1);
  MoveOn();
}

ItemPackage OwedGifts() {
  ItemPackage owed;
  if (Preferences::GetInt(kIsOwedGifts) == 0) return owed;
  std::vector<TreasureOffer> offers = Chain();
  for (size_t next = CanClaimLevel(); next < offers.size() && offers[next].IsGift(); ++next)
    owed = owed + offers[next].contents;
  return owed;
}

// The chain of who buys often comes from an older version of the game: it is kept to its end.
void BeginFirst() {
  PlayerPrefLink<DateTime> oldEnd("ResetEndlessTreasureDate");
  bool isKept = oldEnd.HasKey() && Preferences::GetInt("ResetEndlessTreasureCycle", 1) == 1;
  bool isForBuyers = isKept && Buyer::Rank() > 0 && Preferences::GetInt(kChain) == 0 &&
                     ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_User_EndlessTreasure_BuyRank);
  Preferences::SetInt(kChain, isForBuyers ? 0 : 1);
  End().SetValue(isKept ? oldEnd.GetValue() : LoginJson::NextWeekBeginTime());
}

}  // namespace

std::vector<TreasureOffer> Chain() {
  std::vector<TreasureOffer> offers = TableOf(IsForBuyers());
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_Reduce_EndlessTreasure_FreeReward)) {
    offers.at(0) = {.contents{{TotalItemType::InfiniteLife, 30}}};
    offers.at(1) = {.contents{{TotalItemType::BombBallBoost, 1}}};
  }
  return offers;
}

int CanClaimLevel() { return Preferences::GetInt(kPosition); }
bool IsFinished() { return CanClaimLevel() >= std::ssize(Chain()); }
bool IsGiftNext() { return !IsFinished() && Chain()[CanClaimLevel()].IsGift(); }

std::optional<Grant> ClaimGift(int offer) {
  if (offer != CanClaimLevel() || !IsGiftNext()) return std::nullopt;
  return Rewards::Credit(Chain()[offer].contents, MoveOn, offer > 1 ? "EndlessTreasureBuy" : "EndlessTreasureFree");
}

void AddProducts() {
  for (int id = 1; id <= kProducts; ++id) {
    ShopItemType product = ProductOf(id);
    Products::Add({.kind = product,
                   .source = "EndlessTreasureBuy",
                   .contents = [product] { return ContentsOf(product); },
                   .afterPurchase = [product] { NoteBought(product); },
                   .name = "EndlessTreasure_Title",
                   .picture = "endlesstreasure:Emblem"});
  }
}

// ----- the week

DateTime PeriodEndTime() { return End().GetValue(); }
bool IsPeriodOver() { return PeriodEndTime() <= DateTimeExpend::Now(); }

void PeriodReset() {
  Preferences::Together together;
  if (!End().HasKey()) BeginFirst();
  if (!IsPeriodOver()) return;
  ItemPackage owed = OwedGifts();
  for (const char* key : {kPosition, kIsOwedGifts, kIsShown}) Preferences::Delete(key);
  Preferences::SetInt(kChain, 1);
  End().SetValue(LoginJson::NextWeekBeginTime());
  if (owed.GetItemCount() > 0) RetrieveManager::Instance().InsertOutSideRetrieveItems(owed, nullptr);
}

bool IsFirstShowMessage() { return Preferences::GetInt(kIsShown) == 0; }
void NoteShown() { Preferences::SetInt(kIsShown, 1); }

}  // namespace EndlessTreasureModel
