// An island by real taps: the way there, what its levels bring and cost, and the way back.
#include "activities/frame/Activities.h"
#include "economy/Rewards.h"
#include "engine/app/Sight.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/ui/Button.h"
#include "features/dungeons/DungeonChapterBase.h"
#include "features/dungeons/DungeonChestManager.h"
#include "features/dungeons/GeneralDungeonManager.h"
#include "features/dungeons/panels/DungeonDialog.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/road/start/LevelEntry.h"
#include "map/tests/support/MapTest.h"
#include "profile/ChangeClotheSystem.h"
#include "profile/Wardrobe.h"
#include "ui/kit/items/BaseItemShow.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

class Island : public MapTest {
 protected:
  Island() {
    Activities::RunOnly({DungeonSystem::kMunarvagr});
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt("NowLevel", 81);
  }
  // With its explanations behind him.
  void Know() {
    Preferences::SetInt("DungeonMunarvagrAnnounced", 1);
    Preferences::SetInt("HaveShowDungeonGuide", 1);
    Preferences::SetInt("HaveShowDungeonMunarvagrGuide", 1);
    Preferences::SetInt("DungeonMunarvagrHasBackToMap", 1);
    run.Renew();
  }
  // By the map's button, and what is pressed on the island's row.
  void TapRow(const std::string& part = "") {
    ASSERT_TRUE(bench.Tap("DungeonButton"));
    bench.Step(60);
    ASSERT_TRUE(bench.Tap("ActivityTab_DungeonMunarvagr" + part));
  }
  bool Arrives() {
    return bench.StepUntil([] { return DungeonChapterBase::Shown() && !MenuManager::IsCharacterLoadingShown(); }, 10);
  }
  // As the game enters a level and ends it, without its shots.
  void Play(int level, bool wins) {
    DungeonSystem::Config = run.config;
    LevelEntry::Open(run.LevelAt(level));
    LevelEntry::Pay(LevelEntry::Way::Direct);
    if (wins) {
      Scenes::Load("game");
      bench.Step(2);
      GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
    } else {
      LevelEntry::NoteEnd(PlayMode::End::Lost);
    }
    Preferences::Save();
  }
  void ComeBack() {
    InitScript::isGameToMap = true;
    Scenes::Load("map");
    bench.Step();
    ASSERT_TRUE(Arrives());
  }

  DungeonRun run{DungeonSystem::kMunarvagr};
};

TEST_F(Island, IsAnnouncedAndTheGuideLeadsToItsFirstStage) {
  bench.Restart("map");
  ASSERT_TRUE(bench.Tap("Panel/Body/Claim"));
  ASSERT_TRUE(bench.See("Click here to enter the Dungeon."));
  bench.Step(60);
  TapRow();
  ASSERT_TRUE(bench.See(run.config.lifeGuide));
  ASSERT_TRUE(bench.Tap("Confirm"));
  ASSERT_TRUE(bench.See(run.config.lossGuide));
  ASSERT_TRUE(bench.Tap("Confirm"));
  EXPECT_EQ(OfferedLevel(), run.LoadLevelNumCount(1));
  ClosePanel();
  EXPECT_FALSE(bench.CanTap("Slots/Shop") || bench.CanTap("LevelLocate/Play"));
  bench.Drag({900, 900}, {100, 900});
  bench.Step(60);
  EXPECT_TRUE(SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap));
  bench.Back();
  ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 5; }, 5));
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(bench.CanTap("Slots/Shop"));
  EXPECT_FALSE(PlayMode::IsInDungeon());
}

TEST_F(Island, AnAnnouncementWithoutRoomTakesNoRemindersPlace) {
  Know();
  run.Close();
  Enter(Calendar::LocalNow().AddDays(1));
  for (int other = 0; other < 2; ++other) Panels::NoteCome();
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(GameInfoManager::Instance().GetGameTempData("ProcessAutoPopCount", false, 0), 0);
}

TEST_F(Island, WhoGoesThereFromAPopupLeavesTheOthersToTheMap) {
  Know();
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  ProcessManager& queue = ProcessManager::Instance();
  queue.Register(
      "Popup", [] { Wardrobe::wayTo(static_cast<int>(TotalItemType::CharacterIcon_2))(); }, 2);
  queue.Register(
      "Other", [] { ADD_FAILURE() << "another popup comes on the island"; }, 1, true);
  ASSERT_TRUE(Arrives());
  EXPECT_EQ(OfferedLevel(), run.LoadLevelNumCount(1));
}

TEST_F(Island, WhatMayWaitDoesntComeBetweenItsStages) {
  Know();
  for (int level : {1, 2}) Play(level, true);
  ComeBack();
  ASSERT_NE(OfferedLevel(), 0);
  bool waits = false;
  Panels::Open({.name = "Activities/EventNotice", .priority = 1, .mayWait = true, .postponed = [&] { waits = true; }});
  ClosePanel();
  EXPECT_TRUE(bench.StepUntil([&] { return waits; }, 5));
}

TEST_F(Island, AStageThatHeHasOpenedUnderAGuideAndClosedIsNotOfferedAgain) {
  Know();
  Preferences::Delete("DungeonMunarvagrHasBackToMap");
  for (int level : {1, 2}) Play(level, true);
  ComeBack();
  ASSERT_TRUE(bench.See("Guide_Dungeon_Quit"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Banner(Clone)/Play"));
  ASSERT_EQ(OfferedLevel(), run.LoadLevelNumCount(3));
  ClosePanel();
  EXPECT_EQ(OfferedLevel(3), 0);
}

TEST_F(Island, WhoIsSentToALevelOfTheMapIsLedBackThere) {
  Know();
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  TapRow();
  ASSERT_NE(OfferedLevel(), 0);
  ClosePanel();
  MenuHub::OpenPlay(81);
  ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 5; }, 5));
  EXPECT_FALSE(PlayMode::IsInDungeon());
  EXPECT_EQ(OfferedLevel(), 81) << "not the stage that has its board";
}

TEST_F(Island, WhoIsLedAwayBeforeItsGemHasBrokenFindsTheMapFree) {
  Know();
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  TapRow();
  ASSERT_NE(OfferedLevel(), 0);
  for (int frames : {0, 60}) {
    Play(1, false);
    ComeBack();
    bench.Step(frames);
    MenuHub::OpenPlay(81);
    ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 5; }, 5)) << frames;
    ASSERT_EQ(OfferedLevel(), 81) << frames;
    ClosePanel();
  }
}

TEST_F(Island, AChestThatIsStillAheadTellsWhatItHolds) {
  Know();
  for (int level : {1, 2, 3}) Play(level, true);
  run.GiveChest(nullptr);
  ComeBack();
  ASSERT_NE(OfferedLevel(), 0);
  ClosePanel();
  std::vector<Object*> chests;
  for (Object* child : DungeonChapterBase::Shown()->chests->object->Children())
    if (child->Get<Button>()) chests.push_back(child);
  ASSERT_EQ(chests.size(), 5);
  Object& contents = *DungeonChapterBase::Shown()->chests->contents->object;
  for (int chest : {0, 1}) {
    bench.Tap(Sight::ReachOf(*chests[chest]).place);
    EXPECT_EQ(contents.Active(), chest == 1);
  }
}

TEST_F(Island, AllPropsComeAlongWhateverItsBoardsOnceBrought) {
  Know();
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  TapRow();
  ASSERT_NE(OfferedLevel(), 0);
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
  bench.Step(60);
  EXPECT_EQ(*LevelData::powerups, (std::array{1, 1, 1, 1}));
}

TEST_F(Island, AChestIsPaidOnceAndWaitsForWhoWasKilled) {
  Know();
  Play(1, true);
  Play(2, true);
  Play(3, true);
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  TapRow("/Claim");
  EXPECT_EQ(run.GetChestReward().GetItems().front().type, TotalItemType::MoreMovesBoost);
  int boosters = CommonModel::Instance().MoreMoveBoost();
  ASSERT_TRUE(bench.Tap("CLAIM", 20));
  EXPECT_EQ(run.ChestLevel(), 0);
  EXPECT_EQ(CommonModel::Instance().MoreMoveBoost(), boosters + 1);
  EXPECT_EQ(OfferedLevel(), run.LoadLevelNumCount(4));
  EXPECT_EQ(run.LifeNum(), DungeonRun::kJewels) << "a win gives its own back";
  Play(3, true);
  EXPECT_EQ(run.ChestLevel(), 0) << "another win brings none";
}

TEST_F(Island, TheLastJewelsLossIsToldAndAFreshRunHasItsPrice) {
  Know();
  for (int i = 0; i < 3; ++i) Play(1, false);
  ComeBack();
  EXPECT_TRUE(bench.See("Dungeon_Fail", 20));
  EXPECT_EQ(run.Status(), DungeonStatus::Clear);
  ASSERT_TRUE(bench.Tap("Panel/Close"));
  ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() > 0; }, 10));
  ASSERT_TRUE(ComesToRest());

  Preferences::SetInt("Gems", 1000);
  TapRow();
  ASSERT_TRUE(bench.See("Dungeon_Tomorrow"));
  ASSERT_TRUE(bench.Tap("Panel/Body/Buy"));
  EXPECT_EQ(InitScript::Gems(), 0);
  EXPECT_EQ(run.LifeNum(), DungeonRun::kJewels);
  ASSERT_TRUE(Arrives());
  EXPECT_TRUE(SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap));
  EXPECT_EQ(OfferedLevel(), run.LoadLevelNumCount(1));
}

TEST_F(Island, AFreshRunPaidForOnTheIslandOpensItsFirstStageOnceAndNotUnderTheClouds) {
  Know();
  for (int i = 0; i < 3; ++i) Play(1, false);
  Preferences::SetInt("Gems", 1000);
  ComeBack();
  ASSERT_TRUE(bench.See("Dungeon_Fail", 20));
  ASSERT_TRUE(bench.Tap("Panel/Body/Buy"));
  bool isCovered = false;
  ASSERT_TRUE(bench.StepUntil(
      [&] {
        bool isOffered = OfferedLevel(0) != 0;
        isCovered = isCovered || (isOffered && MenuManager::IsCharacterLoadingShown());
        return isOffered && !MenuManager::IsCharacterLoadingShown();
      },
      20));
  EXPECT_FALSE(isCovered);
  ClosePanel();
  EXPECT_EQ(OfferedLevel(3), 0);
}

TEST_F(Island, AKillInTheLastLevelIsToldOnTheNextMap) {
  Know();
  for (int i = 0; i < 3; ++i) Play(1, false);
  bench.Kill("map");
  EXPECT_TRUE(bench.See("Dungeon_Fail", 20));
  EXPECT_EQ(run.Status(), DungeonStatus::Clear);
}

TEST_F(Island, TheLastChestClearsItAndLeadsBackToTheMap) {
  Know();
  run.OpenDungeonAllLevel();
  Play(15, true);
  ComeBack();
  ASSERT_TRUE(bench.Tap("CLAIM", 20));
  EXPECT_TRUE(Wardrobe::Owns(TotalItemType::CharacterIcon_2));
  EXPECT_EQ(run.Status(), DungeonStatus::Clear);
  ASSERT_TRUE(bench.See("Dungeon_Clear", 20));
  ASSERT_TRUE(bench.Tap("Panel/Close"));
  EXPECT_TRUE(bench.StepUntil([] { return ShownChapter() > 0; }, 10));
}

TEST_F(Island, ShowsTheWayToItsFigureOnceItIsOpen) {
  for (int level : {80, 81}) {
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    bench.Step(60);
    EXPECT_EQ(bool(Wardrobe::wayTo(static_cast<int>(TotalItemType::CharacterIcon_2))), level == 81);
  }
}

TEST_F(Island, TheWayFromTheWardrobeLeavesNothingOpenBehind) {
  Activities::RunOnly({DungeonSystem::kMunarvagr, ChangeClotheSystem::kName});
  Know();
  for (const char* guide : {"HeadIconGuide", "SkinGuide"}) Preferences::SetInt(guide, 1);
  using Taps = std::vector<const char*>;
  for (const Taps& door : {Taps{"SettingsButton", "Wardrobe"}, {"InfoButton"}}) {
    bench.Restart("map");
    ASSERT_TRUE(ComesToRest());
    for (const char* button : door) ASSERT_TRUE(bench.Tap(button));
    for (const char* button : {"Profile_Heroes", "Characters/Right", "Profile_Get"}) {
      bench.Step(40);
      ASSERT_TRUE(bench.Tap(button));
    }
    ASSERT_TRUE(Arrives());
    EXPECT_EQ(OfferedLevel(), run.LoadLevelNumCount(1));
    ClosePanel();
    bench.Back();
    ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 5; }, 5));
    ASSERT_TRUE(ComesToRest());
  }
}

TEST_F(Island, ItsRowPromisesItsFigureOnlyToWhoHasNone) {
  Know();
  bench.Restart("map");
  ASSERT_TRUE(ComesToRest());
  auto* island = World::Get().FindAll<MunarvagrDungeonManager>().at(0);
  EXPECT_EQ(island->GetTabLook().note, "DungeonMunarvagr_Note");
  Rewards::Credit({{TotalItemType::CharacterIcon_2, 1}});
  EXPECT_EQ(island->GetTabLook().note, "DungeonMunarvagr_NoteOfOwner");
}

TEST_F(Island, SmallPartsOfATemplate) {
  StartAt(5);
  Assets::Put("Sign.json", R"({"DungeonDisableObject": {"target": "Sign"}, "children": [{"name": "Sign"}]})");
  for (bool isInside : {true, false}) {
    auto dungeon =
        PlayMode::dungeon.Pretend([isInside] { return isInside ? std::optional(PlayMode::Dungeon{}) : std::nullopt; });
    EXPECT_NE(Instantiate(Assets::Load<Template>("Sign"))->Find("Sign")->Active(), isInside);
  }

  Assets::Put(
      "Dialog.json",
      R"({"layer": 5, "Image": {}, "DungeonDialog": {"dialogText": ".", "dialog": "Box", "dialogLoc": "Box/Label"},
      "children": [{"name": "Box", "children": [{"template": "UI/TextBody", "name": "Label", "LocalizedText": {"term": "OK"}}]}]})");
  Object* dialog = Instantiate(Assets::Load<Template>("Dialog"), MenuManager::Instance()->PopupParent());
  dialog->Get<DungeonDialog>()->SetLocTerm("Dungeon_Fail");
  bench.Step(90);
  EXPECT_TRUE(bench.Shows("Dungeon_Fail"));
  dialog->Get<DungeonDialog>()->CloseDialog();
  EXPECT_FALSE(dialog->Active());
}

}  // namespace
