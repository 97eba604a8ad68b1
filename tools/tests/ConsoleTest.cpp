/*
 * Drives the developer console through its real screen: the tests tap, type lines and compare the
 * text that appears. The fixture offers two ways in, as a player through the settings and as a
 * developer through the map's corner. Send returns only what a line has added to the output. The
 * tests then check the effects in the player's values, the scenes and the stored preferences, some
 * of them after a restart.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/BundleCache.h"
#include "content/remote/ConfigManager.h"
#include "economy/PropsJson.h"
#include "engine/app/App.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Str.h"
#include "engine/objects/World.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"
#include "engine/text/Text.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/player/ConsoleManager.h"
#include "level/tests/support/LevelBench.h"
#include "map/tests/support/MapTest.h"
#include "tools/console/ConsolePanel.h"

namespace {

using Lines = std::vector<std::string>;
constexpr const char* kUnlockWord = "维护舱";
const std::string kFailed = ConsolePanel::FailText;

class Console : public MapTest {
 protected:
  // Dereferenced unchecked, so the panel must be open before this or Output is used.
  static ConsolePanel& panel() { return *World::Get().FindFirst<ConsolePanel>(); }
  static Lines Output() {
    Lines lines;
    for (Text* text : panel().content->GetAllBelow<Text>()) lines.push_back(text->content);
    return lines;
  }
  // Answers what it printed.
  Lines Send(const std::string& line) {
    // The new lines are those past this count, which works only as long as the output grows and no
    // old lines are dropped.
    size_t before = Output().size();
    // The field may still be in use from the line before; it is tapped only when it isn't.
    if (!panel().inputField->IsTyping()) EXPECT_TRUE(bench.Tap("CommandLine"));
    bench.Type(line + "\n");
    bench.Step();
    Lines all = Output();
    return {all.begin() + before, all.end()};
  }
  // The player's way in: ten taps on the version in the settings. The console is still locked
  // then.
  void OpenAsPlayer() {
    StartAt(8);
    ASSERT_TRUE(bench.Tap("Slots/Settings"));
    for (int tap = 0; tap < 10; ++tap) ASSERT_TRUE(bench.Tap("Version"));
    bench.Step(40);
  }
  void OpenAsDeveloper() {
    // Unlocking comes before the map is loaded, and three taps on the corner then open the panel.
    ConsoleManager::Unlock();
    Preferences::SetInt("NowLevel", 8);
    Scenes::Load("map");
    ASSERT_TRUE(ComesToRest());
    for (int tap = 0; tap < 3; ++tap) ASSERT_TRUE(bench.Tap("ConsoleCorner"));
    bench.Step(40);
  }
};

TEST_F(Console, GivesAPlayerNothingUntilItIsUnlocked) {
  OpenAsPlayer();
  int coins = InitScript::Gems();
  Input::PressKey("Z");
  bench.Step();
  // One line is there from the start. The commands that follow must add none, not even an error.
  EXPECT_EQ(Output().size(), 1u);
  for (const char* line : {"-c 500", "-h", "-l", "-dc 3", " "}) EXPECT_EQ(Send(line), Lines()) << line;
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_FALSE(ConsoleManager::HasOpenConsole());
  EXPECT_FALSE(bench.CanTap("Rich") || bench.CanTap("Reload"));

  // The unlock word itself is answered with the help text.
  Lines help = Send(kUnlockWord);
  EXPECT_GE(help.size(), 73u);
  EXPECT_EQ(std::ranges::count(help, "<color=#2EFF21>-atid</color> :Add UMP Test Device Id"), 1);
  // A capital C works like the small one in the other tests.
  EXPECT_EQ(Send("-C 500"), Lines{"<color=#FF9D00>Change coin To 500 Complete</color>"});
  EXPECT_TRUE(bench.CanTap("Rich") && bench.CanTap("Reload"));
  // The coins and the unlocked state have to come back from storage after this, not from memory.
  bench.Kill("map");
  EXPECT_EQ(InitScript::Gems(), 500);
  EXPECT_TRUE(ConsoleManager::HasOpenConsole() && ConsoleManager::IsRightFul());
}

TEST_F(Console, TheUnlockWordIsASetting) {
  OpenAsPlayer();
  // The configured word replaces the built-in one, which then gets no answer. The new one is
  // accepted in small letters too.
  ConfigManager::Instance().BackupStorage<std::string>("ConsoleUnlockWord", "Sesame");
  EXPECT_EQ(Send(kUnlockWord), Lines());
  EXPECT_NE(Send("sesame"), Lines());
}

TEST_F(Console, AnswersEachLine) {
  OpenAsDeveloper();
  // The lines run in this order on one state, and later ones read what earlier ones set: "-c 70"
  // leaves the 70 that "-pp Gems" prints, and "-cfc START_COINS 9" the 9 that "-cdp 1" shows. An
  // empty list means that nothing is printed, which differs from the failure text.
  const std::pair<const char*, Lines> cases[] = {
      {"nonsense", {}},
      {"-c 70", {"<color=#FF9D00>Change coin To 70 Complete</color>"}},
      {"-c many", {}},
      {"-c  5", {}},
      {"-p Gems many", {kFailed}},
      {"-pp Gems", {"Gems:70", "Gems:0", "Gems:"}},
      {"-p Lifes 2", {"<color=#FF9D00>Change life To 2 Complete</color>"}},
      {"-p Pet Fox", {}},
      {"-pp Pet", {"Pet:0", "Pet:0", "Pet:Fox"}},
      {"-p Prop_All 7", {}},
      {"-p Pet", {kFailed}},
      {"-l x", {kFailed}},
      {"-dc 1", {"DayChange1"}},
      {"-mby 300", {"set MytargetBannerY:300"}},
      {"-cfc START_COINS", {"设置本地数据错误，正确的是 -cfc XX XXX", kFailed}},
      {"-cfc START_COINS 9", {"设置本地数据正确 START_COINS:9"}},
      {"-cdp 1 START_COINS", {"START_COINS:9"}},
      {"-cdp 2 IF_SHOW_SPIN", {"IF_SHOW_SPIN:True"}},
      {"-cdp 2 NOTHING", {"Error"}},
      {"-cdp 3", {}},
      {"-ura", {"IsRussia is True"}},
      {"-lnt", {"Set local notification sucess"}},
      {"-store gamble", {kFailed}},
  };
  for (const auto& [line, answer] : cases) EXPECT_EQ(Send(line), answer) << line;
  // "-p Prop_All 7" printed nothing, so its effect is checked here.
  EXPECT_EQ(PropsJson::Count(PropType::WildCardBallBoost), 7);
  // The two clocks are read one after the other, so the difference is rounded to whole days. The 1
  // comes from "-dc 1".
  EXPECT_EQ(std::lround((DateTimeExpend::Now() - DateTimeExpend::ServerTimeNow()).TotalDays()), 1);

  // E0 to E9 fill the list, so X is refused. Sending E4 again switches it off, and X then takes
  // the freed place, number 4.
  for (int event = 0; event < 10; ++event) Send(Str("-fa E", event));
  EXPECT_EQ(Send("-fa X"), Lines{"Force Activity X fail(list is Full)"});
  EXPECT_EQ(Send("-fa E4"), Lines{"Force Activity E4 shutDown"});
  EXPECT_EQ(Send("-fa X"), Lines{"Force Activity X active"});
  EXPECT_EQ(Preferences::GetText("Console_Force_Activity_4"), "X");
}

TEST_F(Console, ALevelChangeLoadsTheMapAgainOnClosingAndHalfALineDoesNotRun) {
  OpenAsDeveloper();
  int last = LevelsMap::LEVEL_NUM(), switches = Scenes::Switches();
  Send("levelopen 99999");
  // There is no line break, so this stays unsent; the check of NowLevel below would show if
  // closing ran it.
  bench.Type("-l 1");
  EXPECT_EQ(Scenes::Switches(), switches);
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.StepUntil([&] { return Scenes::Switches() > switches; }, 2));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(LevelsMap::NowLevel(), last);
  EXPECT_TRUE(FigureStandsOn(last));
  // Three stars for each level before the last one.
  EXPECT_EQ(map().GetTotalStars(), 3 * (last - 1));
}

TEST_F(Console, QuickButtonsFillEmptyAndWipe) {
  OpenAsDeveloper();
  ASSERT_TRUE(bench.Tap("Rich"));
  EXPECT_EQ(InitScript::Gems(), 9999999);
  EXPECT_EQ(InitScript::boostNum(2), 999);
  ASSERT_TRUE(bench.Tap("Poor"));
  EXPECT_EQ(InitScript::Gems() + InitScript::Lifes() + PropsJson::Count(PropType::BombBallBoost), 0);
  ASSERT_TRUE(bench.Tap("ClearAll"));
  EXPECT_EQ(map().GetTotalStars(), 0);
  ASSERT_TRUE(bench.Tap("Reset"));
  bench.Step();
  // A reset also ends the program, which shows one step later.
  EXPECT_TRUE(App::IsExiting());
  EXPECT_FALSE(ConsoleManager::IsRightFul() || Preferences::Has("NowLevel"));
}

TEST_F(Console, AResetSignsOut) {
  // Set before the restart, so that the boot finds a player who is already at level 8.
  for (const char* key : {"NowLevel", "OpenLevel"}) Preferences::SetInt(key, 8);
  bench.Restart("menu");  // the account's keeper comes with the boot
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 30, 0.1));
  ASSERT_TRUE(ComesToRest());
  DatabaseArchive::Instance()->OpenLogin();
  ASSERT_TRUE(bench.Tap("Account_ByPlatform") && bench.See("Account_SignedIn") && bench.Tap("OK"));
  OpenAsDeveloper();
  ASSERT_TRUE(GameAccountSDKManager::IsSignedIn());
  ASSERT_TRUE(bench.Tap("Reset"));
  bench.Step();
  // Starting again shows that the sign-out and the wiped values were stored, not just dropped from
  // memory.
  bench.Kill("Null");
  EXPECT_FALSE(GameAccountSDKManager::IsSignedIn() || ConsoleManager::IsRightFul() || Preferences::Has("NowLevel"));
}

TEST_F(Console, FetchesAndThrowsAwayABundle) {
  // The bytes of a shipped bundle serve as the body of the made-up bundle "far".
  std::string archive = *Files::Read(Bundle::ShippedPath("gameui"));
  std::vector<AssetBundleVersionData> bundles = AssetBundleDataManager::CurAssetBundleVersionDatas();
  bundles.push_back(
      {.Name = "far", .ABSize = 12, .PostionType = ABPostion::DownLoad, .LoadLevelType = ABLevelType::Level960});
  bench.Restart("Null");
  Assets::Put("ABVersionData/ABVersionDataJson.data.json", SerializeTools::ListToJson(bundles));
  // Size and hash are worked out from the very bytes that the pretended server sends, so the
  // download matches its manifest.
  Assets::Put("AssetBundles/assetbundlemanifest.data.json",
              Str(R"({"bundles":{"far":{"Size":)", archive.size(), R"(,"Hash":")", Digest(DigestKind::Sha256, archive),
                  R"("}}})"));
  Assets::Put("BundleEndpoints.data.json", R"({"endpoints":{"Cdn":{"Prefix":"http://localhost/{0}/"}}})");
  OpenAsDeveloper();
  WebRequest::Pretend().pages["http://localhost/1/far"].body = archive;

  ASSERT_TRUE(bench.Tap("Bundles") && bench.Tap("far") && bench.Tap("Start"));
  ASSERT_TRUE(bench.StepUntil([] { return BundleCache::Has("far"); }, 10));
  OpenAsDeveloper();
  ASSERT_TRUE(bench.Tap("Bundles") && bench.See("far"));
  // A bundle already in the cache is still listed but can't be picked again.
  EXPECT_FALSE(bench.CanTap("far"));
  ASSERT_TRUE(bench.Tap("UnloadAll"));
  EXPECT_FALSE(BundleCache::Has("far"));

  OpenAsDeveloper();
  // After the wipe the bundle counts as absent, so LoadAll has to fetch it once more.
  ASSERT_TRUE(bench.Tap("LoadAll") && bench.Tap("Start"));
  EXPECT_TRUE(bench.StepUntil([] { return BundleCache::Has("far"); }, 10));
}

TEST_F(Console, GivesOneOfEveryItem) {
  OpenAsDeveloper();
  int bombs = PropsJson::Count(PropType::BombBallBoost);
  Send("-tgar");
  // Compared with the count from before, since the player may already own some.
  EXPECT_GT(PropsJson::Count(PropType::BombBallBoost), bombs);
  EXPECT_TRUE(bench.Tap("ClaimBtn"));
}

TEST_F(Console, OpensTheEditorWhoseTestPlayCanBeGivenUp) {
  OpenAsDeveloper();
  // Send isn't used, because it reads the panel's output afterwards, and the line leaves the scene
  // in which the panel stands.
  if (!panel().inputField->IsTyping()) ASSERT_TRUE(bench.Tap("CommandLine"));
  bench.Type("-editor\n");
  // Two steps to the right lead to level 3, which is then tried.
  for (const char* target : {"Right", "Right", "Test Level Button"}) ASSERT_TRUE(bench.Tap(target));
  ASSERT_TRUE(LevelBench(TestBench::Running{}).ReadLessons());
  for (const char* target : {"Pause", "Quit", "MenuQuit/Quit"}) {
    bench.Step(60);
    ASSERT_TRUE(bench.Tap(target)) << bench.Listing();
  }
  // The editor must come back to the level that was tried, though the test play was given up and
  // not won.
  EXPECT_TRUE(bench.See("Opened level 3.")) << bench.Listing();
}

}  // namespace
