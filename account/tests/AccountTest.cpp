// One player with several phones: data folders that share a cloud.
#include <gtest/gtest.h>

#include <array>

#include "account/CloudRecord.h"
#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/services/RemoteSettings.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"
#include "foundation/player/CommonModel.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

class Account : public testing::Test {
 protected:
  static DatabaseArchive& Archive() { return *DatabaseArchive::Instance(); }
  static Cloud::Reference Record() { return Cloud::Root("player").Child("Players").Child(SignIn::UserId()); }

  bool ReachesMap() {
    bool isThere = bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 30, 0.1);
    bench.Step(30, 0.1);
    return isThere;
  }

  // Its game is started, the other's is ended. With a level the player has come so far on it.
  void TakePhone(const char* name, int level = 0, int coins = 0) {
    bench.Restart("Null");
    Files::UseDataFolder(home / name);
    bench.Restart("Null");
    if (level > 0) {
      for (const char* key : {"NowLevel", "OpenLevel"}) Preferences::SetInt(key, level);
      for (int won = 1; won < level; ++won) CommonModel::Instance().SetLevelStarsCount(won, 3);
      Preferences::SetInt("Gems", coins);
      Preferences::SetInt("GuideAndUserLogin", 1);
    }
    bench.Restart("menu");
    ASSERT_TRUE(ReachesMap());
  }

  void SignInByPhone() {
    Archive().OpenLogin();
    ASSERT_TRUE(bench.Tap("Account_ByPlatform"));
  }

  void BeginOn(const char* name, int level, int coins) {
    TakePhone(name, level, coins);
    SignInByPhone();
    ASSERT_TRUE(bench.See("Account_SignedIn"));
    ASSERT_TRUE(bench.Tap("OK"));
    bench.Step(60);
  }

  void ExpectRestored(int level, int coins) {
    ASSERT_TRUE(bench.See("Account_Restored", 30));
    ASSERT_TRUE(bench.Tap("OK"));
    EXPECT_EQ(InitScript::nowLevel(), level);
    EXPECT_EQ(InitScript::Gems(), coins);
  }

  void SignOut() {
    Archive().AskSignOut();
    ASSERT_TRUE(bench.Tap("Account_SignOut"));
    ASSERT_TRUE(bench.StepUntil([] { return !GameAccountSDKManager::IsSignedIn(); }, 5));
    ASSERT_TRUE(ReachesMap());
  }

  Cloud::Node InCloud() {
    std::optional<Cloud::Node> read;
    Record().Read([&](Cloud::Answer, const Cloud::Node& record) { read = record; });
    bench.StepUntil([&] { return read.has_value(); }, 2);
    return *read;
  }

  TestBench bench;
  std::filesystem::path home = Files::PathOf(Files::Folder::Data);
};

TEST_F(Account, AFreshPhoneGetsAllButWhatBelongsToTheDevice) {
  BeginOn("A", 60, 4000);
  InitScript::SetItemTypeNum(TotalItemType::RandomProp, 12);
  PropsJson::SaveData({1, 2, 3, 4});
  const std::string longest = "Brunhild of the Northern Isles";  // as long as the game lets one write
  CommonModel::Instance().SetPlayerName(longest);
  Preferences::SetText("SomeEvent", "bought");
  Preferences::SetInt("HasOpenConsole", 1);
  Archive().UploadPropertyData(true);
  ASSERT_TRUE(bench.See("Account_Saved"));

  TakePhone("B", 1, 50);
  Preferences::SetInt("SomeClaim", 1);
  Screen::SetSize(720, 1560);
  SignInByPhone();
  ExpectRestored(60, 4000);
  EXPECT_EQ(Screen::Height(), 1560);
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(59), 3);
  EXPECT_EQ(InitScript::GetItemTypeNum(TotalItemType::RandomProp), 12);
  auto [bombs, lines, straights, wilds] = PropsJson::GetData();
  EXPECT_EQ((std::array{bombs, lines, straights, wilds}), (std::array{1, 2, 3, 4}));
  EXPECT_EQ(CommonModel::Instance().PlayerName(), longest);
  EXPECT_EQ(Preferences::GetText("SomeEvent"), "bought");
  EXPECT_EQ(Preferences::GetInt("DownloadPlayerKey"), 1);
  EXPECT_FALSE(Preferences::Has("HasOpenConsole"));
  EXPECT_FALSE(Preferences::Has("SomeClaim"));
}

TEST_F(Account, TheNoticeOfARestoreIsReadBeforeAnythingIsPointedOut) {
  BeginOn("A", 60, 4000);
  TakePhone("B", 1, 50);
  RemoteSettings::Pretend().values["IfShowGuide"] = "true";
  SignInByPhone();
  ASSERT_TRUE(bench.See("Account_Restored", 30));
  bench.Step(600);
  EXPECT_FALSE(MenuHub::IsGuideShown());
  ASSERT_TRUE(bench.Tap("OK"));
  EXPECT_TRUE(bench.See("Go to the Lucky Spin to test your luck!"));
}

TEST_F(Account, TwoPhonesThatHaveBothPlayedOnAskAndNeverOverwrite) {
  BeginOn("A", 60, 4000);
  TakePhone("B", 1);
  SignInByPhone();
  ExpectRestored(60, 4000);
  Cloud::Choose("offline");
  Preferences::SetInt("NowLevel", 65);
  TakePhone("A");
  Cloud::Choose("online");
  Preferences::SetInt("NowLevel", 62);
  Archive().UploadProgress();
  bench.Step(60);

  TakePhone("B");
  ASSERT_TRUE(bench.See("Account_WhichSide"));
  Archive().UploadProgress();
  bench.Kill("menu");  // with the question open
  ASSERT_TRUE(bench.See("Account_WhichSide", 30));
  EXPECT_EQ(InCloud()["LV"].Int(), 62);
  ASSERT_TRUE(bench.Tap("CONTINUE"));  // the further side is the one that is marked
  bench.Step(90);
  EXPECT_EQ(InCloud()["LV"].Int(), 65);

  TakePhone("A");
  ASSERT_TRUE(bench.Tap("Cards/Device"));
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  bench.Step(90);
  EXPECT_EQ(InCloud()["LV"].Int(), 62);
}

TEST_F(Account, AnUploadWhoseAnswerNeverCameHidesNoLaterOne) {
  BeginOn("A", 60, 4000);
  TakePhone("B", 1);  // A has uploaded as it ended
  SignInByPhone();
  ExpectRestored(60, 4000);
  Cloud::Choose("offline");
  TakePhone("A");
  Cloud::Choose("online");
  Preferences::SetInt("NowLevel", 70);
  TakePhone("B");
  EXPECT_TRUE(bench.See("Account_WhichSide"));
  EXPECT_EQ(InCloud()["LV"].Int(), 70);
}

TEST_F(Account, ANewPlayerWhoHasBoughtSomethingIsAsked) {
  BeginOn("A", 60, 4000);
  TakePhone("B", 1);
  Preferences::SetInt("BuyerRankNew", 1);
  SignInByPhone();
  EXPECT_TRUE(bench.See("Account_WhichSide"));
}

TEST_F(Account, ClosingTheChoiceSignsOutAndChangesNeitherSide) {
  BeginOn("A", 60, 4000);
  TakePhone("B", 20, 100);
  SignInByPhone();
  ASSERT_TRUE(bench.See("Account_WhichSide"));
  ASSERT_TRUE(bench.Tap("SelectProgressPanel/Panel/Close"));
  EXPECT_TRUE(bench.See("Account_SignedOut"));
  bench.Step(90);
  EXPECT_FALSE(GameAccountSDKManager::IsSignedIn());
  EXPECT_EQ(InitScript::Gems(), 100);
  TakePhone("A");
  EXPECT_EQ(InCloud()["LV"].Int(), 60);
}

TEST_F(Account, SigningOutOfflineLosesNothingAndDoublesNothing) {
  BeginOn("A", 60, 3500);
  Cloud::Choose("offline");
  InitScript::Instance()->AddGems(500);
  Preferences::SetText("MusicOn", "false");
  Preferences::SetText("SomeEvent", "bought");
  InitScript::Instance()->AddBoostUnlimitedTime(1, 60);
  std::vector<std::string> saved = Preferences::Keys();
  SignOut();
  for (const std::string& key : saved)
    EXPECT_TRUE(Preferences::Has(key) || key.starts_with("Cloud")) << key << " is lost to the guest";
  EXPECT_TRUE(InitScript::Instance()->CheckIfBoostInUnlimitedTime(1));
  EXPECT_EQ(InitScript::nowLevel(), 60);
  EXPECT_EQ(InitScript::Gems(), 4000);

  Cloud::Choose("online");
  InitScript::Instance()->SpendGems(1000);
  SignInByPhone();
  ASSERT_TRUE(bench.See("3,000"));
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ExpectRestored(60, 4000);
  EXPECT_EQ(Preferences::GetText("SomeEvent"), "bought");
  EXPECT_FALSE(Preferences::Has("DownloadPlayerKey"));  // it would end the first steps
  EXPECT_EQ(InCloud()["CO"].Int(), 4000);

  SignOut();
  InitScript::SetItemTypeNum(TotalItemType::RandomProp, 12);
  InitScript::Instance()->AddGems(200);
  SignInByPhone();
  ASSERT_TRUE(bench.See("Account_SignedIn"));  // nothing is asked
  ASSERT_TRUE(bench.Tap("OK"));
  bench.Step(60);
  EXPECT_EQ(InitScript::GetItemTypeNum(TotalItemType::RandomProp), 12);
  EXPECT_EQ(InCloud()["CO"].Int(), 4200);

  SignOut();
  Archive().OpenLogin();
  ASSERT_TRUE(bench.Tap("Account_BySocial"));
  ASSERT_TRUE(bench.See("Account_SignedIn"));
  ASSERT_TRUE(bench.Tap("OK"));
  InitScript::SetItemTypeNum(TotalItemType::RandomProp, 0);
  SignOut();
  SignInByPhone();
  ASSERT_TRUE(bench.See("Account_WhichSide"));  // what another account has done here isn't his
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ExpectRestored(60, 4200);
  EXPECT_EQ(InitScript::GetItemTypeNum(TotalItemType::RandomProp), 12);
}

TEST_F(Account, TwoOnOnePhoneGetTheirOwnBackHoweverHurriedTheyAre) {
  BeginOn("A", 20, 100);
  TakePhone("B", 80, 4000);
  auto signInOther = [&] {
    Archive().OpenLogin();
    ASSERT_TRUE(bench.Tap("Account_BySocial"));
  };
  signInOther();
  ASSERT_TRUE(bench.See("Account_SignedIn"));
  ASSERT_TRUE(bench.Tap("OK"));
  SignOut();
  Preferences::SetInt("NowLevel", 85);  // as a guest
  InitScript::Instance()->SpendGems(1000);
  SignInByPhone();
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ExpectRestored(20, 100);
  SignOut();
  signInOther();
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ExpectRestored(85, 3000);
  SignOut();
  Preferences::SetInt("NowLevel", 90);
  // A new account goes on from what it finds here.
  GameAccountSDKManager::Instance().Login({SignIn::Provider::Email, "mia@example.org", "seven foxes", true},
                                          [](auto) {});
  ASSERT_TRUE(bench.See("Account_SignedIn"));
  ASSERT_TRUE(bench.Tap("OK"));
  SignOut();
  signInOther();
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ExpectRestored(90, 3000);
}

TEST_F(Account, ADamagedFieldIsLeftOutAndTheOthersHold) {
  TakePhone("A", 60, 4000);
  Cloud::Node good = CloudRecord::Capture();
  const std::pair<const char*, Cloud::Value> damages[] = {{"KV", "no base64"},
                                                          {"KV", ToBase64(Gzip(std::string(9 << 20, ' ') + "{}"))},
                                                          {"ST", ToBase64(Gzip("\4"))},
                                                          {"LV", 0},
                                                          {"B1", -1},
                                                          {"IT", "1:x"}};
  for (auto& [code, value] : damages) {
    Cloud::Node record = good;
    record.children[code].value = value;
    Preferences::SetInt("Gems", 7);
    Preferences::SetInt("SomeClaim", 1);
    CloudRecord::Decode(record)();
    EXPECT_TRUE(TestBench::TakeError(Str('"', code, '"'))) << code;
    EXPECT_EQ(InitScript::Gems(), 4000);
    EXPECT_EQ(InitScript::nowLevel(), 60);
    EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(59), 3);
    EXPECT_EQ(Preferences::Has("SomeClaim"), code == std::string("KV"));
  }
}

TEST_F(Account, AnAddressNeedsItsPasswordWhichIsKeptNowhere) {
  constexpr const char* kPassword = "seven foxes";
  auto fill = [&](const std::string& password) {
    Archive().OpenLogin();
    ASSERT_TRUE(bench.Tap("Account_ByEmail"));
    bench.Type("Ann@example.org\t" + password);
    EXPECT_EQ(bench.Listing().find(password), std::string::npos);
  };
  TakePhone("A", 60, 4000);
  fill("foxes");
  ASSERT_TRUE(bench.Tap("Account_Create"));
  EXPECT_TRUE(bench.See("Account_ShortPassword"));
  bench.Type(kPassword);  // in place of the short one
  ASSERT_TRUE(bench.Tap("Account_Create"));
  ASSERT_TRUE(bench.See("Account_SignedIn"));
  bench.Step(60);

  TakePhone("B", 1);
  fill("seven boxes");
  ASSERT_TRUE(bench.Tap("EmailPage/SignIn"));
  EXPECT_TRUE(bench.See("Account_Wrong"));
  ASSERT_TRUE(bench.Tap("Account_Create"));
  EXPECT_TRUE(bench.See("Account_Taken"));
  ASSERT_TRUE(bench.Tap("EmailPage/Password"));
  bench.Type(Str(kPassword, "\n"));
  ExpectRestored(60, 4000);
  for (const std::string& file : Files::List(home)) {
    EXPECT_EQ(Files::Read(home / file)->find(kPassword), std::string::npos) << file;
  }
}

TEST_F(Account, DeletingNeedsTheCloudAndThenLeavesNothing) {
  BeginOn("A", 60, 4000);
  auto confirmTwice = [&] {
    Archive().AskDeleteAccount();
    ASSERT_TRUE(bench.Tap("Account_Delete"));
    ASSERT_TRUE(bench.Tap("Account_DeleteAll"));
  };
  for (bool isByBackKey : {false, true}) {
    Archive().AskDeleteAccount();
    ASSERT_TRUE(bench.Tap("Body/Yes"));
    bench.Step(30);
    if (isByBackKey) {
      bench.Back();
    } else {
      ASSERT_TRUE(bench.Tap("Body/Yes"));
    }
    bench.Step(60);
    ASSERT_TRUE(GameAccountSDKManager::IsSignedIn());
  }
  Cloud::Choose("fail");
  confirmTwice();
  ASSERT_TRUE(bench.Tap("OK"));
  EXPECT_EQ(InCloud()["CO"].Int(), 4000);
  confirmTwice();
  ASSERT_TRUE(bench.StepUntil(App::IsExiting, 5));
  EXPECT_FALSE(Preferences::Has("Gems"));
  BeginOn("B", 5, 10);  // as a new account: nothing is there to choose
}

TEST_F(Account, PlayersJoinARankInGroupsOfFifty) {
  TakePhone("A", 60);
  const std::string rank = "PeakRank_PeakRank";
  std::vector<DatabaseArchive::RaceEntry> group;
  auto listens = DatabaseArchive::raceGroupRead.Pretend([&](auto& entries) { group = entries; });
  Cloud::Root("race").Child(rank).Child(7).Update({{"TotalPlayerNum", 50}}, nullptr);
  int joined = 0;
  auto join = [&](const char* name, bool isSelf) {
    Archive().SyncPlayerDataToServerGroup(rank, 7, 1, name, isSelf, [&] { ++joined; });
  };
  Cloud::Choose("fail");
  join("Ann", true);
  bench.Step(30);
  join("Ann", true);
  join("Ann", true);  // the first is on its way
  join("<color=red>Bo", false);
  bench.Step(60);
  Archive().SyncServerCurGroupAllPlayerDatas(rank);
  bench.Step(30);
  EXPECT_EQ(joined, 1);
  ASSERT_EQ(group.size(), 2u);
  EXPECT_EQ(Str(group[0].PlayerIndex, group[0].PlayerName, " ", group[1].PlayerIndex, group[1].PlayerName),
            "51Ann 52color=redBo");
}

}  // namespace
