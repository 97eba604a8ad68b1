/*
 * Turns a kind of wheel into an id, fills that wheel with prizes this player can use, and settles
 * the main button's state and the price of a coin spin. The rows from SpinModel go through a chain
 * of replacements, and what is random is opened last. Level, lives, adverts and the day's spins
 * are read at each call, so the same question can get another answer a moment later. Some of the
 * questions also write: PrizesOf can move wheel 16 on, ButtonState can set the free-spin note, and
 * IsSpinCanUpgrade uses up the offer.
 */
#include "features/wheel/WheelRules.h"

#include <algorithm>
#include <map>

#include "activities/frame/ActivityRun.h"
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/CardQuestions.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "economy/RewardManager.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/TurntableModel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
#include "shop/GameSubscriptionManager.h"

namespace {

constexpr int kEnoughLives = 5;
constexpr int kCommonWheel = 1001, kCookingWheel = 17, kChangingWheel = 16;
constexpr int kJackpotCoins = 5000;
constexpr std::array kCoinSpinPrices{200, 200, 300, 400, 800};  // by today's coin spins
constexpr int kAdvancedPrice = 10000, kRedEasterPrice = 20000, kOtherPrice = 1000;

void ReplaceItemsOfClosedFeatures(int id, std::vector<SubItemData>& prizes) {
  using enum TotalItemType;
  for (SubItemData& prize : prizes) {
    // Just the type changes, so the new boost keeps the dice's count, while a card pack below
    // becomes a single boost.
    if (prize.type == Dice && !RewardManager::isItemInUse(Dice)) prize.type = RandomBoost;
    if (kCardPackItems.Holds(prize.type) && !Cards::hasStarted()) prize = {RandomBoost, 1};
    if (id == kCookingWheel && prize.type == MATERIAL_PACK_3 && !RewardManager::isItemInUse(MATERIAL_PACK_3))
      prize = {BombBallBoost, 20};
  }
}

// What nobody takes by now, with the coins that it is worth: a spin may have been bought long ago.
void ExchangeLost(std::vector<SubItemData>& prizes) {
  using enum TotalItemType;
  for (SubItemData& prize : prizes) {
    // The jackpot is kept even if its type counts as lost; anything else lost is paid out by the
    // rate for bought items.
    if (prize.type != Jackpot && EventItems::IsLost(prize.type))
      prize = {Coin, EventItems::Of(prize.type).CoinsFor(prize.num, &EventItem::coinsWhenBought)};
  }
}

void MoveOddSlotsOn(std::vector<SubItemData>& prizes) {
  using enum TotalItemType;
  constexpr std::array kCycle{BombBallBoost, WildCardBall, StraightShockBalllBoost, LineEliminationBall, Dice};
  PlayerPrefLink<int> saved("TurntableRandomBoost");
  // Dice stands last in the cycle, so shortening the length by one leaves it out. A new entry has
  // to go before it.
  int length = static_cast<int>(kCycle.size()) - (RewardManager::isItemInUse(Dice) ? 0 : 1);
  int last = saved.GetValue();
  // With dice the length is 5: a saved 3 moves to 4, and 4 goes back to 0. Without dice the length
  // is 4, so 3 goes back to 0, and so does a 4 saved while dice were in use. A negative value
  // starts at 0 as well.
  int place = last >= 0 && last < length - 1 ? last + 1 : 0;
  saved.SetValue(place);
  // Slots 1, 3, 5 and so on all get the same prop and keep their own counts.
  for (size_t slot = 1; slot < prizes.size(); slot += 2) prizes[slot].type = kCycle[place];
}

}  // namespace

bool TurntableActivitySetting::IfUseActivityNormalTurntable() const {
  return useActivityNormalTurntable && InitScript::nowLevel() >= startLevel && ActivityWindow::IsNowIn(days);
}

// ----- wheels

int WheelRules::WheelOf(TurntableType kind, const TurntableActivitySetting& festive) {
  using enum TurntableType;
  // Few lives go before the festive form, so such a player gets 1003 even on festive days. The
  // default settings have the festive flag off and lead to 1005.
  if (kind == Normal) return !HaveEnoughLife() ? 1003 : festive.IfUseActivityNormalTurntable() ? 1006 : 1005;
  if (kind == Upgrade) return InitScript::nowLevel() < kBetterPrizesFrom ? 1002 : 1004;
  // Some ids are shared: Christmas uses the festive normal wheel's 1006, and Advanced the 1002 of
  // a low-level Upgrade. A change to such a wheel's prizes reaches both kinds. A kind without a
  // row, such as Halloween, gets 1001.
  static const std::map<TurntableType, int> kWheels{
      {Christmas, 1006},     {STPartrick, 1011},      {STPartrick_Free, 1012},  {EasterGreen, 1013},
      {EasterRed, 1014},     {Anniversary, 17},       {Anniversary_Food, 1028}, {Advanced, 1002},
      {Champion, 20},        {LabourDay, 21},         {Advanced_Upgrade, 1023}, {Christmas2021, 1030},
      {Indra, 1015},         {FlyChessAllDice, 1024}, {FlyChessGreen, 1029},    {FlyChessUpgrade, 1025},
      {WhackAMoleNew, 1026}, {HatTrick, 1027}};
  return kWheels.contains(kind) ? kWheels.at(kind) : kCommonWheel;
}

TurntableType WheelRules::SpinIndexToTurntableType(int index) {
  using enum TurntableType;
  static const std::map<int, TurntableType> kKinds{
      {11, STPartrick},      {12, STPartrick_Free}, {14, EasterRed},        {15, WhackAMole},
      {16, Activity},        {17, Anniversary},     {18, Anniversary_Food}, {19, Advanced},
      {20, Champion},        {21, LabourDay},       {22, LabourDayCoin},    {24, FlyChessAllDice},
      {25, FlyChessUpgrade}, {27, Halloween},       {28, Thanksgiving},     {29, Christmas2021}};
  // An index without a row, such as 13, 23 or 26, becomes Advanced_Upgrade instead of failing.
  return kKinds.contains(index) ? kKinds.at(index) : Advanced_Upgrade;
}

// ----- prizes

bool WheelRules::HaveEnoughLife() {
  // Running unlimited time is enough by itself, even with no lives left.
  return InitScript::GetLife() >= kEnoughLives || InitScript::GetUnlimitedLifeTime() > 0;
}

void WheelRules::ReplaceNeedlessLives(std::vector<SubItemData>& prizes) {
  using enum TotalItemType;
  if (!HaveEnoughLife()) return;
  // Type and amount have to match together, so an amount of lives that isn't listed stays on the
  // wheel.
  const std::pair<SubItemData, SubItemData> kInstead[]{{{Life, 5}, {Coin, 100}},
                                                       {{InfiniteLife, 240}, {RandomProp, 4}},
                                                       {{InfiniteLife, 120}, {RandomBoost, 5}},
                                                       {{InfiniteLife, 60}, {Coin, 200}}};
  for (const auto& [lives, other] : kInstead) std::ranges::replace(prizes, lives, other);
}

std::vector<SubItemData> WheelRules::PrizesOf(int id) {
  std::vector<SubItemData> prizes = SpinModel::Instance().GetRewardById(id);
  // The replacements run before the random types are opened, because this step and the next can
  // bring in RandomProp or RandomBoost themselves. ExchangeLost comes after wheel 16 has moved on,
  // so it also sees the props just put there.
  ReplaceNeedlessLives(prizes);
  ReplaceItemsOfClosedFeatures(id, prizes);
  if (id == kChangingWheel) MoveOddSlotsOn(prizes);
  ExchangeLost(prizes);
  // What the wheel always has is not drawn a second time.
  std::vector<TotalItemType> boosts, props;
  for (const SubItemData& prize : prizes) boosts.push_back(prize.type), props.push_back(prize.type);
  for (SubItemData& prize : prizes) prize.OpenRandomType(boosts, props);
  return prizes;
}

ItemPackage WheelRules::GetJackPotReward(TurntableType kind) {
  ItemPackage jackpot;
  jackpot.AppendAllProp(1);
  if (kind == TurntableType::Normal) return jackpot;
  jackpot.AddItem(TotalItemType::Coin, kJackpotCoins);
  jackpot.AppendAllBoost(1);
  return jackpot;
}

ItemPackage WheelRules::GetProgressReward() {
  using enum TotalItemType;
  return {{Coin, 200}, {InfiniteLife, 30}, {InfiniteElfboost, 30}};
}

void WheelRules::Journal(const ItemPackage& prize) {
  // The named object lives until the function ends and so spans the whole loop; a nameless
  // temporary would be gone before the first record.
  Preferences::Together together;
  for (const SubItemData& item : prize.GetItems()) RetrieveManager::Instance().RecordItems(item.type, item.num);
}

// ----- spins

SpinButtonState WheelRules::ButtonState(TurntableType kind) {
  using enum TurntableType;
  if (kind == Christmas && Preferences::GetInt(kChristmasPrize) == 1) return kFreeChance;
  if (kind == Anniversary_Food) return kNoButtons;
  // Past this line the kind is Normal or Upgrade. Christmas without a waiting prize also ends
  // here, as a product.
  if (kind != Normal && kind != Upgrade) return kProduct;
  if (LoginJson::Instance().SpinTime() == 0 &&
      ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_FreeSpin_FirstEveryDay)) {
    // The free spin and the advert share one state, so this note is what tells them apart for the
    // button.
    isFirstFree.Set(true);
    return kFreeOrAdvert;
  }
  return GameSubscriptionManager::IsTurntableVipPrivilege() ? kFreeOrAdvert : AdvertState();
}

SpinButtonState WheelRules::AdvertState() {
  // Used-up spins are tested before the countdown, so a player with none left for today isn't
  // shown a wait that leads to no spin.
  if (LoginJson::Instance().IfSpinTimesUseUp()) return kNoAdvert;
  if (TurntableModel::Get().GetLeftTime() > 0) return kCountdown;
  return AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetFreeLuckySpin) ? kFreeOrAdvert : kNoAdvert;
}

int WheelRules::CoinPriceAfter(int spins) {
  // 0 and 1 spins cost 200, 2 cost 300, 3 cost 400, and 4 or more stay at 800. A negative count is
  // read as 0.
  return kCoinSpinPrices[std::clamp<int>(spins, 0, kCoinSpinPrices.size() - 1)];
}

// The state comes as a plain int, so values outside the enum are possible and get the 1000 price,
// as kBuyChance, kUsedUp and kNoButtons do. What reaches the last line is kFreeChance,
// kFreeOrAdvert, kCountdown or kNoAdvert, priced by today's coin spins.
int WheelRules::GetSpinCoinNum(int state, TurntableType kind) {
  if (state == kProduct) return kind == TurntableType::EasterRed ? kRedEasterPrice : kAdvancedPrice;
  if (state < kFreeChance || state == kBuyChance || state > kProduct) return kOtherPrice;
  return CoinPriceAfter(TurntableModel::Get().CoinSpinTime.GetValue());
}

bool WheelRules::HasLevelForOffers() {
  return Preferences::GetInt("NowLevel") >=
         ConfigManager::Instance().GetValue_int(RemoteConfigType::LEVEL_SHOW_FIRST_VIP_SPIN);
}

bool WheelRules::IsSpinCanUpgrade() {
  TurntableModel& model = TurntableModel::Get();
  // A player below the level is turned away without clearing the flag, so the offer is still there
  // once the level is reached.
  if (!HasLevelForOffers() || !model.CanShowVipSpin()) return false;
  model.SetCanShowVipSpin(false);
  return true;
}
