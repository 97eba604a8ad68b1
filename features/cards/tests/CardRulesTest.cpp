// The collection's rules, without a map.
#include <gtest/gtest.h>

#include "activities/tasks/TaskOnceSystem.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/time/Calendar.h"
#include "engine/time/Random.h"
#include "features/cards/CardCloud.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardDraw.h"
#include "features/cards/CardPackDrop.h"
#include "features/cards/CardSystemTaskModel.h"
#include "features/cards/StarExchange.h"
#include "foundation/data/CompressString.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
#include "level/plan/GameEvent.h"
#include "map/LevelsMap.h"

using namespace CardCollection;
using enum TotalItemType;

namespace {

class CardRules : public testing::Test {
 protected:
  CardRules() { SetLevel(160); }
  static void SetLevel(int level) { Preferences::SetInt("NowLevel", level); }
  static const CardSet& Set(int id) { return cardSetData().at(id - 1); }
  static void Own(int set, int cards) { Set(set).InitAllCard(std::vector(cards, 1)); }
  static const CardPackData& Pack(TotalItemType type) { return *CardLooks::Data()->Pack(type); }
  static CardDraw Draw() { return CardDraw(GetNowAvaliableCardSets()); }
  static CardSet SetOf(std::vector<Card> cards) { return {.cardData = std::move(cards)}; }

  // How often each number of stars comes.
  static std::map<int, int> StarsOf(TotalItemType type, int packs) {
    std::map<int, int> counts;
    CardDraw draw = Draw();
    for (int i = 0; i < packs; ++i) {
      for (const Card& card : draw.CreatCards(Pack(type).GetNormalProbabilityCards())) ++counts[card.cardRareLevel];
    }
    return counts;
  }

  TestBench bench;
};

TEST_F(CardRules, TheLevelCapsTheStars) {
  for (auto [level, most] : {std::pair{50, 3}, {90, 3}, {91, 4}, {100, 4}, {101, 5}}) {
    SetLevel(level);
    EXPECT_EQ(StarsOf(EpicPack, 1000).rbegin()->first, most) << level;
  }
}

TEST_F(CardRules, StarsPacksAndCardsComeByTheirWeights) {
  constexpr int kDraws = 3000;
  constexpr double kSlack = 0.025;
  for (TotalItemType type : {CommonPack, RarePack, EpicPack}) {
    for (auto [stars, count] : StarsOf(type, kDraws))
      EXPECT_NEAR(count / double(kDraws * Pack(type).cardNum), Pack(type).probability[stars - 1] / 100, kSlack);
  }
  std::map<TotalItemType, int> drops;
  int heavy = 0;
  CardDraw draw({SetOf({{1, "", 1, 3}, {2, "", 1, 1}})});
  for (int i = 0; i < kDraws; ++i) {
    ++drops[CardPackDrop::GetTargetPackId()];
    heavy += draw.CreatCards(std::vector{1}).front().cardId == 1;
  }
  for (auto [type, count] : drops) EXPECT_NEAR(count / double(kDraws), Pack(type).weight, kSlack);
  EXPECT_NEAR(heavy / double(kDraws), 0.75, kSlack);

  Random::Seed(7);
  auto first = StarsOf(RarePack, 50);
  Random::Seed(7);
  EXPECT_EQ(StarsOf(RarePack, 50), first);
}

TEST_F(CardRules, ADozenEarlyPacksOftenCompleteTheFirstSet) {
  constexpr int kPlayers = 100, kPacks = 12;
  SetLevel(60);
  int completed = 0;
  for (int player = 0; player < kPlayers; ++player) {
    ConsoleInit();
    for (int i = 0; i < kPacks; ++i) Draw().Open(Pack(CardPackDrop::GetTargetPackId()));
    completed += Set(1).isComplete();
  }
  EXPECT_GT(completed, kPlayers / 3);
}

TEST_F(CardRules, APlaceFallsToFewerStarsAndAvoidsTheSameCard) {
  SetLevel(101);
  CardDraw draw({SetOf({{1, "", 2}, {2, "", 2}}), SetOf({{3, "", 1}, {4, "", 3, 1, 101}})});
  EXPECT_EQ(draw.GetCardSetCards(3), std::vector{Card{3}}) << "only the last set, and not a card of this very level";
  for (int i = 0; i < 20; ++i) {
    std::vector<Card> two = draw.CreatCards(std::vector{2, 2});
    EXPECT_NE(two[0], two[1]);
  }
  SetLevel(102);
  EXPECT_EQ(draw.GetCardSetCards(3), std::vector{Card{4}});
  CardDraw sparse({SetOf({{1, "", 2}}), SetOf({{2, "", 5}})});
  for (int stars : {1, 4}) EXPECT_EQ(sparse.GetCardSetCards(stars), std::vector{Card{1}});
}

TEST_F(CardRules, ASecondCopyBecomesFragments) {
  auto drawn = CardDraw::CardAchieveDataApply(GetCardsSet(std::vector{108, 108}));
  EXPECT_TRUE(drawn[0].isNew);
  EXPECT_FALSE(drawn[1].isNew);
  EXPECT_EQ(CardSet::GetLocalNum(108), 1);
  EXPECT_EQ(Fragments(), 5);
}

TEST_F(CardRules, ABuyersChanceBringsTheCardThatCompletesASet) {
  Own(3, 7);
  Set(4).InitAllCard(std::vector{1, 1, 1, 0, 1, 1, 1, 1, 1});
  CheckGetAdditionalGetCardChance();
  Draw().Open(Pack(CommonPack));
  EXPECT_TRUE(Set(4).isComplete());
  EXPECT_EQ(FinishedCardId(), 4);
  EXPECT_FALSE(CanGetUnGetCard());
  EXPECT_EQ(Draw().GetUnGetHighestLevelCard()->cardId, 309) << "of equal stars the earlier set's";

  ChangeGetUnGetCard(2);
  for (const CardSet& set : cardSetData()) Own(set.id, 9);
  Draw().Open(Pack(CommonPack));
  EXPECT_FALSE(CanGetUnGetCard());
}

TEST_F(CardRules, WildCardsGoToTheFullestSetsAndOnlyToMissingCards) {
  Own(5, 7);
  Own(2, 9);
  Own(12, 3);
  std::vector<int> ids;
  for (const CardSet& set : GetUnCompleteCardStor()) ids.push_back(set.id);
  EXPECT_EQ(ids, (std::vector{5, 12, 1, 3, 4, 6, 7, 8, 9, 10}));

  InitScript::ChangeItemTypeNum(WildCard, 2);
  for (auto refused : {std::vector{501}, {508, 508}, {508, 509, 101}, {77}}) EXPECT_FALSE(SpendWildCards(refused));
  EXPECT_TRUE(SpendWildCards(std::vector{508, 509}));
  EXPECT_EQ(WildCards(), 0);
  EXPECT_EQ(GetCardSetCompleteNum(), 2);
}

TEST_F(CardRules, GoalsCountSetsHoweverTheyWereCompleted) {
  Own(1, 9);
  CardSystemTaskModel model;
  model.Init();
  EXPECT_TRUE(model.CanClaim(8001));
  model.ComfirmGetReward(8001);
  model.ComfirmGetReward(8002);
  EXPECT_FALSE(model.needRedPoint());

  Own(2, 8);
  CardDraw::CardAchieveDataApply(GetCardsSet(std::vector{209}));
  EXPECT_TRUE(TaskOnceSystem::GetTaskById(8002)->isComplete());
  EXPECT_EQ(TaskOnceSystem::GetTaskById(8003)->nowAmount(), 2);
  EXPECT_EQ(CardSystemTaskModel::GetSaveData(), "8001");
}

TEST_F(CardRules, TheCloudKeepsTheCollectionAndDamageChangesNothing) {
  Set(12).InitAllCard(std::vector{300, 2});
  Set(3).SetIsGetReward(true);
  CardSystemTaskModel::DepressSaveData("8002,x,,7,8002,8001");
  Cloud::Node record = CloudRecord::Capture();
  Preferences::DeleteAll();
  CloudRecord::Decode(record)();
  EXPECT_EQ(CardSet::GetLocalNum(1201), 255);
  EXPECT_EQ(CardSet::GetLocalNum(1202), 2);
  EXPECT_TRUE(Set(3).IsGetReward());
  EXPECT_EQ(CardSystemTaskModel::GetSaveData(), "8002,8001");

  EXPECT_FALSE(CardCloud::DepressStringToLocalData("no such text"));
  bench.TakeErrors();
  CardCloud::DepressStringToLocalData(CompressIntsToString::CompressIntsToCompressString(std::vector{1}))();
  EXPECT_EQ(CardSet::GetLocalNum(101), 1);
  EXPECT_EQ(CardSet::GetLocalNum(1202), 0);
}

TEST_F(CardRules, APackComesAfterThirtyStartsWithoutOneAndAtADaysFirst) {
  auto drops = [](int starts) {
    std::vector<int> carrying;
    for (int start = 1; start <= starts; ++start) {
      CardPackDrop::Instance().CheckGameStart();
      if (CardPackDrop::Carried()) carrying.push_back(start);
    }
    return carrying;
  };
  LoginJson::Instance().Init();
  SetLevel(49);
  EXPECT_TRUE(drops(3).empty());
  SetLevel(50);
  EXPECT_EQ(drops(34), (std::vector{1, 32}));
  Calendar::SetNow(DateTimeExpend::Now().AddDays(1));
  LoginJson::Instance().Init();
  EXPECT_EQ(drops(4), std::vector{1});
}

TEST_F(CardRules, AWinKeepsThePackAndAFailLosesIt) {
  auto play = [](Signal<int, int>& end, int level) {
    Preferences::Delete("CardSystem_Count");
    CardPackDrop::Instance().CheckGameStart();
    end.Raise(level, 0);
    EXPECT_FALSE(CardPackDrop::Carried());
  };
  play(GameEvent::OnGameFailed(), 50);
  play(GameEvent::OnWinGame(), LevelsMap::LEVEL_NUM());
  EXPECT_FALSE(CardPackDrop::Won());
  play(GameEvent::OnWinGame(), 50);
  TotalItemType first = CardPackDrop::Won().value();
  play(GameEvent::OnWinGame(), 51);
  EXPECT_TRUE(CardPackDrop::Won());
  EXPECT_EQ(UnopenedPacks(first), 1) << "the second doesn't push the first out";
}

TEST_F(CardRules, AutoFillPaysExactlyWhereItCan) {
  using Copies = StarChoice::ByStars;
  for (auto [deficit, free, planned] : {std::tuple{7, Copies{0, 2, 3}, Copies{0, 2, 1}},
                                        {8, {0, 2, 3}, {0, 1, 2}},
                                        {5, {1, 0, 2}, {1, 0, 1}},
                                        {2, {0, 0, 1}, {}},
                                        {0, {4, 4, 4}, {}}})
    EXPECT_EQ(StarChoice::GetCardAbleCount(deficit, free), planned) << deficit;

  Card{108}.SetLocalNum(3);
  Card{309}.SetLocalNum(2);
  EXPECT_EQ(GetExchangeAvailableStars(), 11);
  StarChoice choice(11);
  choice.SetAutoFillOn(true);
  EXPECT_TRUE(choice.IsEnough());
  choice.SetAutoFillOn(false);
  EXPECT_EQ(choice.nowNum, 0);
  choice.SetAutoFillOn(true);
  choice.ChangeTargetCard(false, 0, 1);
  choice.ChangeTargetCard(true, 1, 1);
  EXPECT_FALSE(choice.isCompleteAuto);
  EXPECT_EQ(choice.nowNum, 8) << "the last copy of a card is never taken";
}

}  // namespace
