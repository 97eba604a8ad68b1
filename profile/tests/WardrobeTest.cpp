// Winning, keeping and buying figures and portraits.
#include "account/CloudRecord.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "economy/Rewards.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/services/Store.h"
#include "engine/store/Encoding.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Canvas.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelLocateBtn.h"
#include "profile/panels/ChangeCharacterPanel.h"
#include "profile/panels/HeadInfoBtn.h"
#include "profile/tests/ProfileBench.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/panels/Panels.h"

namespace {

using enum TotalItemType;
using Numbers = std::vector<int64_t>;

class Winning : public ProfileBench {
 protected:
  void Win(const ItemPackage& items) {
    Rewards::Give(items, nullptr, {.quickGet = 0.2});
    bench.Step(2);
    EXPECT_FALSE(bench.Shows("Profile_Wear"));  // not before the reward has been shown
  }
  static bool HasDot() { return HeadInfoBtn::Instance()->redPoint->Active(); }
};

TEST_F(Winning, AFigureIsOfferedAndTheFirstTimeGuidesLeadToItsPage) {
  StartAt(5);
  EXPECT_EQ(Wardrobe::characterAcquiredNum() + Wardrobe::headIconAcquiredNum(), 2);
  Win({{CharacterIcon_2, 1}});
  EXPECT_EQ(Preferences::GetInt("Character_1_Able"), 1);
  EXPECT_EQ(Preferences::GetInt("GetNewCharaIcon"), 1);
  EXPECT_EQ(Reported("Skin_Unlock", "SkinId"), Numbers{1702});
  EXPECT_TRUE(HasDot());
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Profile_Wear"); }, 0));

  Tap({"Profile_Wear"});
  EXPECT_EQ(Wardrobe::useCharacterId(), 1702);
  EXPECT_EQ(Preferences::GetInt("CharacterTutorial"), 4) << "nobody tells him tomorrow that it has come";
  ASSERT_TRUE(bench.See("InfoBtnGuideNew"));
  TapTheGuide("InfoBtnGuideNew");
  TapTheGuide("ShowSkin_Guide");
  EXPECT_FALSE(HasDot());
  ASSERT_TRUE(bench.See("CharacterName_2"));
  Tap({"Close"});
  EXPECT_TRUE(Wanderer().Advance(0));
}

TEST_F(Winning, SeveralAtOnceAreOfferedOneByOneAndTheDotOutlastsAKill) {
  StartAt(5);
  Win({{Special_HeadIconBar, 1}, {HeadIcon_5, 1}});
  ASSERT_TRUE(bench.See("HeadIconName_2"));
  Tap({"Close"});
  ASSERT_TRUE(bench.See("HeadIconName_5"));
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(Wardrobe::headIconAcquiredNum(), 3);
  EXPECT_TRUE(HasDot());

  Win({{HeadIcon_7, 1}});
  Tap({"Profile_Wear"});
  EXPECT_TRUE(bench.See("Profile_Portraits"));
  EXPECT_EQ(Wardrobe::useHeadIconId(), 6);
  Tap({"Ok"});
  EXPECT_TRUE(ComesToRest());
  EXPECT_TRUE(bench.CanTap("LevelLocate/Play")) << "he came for the portrait alone";
}

TEST_F(Winning, InAWindowOverAnotherItIsOfferedOnceTheMapIsBack) {
  StartAt(5);
  ProcessManager& queue = ProcessManager::Instance();
  for (const char* window : {"Challenge", "Pack"}) queue.InsertRegister(window, [] {}, nullptr, false, true);
  Win({{HeadIcon_5, 1}});
  bench.Step(300);
  for (const char* window : {"Pack", "Challenge"}) {
    EXPECT_FALSE(bench.Shows("Profile_Wear")) << window;
    queue.SetProcessState(window, ProcessState::End);
    bench.Step(60);
  }
  EXPECT_TRUE(bench.See("Profile_Wear"));
}

TEST_F(Winning, APlayerWhoOnlyWantsToPlayGetsPastIt) {
  StartAt(5);
  Win({{CharacterIcon_3, 1}});
  ASSERT_TRUE(bench.See("Profile_Wear"));
  EXPECT_TRUE(Wanderer().Advance(0));
}

TEST_F(Winning, ATapOnPlayJustBeforeItComesIsDoneAfterIt) {
  auto isQueued = [](ProcessName name) { return ProcessManager::Instance().GetProcessForType(name) != nullptr; };
  StartAt(5);
  Vec2 play = Sight::Find("LevelLocate/Play").place;
  Win({{HeadIcon_5, 1}});
  int frames = 0;
  for (; !isQueued("HeadIconQuickChoose") && frames < 600; ++frames) bench.Step();
  for (TotalItemType portrait : {HeadIcon_7, HeadIcon_8, HeadIcon_9}) {
    StartAt(5);
    Win({{portrait, 1}});
    bench.Step(--frames);
    bench.Tap(play);
    bench.Step(60);
    EXPECT_TRUE(bench.Shows("Profile_Wear"));
    EXPECT_FALSE(isQueued(ProcessType::OpenPlay)) << frames;
  }
  Tap({"Close"});
  EXPECT_TRUE(bench.StepUntil([&] { return isQueued(ProcessType::OpenPlay); }, 3));
}

TEST_F(Winning, ATapOnPlayBesideTheGuideToTheProfilePlays) {
  StartAt(5);
  Preferences::SetInt("HeadIconShowGuide", 0);
  Win({{HeadIcon_5, 1}});
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Profile_Wear"); }, 0));
  Tap({"Profile_Wear"});
  ASSERT_TRUE(bench.See("InfoBtnGuideNew"));
  bench.Step(40);
  Object* play = LevelLocateBtn::Instance()->object;
  bench.Tap(Canvas::Above(play)->DrawnBy()->ToScreen(play->Position()));
  EXPECT_TRUE(bench.See("LEVEL 5"));
}

TEST_F(Winning, ADungeonsChestHoldsItsPrizeUntilItIsOwned) {
  EXPECT_FALSE(Wardrobe::GetDungeonReward("DungeonCracken", 4));
  ItemPackage prize = Wardrobe::GetDungeonReward("DungeonCracken", 5).value();
  Rewards::Credit(prize);
  EXPECT_TRUE(Wardrobe::IsHeadIconIDAble(27));
  EXPECT_FALSE(Wardrobe::GetDungeonReward("DungeonCracken", 5));
}

TEST_F(Winning, ATipWaitsForTheSecondDayAndItsButtonActs) {
  auto comeBack = [&] {
    ComeBackFromWin(5, 1);
    ASSERT_TRUE(ComesToRest());
    Assets::Put("headiconsystem:Tip.json", R"({"rect": [0, 0, 900, 900], "layer": 5,
        "ExtendMenuPanel": {"extraAttachs": [{"name": "Btn", "targetUI": "TipButton"}]},
        "children": [{"template": "UI/MainButton", "name": "TipButton"}]})");
    ChangeClotheSystem::instance()->TryPopUpActivityGetTip(1, "Tip",
                                                           [] { ChangeClotheSystem::instance()->OnBuyItemSuccess(); });
    ProcessManager::Instance().ExecuteProcess();
    bench.Step(40);
  };
  StartAt(12);
  comeBack();
  EXPECT_FALSE(bench.CanTap("TipButton"));
  Calendar::SetNow(Calendar::LocalNow().AddDays(1));
  StartAt(12);
  comeBack();
  Tap({"TipButton"});
  EXPECT_TRUE(Wardrobe::Owns(CharacterIcon_2));
}

TEST_F(Winning, APassingPrizeIsToldOfOnceAndItsButtonLeadsThere) {
  int visits = 0;
  auto way = Wardrobe::wayTo.Pretend([&](int id) -> std::function<void()> {
    if (id != 1707) return nullptr;
    return [&] { ++visits; };
  });
  StartAt(12);
  for (int day = 0; day < 3; ++day) {
    ComeBackFromWin(5, 1);
    if (bench.StepUntil([&] { return bench.Shows("CharacterName_7"); }, 5)) Tap({"Profile_Get"});
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(visits, day > 0);
    Calendar::SetNow(Calendar::LocalNow().AddDays(1));
    StartAt(12);
  }
}

TEST_F(Winning, WhatTheChallengeHasPaidAndIsMissingComesAgain) {
  StartAt(5);
  Activities::SetRunning("SevenDayTask", true);
  Preferences::SetInt("SevenTaskRewardProgress", 3);
  ChangeClotheSystem::instance()->CheckPlayerAbleGet();
  ASSERT_TRUE(bench.See("ReminderText"));
  EXPECT_TRUE(Wardrobe::Owns(CharacterIcon_8));
  EXPECT_FALSE(Wardrobe::Owns(CharacterIcon_9));
  StartAt(5);
  Activities::SetRunning("SevenDayTask", true);
  ChangeClotheSystem::instance()->CheckPlayerAbleGet();
  EXPECT_FALSE(ProcessManager::Instance().IsHaveProcess());
}

using Keeping = ProfileBench;

TEST_F(Keeping, ABlobHasAByteARowAndRestoringOnlyAdds) {
  Wardrobe::SetCharacterAble(2);
  std::string blob = Wardrobe::GetCharacterCompressStringData();
  EXPECT_EQ(Gunzip(FromBase64(blob).value()), std::string("\1\0\1", 3) + std::string(12, '\0'));
  Wardrobe::DataClear();
  EXPECT_FALSE(Wardrobe::IsCharacterAble(2));
  Wardrobe::SetCharacterAble(5);
  EXPECT_TRUE(Wardrobe::DepressCharacterStringToLocalData(blob));
  EXPECT_TRUE(Wardrobe::DepressCharacterStringToLocalData(""));
  EXPECT_TRUE(Wardrobe::DepressCharacterStringToLocalData(ToBase64(Gzip("\1\2"))));
  EXPECT_FALSE(Wardrobe::DepressCharacterStringToLocalData(ToBase64(Gzip(std::string(100000, '\1')))));
  EXPECT_EQ(Wardrobe::characterAcquiredNum(), 3);
}

TEST_F(Keeping, TheyTravelWithoutARatingPromptAndOutlastDamage) {
  StartAt(80);
  for (int index : {4, 7}) Preferences::SetInt(Str("Character_", index, "_Able"), 1);
  Wardrobe::SetHeadIconIdAble(9);
  Wardrobe::SetTargetCharacter(1705);
  Cloud::Node record = CloudRecord::Capture();

  for (const std::string& key : Preferences::Keys()) Preferences::Delete(key);
  CloudRecord::Decode(record)();
  bench.Restart("map");
  EXPECT_TRUE(ComesToRest());
  EXPECT_EQ(Wardrobe::characterAcquiredNum(), 3);
  EXPECT_TRUE(Wardrobe::IsHeadIconIDAble(9));

  record.children["CD"].value = "damaged";
  Preferences::Delete("HeadIcon_9_Able");
  CloudRecord::Decode(record)();
  EXPECT_TRUE(bench.TakeError("\"CD\""));
  EXPECT_EQ(Wardrobe::characterAcquiredNum(), 3);
  EXPECT_TRUE(Wardrobe::IsHeadIconIDAble(9));
  EXPECT_EQ(Wardrobe::useCharacterId(), 1705);
}

class BuyingAFigure : public ProfileBench {
 protected:
  void Enter(DateTime now, int level) {
    Calendar::SetNow(now);
    SetEventDays("CharacterSale", {2027, 10, 12}, {2027, 11, 3});
    StartAt(level);
    ASSERT_TRUE(OpenStore(bench));
    ASSERT_TRUE(Wanderer().Advance(0));
  }
  void Buy(TotalItemType figure) {
    int coins = InitScript::Gems();
    Store::Choose("sell");
    Tap({"Panel/Body/Btn"});
    ASSERT_TRUE(bench.StepUntil([&] { return Wardrobe::Owns(figure); }, 5));
    EXPECT_EQ(InitScript::Gems(), coins + 10000);
    ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Profile_Wear"); }, 0));
    Tap({"Close"});
  }
};

TEST_F(BuyingAFigure, FromItsButtonOnTheMapWhichThenGoes) {
  Enter({2027, 10, 20}, 27);
  EXPECT_FALSE(HasEntrance(bench, "CharacterShopBtn") || HasEntrance(bench, "CharacterShopBtn_Indra"));
  Enter({2027, 10, 20}, 28);
  for (auto [button, figure] :
       {std::pair{"CharacterShopBtn", CharacterIcon_4}, {"CharacterShopBtn_Indra", CharacterIcon_10}}) {
    ASSERT_TRUE(TapEntrance(bench, button));
    EXPECT_TRUE(bench.See(Str("CharacterName_", kCharacterItems.IndexOf(figure))));
    ASSERT_NO_FATAL_FAILURE(Buy(figure));
    EXPECT_FALSE(HasEntrance(bench, button));
  }
}

TEST_F(BuyingAFigure, OffersComeByThemselvesAtTheirReturnsFromALevel) {
  Enter({2027, 10, 20, 12, 0, 0}, 28);
  CommonModel::Instance().RecordFirstTime.SetValue({2027, 10, 1});
  std::vector<std::pair<int, int>> offered;  // the return, the figure
  for (int returns = 1; returns <= 13; ++returns) {
    Preferences::Delete("LastWindow");  // that was long ago
    ComeBackFromWin(20, 1);
    bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10);
    bench.Step(60);
    for (int figure : {4, 10}) {
      if (bench.Shows(Str("CharacterName_", figure))) offered.emplace_back(returns, figure);
    }
  }
  EXPECT_EQ(offered, (decltype(offered){{4, 4}, {9, 10}, {11, 4}}));
}

TEST_F(BuyingAFigure, AnOfferWithoutRoomCallsFromItsButtonUntilHeLooks) {
  Enter({2027, 10, 20, 12, 0, 0}, 28);
  CommonModel::Instance().RecordFirstTime.SetValue({2027, 10, 1});
  auto calls = [] {
    bool calls = false;
    MapEntrance::Each([&](MapEntrance& button) {
      calls |= button.object->name.starts_with("CharacterShopBtn_Indra") && button.IsClaimable();
    });
    return calls;
  };
  for (int returns = 1; returns <= 9; ++returns) {
    EXPECT_FALSE(calls()) << returns;
    Panels::NoteCome();
    ComeBackFromWin(20, 1);
    bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10);
    bench.Step(60);
  }
  EXPECT_TRUE(calls());
  ASSERT_TRUE(TapEntrance(bench, "CharacterShopBtn_Indra"));
  EXPECT_FALSE(calls());
}

TEST_F(BuyingAFigure, TheWindowEndsWithItsLastDay) {
  Enter(DateTime(2027, 11, 3).AddHours(23.9), 30);
  EXPECT_TRUE(HasEntrance(bench, "CharacterShopBtn"));
  Calendar::SetNow({2027, 11, 4});
  bench.Step(30);
  EXPECT_FALSE(HasEntrance(bench, "CharacterShopBtn"));
  EXPECT_FALSE(ChangeClotheSystem::instance()->IsOnOffer());
}

TEST_F(BuyingAFigure, ThoseThatAreSoldAreReachedFromTheProfile) {
  for (auto [index, month] : {std::pair{2, 2}, {4, 2}, {10, 4}, {11, 7}}) {
    SCOPED_TRACE(index);
    Enter({2027, month, 10}, 10);
    OpenProfile();
    Tap({"Profile_Heroes"});
    auto* page = Profile().GetBelow<ChangeCharacterPanel>();
    page->OnTargetClick(month == 2 ? 10 : 9);  // not in its months
    EXPECT_FALSE(page->changeButton->object->Active());
    page->OnTargetClick(index);
    Tap({"Profile_Get"});
    ASSERT_NO_FATAL_FAILURE(Buy(TotalItemType(1701 + index)));
  }
}

}  // namespace
