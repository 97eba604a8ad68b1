// The profile and its dialogs, by real taps.
#include "activities/tasks/RecordManager.h"
#include "activities/tests/support/LateBundle.h"
#include "economy/PropsJson.h"
#include "economy/display/MenuShop.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/RightToLeft.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "level/around/VidirAimControl.h"
#include "level/road/start/BoostSlots.h"
#include "level/road/start/MenuBoostShop.h"
#include "level/tests/support/Wanderer.h"
#include "profile/HeadIconFit.h"
#include "profile/names/ChangeNamePanel.h"
#include "profile/names/NameEditors.h"
#include "profile/panels/ChangeCharacterFit.h"
#include "profile/panels/ChangeCharacterPanel.h"
#include "profile/panels/ChangeHeadIconPanel.h"
#include "profile/panels/HeadInfoBtn.h"
#include "profile/tests/ProfileBench.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/guide/TutorialQuickOpen.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using ProfilePage = ProfileBench;

TEST_F(ProfilePage, TheFirstVisitIsGuidedAndTheSecondIsNot) {
  for (const char* seen : {"HeadIconGuide", "SkinGuide"}) Preferences::Delete(seen);
  StartAt(12);
  OpenProfile();
  EXPECT_FALSE(bench.Shows("EditHead_Guide"));  // there is nothing to choose from yet
  Tap({"Close"});
  ASSERT_TRUE(ComesToRest());
  Wardrobe::SetHeadIconIdAble(4);
  OpenProfile();
  TapTheGuide("EditHead_Guide");
  Tap({"Ok"});
  TapTheGuide("ShowSkin_Guide");
  EXPECT_TRUE(bench.Shows("CharacterAccess_0"));
  Tap({"Close"});
  ASSERT_TRUE(ComesToRest());
  bench.Step(60);
  OpenProfile();
  EXPECT_TRUE(bench.See("LEVEL 12"));
  EXPECT_TRUE(bench.Tap("Profile_Heroes", 1));
}

TEST_F(ProfilePage, OwnedPortraitsComeFirstAndAreWornAtATap) {
  for (int index : {4, 9}) Wardrobe::SetHeadIconIdAble(index);
  StartAt(12);
  int records = 0;
  RecordManager::Instance().AddEventListener([&](int, int) { ++records; }, {RecordType::CHANGE_HEAD_ICON});
  OpenProfile();
  Tap({"HeadButton"});
  auto& grid = *Profile().GetBelow<ChangeHeadIconPanel>();
  EXPECT_EQ(std::tuple(grid.list[0].ID, grid.list[1].ID, grid.list[2].ID, grid.list[3].ID),
            std::tuple(1410, 1405, 1401, 1446));
  EXPECT_TRUE(bench.Shows("Profile_New"));
  Tap({"Slot1", "Slot1", "Slot3"});  // the last is locked
  EXPECT_TRUE(bench.Shows("HeadIconAccess_5"));
  EXPECT_EQ(HeadInfoBtn::Instance()->iconImage->sprite, Assets::Load<Sprite>("Icons/HI_5"));
  EXPECT_EQ(records, 1);
  Tap({"Ok", "HeadButton"});
  EXPECT_FALSE(bench.Shows("Profile_New"));
}

TEST_F(ProfilePage, TheArrowsGoThroughOwnedFiguresFirstAndTheLastChoiceIsReported) {
  auto givers = Wardrobe::hasGiver.Pretend([](TotalItemType) { return false; });
  for (int index : {2, 12}) Wardrobe::SetCharacterAble(index);
  StartAt(12);
  OpenProfile();
  Tap({"Profile_Heroes"});
  auto& page = *Profile().GetBelow<ChangeCharacterPanel>();
  EXPECT_FALSE(bench.CanTap("Characters/Left"));
  for (const char* skin : {"Pirate", "Magician", "Witch", "Farmer"}) {
    Tap({"Characters/Right"});
    EXPECT_EQ(page.targetSlot->control->singleSkelAni->skin, skin);
  }
  EXPECT_TRUE(bench.CanTap("Slot3"));  // the strip has followed
  EXPECT_EQ(page.GetNextFlag(1, true), page.kPastTheEnd) << "whom nobody gives yet";
  Tap({"Profile_Backpack"});
  EXPECT_EQ(Profile().GetBelow<ChangeCharacterFit>()->control->singleSkelAni->skin, "Magician");
  Tap({"Close"});
  EXPECT_EQ(Reported("Skin_Change", "SkinId"), std::vector<int64_t>{1713});
  bench.Kill("map");
  EXPECT_EQ(Wardrobe::useCharacterId(), 1713);
}

TEST_F(ProfilePage, APrizeThatNobodyGivesIsSaidToComeLater) {
  bool isGiven = false;
  auto givers = Wardrobe::hasGiver.Pretend([&](TotalItemType) { return isGiven; });
  StartAt(12);
  OpenProfile();
  Tap({"Profile_Heroes"});
  EXPECT_FALSE(bench.Shows("Profile_New")) << "the first has always been his";
  while (bench.CanTap("Characters/Right")) Tap({"Characters/Right"});
  EXPECT_TRUE(bench.Shows("Profile_YetToCome"));
  EXPECT_FALSE(bench.CanTap("Profile_Get"));
  std::vector<int> waiting;
  for (const HeadIconJsonData& row : Wardrobe::data()) {
    if (Wardrobe::AccessTerm(row) == "Profile_YetToCome") waiting.push_back(row.ID);
  }
  EXPECT_EQ(waiting, (std::vector{1428, 1433, 1437}));
  isGiven = true;
  Tap({"Characters/Left", "Characters/Right"});
  EXPECT_TRUE(bench.Shows("CharacterAccess_1"));
}

TEST_F(ProfilePage, TheWayToAFigureMayLeadToAnotherPageOfTheBar) {
  constexpr int kPage = SortingBarSlotPanel::kSettings;
  auto way =
      Wardrobe::wayTo.Pretend([](int) { return [] { SortingBarSlotPanel::Instance()->OnClick(kPage, false); }; });
  StartAt(12);
  OpenProfile();
  Tap({"Profile_Heroes", "Characters/Right", "Profile_Get"});
  EXPECT_EQ(SortingBarSlotPanel::Instance()->FocusFlag(), kPage);
}

TEST_F(ProfilePage, AFigureThatIsNotOnTheDeviceIsFetchedAtATap) {
  StartAt(12);
  LateBundle figure("character_1");
  figure.RestartOnMap(bench);
  ASSERT_TRUE(ComesToRest());
  OpenProfile();
  Tap({"Profile_Heroes", "Characters/Right"});
  figure.Publish();
  Tap({"Characters/Stage/Download"});
  ChangeCharacterFit& fit = *Profile().GetBelow<ChangeCharacterPanel>()->targetSlot;
  ASSERT_TRUE(bench.StepUntil([&] { return bool(fit.control); }, 20));
  EXPECT_EQ(fit.control->singleSkelAni->skin, "Explorer");
  EXPECT_FALSE(fit.downloadButton->object->Active() || fit.downloadingTip->Active());
}

TEST_F(ProfilePage, WhatIsUsedUpCanBeBoughtThere) {
  Preferences::SetInt("Gems", 20000);
  StartAt(40);
  InitScript::Instance()->SpendBoost(0, InitScript::boostNum(0));
  PropsJson::SaveData({0, 0, 0, 0});
  OpenProfile();
  Tap({"Props/Bomb", "Middle/Price"});
  EXPECT_TRUE(bench.See("8"));
  Tap({"Boosters/Runes"});
  MenuBoostShop::Instance()->BuyBoost();
  EXPECT_GT(InitScript::boostNum(0), 0);
  EXPECT_FALSE(Profile().GetBelow<BoostItemProp>()->addGO->Active());
}

TEST_F(ProfilePage, APreviewTellsHowToGetItsFigure) {
  StartAt(12);
  auto& preview = Object::Create("Button")->Add<TutorialQuickOpen>();
  preview.openLock = 12;
  preview.Trigger();
  ASSERT_TRUE(bench.See("CharacterAccess_6"));
}

TEST_F(ProfilePage, APortraitInTheWorldFollowsTheOneThatIsWorn) {
  Wardrobe::SetHeadIconIdAble(4);
  StartAt(12);
  Object* place = Object::Create("Place");
  place->SetActive(false);
  auto& picture = place->Add<SpriteRenderer>();
  place->Add<HeadIconSpriteFit>().headIcon = &picture;
  place->SetActive(true);
  bench.Step(2);
  EXPECT_FALSE(picture.sprite) << "its template shows the first";
  Wardrobe::SetHeadIconId(4);
  EXPECT_EQ(picture.sprite, Assets::Load<Sprite>("Icons/HI_5"));
}

// Won, and the program killed before it was looked at.
class Forgotten : public ProfileBench {
 protected:
  Forgotten() {
    for (const char* guide : {"HeadIconShowGuide", "CharacterFirstTutorial"}) Preferences::Delete(guide);
  }
  void Forget(TotalItemType prize) {
    StartAt(12);
    Wardrobe::Credit(prize);
    bench.Kill("map");
  }
};

TEST_F(Forgotten, AFigureIsPointedOutOnce) {
  Preferences::SetInt("HeadIcon_4_Able", 1);
  Forget(TotalItemType::CharacterIcon_3);
  ASSERT_TRUE(bench.See("CharacterGuide_1"));
  Tap({MenuManager::Instance()->guide->secondaryButton->name});
  ASSERT_TRUE(bench.See("CharacterGuide_2"));
  bench.Step(40);
  bench.Tap(Sight::Find("Strip/List/Content/Slot2").place);
  bench.Step(40);
  EXPECT_EQ(Preferences::GetInt("CharacterFirstTutorial"), 2);
  EXPECT_EQ(*VidirAimControl::nowCharacterName, Wardrobe::Characters().at(2).CharacterName) << "the one that he taps";
  Tap({"Faces"});
  EXPECT_TRUE(bench.Shows("Profile_New")) << "the portrait, which lay behind the figures";
  Tap({"Close"});
  ASSERT_TRUE(ComesToRest());
  Forget(TotalItemType::CharacterIcon_4);
  EXPECT_TRUE(ComesToRest());
}

TEST_F(Forgotten, APortraitsGuideLeadsIntoTheWardrobeAndBackToTheMap) {
  Forget(TotalItemType::HeadIcon_5);
  TapTheGuide("HeadIcon_Tutorial_0");
  TapTheGuide("HeadIcon_Tutorial_2");
  EXPECT_EQ(Wardrobe::useHeadIconId(), 4);
  EXPECT_EQ(Preferences::GetInt("HeadIconTutorial"), 4);
  Tap({"Close"});
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(SortingBarSlotPanel::Instance()->FocusFlag(), SortingBarSlotPanel::kMap);
  Forget(TotalItemType::HeadIcon_7);
  EXPECT_TRUE(ComesToRest());
  Tap({"Slots/Settings", "Settings_Wardrobe"});
  EXPECT_TRUE(bench.Shows("Profile_New"));
}

TEST_F(Forgotten, ATapBesideThePortraitOnlyClosesItsGuide) {
  Forget(TotalItemType::HeadIcon_5);
  int worn = Wardrobe::useHeadIconId();
  TapTheGuide("HeadIcon_Tutorial_0");
  ASSERT_TRUE(bench.See("HeadIcon_Tutorial_2"));
  bench.Step(40);
  bench.Tap({540, 300});
  bench.Step(40);
  EXPECT_FALSE(bench.Shows("HeadIcon_Tutorial_2"));
  EXPECT_EQ(Wardrobe::useHeadIconId(), worn);
  Tap({"Close"});
  EXPECT_TRUE(ComesToRest());
}

TEST_F(Forgotten, WhatHeHasJustRefusedIsNot) {
  Preferences::SetInt("NowLevel", 12);
  Preferences::SetInt("SevenTaskRewardProgress", 1);  // of a challenge that has paid a portrait
  bench.Restart("map");
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("Profile_Wear"); }, 0));
  Tap({"Close"});
  EXPECT_TRUE(ComesToRest()) << "nobody leads him to it";
  EXPECT_TRUE(ChangeAbleRemind::IsDue()) << "its red dot stays";
  bench.Restart("map");
  EXPECT_TRUE(ComesToRest()) << "nor at a later start";
}

TEST_F(Forgotten, APlayerWhoOnlyWantsToPlayGetsPastIt) {
  Forget(TotalItemType::HeadIcon_5);
  EXPECT_TRUE(Wanderer().Advance(0));
}

class Naming : public ProfileBench {
 protected:
  Naming() {
    Preferences::SetInt("Gems", 1200);
    CommonModel::Instance().SetPlayerName("Ann");
    StartAt(12);
  }
  static auto State() {
    return std::tuple(CommonModel::Instance().PlayerName(), CommonModel::Instance().Edit_Name_Count(),
                      InitScript::Gems());
  }
};

TEST_F(Naming, BothEditorsOfTheProfileShareOnePrice) {
  OpenProfile();
  Tap({"HeadButton"});
  Retype("NameField", "<b>Bea</b>");
  Tap({"FREE"});
  EXPECT_EQ(State(), std::tuple("<b>Bea</b>", 1, 1200));
  EXPECT_TRUE(bench.See("<b>Bea</b>"));

  Tap({"EditName"});
  Retype("Body/Name", "Cleo");
  ASSERT_TRUE(bench.Tap("Priced"));
  bench.Tap(Input::LastTap().place);
  bench.Step(90);
  EXPECT_EQ(State(), std::tuple("Cleo", 2, 700));
  EXPECT_TRUE(bench.See("Cleo"));
  EXPECT_TRUE(bench.Shows("HeadIcon_NameEdited"));

  Tap({"HeadButton"});
  EXPECT_FALSE(bench.Shows("HeadIcon_NameEdited")) << "it lay over the portraits";
  Retype("NameField", "Dora");
  Tap({"Rename"});
  EXPECT_TRUE(MenuShop::CanMenuShop());
  bench.Kill("map");
  EXPECT_EQ(State(), std::tuple("Cleo", 2, 700));
}

TEST_F(Naming, ANameIsShownInTheDirectionOfItsLetters) {
  CommonModel::Instance().SetPlayerName("נועה 7");
  OpenProfile();
  EXPECT_TRUE(bench.See(ToScreenOrder("נועה 7")));
}

TEST_F(Naming, ANameIsNeitherEmptyNorRudeNorEndless) {
  std::string words = Assets::Load<TextAsset>("Senticaswords/SenticasWords")->text;
  OpenProfile();
  Tap({"HeadButton"});
  for (auto [name, note] : {std::pair<std::string, const char*>{"", "The name field is required"},
                            {"  ", "The name field is required"},
                            {std::string(Split(words, ",").at(1)), "This name is unavailable"}}) {
    Retype("NameField", name);
    ASSERT_TRUE(bench.Tap("Rename"));
    EXPECT_TRUE(bench.See(note));
  }
  Retype("NameField", std::string(50, 'W'));
  Tap({"Rename"});
  EXPECT_EQ(State(), std::tuple(std::string(30, 'W'), 1, 1200));
}

TEST_F(Naming, TheLeaderboardsAskOnceAndOnlyAGivenNameCounts) {
  Object* row = Instantiate(Assets::Load<Template>("UI/Row"), MenuManager::Instance()->PopupParent());
  auto& box = *Instantiate(Assets::Load<Template>("Profile/ChangeNamePanel"), row)->Get<ChangeNamePanel>();
  box.ShowPanel(200);
  EXPECT_FALSE(ChangeNamePanel::IsShowPanel());
  EXPECT_EQ(State(), std::tuple("Ann", 0, 1200));
  Retype("ChangeNamePanel(Clone)/Box", "Bea");
  EXPECT_EQ(State(), std::tuple("Bea", 1, 1200));
  box.ShowPanel(200);
  EXPECT_FALSE(box.object->Active());

  std::string told;
  PeakRankChangeNamePanel::Open([&](const std::string& name) { told = name; });
  Tap({"Delete"});
  bench.Type("\n");
  EXPECT_TRUE(bench.See("The name field is required"));
  bench.Type("Cleo\n");
  bench.Step(40);
  EXPECT_EQ(told, "Cleo");
  EXPECT_EQ(State(), std::tuple("Cleo", 2, 1200));
  PeakRankChangeNamePanel::Open();
  ASSERT_TRUE(bench.See("OK"));
  bench.Type("Dora\n");
  bench.Step(40);
  EXPECT_EQ(State(), std::tuple("Dora", 3, 1200));
  EXPECT_TRUE(ComesToRest());
}

}  // namespace
