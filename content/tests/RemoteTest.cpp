#include <gtest/gtest.h>

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/AdsPriceRecord.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FireBaseByDay.h"
#include "content/remote/FirebaseInit.h"
#include "content/remote/JsonUtil.h"
#include "content/remote/LocalConfigManager.h"
#include "content/remote/RemoteSettingTable.h"
#include "content/tables/AdsIdDataTemplateManager.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/services/Analytics.h"
#include "engine/services/Attribution.h"
#include "engine/services/Device.h"
#include "engine/services/RemoteSettings.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/LoginJson.h"

namespace {

using RecordType = FirebaseRecordManager::RecordType;
using enum RemoteConfigType;

template <class T>
T Read(RemoteConfigType type) {
  return ConfigManager::Instance().GetValue<T>(type);
}

// What the server says from the next start on, an hour later: younger answers are kept.
void RestartWith(TestBench& bench, const std::string& settings) {
  Files::Write(Files::In(Files::Folder::Data, "remote-settings.json"), settings);
  Calendar::Advance(TimeSpan(1, 0, 1));
  bench.Restart("menu");
  bench.Step(10);
}

std::string SentNames(const std::string& beginning) {
  std::string names;
  for (const Analytics::Event& event : Analytics::Sent()) {
    if (event.name.starts_with(beginning)) names += event.name.substr(beginning.size()) + " ";
  }
  return names;
}

int CountSent(const std::string& name) {
  const auto& sent = Analytics::Sent();
  return std::count_if(sent.begin(), sent.end(), [&](auto& event) { return event.name == name; });
}

struct Rows {
  std::vector<int> list;
  std::string title;
  int count = 3;
  FIELDS(Rows, list, title, count)
};

}  // namespace

TEST(Remote, EverySettingHasAKeyATypeAndADefault) {
  TestBench bench;
  for (auto& [value, name] : NamesOf<RemoteConfigType>().byValue)
    EXPECT_NE(FirebaseRecordManager::GetTargetDictString(static_cast<RemoteConfigType>(value)), "") << name;
  auto list = JsonUtil::LoadRemoteAbleJson<FirebaseDataJsonDataList>("FirebaseDataJson");
  for (const FirebaseDataJsonData& row : list->firebaseDataJsonDatas)
    EXPECT_TRUE(row.DataType == "string" || !row.DefaultValue.empty()) << row.UseID;
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST(Remote, ABadRowCostsNoOtherSettingAndABadDefaultNotTheRemoteValue) {
  TestBench bench;
  Assets::Put("FirebaseDataJson.data.json", R"([
      {"EnumID": "NO_SUCH_SETTING", "UseID": "Nothing", "DataType": "int", "DefaultValue": "1"},
      {"EnumID": "SPIN_TIMES_LIMIT", "UseID": "Spins", "DataType": "int", "DefaultValue": "abc"},
      {"EnumID": "START_COINS", "UseID": "Coins", "DataType": "int", "DefaultValue": "1", "AndroidValue": "2"}])");
  Files::Write(Files::In(Files::Folder::Data, "remote-settings.json"), R"({"Spins": 4, "Bytes": 5000000000})");
  EXPECT_EQ(Read<int>(START_COINS), 2);
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 0);
  EXPECT_EQ(std::ranges::count(bench.TakeErrors(), '\n'), 2);

  Object::Create("FirebaseInit")->Add<FirebaseInit>();
  bench.Step(10);
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 4);
  EXPECT_EQ(CountSent("Get_AssetBundle_Exception"), 1);
  EXPECT_EQ(ConfigManager::Instance().GetValue<uint64_t>("Bytes"), 5'000'000'000u);
  EXPECT_EQ(ConfigManager::Instance().GetBackupData<uint64_t>("Bytes"), 5'000'000'000u);
}

TEST(Remote, SettingsFallBackToWhatWasLastKnown) {
  Device::Pretend().reachable = false;
  TestBench bench("menu");
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 5);
  bench.Step(10);
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 5);
  EXPECT_EQ(Read<float>(SHOOT_GUIDE_TIME), 0.5f);
  EXPECT_FALSE(LoginJson::Instance().IfSpinTimesUseUp());

  EXPECT_EQ(RemoteSettings::LastFetch().status, RemoteSettings::FetchStatus::Pending);
  Device::Pretend().reachable = true;
  bench.Step(60, 0.1);
  EXPECT_EQ(RemoteSettings::LastFetch().status, RemoteSettings::FetchStatus::Success);
  RestartWith(bench, R"({"SpinTimesLimit": "25"})");
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 25);
  EXPECT_EQ(Preferences::GetInt("SpinTimesLimit_Backup"), 25);
  EXPECT_EQ(bench.TakeErrors(), "");

  RestartWith(bench, R"({"SpinTimesLimit": "abc"})");
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 25);
  EXPECT_NE(bench.TakeErrors(), "");

  RemoteSettings::Pretend().dependencyStatus = 1;
  RestartWith(bench, R"({"SpinTimesLimit": "30"})");
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 25);
}

TEST(Remote, OverridesCountOnceTheConsoleWasOpened) {
  TestBench bench("menu");
  LocalConfigManager::Instance().SaveLocalConfigData("IF_SHOW_SPIN", "false");
  LocalConfigManager::Instance().SaveLocalConfigData("SPIN_TIMES_LIMIT", "many");
  EXPECT_TRUE(ConfigManager::Instance().GetValue_bool(IF_SHOW_SPIN));
  ConsoleManager::SetHasOpenConsole();
  EXPECT_TRUE(ConfigManager::Instance().GetValue_bool(IF_SHOW_SPIN));  // the first answer of a run holds
  bench.Restart("menu");
  EXPECT_FALSE(ConfigManager::Instance().GetValue_bool(IF_SHOW_SPIN));
  EXPECT_FALSE(Read<bool>(IF_SHOW_SPIN));
  EXPECT_EQ(Read<int>(SPIN_TIMES_LIMIT), 5);
}

TEST(Remote, EventsWaitForTheService) {
  TestBench bench("menu");
  for (int i = 0; i < 10; ++i) FirebaseRecordManager::RecordDataByEvent("early" + std::to_string(i), {"Number", i});
  FirebaseRecordManager::RecordDataByEventOnce(RecordType::World_Cup_Active);
  EXPECT_EQ(SentNames("early"), "");
  bench.Step(10);
  EXPECT_EQ(SentNames("early"), "0 1 2 3 4 5 6 7 8 9 ");
  EXPECT_EQ(SentNames("World_Cup_"), "Active ");

  FirebaseRecordManager::RecordDataByEvent("odd", {"Days", 3, "Level"});
  EXPECT_EQ(bench.TakeErrors(), "odd:FireBaseSelectContentRecordNotEnable\n");
  EXPECT_EQ(SentNames("odd"), "");

  bench.Restart("menu");
  FirebaseRecordManager::RecordDataByEventOnce(RecordType::World_Cup_Active);
  bench.Step(10);
  EXPECT_EQ(SentNames("World_Cup_"), "");
}

TEST(Remote, AdvertPlacesAreReplacedFromAfar) {
  using Places = Orbis::Config::AdsIdDataTemplateManager;
  TestBench bench("menu");
  RestartWith(bench, R"({"AdsIdJsonData": "[{\"ID\": 4, \"Platform\": \"Android\", \"ChannelType\": \"Local2\", )"
                     R"(\"AdsType\": \"Reward\", \"AdsId\": \"afar\"}]"})");
  auto groups = Places::Instance().GetAdsIds("Android", "Reward");
  ASSERT_EQ(groups.size(), 1u);
  EXPECT_EQ(groups[0].places.at(0).AdsId, "afar");
  EXPECT_TRUE(Places::Instance().GetAdsIds("Android", "Banner").empty());
}

TEST(Remote, AdvertRevenueIsReportedByTier) {
  Calendar::SetNow(DateTime(2024, 5, 1, 23, 0));
  TestBench bench("menu");
  RestartWith(bench, R"({"TaiChi_Top50Percent": 0.1, "TaiChi_Top40Percent": 0.2, "TaiChi_Top30Percent": 0.3,
                         "TaiChi_Top20Percent": 0.4, "TaiChi_Top10Percent": 0.5})");
  AdsPriceRecord::RecordDailyAdsValue(0.35f);
  EXPECT_EQ(SentNames("AdLTV_OneDay_"), "Top50Percent Top40Percent Top30Percent ");
  AdsPriceRecord::RecordDailyAdsValue(0.1f);
  EXPECT_EQ(SentNames("AdLTV_OneDay_"), "Top50Percent Top40Percent Top30Percent Top20Percent ");
  Calendar::Advance(TimeSpan(24, 0, 0));
  AdsPriceRecord::RecordDailyAdsValue(0.1f);
  EXPECT_EQ(SentNames("AdLTV_OneDay_"), "Top50Percent Top40Percent Top30Percent Top20Percent Top50Percent ");
}

TEST(Remote, ThresholdsOutOfOrderReportNoTierBeforeTheOneBelowIt) {
  TestBench bench("menu");
  RestartWith(bench, R"({"TaiChi_Top50Percent": 0.1, "TaiChi_Top40Percent": 0.2, "TaiChi_Top30Percent": 0.3,
                         "TaiChi_Top20Percent": 0.4, "TaiChi_Top10Percent": 0})");
  AdsPriceRecord::RecordDailyAdsValue(0.25f);
  EXPECT_EQ(SentNames("AdLTV_OneDay_"), "Top50Percent Top40Percent ");
}

TEST(Remote, RetentionIsReportedOnceADay) {
  Calendar::SetNow(DateTime(2024, 5, 1, 12));
  TestBench bench("menu");
  bench.Step(10);
  for (int day = 1; day <= 9; ++day) {
    FireBaseByDay::RecordPlayerDay();
    FireBaseByDay::RecordPlayerDay();
    Calendar::Advance(TimeSpan(24, 0, 0));
  }
  EXPECT_EQ(CountSent("User_Retention"), 6);
  EXPECT_EQ(CountSent("New_User_Retention_2"), 2);  // at every start of a level on the second day
  EXPECT_EQ(Attribution::Sent().back().name, "Retention_7");
}

TEST(Remote, ARemoteRecordCountsOnlyWhenItIsWhole) {
  TestBench bench;
  Assets::Put("Rows.data.json", R"([1, 2])");
  auto yes = [] { return true; };
  auto load = [&](const std::string& remote) {
    return JsonUtil::LoadRemoteAbleJson<Rows>("Rows", yes, [&] { return remote; })->list;
  };
  EXPECT_EQ(JsonUtil::LoadRemoteAbleJson<Rows>("Rows")->list, (std::vector{1, 2}));
  EXPECT_EQ(load(R"({"list": [3], "title": "new"})"), std::vector{3});
  EXPECT_EQ(bench.TakeErrors(), "");
  for (const char* broken : {"", "[3]", "7", "{\"list\": [3]", R"({"list": null, "title": ""})"})
    EXPECT_EQ(load(broken), (std::vector{1, 2})) << broken;
  auto failing = []() -> std::string { throw std::runtime_error("no answer"); };
  EXPECT_EQ(JsonUtil::LoadRemoteAbleJson<Rows>("Rows", yes, failing)->list, (std::vector{1, 2}));
  EXPECT_FALSE(JsonUtil::LoadRemoteAbleJson<Rows>("Nowhere"));
  EXPECT_TRUE(bench.TakeError("Rows json is error"));
  EXPECT_TRUE(bench.TakeError("Nowhere"));
}
