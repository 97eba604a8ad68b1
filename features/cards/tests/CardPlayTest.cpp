// The collection in the running game, by real taps.
#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "economy/CardQuestions.h"
#include "economy/InitScript.h"
#include "economy/Rewards.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardPackDrop.h"
#include "features/cards/CardSystem.h"
#include "features/cards/StarExchange.h"
#include "features/cards/panels/CardSetTargetPanel.h"
#include "features/cards/panels/CardView.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/ConsoleWords.h"
#include "level/tests/support/Wanderer.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/Guide.h"

using namespace CardCollection;
using enum TotalItemType;

namespace {

// Runs the game with the card activity alone unless a test widens that. Tests set up saved values
// first, then enter the map, because the restart is what makes the game read them.
class CardPlay : public testing::Test {
 protected:
  // Members are built before this body runs, so bench already exists when the settings are
  // written.
  CardPlay() {
    Activities::RunOnly({CardSystem::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  // Marks the guides as seen, since an open one would take the taps. Tests about guides leave this
  // out or delete single keys afterwards.
  static void SkipGuides() {
    for (const char* key : {"OpenCardSystem", "CardSystem_Tutorial_1", "CardSystemTutorialLevel",
                            "CardSystem_Tutorial_3", "WildCardFragmentTutorial", "WildCardTutorial"})
      Preferences::SetInt(key, 1);
  }
  void Enter(int level) {
    // Saved before the restart, so that the map starts with this level.
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    bench.Step(5);
  }
  void OpenBook(int level = 60) {
    SkipGuides();
    Enter(level);
    ASSERT_TRUE(Rests());
    Taps({"Slots/Card"});
  }
  // The bundle isn't on the device; from the map on, a server has it.
  void EnterWithout(const std::string& bundle) {
    // A copy of the list is changed and put back as an asset further down. The name must be in the
    // list, as the result of the search is used at once.
    auto bundles = AssetBundleDataManager::CurAssetBundleVersionDatas();
    std::ranges::find(bundles, bundle, &AssetBundleVersionData::Name)->PostionType = ABPostion::DownLoad;
    std::string archive = *Files::Read(Bundle::ShippedPath(bundle));
    // The altered lists go in while this scene is loaded, so the map finds them when it starts.
    bench.Restart("Null");
    Assets::Put("ABVersionData/ABVersionDataJson.data.json", SerializeTools::ListToJson(bundles));
    // Size and hash come from the very archive that is served later, so the manifest and the
    // download agree.
    Assets::Put("AssetBundles/assetbundlemanifest.data.json",
                Str(R"({"bundles": {")", bundle, R"(": {"Size": )", archive.size(), R"(, "Hash": ")",
                    Digest(DigestKind::Sha256, archive), "\"}}}"));
    Assets::Put("BundleEndpoints.data.json", R"({"endpoints": {"Cdn": {"Prefix": "http://localhost/{0}/"}}})");
    Scenes::Load("map");
    bench.Step(5);
    ASSERT_TRUE(Rests());
    // Served only after the map has come to rest, so whatever loads on entering still finds the
    // bundle missing.
    WebRequest::Pretend().pages["http://localhost/1/" + bundle].body = archive;
  }
  // Popups and pack openings queue up as processes; an empty queue means nothing is left to cover
  // the next tap.
  bool Rests() {
    return bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 20);
  }
  void Taps(std::initializer_list<const char*> targets) {
    // A failed ASSERT leaves only this helper: the failure is recorded, but the calling test goes
    // on.
    for (const char* target : targets) ASSERT_TRUE(bench.Tap(target));
  }
  // Where a guide's hole lets a finger through.
  void TapGuided(const char* target) {
    ASSERT_TRUE(bench.StepUntil([] { return Guide::Instance() && Guide::Instance()->object->Active(); }, 15));
    bench.Step(40);
    ASSERT_EQ(Guide::Instance()->target->name, target);
    // Taps the place of the hole and not the named object, so the step works only if the guide
    // really leaves its target open.
    bench.Tap(Sight::Holes().at(0).place);
  }
  // Set ids start at 1 and places at 0: set 3 is at place 2.
  static const CardSet& Set(int id) { return cardSetData().at(id - 1); }
  // Own(3, 8) passes eight ones, which leaves the ninth card missing; Own(1, 9, 3) passes nine
  // threes, two spare copies of each card.
  static void Own(int set, int cards, int copies = 1) { Set(set).InitAllCard(std::vector(cards, copies)); }
  // Compares GetLocalNum with exactly 1.
  static int CardsOwned() { return std::ranges::count(cardData(), 1, &Card::GetLocalNum); }

  TestBench bench;
};

TEST_F(CardPlay, BelowItsLevelThePageSaysWhenAndPacksAreProps) {
  // One level short of the 50 that the page asks for.
  OpenBook(49);
  EXPECT_TRUE(bench.See("Reach level 50 to start collecting cards!"));
  EXPECT_FALSE(Cards::hasStarted());
  // The locked pack is credited as a prop, so the count of unopened packs stays at zero.
  EXPECT_EQ(Rewards::Credit({{RarePack, 1}}).items.GetItemNum(LineEliminationBall), 1);
  EXPECT_EQ(UnopenedPacks(RarePack), 0);
}

TEST_F(CardPlay, WithoutItsBundleTheSlotOffersTheDownloadAndThenTheBook) {
  SkipGuides();
  Preferences::SetInt("NowLevel", 60);
  // This pack waits through the download, which is why a CLAIM comes before the book can be
  // opened.
  ChangeUnopenedPacks(CommonPack, 1);
  EnterWithout("cardsystem");
  // Level 60 is high enough, so it is the missing bundle that holds the start back.
  EXPECT_FALSE(Cards::hasStarted());
  Taps({"Slots/Card"});
  Taps({"Download"});
  ASSERT_TRUE(bench.StepUntil([] { return Cards::hasStarted(); }, 20));
  Taps({"CLAIM"});
  ASSERT_TRUE(Rests());
  Taps({"Slots/Card", "Garden"});
}

TEST_F(CardPlay, ASetWithoutItsPicturesIsFetchedFromItsTile) {
  SkipGuides();
  Preferences::SetInt("NowLevel", 50);
  EnterWithout("cardsetdata_1");
  // A set counts as available even while its pictures are missing.
  EXPECT_EQ(GetNowAvaliableCardSets().size(), 2u);
  Taps({"Slots/Card"});
  Taps({"Woodland"});
  // Garden can't be tapped once something lies over the book, and that is how the offer is
  // noticed.
  ASSERT_TRUE(bench.StepUntil([&] { return !bench.CanTap("Garden"); }, 2)) << "the offer to download";
  bench.Step(40);
  Taps({"Download"});
  ASSERT_TRUE(bench.StepUntil([] { return !IsNeedDownload(); }, 20));
  Taps({"Woodland"});
  EXPECT_TRUE(bench.See("Card_201"));
}

TEST_F(CardPlay, APurchaseBringsAMissingCardIntoTheNextPack) {
  SkipGuides();
  // Set 3 lacks just its ninth card, so drawing the missing card shows as a complete set.
  Own(3, 8);
  Enter(50);
  ASSERT_TRUE(Rests());
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell");
  Purchases::Buy(ShopItemType::SmallCoins, false);
  // The purchase reaches the collection through the answer to Purchases::granted.
  ASSERT_TRUE(bench.StepUntil(CanGetUnGetCard, 5));
  ASSERT_TRUE(Wanderer().Advance(0));
  // The chance has to be saved, or the restart would lose it before the pack is opened.
  bench.Kill("map");
  bench.Step(5);
  ConsoleCall call;
  ASSERT_EQ(ConsoleWords::Run("-cop", call), true);
  ASSERT_TRUE(bench.See("Card_TapToTurn"));
  EXPECT_TRUE(Set(3).isComplete()) << "with a card of more stars than this level draws";
  // One pack uses the chance up.
  EXPECT_FALSE(CanGetUnGetCard());
}

TEST_F(CardPlay, LevelFiftyBringsAFirstPackAndTheBookExplainsItself) {
  // Guides aren't skipped here: the first pack and the explanations are what is tested.
  Enter(50);
  ASSERT_TRUE(bench.See("Card_Unlocked"));
  Taps({"OPEN"});
  ASSERT_TRUE(bench.See("CardSystem_Tutorial_Fir"));
  EXPECT_GE(CardsOwned(), 2);
  Taps({"OK", "Card2"});
  EXPECT_TRUE(bench.See("NEW"));
  Taps({"CLAIM"});
  ASSERT_TRUE(Rests());

  Taps({"Slots/Card"});
  TapGuided("Garden");
  ASSERT_TRUE(bench.See("CardSystem_Tutorial_Thr"));
  Taps({"OK", "Close", "Info"});
  Taps({"OK", "WildCardButton"});
  EXPECT_TRUE(bench.See("Card_WildTip"));

  // Counted before the kill, to show that the cards from the first pack are saved and that it
  // isn't handed out again.
  int owned = CardsOwned();
  bench.Kill("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(CardsOwned(), owned);
}

TEST_F(CardPlay, PacksOutlastAKillBetweenTheirOpenings) {
  SkipGuides();
  // Six sets with eight cards each leave six cards to find, so the packs can still bring new ones.
  for (int set = 1; set <= 6; ++set) Own(set, 8);
  Enter(101);
  ASSERT_TRUE(Rests());
  Rewards::Give({{RarePack, 4}, {Coin, 10}}, nullptr);
  Taps({"CLAIM", "ClickArea"});
  // Four packs were given and one is being opened, so three are left although its cards haven't
  // been claimed yet.
  EXPECT_EQ(UnopenedPacks(RarePack), 3);
  int owned = CardsOwned(), fragments = Fragments();

  bench.Kill("map");
  // The cards of the opened pack were saved with its opening, so the kill neither loses nor
  // repeats them.
  EXPECT_EQ(std::pair(CardsOwned(), Fragments()), std::pair(owned, fragments));
  // After the restart the packs open one after the other, and the count goes 2, 1, 0.
  for (int left = 2; left >= 0; --left) {
    ASSERT_TRUE(bench.Tap("CLAIM", 20));
    EXPECT_EQ(UnopenedPacks(RarePack), left);
  }
  EXPECT_TRUE(Rests());
  EXPECT_GT(CardsOwned(), owned);
}

TEST_F(CardPlay, APackThatNobodyShowsOpensAllTheSame) {
  OpenBook(101);
  // Credit adds the pack without the reward window that Give opens, so the opening has to start by
  // itself.
  Rewards::Credit({{EpicPack, 1}});
  ASSERT_TRUE(bench.See("Card_TapToTurn"));
  Taps({"CLAIM"});
  EXPECT_TRUE(Rests());
  EXPECT_EQ(UnopenedPacks(EpicPack), 0);
}

TEST_F(CardPlay, WhoTapsOnAfterClaimSeesHisCardsAllTheSame) {
  SkipGuides();
  Enter(101);
  ASSERT_TRUE(Rests());
  Rewards::Give({{RarePack, 1}}, nullptr);
  Taps({"CLAIM", "ClickArea"});
  // Looked up once; the taps below go to this place whatever lies there by then.
  Vec2 claim = Sight::Find("ClaimBtn").place;
  auto areSeen = [] {
    std::vector<CardView*> cards = World::Get().FindAll<CardView>();
    // none_of is true for an empty list, so frames without a card must be ruled out first.
    return !cards.empty() &&
           std::ranges::none_of(cards, [](CardView* card) { return card->cardBack->object->Active(); });
  };
  int frames = 0;
  // 600 rounds with a tap in every 24th make 25 taps. Impatient tapping must still leave more than
  // 60 rounds in which all cards show their faces.
  for (int i = 0; i < 10 * 60; ++i) {
    i % 24 == 0 ? bench.Tap(claim) : bench.Step();
    frames += areSeen();
  }
  EXPECT_GT(frames, 60);
  EXPECT_TRUE(Rests());
}

TEST_F(CardPlay, APackWhoseWindowIsClosedOpensOnTheNextMap) {
  SkipGuides();
  Enter(60);
  ASSERT_TRUE(Rests());
  Rewards::Give({{CommonPack, 1}}, nullptr);
  // Closing the window leaves the pack unopened but still owned.
  Taps({"CloseBtn"});
  EXPECT_TRUE(Rests());
  EXPECT_EQ(UnopenedPacks(CommonPack), 1);
  Rewards::Give({{CommonPack, 1}}, nullptr);
  bench.Step(60);
  Taps({"CLAIM", "ClickArea", "CLAIM"});
  EXPECT_TRUE(Rests());
  // The second pack was opened from its own window, so the one that remains is the first.
  EXPECT_EQ(UnopenedPacks(CommonPack), 1) << "another one doesn't open it";
  // Entering the map again is what brings up the pack left behind.
  Enter(60);
  Taps({"ClickArea", "CLAIM"});
  EXPECT_EQ(UnopenedPacks(CommonPack), 0);
}

TEST_F(CardPlay, PacksWaitForAnOpenPopupUnlessTheyAreWantedAtOnce) {
  SkipGuides();
  Enter(60);
  ASSERT_TRUE(Rests());
  // A process that does nothing keeps the queue busy, as an open popup would.
  ProcessManager::Instance().InsertRegister("Event", [] {});
  Rewards::Give({{CommonPack, 1}}, nullptr, {.quickGet = 0.1});
  bench.Step(120);
  EXPECT_EQ(UnopenedPacks(CommonPack), 1);
  // Asks for the next packs at once, so the two rare ones open although Event is still running.
  Cards::openNextPacksAtOnce();
  Rewards::Give({{RarePack, 2}}, nullptr, {.quickGet = 0.1});
  Taps({"ClickArea", "CLAIM", "ClickArea", "CLAIM"});
  EXPECT_EQ(UnopenedPacks(RarePack), 0);
  // Only with the end of Event does the common pack get its turn.
  ProcessManager::Instance().SetProcessState("Event", ProcessState::End);
  Taps({"ClickArea", "CLAIM"});
  EXPECT_TRUE(Rests());
}

TEST_F(CardPlay, TheGoalsOpenAtTheHeroWhoIsTheirReward) {
  // Replaces the fixture's choice, because the hero reward needs the second activity too.
  Activities::RunOnly({CardSystem::kName, "ChangeClotheSystem"});
  for (int set = 1; set <= 6; ++set) Own(set, 9);
  SkipGuides();
  Enter(80);
  ASSERT_TRUE(Rests());
  Cards::showSetTargets();
  ASSERT_TRUE(bench.See("Sets to complete:\u00a06"));
  // Child 5 is the sixth row, the goal that six complete sets have reached.
  Object* row = CardSystem::instance()->FindPanel("CardSetTargetPanel")->Get<CardSetTargetPanel>()->parent->Child(5);
  bench.Step(40);
  bench.Tap(Sight::ReachOf(*row->Find("RewardSlot")).place);
  bench.Step(40);
  Taps({"Close"});
  bench.Step(40);
  // The row is found through its object, as other rows have buttons of the same name.
  bench.Tap(Sight::ReachOf(*row->Find("ClaimBtn")).place);
  EXPECT_TRUE(CardSystem::instance()->taskModel.IsTaskRewardGetted(8006));
  bench.Step(240);
  EXPECT_FALSE(bench.Shows("Card_Goals")) << "the hero's own popup comes first";
  Taps({"Close"});
  EXPECT_TRUE(bench.See("Card_Goals"));
}

TEST_F(CardPlay, FragmentsMergeIntoWildCardsAfterTheirGuide) {
  SkipGuides();
  // Brings back just the two guides under test, after the others were marked as seen.
  for (const char* key : {"WildCardFragmentTutorial", "WildCardTutorial"}) Preferences::Delete(key);
  // 450 fragments are two wild cards at 200 each and a rest of 50. The old count of 150 is where
  // the bar starts, so it fills to 200, runs from 0 to 200 and ends at 50.
  InitScript::ChangeItemTypeNum(WildCardCoin, 450);
  Preferences::SetInt("OldWIldCardCoinNum", 150);
  Enter(60);
  ASSERT_TRUE(Rests());
  Taps({"Slots/Card"});
  TapGuided("FragmentButton");
  ASSERT_TRUE(bench.See("450/200"));
  Taps({"OK"});
  for (const char* shown : {"150 / 200", "200 / 200", "0 / 200", "200 / 200", "0 / 200", "50 / 200", "Card_MergedMany"})
    ASSERT_TRUE(bench.See(shown));
  Taps({"CLAIM"});
  TapGuided("WildCardButton");
  EXPECT_TRUE(bench.See("Card_ChooseWild"));

  // The merge must be saved as a whole: wild cards, the rest, and the old count from which the
  // next animation starts.
  bench.Kill("map");
  EXPECT_EQ(WildCards(), 2);
  EXPECT_EQ(Fragments(), 50);
  EXPECT_EQ(Preferences::GetInt("OldWIldCardCoinNum"), 50);
}

TEST_F(CardPlay, AWildCardCompletesASetWhoseRewardAndGoalPayOnce) {
  // Set 1 lacks only Card9, which the single wild card fills.
  Own(1, 8);
  Own(2, 4);
  InitScript::ChangeItemTypeNum(WildCard, 1);
  OpenBook(53);
  int coins = InitScript::Gems();
  Taps({"Garden", "Card9"});
  Taps({"USE"});
  ASSERT_TRUE(bench.See("CLAIM"));
  EXPECT_EQ(WildCards(), 0);
  Taps({"CLAIM"});
  // Asks for the same reward a second time, behind the panel's back; the 300 further down show
  // that it paid once.
  CardSystem::instance()->AchieveCompleteReward(Set(1), nullptr);
  Taps({"CLAIM"});
  ASSERT_TRUE(bench.See("Gnome"));
  Taps({"Close", "Garden", "Close", "Targets"});
  EXPECT_EQ(InitScript::Gems(), coins + 300);
  Taps({"CLAIM", "Close"});

  bench.Kill("map");
  bench.Step(5);
  // The goal adds 200 to the set's 300, and the restart pays neither again.
  EXPECT_EQ(InitScript::Gems(), coins + 500);
  EXPECT_FALSE(Set(1).CanClaim());
  EXPECT_FALSE(CardSystem::instance()->taskModel.needRedPoint());
}

TEST_F(CardPlay, TheChooserSharesOutNoMoreWildCardsThanThereAre) {
  // Set 3 lacks three cards, Whale, Turtle and Lighthouse, and there are exactly three wild cards.
  Own(3, 6);
  InitScript::ChangeItemTypeNum(WildCard, 3);
  OpenBook();
  // Closing drops the first choice of Whale. If it were kept, the second tap would take it back
  // and Card_OneMore wouldn't appear after Turtle.
  Taps({"WildCardButton", "Whale", "Close", "WildCardButton", "Whale", "Turtle"});
  EXPECT_TRUE(bench.See("Card_OneMore"));
  // The first card of row 3, in another set, takes the last wild card, so Lighthouse is refused
  // until that choice is taken back.
  Object* gnome = Sight::Find("Whale").object->GetAbove<RecyclingList>()->ShownRow(3)->Child(0);
  bench.Tap(Sight::ReachOf(*gnome).place);
  Taps({"Lighthouse"});
  EXPECT_TRUE(bench.See("WildCard_Anno1"));
  bench.Tap(Sight::ReachOf(*gnome).place);
  Taps({"Lighthouse", "USE"});
  EXPECT_TRUE(bench.See("CLAIM"));
  EXPECT_TRUE(Set(3).isComplete());
  // Six cards owned before and three from wild cards.
  EXPECT_EQ(CardsOwned(), 9);
  EXPECT_EQ(WildCards(), 0);
}

TEST_F(CardPlay, SpareCardsBuyAChestAndTheRestBecomeFragments) {
  // Nine cards with three copies each leave 18 spare ones to exchange.
  Own(1, 9, 3);
  OpenBook(75);
  ASSERT_TRUE(bench.See("Card_SurplusTip"));
  Taps({"Close", "ExchangeButton", "ChestBar_2/Chest"});
  EXPECT_TRUE(bench.See("30~45m"));
  Taps({"ChestBar_1/StarsButton"});
  ASSERT_TRUE(bench.See("30 / 30"));
  Taps({"Claim"});
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Card_ExchangeTip"); }, 1));
  // The chest took 30 stars, and these two are too few for another.
  EXPECT_EQ(GetExchangeAvailableStars(), 2);
  EXPECT_TRUE(ExchangeChest{0}.RestEnd());
  // Exactly the price of skipping the chest's rest; the button for its stars can be tapped again
  // afterwards.
  InitScript::Instance()->AddGems(1500);
  int coins = InitScript::Gems(), fragments = Fragments();
  Taps({"ChestBar_1/SkipArea"});
  EXPECT_EQ(InitScript::Gems(), coins - 1500);
  EXPECT_TRUE(bench.CanTap("ChestBar_1/StarsButton"));

  Taps({"Close", "MapSlot"});
  bench.Step(60);
  Taps({"Slots/Card"});
  ASSERT_TRUE(bench.See("Card_SurplusTip"));
  Taps({"Claim"});
  EXPECT_TRUE(GetExchangeCardList().empty());
  // The leftover spare cards are gone from the exchange list and have become three fragments.
  EXPECT_EQ(Fragments(), fragments + 3);
}

TEST_F(CardPlay, ALevelsPackIsSeenThereAndOpensAfterTheWin) {
  SkipGuides();
  Enter(51);
  // Kept outside the lambda, so that the scene found in one step is still known in the next.
  Ref<CardPackGameScene> carried;
  auto hasComeOut = [&] {
    for (auto* found : ClientNotifier::Instance().FindAll<CardPackGameScene>()) carried = found;
    return carried && carried->obejctSlot->object->Active();
  };
  // Plays on until the pack's object is visible in the level, and only then wins.
  ASSERT_TRUE(Wanderer().AdvanceUntil(hasComeOut, 1));
  ASSERT_TRUE(Wanderer().WinAtOnce());
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_GE(CardsOwned(), 2);
  // Once opened, the pack must no longer count as won, or it would be due again.
  EXPECT_FALSE(CardPackDrop::Won());
}

}  // namespace
