// How bundles come to the player: at the boot, in the background, and when he asks for them.
#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <cmath>
#include <thread>

#include "content/bundle_ui/AssetBundleButtons.h"
#include "content/bundle_ui/AssetBundleTipPanel.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/BundleCache.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "engine/app/TestBench.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Device.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/tests/support/SmallServer.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/player/ClientNotifier.h"
#include "map/MenuScene.h"
#include "ui/shell/LoadingProcess.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/AssetBundleInstantiate.h"

namespace {

// Know writes the address with {0} for the version, which comes out as 1 in these tests. Pages
// have to be served under exactly this address to be found.
constexpr const char* kServer = "http://localhost/bundles/1/";

// Any archive will do.
std::string SomeArchive() { return *Files::Read(Bundle::ShippedPath("gameui")); }

AssetBundleVersionData Download(const char* name, ABLevelType mark, int order = 0) {
  AssetBundleVersionData data;
  data.Name = name;
  data.MD5 = "0123";
  // The size that the player is shown, whatever the archive really weighs: with half of the file
  // here, the texts read 6/12 MB.
  data.ABSize = 12;
  data.AbType = ABType::Activity;
  data.PostionType = ABPostion::DownLoad;
  data.LoadLevelType = mark;
  data.DowenloadOrder = static_cast<ABLevelOrder>(order);
  return data;
}

// Beside those that the dialog needs. To be called before anybody has asked for a bundle.
void Know(std::vector<AssetBundleVersionData> bundles) {
  // Size and hash are those of SomeArchive, so a bundle arrives only if the server sends exactly
  // that archive. The text is built before the loop below adds the shipped bundles, which
  // therefore get no entry in the manifest.
  std::string builds;
  for (const auto& one : bundles) {
    builds += Str(builds.empty() ? "" : ",", "\"", one.Name, "\":{\"Size\":", SomeArchive().size(), ",\"Hash\":\"",
                  Digest(DigestKind::Sha256, SomeArchive()), "\"}");
  }
  for (const char* name : {"uicommon", "gameui", "level", "chapter1"}) {
    bundles.push_back(Download(name, ABLevelType::Level0));
    bundles.back().PostionType = ABPostion::Stream;
    bundles.back().AbType = ABType::Common;
  }
  Assets::Put("ABVersionData/ABVersionDataJson.data.json", SerializeTools::ListToJson(bundles));
  Assets::Put("AssetBundles/assetbundlemanifest.data.json", Str("{\"bundles\":{", builds, "}}"));
  Assets::Put("BundleEndpoints.data.json", R"({"endpoints":{"Cdn":{"Prefix":"http://localhost/bundles/{0}/"}}})");
}

void Serve(const std::string& name, const std::string& body) {
  WebRequest::Pretend().pages[kServer + name].body = body;
}

AssetBundleManager& Bundles() { return AssetBundleManager::Instance(); }

// Answers when the test says so.
struct SlowServer : IAssetBundleDownloader {
  // Orders stay here in the order they were started, so a test can answer the latest through
  // back() or an older one by its index.
  std::vector<BundleOrder> orders;
  int priority() const override { return 0; }
  std::string DownloaderName() const override { return "Slow"; }
  // Nothing is answered here: the order waits until the test calls its successAction or
  // failAction.
  RoutineHandle DownloadAssetBundles(BundleOrder order) override { return orders.push_back(order), RoutineHandle(); }
  bool CheckAssetBundleIsDownloaded(const std::string& name) override { return BundleCache::Has(name); }
  bool CheckAssetBundleIsReachable(const std::string&) override { return true; }
  // Taking an order back leaves it in the list, so a test can still answer it too late.
  void AttemptCancelAssetBundleRequest(const std::string&) override {}
  void StartAssetBundleSizeQuery(const std::vector<std::string>&) override {}

  std::string Started() const {
    std::string names;
    // Only the first name of an order is noted, with a space behind each, the last one included.
    for (const BundleOrder& order : orders) names += order.assetBundleNames.front() + " ";
    return names;
  }
};

// A secure server on this machine that has every bundle. To be made after Know.
class ContentServer {
 public:
  enum Mood { Whole, CutsOff, Stalls };  // the last two in the middle of the file

  explicit ContentServer(Mood mood) {
    Set(mood);
    // This replaces the address that Know has put, which is why Know has to come first. The {0}
    // stays in the text for the version, and AnswerTo expects a 1 in its place.
    Assets::Put("BundleEndpoints.data.json",
                Str(R"({"endpoints":{"Cdn":{"Prefix":")", server_.Url("/bundles/{0}/Android/"), R"("}}})"));
    Device::Pretend().reachable = true;
  }
  void Set(Mood mood) {
    // CutsOff and Stalls both send half of the file; stalls alone tells them apart. A change of
    // mood counts for requests that are answered after it.
    isWhole_ = mood == Whole;
    server_.stalls = mood == Stalls;
  }
  ~ContentServer() { DownloadComponent::Instance().RemoveAllDownloads(); }  // or it would wait for them

  // Atomic, so that it can be counted on one thread while the test reads it on another. Refused
  // requests count as well.
  std::atomic<int> asked = 0;

 private:
  // Runs while server_ is being built, so the certificates exist before the server does. It also
  // names the authority to the pretended web, so that requests accept this server.
  static std::string Certificate() {
    std::string folder = Files::PathOf(Files::Folder::Data);
    EXPECT_TRUE(SmallServer::MakeCertificates(folder));
    WebRequest::Pretend().authority = folder + "/authority";
    return folder + "/server";
  }
  std::string AnswerTo(std::string_view request) {
    ++asked;
    if (!request.starts_with("GET /bundles/1/Android/")) return "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n";
    // The length is always that of the whole file, so the receiver can tell that something is
    // missing. Half is rounded up: of 101 bytes, 51 are sent.
    return Str("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: ", file_.size(), "\r\n\r\n",
               file_.substr(0, isWhole_ ? file_.size() : (file_.size() + 1) / 2));
  }

  // The order of these three members matters: the server's answers use the file and the mood, so
  // both must be built before it and outlive it.
  const std::string file_ = SomeArchive();
  std::atomic<bool> isWhole_ = false;
  SmallServer server_{[this](std::string_view request) { return AnswerTo(request); }, Certificate()};
};

// Frames pass hardly faster than in the world, where the server is.
bool WaitFor(TestBench& bench, const std::function<bool()>& condition) {
  auto isSo = [&] {
    // A frame counts 0.005 seconds and sleeps for 0.002, so game time runs at most two and a half
    // times as fast as the clock. In longer frames the timeouts would run out before the server
    // could answer.
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    return condition();
  };
  return bench.StepUntil(isSo, 30, 0.005);
}

// Counts how often a finished download is announced, once it has been bound to the ClientNotifier.
class Arrivals : public Component {
 public:
  int count = 0;
  void Observe(Observers& on) { on(NotifyType::AssetPack_DownloadSuccess, this, &Arrivals::Count); }
  void Count() { ++count; }
};

}  // namespace

TEST(Bundles, TheBootShowsItsDownloadAndGoesOnWhenThatFails) {
  // Written before the bench starts the menu, so that the boot already finds it.
  Preferences::SetInt("OpenLevel", 1);  // he goes to the map
  Preferences::Save();
  TestBench bench("menu");
  Know({Download("vital", ABLevelType::NewUseMenu)});
  ContentServer server(ContentServer::Stalls);
  auto& arrivals = Bundles().object->Add<Arrivals>();
  ClientNotifier::Instance().Bind(&arrivals);
  MenuScene& boot = *World::Get().FindFirst<MenuScene>();
  // The server has sent half and hangs, so the text shows 6 of 12 and the bar stands at 0.5.
  ASSERT_TRUE(WaitFor(bench, [&] { return boot.DownloadText->object->Get<Text>()->content == "Downloading 6/12 MB"; }));
  EXPECT_TRUE(boot.DownloadProcess->Active());
  EXPECT_NEAR(boot.progressImg->fillAmount, 0.5, 0.01);

  // The request that hangs is not helped by this. It has to be given up before the map can open,
  // and only the next request meets the new mood.
  server.Set(ContentServer::CutsOff);
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 95, 0.5));
  // The background has not asked again after these fourteen seconds, so the count is still 1. The
  // second request comes during the wait below, is cut off in the middle and must leave no bundle
  // and no announcement.
  bench.Step(14, 1);
  EXPECT_FALSE(DownloadComponent::Instance().IsDownloading("vital"));
  EXPECT_EQ(server.asked, 1);
  ASSERT_TRUE(
      WaitFor(bench, [&] { return server.asked == 2 && !DownloadComponent::Instance().IsDownloading("vital"); }));
  EXPECT_FALSE(Bundles().CheckAssetPackAvailable("vital"));
  EXPECT_EQ(arrivals.count, 0);

  server.Set(ContentServer::Whole);
  // Most of the pause after a failure passes in long frames. The rest passes in the short frames
  // of WaitFor, so that the real server has time to answer the third request.
  bench.Step(9, 1);
  ASSERT_TRUE(WaitFor(bench, [&] { return arrivals.count == 1; }));
  EXPECT_TRUE(Bundles().CheckAssetPackAvailable("vital"));
}

TEST(Bundles, TheGameStartsWithOrWithoutWhatItMisses) {
  struct Case {
    const char* name;
    std::string body;
    bool reachable, arrives;
  };
  // Cut off has the wrong size, while altered keeps the size and changes the first byte, so only
  // the hash can tell. Offline has the right archive but no connection. In each case the menu must
  // be left, with the bundle or without it.
  for (const Case& c :
       {Case{"whole", SomeArchive(), true, true}, Case{"cut off", SomeArchive().substr(9), true, false},
        Case{"altered", "X" + SomeArchive().substr(1), true, false},
        Case{"login page", "<html>Please log in</html>", true, false}, Case{"offline", SomeArchive(), false, false}}) {
    SCOPED_TRACE(c.name);
    TestBench bench("menu");
    Know({Download("vital", ABLevelType::NewUseMenu)});
    Serve("vital", c.body);
    Device::Pretend().reachable = c.reachable;
    EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() != "menu"; }, 20));
    EXPECT_EQ(Bundles().CheckAssetPackAvailable("vital"), c.arrives);
    EXPECT_EQ(AssetBundleDataManager::IsMD5Validate("vital"), c.arrives);
    // Otherwise the next case would find the bundle of this one in the cache.
    BundleCache::Clear("vital");
  }
  // Its list of bundles has no levels and no chapters.
  for (const char* error : {"Level 1", "MapTest=null", "no chapter"}) TestBench::TakeError(error);
}

TEST(Bundles, TheBackgroundFetchesByLevelAndWaitsLongerAfterFailures) {
  TestBench bench;
  Device::Pretend().reachable = true;
  // At level 31 the marks 0, 10 and 30 have been reached and 70 has not, so late stays out of the
  // queue, as does never.
  Preferences::SetInt("NowLevel", 31);
  Know({Download("late", ABLevelType::Level70), Download("c", ABLevelType::Level30),
        Download("b", ABLevelType::Level10), Download("a2", ABLevelType::Level0, 2),
        Download("a1", ABLevelType::Level0, 1), Download("a3", ABLevelType::Level0, 2),
        Download("never", ABLevelType::NoNeedDownLoad)});
  Bundles().Init();
  auto& queue = Bundles().NeedDownloadAssetPackQueue();
  // Lower levels come first, then the lower order within a level. Bundles equal in both, a2 and
  // a3, keep their places in the list.
  EXPECT_EQ(Join(queue, " "), "a1 a2 a3 b c");

  Serve("a1", SomeArchive());
  Bundles().PauseDownloadAssetPackInBackground(false);
  // The background lets some time pass before its first download: after 14 seconds all five still
  // wait, and after 18 the first has come.
  bench.Step(14, 1);
  EXPECT_EQ(queue.size(), 5);
  bench.Step(4, 1);
  EXPECT_EQ(Join(queue, " "), "a2 a3 b c");

  // One bundle alone, on a server that always fails.
  for (const char* name : {"a2", "a3", "b"}) Serve(name, SomeArchive());
  // There is no page for c, so it alone remains in the queue.
  ASSERT_TRUE(bench.StepUntil([&] { return queue.size() == 1; }, 100, 1));
  SlowServer server;
  // From here on the orders for c go to the slow server, where the test decides when they fail.
  Bundles().assetbundleUsedDownerloaderDic["c"] = &server;
  std::string delays;
  for (size_t count = 1; count <= 6; ++count) {
    double begin = Time::Now();
    ASSERT_TRUE(bench.StepUntil([&] { return server.orders.size() == count; }, 100, 0.1));
    // Measures from one failure to the next order. The first order follows no failure of this
    // server, so six orders give five delays, rounded to seconds because the frames are 0.1 long.
    if (count > 1) delays += Str(std::lround(Time::Now() - begin), " ");
    server.orders.back().failAction();
  }
  EXPECT_EQ(delays, "10 10 20 30 40 ");
}

TEST(Bundles, AServerTellsHowMuchThereIsToCome) {
  TestBench bench;
  Know({Download("a", ABLevelType::Level0), Download("b", ABLevelType::Level0)});
  WebRequest::Pretend().pages[Str(kServer, "a")].headers["Content-Length"] = "1048576";
  WebRequest::Pretend().pages[Str(kServer, "b")].headers["Upload-Length"] = "524288";
  // The bundle a is asked for twice and counts once: 1048576 bytes are 1 MB and 524288 are 0.5,
  // together 1.5. The size of b is taken from Upload-Length, for want of a Content-Length.
  AssetBundleDownloaderByUri(DownloaderType::Cdn).StartAssetBundleSizeQuery({"a", "b", "a"});
  bench.Step(5);
  EXPECT_EQ(Bundles().TotalAssetPackSize, 1.5);
}

TEST(Bundles, UrgentOrdersComeFirst) {
  TestBench bench;
  std::vector<AssetBundleVersionData> all;
  for (const char* name : {"busy", "first", "low", "second", "middle"})
    all.push_back(Download(name, ABLevelType::Level0));
  Know(all);
  SlowServer server;
  int told = 0;
  auto order = [&](const char* name, int priority) {
    return DownloadComponent::Instance().AddDownload({.assetBundleNames = {name},
                                                      .priority = priority,
                                                      .failAction = [&] { ++told; },
                                                      .timeout = 30,
                                                      .downloader = &server});
  };
  order("busy", 1);
  // The frame lets busy start before the others are ordered. Without it, first would overtake it
  // by its priority.
  bench.Step();
  order("first", 100), order("low", 1), order("second", 100), order("middle", 5);
  // One order runs at a time, so back() is the running one, and the frame after its answer starts
  // the next. Equal priorities keep the order in which they came: first before second.
  for (int i = 0; i < 5; ++i) {
    server.orders.back().successAction();
    bench.Step();
  }
  EXPECT_EQ(server.Started(), "busy first second middle low ");

  // Who waits for one that is taken back hears of it; an answer that comes too late is nobody else's.
  order("first", 100);
  bench.Step();
  order("low", 1);
  EXPECT_TRUE(DownloadComponent::Instance().RemoveDownload(order("middle", 1)));
  // Two are left to remove: first, which is running, and low, which waits. Of the three orders
  // removed here, one has its failAction called.
  EXPECT_EQ(DownloadComponent::Instance().RemoveAllDownloads(), 2);
  EXPECT_EQ(told, 1);
  order("second", 100);
  bench.Step();
  // Five orders were started above, so index 5 is the first that was removed and index 6 is
  // second, now running. The late answer must not end the running one.
  server.orders[5].successAction();
  EXPECT_TRUE(DownloadComponent::Instance().IsDownloading("second"));
  // Beyond the timeout of 30 seconds, so second fails and is the other one told.
  bench.Step(33, 1);
  EXPECT_EQ(told, 2);
}

TEST(Bundles, TheDialogAlwaysLeavesAWayOn) {
  TestBench bench;
  Know({Download("goldenpass", ABLevelType::Level0), Download("turntable", ABLevelType::Level0)});
  ContentServer server(ContentServer::Stalls);
  // Asleep, so that the buttons, the modules and the callback are in place before the controller
  // wakes in Activate.
  Object* feature = Object::CreateAsleep("Feature", nullptr);
  auto& controller = feature->Add<AssetBundleBtnController>();
  controller.Btn = Ref(Object::Create("Button", feature)->Add<Button>());
  controller.GrayBtn = Ref(Object::Create("Gray", feature)->Add<Button>());
  controller.DependModuleTypes = {AssetBundleModuleType::GoldenPass, AssetBundleModuleType::Turntable};
  int opened = 0;
  controller.DownloadCompleteCallback = [&] { ++opened; };
  feature->Activate();
  EXPECT_FALSE(controller.Btn->Enabled());

  controller.GrayBtn->Click();
  AssetBundleTipPanel& dialog = Bundles().tipPanel();
  ASSERT_TRUE(dialog.panel->Active());
  EXPECT_TRUE(dialog.closeBtn->Active());
  dialog.startBtn->Click();
  ASSERT_TRUE(WaitFor(bench, [&] { return dialog.loadingText->content == "6/12 MB"; }));
  EXPECT_FALSE(dialog.startBtn->interactive);

  // Long enough for the hanging download to be given up. The dialog has to stay open with both
  // buttons usable, so that the player can try again or leave.
  bench.Step(122, 1);
  EXPECT_TRUE(dialog.panel->Active());
  EXPECT_TRUE(dialog.startBtn->interactive);
  EXPECT_TRUE(dialog.closeBtn->Active());

  server.Set(ContentServer::Whole);
  dialog.startBtn->Click();
  ASSERT_TRUE(WaitFor(bench, [&] { return opened == 1; }));
  // One round has ended and called back, but the feature needs two bundles and stays closed. The
  // second round through the dialog brings what is missing, and only then do the buttons change
  // places.
  EXPECT_FALSE(controller.Btn->Enabled());
  bench.Step(2, 1);
  controller.GrayBtn->Click();
  dialog.startBtn->Click();
  ASSERT_TRUE(WaitFor(bench, [&] { return opened == 2; }));
  EXPECT_TRUE(Bundles().CheckAssetBundleIsInMemory("turntable"));
  EXPECT_TRUE(controller.Btn->Enabled());
  EXPECT_FALSE(controller.GrayBtn->object->Active());
  EXPECT_TRUE(dialog.IsCanUse());
}

// Or the popups behind the offer would wait for ever.
TEST(Bundles, AnOfferEndsWhenItsBundlesComeByThemselves) {
  // In the first pass the bundle is already stored when the queue is launched. In the second the
  // dialog is open while the bundle loads.
  for (bool isShown : {false, true}) {
    SCOPED_TRACE(isShown);
    TestBench bench;
    AssetBundleVersionData cards = Download("cardsystem", ABLevelType::Level0);
    cards.AbType = ABType::Card;
    Know({cards});
    Serve("cardsystem", SomeArchive());
    ProcessManager& queue = ProcessManager::Instance();
    // The answer is no because the bundle is missing, and the offer now stands in the queue that
    // is launched below.
    EXPECT_FALSE(Bundles().CheckCardAssetPacksAllDownloaded(nullptr, true, false));
    if (isShown) {
      queue.LaunchProcess();
      // IsCanUse is false while the dialog is taken, so this waits until the offer is on the
      // screen.
      ASSERT_TRUE(bench.StepUntil([] { return !Bundles().tipPanel().IsCanUse(); }, 1));
      ResourceLoadComponent::Instance().LoadAssetBundleAsync({.assetBundleNames = {"cardsystem"}});
    } else {
      ASSERT_EQ(BundleCache::Store("cardsystem", SomeArchive()), "");
      queue.LaunchProcess();
    }
    bench.Step(10);
    EXPECT_TRUE(Bundles().tipPanel().IsCanUse());
    EXPECT_FALSE(queue.IsHaveProcess());
    // Left in the cache, the bundle would keep the second pass from making an offer at all.
    BundleCache::Clear("cardsystem");
  }
}

TEST(Bundles, ASpinnerCoversALoadThatTakesTime) {
  TestBench bench;
  int loaded = 0;
  auto load = [&] {
    Bundles().LoadAssetAsync<Sprite>(
        "chooseicon", "ChooseIcon/ChooseIcon_2", [&](auto) { ++loaded; }, nullptr, true);
  };
  // The first load needs some frames, so the cover has to be up as soon as the call returns.
  load();
  Object* cover = Bundles().object->GetBelow<LoadingProcess>()->loadingPanel.Get();
  EXPECT_TRUE(cover->Active());
  ASSERT_TRUE(bench.StepUntil([&] { return loaded == 1; }, 5));
  EXPECT_FALSE(cover->Active());
  load();  // at hand now
  // No frame has passed since the call: the callback ran inside it, and the cover must not be left
  // behind.
  EXPECT_EQ(loaded, 2);
  EXPECT_FALSE(cover->Active());
}

TEST(Bundles, NamesFromOutsideNeverBecomePaths) {
  TestBench bench;
  // The first name is in the list of bundles and is refused all the same, so being listed is not
  // enough.
  Know({Download("../../escape", ABLevelType::Level0), Download("plain", ABLevelType::Level0)});
  EXPECT_EQ(BundleCache::Store("plain", SomeArchive()), "");
  // Store answers with the text of an error, and an empty text means that it worked.
  EXPECT_NE(BundleCache::Store("../../escape", SomeArchive()), "");
  EXPECT_NE(BundleCache::Store("unlisted", SomeArchive()), "");
  // Must not reach the folder above: plain is still there a few lines on.
  BundleCache::Clear("..");
  EXPECT_FALSE(BundleCache::ClearAssetBundleCache("plain", ".."));
  // A hash that no stored build has is accepted and leaves the current build alone. The bundle
  // goes only when its own hash is given, as below.
  EXPECT_TRUE(BundleCache::ClearAssetBundleCache("plain", "older"));
  EXPECT_TRUE(BundleCache::Has("plain"));
  EXPECT_FALSE(Bundles().CheckAssetPackAvailable("../resources"));
  BundleCache::ClearAssetBundleCache("plain", BundleCache::GetAssetBundleHash("plain"));
  EXPECT_FALSE(BundleCache::Has("plain"));
}

TEST(Bundles, ThingsComeOutOfShippedAndOfDownloadedBundles) {
  TestBench bench;
  Know({Download("fetched", ABLevelType::Level0)});
  ASSERT_EQ(BundleCache::Store("fetched", SomeArchive()), "");
  int loaded = 0, failed = 0;
  auto count = [&](Object& made) { loaded += made.Parent() == nullptr; };
  auto fail = [&] { ++failed; };
  EXPECT_TRUE(Bundles().LoadObject("gameui", "Ghost", nullptr));
  // True means that there was something to wait for. Once the bundle is in memory the same call
  // returns false.
  EXPECT_TRUE(Bundles().WaitUntilLoaded(
      "fetched", [&] { ++loaded; }, fail));
  Bundles().LoadObjectAsync("fetched", "Ghost", count, fail);
  bench.Step(5);
  // One from the wait for the bundle and one from the object made out of it, which counts only if
  // it has no parent.
  EXPECT_EQ(loaded, 2);
  EXPECT_FALSE(Bundles().WaitUntilLoaded("fetched", nullptr, nullptr));
  // Two ways to fail, each told once: a bundle that lacks the thing, and a bundle that is in no
  // list.
  Bundles().LoadObjectAsync("fetched", "Nothing", count, fail);
  Bundles().LoadObjectAsync("unlisted", "Ghost", count, fail);
  bench.Step(5);
  EXPECT_EQ(failed, 2);

  Bundles().UnloadUnUsedAssetbundle(true);
  EXPECT_FALSE(Bundles().CheckAssetBundleIsInMemory("fetched"));
  Bundles().UnloadAssetBundle("uicommon", true);
  // This one stays in memory although its unloading was asked for, and it is found whatever the
  // capitals in its name.
  EXPECT_TRUE(Bundles().CheckAssetBundleIsInMemory("UICommon"));
  EXPECT_TRUE(bench.TakeError("fetched:Nothing"));
}

TEST(Bundles, WhoOnlyLooksForAMissingBundleHearsNothing) {
  TestBench bench;
  Know({Download("missing", ABLevelType::Level0)});
  int told = 0;
  auto tell = [&] { ++told; };
  // Looking returns nothing and calls neither callback, even some frames later. LoadObject below,
  // in contrast, reports the failure before it returns.
  EXPECT_FALSE(Bundles().GetAssetBundle("missing", tell, tell));
  bench.Step(3);
  EXPECT_EQ(told, 0);
  EXPECT_FALSE(Bundles().LoadObject("missing", "Ghost", nullptr, nullptr, tell));
  EXPECT_EQ(told, 1);
}

TEST(Bundles, ADownloadThatIsGivenUpBringsNothingAndFailsInTime) {
  TestBench bench;
  Know({Download("big", ABLevelType::Level0)});
  ContentServer server(ContentServer::Whole);
  int failed = 0;
  ResourceLoadComponent::Instance().LoadAssetBundleAsync(
      {.assetBundleNames = {"big"}, .failAction = [&] { ++failed; }, .timeout = 30});
  // Starts the download by hand, without a whole frame of the bench, so that it can be given up
  // before its answer is taken in.
  DownloadComponent::Instance().Frame();
  Bundles().GetUsedDownloader("big").AttemptCancelAssetBundleRequest("big");
  // Nobody answers an order whose request was given up, so the timeout of 30 seconds has to end
  // it, and it must fail just once.
  bench.Step(33, 1);
  EXPECT_EQ(failed, 1);
  EXPECT_FALSE(Bundles().CheckAssetPackAvailable("big"));
}

TEST(Bundles, APanelOutOfABundleTakesItsTurnAmongThePopups) {
  TestBench bench;
  auto& panel = Object::Create("Opener")->Add<AssetBundleInstantiate>();
  panel.assetBundleName = "gameui";
  panel.prefabName = "Ghost";
  panel.isProcess = true;
  ProcessManager& queue = ProcessManager::Instance();
  panel.ActiveInstantiate();
  bench.Step(3);
  ASSERT_TRUE(panel.target);
  EXPECT_EQ(panel.object->ChildCount(), 1);
  EXPECT_TRUE(queue.GetProcessForType("Ghost"));

  // Hiding the panel ends its turn, or the queue would stay busy.
  panel.target->SetActive(false);
  bench.Step(3);
  EXPECT_FALSE(queue.IsHaveProcess());
  bench.Step(2, 1);
  // The second opening shows the object made before, so there is still one child.
  panel.ActiveInstantiate();
  EXPECT_TRUE(panel.target->Active());
  EXPECT_EQ(panel.object->ChildCount(), 1);
  // A panel that is destroyed while open must give up its turn as well.
  Destroy(panel.target);
  bench.Step(3);
  EXPECT_FALSE(queue.IsHaveProcess());
}

TEST(Bundles, AButtonStaysGreyUntilItsBundleHasCome) {
  TestBench bench;
  Know({Download("chest", ABLevelType::Level0)});
  Object* object = Object::CreateAsleep("Button", nullptr);
  auto& image = object->Add<Image>();
  object->Add<AssetBundleGrayButton>().targetABName = "chest";
  object->Activate();
  bench.Step();
  EXPECT_FALSE(image.material.IsPlain());
  ASSERT_EQ(BundleCache::Store("chest", SomeArchive()), "");
  // Nothing tells the button that the bundle was stored. It notices by itself within this half
  // second.
  bench.Step(1, 0.5);
  EXPECT_TRUE(image.material.IsPlain());
}
