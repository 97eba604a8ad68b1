/*
 * Tests what NetworkReflect says about the time and the connection, on a pretended web and device.
 * The recorded time must follow only the time that passes, and an offline device counts as
 * connected only once an advert is loaded.
 */
#include <gtest/gtest.h>

#include "ads/AdsSDKManager.h"
#include "content/network/NetworkReflect.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/services/Adverts.h"
#include "engine/services/Device.h"
#include "engine/services/WebRequest.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"

TEST(Network, TheTimeOfTheWebGoesOnWhateverTheDeviceSays) {
  TestBench bench;
  Assets::Put("TimeSites.CommonDataTable.json", R"({"Strings": ["https://one.test/", "https://two.test/"]})");
  Device::Pretend().reachable = true;
  // Two hours ahead of GMT, so 10:00 in the header becomes 12 below.
  Calendar::SetZone(TimeSpan(2, 0, 0));
  for (const char* site : {"https://one.test/", "https://two.test/"})
    WebRequest::Pretend().pages[site].headers["Date"] = "Sun, 06 Nov 1994 10:00:00 GMT";
  NetworkReflect& network = NetworkReflect::Instance();
  bench.Step();
  ASSERT_TRUE(network.hasRecord());
  DateTime before = network.worldTime();
  EXPECT_EQ(before.Hour(), 12);
  // A second record, a stopped time scale and a device clock put a day ahead must all change
  // nothing: only the 90 seconds stepped below count.
  network.RecordWorldTime(DateTime(2001, 1, 1));
  Time::SetScale(0);
  Calendar::Advance(TimeSpan(24, 0, 0));
  bench.Step(90, 1);
  EXPECT_NEAR((network.worldTime() - before).TotalSeconds(), 90, 0.01);
}

TEST(Network, WithoutAConnectionOnlyALoadedAdvertCounts) {
  TestBench bench;
  Device::Pretend().reachable = false;
  std::string answers;
  auto note = [&](bool answer) { answers += answer ? '1' : '0'; };
  NetworkReflect::Instance().TryGetTime(note);
  NetworkReflect::Instance().IsNetworkAble(note, 10);
  NetworkReflect::Instance().IsNetworkAble(note, 10);
  Object::Create("AdsSDKManager")->Add<AdsSDKManager>();
  Adverts::Load(AdvertType::Reward, "unit", [](auto) {});
  bench.Step(3, 1);
  NetworkReflect::Instance().IsNetworkAble(note, 10);
  // The first three questions were asked before the advert was loaded.
  EXPECT_EQ(answers, "0001");
}
