#include <gtest/gtest.h>

#include "content/FirebaseRecordManager.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Analytics.h"
#include "engine/services/Device.h"
#include "engine/store/Files.h"
#include "engine/time/Calendar.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/DataSave.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "foundation/player/FilterSensitiveWords.h"
#include "foundation/player/ModelManager.h"
#include "foundation/player/Note.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/MainThreadQueue.h"
#include "level/road/AnimationManager.h"
#include "map/LevelsMap.h"
#include "ui/shell/GameLoading.h"

namespace {

// The level count of the game, for the length of a test.
struct Levels {
  explicit Levels(int count) : pretended(CommonModel::levelCount.Pretend([count] { return count; })) {}
  Question<int()>::Pretended pretended;
};

struct Counted : IModelBase {
  int inits = 0;
  void InitDate() override { inits += 1 + static_cast<int>(&ModelManager::Instance().GetModel<Counted>() != this); }
};

std::string SentEvents() {
  FirebaseRecordManager::CheckRecordBufferPool();
  std::string names;
  for (auto& event : Analytics::Sent()) {
    names += event.name;
    if (!event.parameters.empty()) names += std::to_string(std::get<int64_t>(event.parameters[0].second));
    names += " ";
  }
  return names;
}

}  // namespace

TEST(CommonModel, StarsAreTakenOverAndKeptWhenLevelsAreAdded) {
  Levels game(3);
  Preferences::SetInt("Level.002.StarsCount", 2);
  CommonModel& player = CommonModel::Instance();
  EXPECT_EQ(player.GetLevelStarsCount(2), 2);
  player.SetLevelStarsCount(3, 3);
  player.SetLevelStarsCount(4, 1);  // no such level

  Preferences::Save();
  ResetNode::ResetAll();
  Levels more(5);
  CommonModel& later = CommonModel::Instance();
  for (auto [level, stars] : {std::pair{1, 0}, {2, 2}, {3, 3}, {4, 0}, {5, 0}, {6, 0}}) {
    EXPECT_EQ(later.GetLevelStarsCount(level), stars) << level;
  }
  EXPECT_EQ(Preferences::GetText("Level.Whole.StarsCount"), "AQAAAAAAAAAAAgAAAAMAAAA=");
  EXPECT_TRUE(TestBench::TakeError("Unexpected level = 4"));
}

TEST(CommonModel, GivesANameUntilOneIsChosen) {
  CommonModel& player = CommonModel::Instance();
  std::string name = player.PlayerName();
  EXPECT_TRUE(name.starts_with("User")) << name;
  EXPECT_EQ(player.PlayerName(), name);
}

TEST(FilterSensitiveWords, HidesTheListedWords) {
  Assets::Put("Senticaswords/SenticasWords.txt",
              "\xEF\xBB\xBF"
              "bad,,worse word,");
  EXPECT_EQ(FilterSensitiveWords::FilterSensitiveWord("badbad Bad worse word"), "******** Bad ****");
  EXPECT_TRUE(FilterSensitiveWords::IsContainSensitiveWords("a bad one"));
  EXPECT_FALSE(FilterSensitiveWords::IsContainSensitiveWords("worse"));
  CommonModel::Instance().SetPlayerName("bad Ann");
  EXPECT_EQ(Preferences::GetText("PlayerName"), "**** Ann");
}

TEST(CommonModel, ItemsCantBeSpentTwice) {
  Preferences::SetInt("Gems", 5);
  EXPECT_FALSE(CommonModel::Instance().UseItem(PlayerPerfsType::Gems, 6));
  EXPECT_TRUE(CommonModel::Instance().UseItem(PlayerPerfsType::Gems, 5));
  EXPECT_FALSE(CommonModel::Instance().UseItem(PlayerPerfsType::Gems, 1));
}

TEST(ModelManager, MakesEachModelOnce) {
  EXPECT_EQ(ModelManager::Instance().GetModel<Counted>().inits, 1);
  EXPECT_EQ(ModelManager::Instance().GetModel<Counted>().inits, 1);
}

TEST(GameInfoManager, ValuesAreReadOnceOrUntilTheMapReturns) {
  GameInfoManager& board = GameInfoManager::Instance();
  board.AddGameTempData("Steps", 2);
  EXPECT_EQ(board.GetGameTempData("Steps", true, 7), 2);
  EXPECT_EQ(board.GetGameTempData("Steps", true, 7), 7);
  board.AddOnceGameTempData("Guests", 1);
  board.AddGameTempData("Guests", 2);
  board.AddOnceGameTempData("taken", "text");
  EXPECT_EQ(board.GetGameTempData("taken", true, ""), "text");
  board.AddNumGameTempData("Guests", 3);
  EXPECT_THROW(board.GetGameTempData("Guests", false, false), std::invalid_argument);
  EXPECT_EQ(board.GetGameTempData("Guests", false, 0), 5);
  board.RemoveAllOnceGameData();
  EXPECT_EQ(board.GetGameTempData("Guests", false, 0), 0);
}

TEST(Note, EndsAsItWasDeclared) {
  Note<int> rate{"rate", Until::Map, 1};
  Note<std::string> pose{"pose"};
  EXPECT_EQ(rate.Get(), 1);
  rate.Set(3);
  pose.Set("cheer");
  EXPECT_EQ(rate.Get(), 3);
  GameInfoManager::Instance().RemoveAllOnceGameData();
  EXPECT_EQ(rate.Get(), 1);
  EXPECT_EQ(pose.Take(), "cheer");
  EXPECT_EQ(pose.Take(), "");
}

TEST(GameInfoManager, KeepsItsValuesWhenASceneTakesItsDelayedCallsWithIt) {
  TestBench bench;
  Assets::Put("Scenes/game.json", "{}");
  MainThreadQueue::InitMainThreadQueue();
  std::string ran;
  CoroutineManager::StartDelayedCoroutine(0.1, [&] { ran += "delayed"; });
  MainThreadQueue::ExecuteInUpdate([&] { ran += "queued"; });
  GameInfoManager::Instance().AddGameTempData("Steps", 2);
  Scenes::Load("game");
  bench.Step(30);
  EXPECT_EQ(ran, "queued");
  EXPECT_EQ(GameInfoManager::Instance().GetGameTempData("Steps", true, 0), 2);

  GameInfoManager::Instance().AddEnterGameTime();
  GameInfoManager::Instance().AddEnterGameTime();
  EXPECT_EQ(Preferences::GetInt("TodayEnterGameTime"), 2);
}

TEST(GameInfoManager, ValuesOfOneVisitGoWhenThePlayerReturnsToTheMap) {
  TestBench bench("map");
  bench.Step();
  auto isIn = [](const char* scene) {
    return [scene] { return Scenes::ActiveName() == scene && !GameLoading::loadingBlock; };
  };
  GameInfoManager::Instance().AddGameTempData("Steps", 2);
  GameInfoManager::Instance().AddOnceGameTempData("Guests", 1);
  World::Get().FindFirst<LevelsMap>()->OnLevelSelected(1);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(bench.StepUntil(isIn("game"), 10));
  EXPECT_EQ(GameInfoManager::Instance().GetGameTempData("Steps", true, 0), 2);
  EXPECT_EQ(GameInfoManager::Instance().GetGameTempData("Steps", true, 0), 0);
  EXPECT_EQ(GameInfoManager::Instance().GetGameTempData("Guests", false, 0), 1);
  AnimationManager::LeaveForMap();
  ASSERT_TRUE(bench.StepUntil(isIn("map"), 10));
  EXPECT_EQ(GameInfoManager::Instance().GetGameTempData("Guests", false, 0), 0);
  EXPECT_EQ(Preferences::GetInt("TodayGameCompleteCount"), 1);
}

TEST(GameInfoManager, ReportsTheToolsOfAReward) {
  GameInfoManager::FirebaseRecordItempackage(
      {{TotalItemType::Coin, 100}, {TotalItemType::InfiniteLife, 30}, {TotalItemType::Life, 2}}, "test");
  EXPECT_EQ(SentEvents(), "Level_Tools_Get1007 Level_Tools_Get1009 ");
}

TEST(DataSave, CountsADayOnTestDevicesOnly) {
  Calendar::SetNow(DateTime(2024, 3, 5, 12));
  DataSave::AddData(1, 1);
  EXPECT_EQ(DataSave::ReadData().balls, 0);
  ConsoleManager::SetIsDevicesTest(true);
  DataSave::AddData(3, 1);
  DataSave::AddData(2, 0);
  EXPECT_EQ(Files::Read(Files::In(Files::Folder::Data, "TimeData/2024_3_5.txt")), "BALL 5\r\nCUB 1\r\n");
  Calendar::SetNow(DateTime(2024, 3, 6));
  EXPECT_EQ(DataSave::ReadData().cubs, 0);
}

TEST(SystemInfoManager, ClassesADeviceByItsMemory) {
  for (auto [memory, type] : {std::pair{1536, DeviceType::Low},
                              {1537, DeviceType::Normal},
                              {3071, DeviceType::Normal},
                              {3072, DeviceType::High}}) {
    ResetNode::ResetAll();
    Device::Pretend().memoryMB = memory;
    EXPECT_EQ(SystemInfoManager::DeviceType(), type) << memory;
  }
}

TEST(SystemInfoManager, ReportsALowDeviceOnceADay) {
  Device::Pretend().memoryMB = 1000;
  Calendar::SetNow(DateTime(2024, 5, 1, 12));
  EXPECT_TRUE(SystemInfoManager::IsLowPerformanceMachine());
  EXPECT_TRUE(SystemInfoManager::IsLowPerformanceMachine());
  EXPECT_EQ(SentEvents(), "Is_LowMachine1536 Is_LowMachine1024 ");
  Calendar::SetNow(DateTime(2024, 5, 2, 12));
  Device::Pretend().memoryMB = 1500;
  SystemInfoManager::IsLowPerformanceMachine();
  EXPECT_EQ(SentEvents(), "Is_LowMachine1536 Is_LowMachine1024 Is_LowMachine1536 ");
}

TEST(DevicePerformanceManager, SparesWeakDevicesParticles) {
  Object* many = Object::Create("many");
  Object* few = Object::Create("few", many);
  few->SetActive(false);
  few->Add<ParticleSystem>().maxCount = 5;
  for (auto [memory, most, least] : {std::array{4096, 50, 5}, {2048, 10, 5}, {1500, 2, 2}}) {
    ResetNode::ResetAll();
    Device::Pretend().memoryMB = memory;
    many->GetOrAdd<ParticleSystem>().maxCount = 50;
    DevicePerformanceManager::SetSceneAllEffect();
    EXPECT_EQ(many->Get<ParticleSystem>()->maxCount, most) << memory;
    EXPECT_EQ(few->Get<ParticleSystem>()->maxCount, least) << memory;
  }
  World::Get().Clear();
}

TEST(DevicePerformanceManager, DrawsNoMorePixelsThanTheDesignHas) {
  struct {
    int width, height, newWidth, newHeight;
  } cases[] = {{1440, 3040, 909, 1920}, {1536, 2048, 1080, 1440}, {1080, 1920, 1080, 1920}, {720, 1280, 720, 1280}};
  for (auto& one : cases) {
    Screen::SetSize(one.width, one.height);
    DevicePerformanceManager::SetResolution();
    EXPECT_EQ(Screen::Width(), one.newWidth);
    EXPECT_EQ(Screen::Height(), one.newHeight);
  }
}
