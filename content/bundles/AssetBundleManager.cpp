/*
 * Decides which bundles are needed, when they are fetched and whether the player is asked first.
 * At boot it queues what the player's level calls for and works out the vital bundles that the
 * start may have to wait for. After that a timed step takes the queue one bundle at a time, each
 * outcome scheduling the next step. Downloads that need consent go through a dialog, which comes
 * back with a retry when they fail. Orders are handed to ResourceLoadComponent; whether a bundle
 * is there is asked of the downloader that served it.
 */
#include "content/bundles/AssetBundleManager.h"

#include <algorithm>

#include "content/bundle_ui/AssetBundleTipPanel.h"
#include "content/bundle_ui/PopupTurns.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "content/remote/FirebaseInit.h"
#include "content/tables/ChapterTemplateManager.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Device.h"
#include "engine/store/Preferences.h"
#include "foundation/data/CollectionHelper.h"
#include "foundation/player/CommonModel.h"

namespace {

// Seconds.
constexpr double kVitalTimeOut = 90;
constexpr double kAfterPause = 15, kWithoutNetwork = 30, kBetweenDownloads = 10, kLongestDelay = 1000;

constexpr int kManyBundles = 11;
constexpr const char* kBackgroundStep = "DownloadAssetPackInBackground";
constexpr const char* kCardProcess = "CardAssetPackDownload";
constexpr int kCardPriority = 300;

bool Contains(const auto& list, const std::string& name) { return std::ranges::find(list, name) != list.end(); }

void EndCardProcess() { PopupTurns::end(kCardProcess); }

// One that nobody has packed would be fetched for ever.
bool IsUnknown(const std::string& name) { return !AssetBundleDataManager::GetVersionDataByName(name); }

}  // namespace

// Made on first demand, so no scene has to contain it.
AssetBundleManager& AssetBundleManager::Instance() {
  if (!Exists()) Object::Create("AssetBundleManager")->Add<AssetBundleManager>();
  return *PersistentComponentSingleTon::Instance();
}

void AssetBundleManager::Wake() {
  // When Register refuses, this object sets nothing up.
  if (!Register()) return;
  object->GetOrAdd<DownloadComponent>();
  object->GetOrAdd<ResourceLoadComponent>();
  // Comes after both components, since opening a cached bundle goes through ResourceLoadComponent.
  // Common bundles that are missing are offered to the player in the dialog.
  for (const std::string& name : AssetBundleDataManager::GetAllCommonABs())
    GetAssetBundle(name, nullptr, nullptr, true);
}

// ----- the boot

void AssetBundleManager::Init() {
  // Only the first call does anything: VitalAssetBundleDownload, called below, always leaves
  // another state than None.
  if (initializeState != InitializeState::None) return;
  UpdateDownloadQueueInStage();
  VitalAssetBundleDownload();
}

// Fetches nothing itself; it only fills the list and sets the state. The start waits only when
// IfMenuSceneLoadAB is set and something is really missing; otherwise the state is Complete at
// once. The bundle of the player's present chapter counts as vital too.
void AssetBundleManager::VitalAssetBundleDownload() {
  CommonModel& player = CommonModel::Instance();
  Names wanted = player.IfNewUse() ? AssetBundleDataManager::GetNewUseMenuDownloadABs()
                                   : AssetBundleDataManager::GetMenuDownloadABs();
  wanted.push_back(Orbis::Config::ChapterTemplateManager::Instance().GetChapterABName(player.ChapterNum()));
  std::erase_if(wanted, IsUnknown);
  vitalAssetBundleList = GetNeedDownLoadABs(wanted);
  bool waits = CommonModel::IfMenuSceneLoadAB && !vitalAssetBundleList.empty();
  initializeState = waits ? InitializeState::Wait_Download : InitializeState::Complete;
}

// A second call during the download is ignored, or the same bundles would be ordered twice. They
// are only brought into the cache here, not opened.
void AssetBundleManager::SetVitalAssetBundlesDownloadState() {
  if (initializeState == InitializeState::Downloading) return;
  initializeState = InitializeState::Downloading;
  // Whatever comes of it, the game starts: what is missing is fetched later.
  Action go = [this] { SetAssetBundleDownloadComplete(); };
  ResourceLoadComponent::Instance().LoadAssetBundleAsync({.assetBundleNames = vitalAssetBundleList,
                                                          .priority = kVital,
                                                          .autoAsycLoad = false,
                                                          .successAction = go,
                                                          .failAction = go,
                                                          .timeout = kVitalTimeOut});
}

// ----- the background

void AssetBundleManager::UpdateDownloadQueueInStage() {
  // Menu bundles come first, then the others by level mark and order; a name in both lists keeps
  // its earlier place. Calling this again only adds to the queue's end what isn't in it yet.
  int level = CommonModel::Instance().NowLevel();
  Names wanted = AssetBundleDataManager::GetMenuDownloadABs();
  for (std::string& name : AssetBundleDataManager::GetlAllNeedDownLoadABListAndOrderByLevel(level)) {
    if (!Contains(wanted, name)) wanted.push_back(std::move(name));
  }
  int downloaded = 0;
  for (const std::string& name : wanted) {
    if (IsUnknown(name) || AssetBundleDataManager::IsStreamAssetAB(name) || Contains(needDownloadAssetPackQueue, name))
      continue;
    if (GetUsedDownloader(name).CheckAssetBundleIsDownloaded(name)) {
      ++downloaded;
    } else {
      needDownloadAssetPackQueue.push_back(name);
    }
  }
  // Reported only from the 12th cached bundle on, as 11 isn't enough. Moving the setting from 1 to
  // 2 keeps the event from being sent again on the next call. Bundles still in the queue aren't
  // counted.
  if (downloaded <= kManyBundles || Preferences::GetInt("NewPlayerDynamicDownload") != 1) return;
  Preferences::SetInt("NewPlayerDynamicDownload", 2);
  FirebaseInit::RecordMessageByEventWithParameter("NewPlayerDownloadFinish",
                                                  {"nowLevel", Str(Preferences::GetInt("NowLevel"))});
}

// A pause doesn't stop a download that is running; it only makes the next step return without
// scheduling another. Resuming therefore has to start the chain again, 15 seconds later.
void AssetBundleManager::PauseDownloadAssetPackInBackground(bool isPause) {
  isBackgroundDownloadPause = isPause;
  if (!isPause) RefreshDownloadAssetPackInBackground(kAfterPause);
}

void AssetBundleManager::RefreshDownloadAssetPackInBackground(double time) {
  CallAfter(kBackgroundStep, time, [this] { DownloadAssetPackInBackground(); });
}

void AssetBundleManager::DownloadAssetPackInBackground() {
  // Ends the chain: no further step is scheduled from here. Without a network, by contrast, the
  // step is tried again after 30 seconds.
  if (Scenes::ActiveName() == "menu") return;
  if (!Device::IsReachable()) return RefreshDownloadAssetPackInBackground(kWithoutNetwork);
  if (isBackgroundDownloadPause) return;
  std::deque<std::string>& queue = needDownloadAssetPackQueue;
  while (!queue.empty() && CheckAssetPackAvailable(queue.front())) queue.pop_front();
  if (queue.empty() || DownloadComponent::Instance().IsDownloading(queue.front())) return;
  // A copy, because the actions below run later, when the queue's front may be another bundle or
  // gone. For the same reason they erase by name.
  std::string name = queue.front();
  // Worked out before the attempt, so a failure of this attempt lengthens the pause only after the
  // next one.
  double delay = GetDownDelayTime(name);
  auto succeed = [=, this] {
    std::erase(needDownloadAssetPackQueue, name);
    RefreshDownloadAssetPackInBackground(delay);
  };
  auto fail = [=, this] {
    ++recordDownloadFailTimes[name];
    std::erase(needDownloadAssetPackQueue, name);
    // Goes to the back, so that a bundle that keeps failing doesn't hold up the others.
    needDownloadAssetPackQueue.push_back(name);
    RefreshDownloadAssetPackInBackground(delay);
  };
  ResourceLoadComponent::Instance().LoadAssetBundleAsync({.assetBundleNames = {name},
                                                          .priority = kBackground,
                                                          .autoAsycLoad = false,
                                                          .successAction = succeed,
                                                          .failAction = fail,
                                                          .downloader = &GetUsedDownloader(name)});
}

// Ten seconds for each failure so far, at least 10 and at most 1000: none or one gives 10, three
// give 30, a hundred or more give 1000.
double AssetBundleManager::GetDownDelayTime(const std::string& abName) const {
  int failures = CollectionHelper::Get(recordDownloadFailTimes, abName);
  return std::min(kBetweenDownloads * std::max(failures, 1), kLongestDelay);
}

// ----- what is there

bool AssetBundleManager::CheckAssetPackAvailable(const std::string& abName) {
  if (AssetBundleDataManager::IsStreamAssetAB(abName)) return true;
  IAssetBundleDownloader& downloader = GetUsedDownloader(abName);
  // Being in the cache isn't enough. The downloader must also have an address for it, so a cached
  // bundle that has left the list, or is marked there as not needed, counts as missing.
  return downloader.CheckAssetBundleIsDownloaded(abName) && downloader.CheckAssetBundleIsReachable(abName);
}

// True for an empty list.
bool AssetBundleManager::CheckAssetPackAvailable(const Names& abNames) {
  return std::ranges::all_of(abNames, [this](const std::string& name) { return CheckAssetPackAvailable(name); });
}

// Keeps the order and any duplicates of the list; empty names are dropped.
std::vector<std::string> AssetBundleManager::GetNeedDownLoadABs(const Names& abList) {
  Names needed = abList;
  std::erase_if(needed, [this](const std::string& name) { return name.empty() || CheckAssetPackAvailable(name); });
  return needed;
}

float AssetBundleManager::GetTotalLoadABSize(const Names& abList) {
  return AssetBundleDataManager::TotalLoadABSize(GetNeedDownLoadABs(abList));
}

// A bundle stays with the downloader that last delivered it, as noted in
// AssetBundleDownloaderByUri::Report. Others go to the current one, which may change after a
// failure.
IAssetBundleDownloader& AssetBundleManager::GetUsedDownloader(const std::string& assetBundleName) {
  auto found = assetbundleUsedDownerloaderDic.find(assetBundleName);
  return found != assetbundleUsedDownerloaderDic.end() ? *found->second
                                                       : AssetBundleDownloaderManager::Instance().CurDownloader();
}

// ----- with the player's consent

AssetBundleTipPanel& AssetBundleManager::tipPanel() {
  // Built on first use from "uicommon", a bundle that unloading leaves open, and then kept under
  // the manager's object.
  if (!test1) {
    Object* panel = LoadObject("uicommon", "AssetBundleTipPanel", object);
    test1 = panel ? panel->Get<AssetBundleTipPanel>() : nullptr;
  }
  return *test1;
}

// Nothing is fetched here. The order is copied into both callbacks, since the player answers long
// after this has returned. The panel changes to its downloading state before the load starts, so
// it is ready for the first progress.
void AssetBundleManager::OfferDownload(const BundleOrder& order, AssetBundleTipState state) {
  auto download = [this, order] {
    tipPanel().SetCurrentState(AssetBundleTipState::Downloading);
    ResourceLoadComponent::Instance().LoadAssetBundleAsync(order);
  };
  auto show = [=, this] { tipPanel().ShowTip(order.assetBundleNames, state, download, order.failAction); };
  PopupTurns::takeNow(PopupTurns::kTipPanel, show);
}

// Only brings the bundles into the cache, unlike ShowLoadTip, whose order also opens its single
// bundle.
void AssetBundleManager::CheckAssetPackBatchDownloaded(const Names& abNames, bool isAutoNextDownLoader,
                                                       Action completeAction, Action closeAction, double timeOut) {
  OfferDownload({.assetBundleNames = abNames,
                 .priority = kVital,
                 .quiet = false,
                 .autoAsycLoad = false,
                 .isAutoNextDownLoader = isAutoNextDownLoader,
                 .successAction = std::move(completeAction),
                 .failAction = std::move(closeAction),
                 .timeout = timeOut},
                AssetBundleTipState::ShowNeedDownload);
}

void AssetBundleManager::ShowLoadTip(const std::string& abName, Action successAction, Action failAction) {
  OfferDownload({.assetBundleNames = {abName},
                 .quiet = false,
                 .successAction = std::move(successAction),
                 .failAction = std::move(failAction),
                 .downloader = &GetUsedDownloader(abName)},
                AssetBundleTipState::ShowNeedDownload);
}

void AssetBundleManager::ShowDownloadSuccess(const BundleOrder& order) {
  if (!order.quiet) tipPanel().CloseIfShown();
  DelegateX::InvokeSafely(order.successAction);
}

// A quiet order simply fails. Otherwise failAction isn't run yet: it travels with the copied order
// into a new dialog that offers another try, and that order can come back here if it fails again.
void AssetBundleManager::ShowDownloadFailedTip(const BundleOrder& order) {
  if (order.quiet) return DelegateX::InvokeSafely(order.failAction);
  tipPanel().CloseIfShown();
  BundleOrder again = order;
  again.priority = kOnDemand;
  // Without the flag the retry keeps the downloader named in the order.
  if (order.isAutoNextDownLoader) again.downloader = &AssetBundleDownloaderManager::Instance().NextDownloader();
  OfferDownload(again, AssetBundleTipState::DownloadFailed);
}

// ----- cards

bool AssetBundleManager::CheckCardAssetPacksAllDownloaded() {
  return CheckAssetPackAvailable(AssetBundleDataManager::GetAllCardABs());
}

// True only when no card bundle is missing, and completeAction has then already run. Otherwise the
// answer is false, and without showTip nothing more happens. After a click the dialog is offered
// at once; unasked, it waits for its turn among the popups.
bool AssetBundleManager::CheckCardAssetPacksAllDownloaded(Action completeAction, bool showTip, bool btnClick) {
  Names missing = GetNeedDownLoadABs(AssetBundleDataManager::GetAllCardABs());
  if (missing.empty()) {
    DelegateX::InvokeSafely(completeAction);
    return true;
  }
  if (showTip && btnClick) CheckAssetPackBatchDownloaded(missing, true, completeAction);
  if (showTip && !btnClick) {
    // The turn has to be given back on both ways out, here after success and through
    // EndCardProcess when the offer is closed, or the process would keep its turn.
    auto complete = [=] {
      DelegateX::InvokeSafely(completeAction);
      EndCardProcess();
    };
    PopupTurns::waitForTurn(
        kCardProcess, [=, this] { CheckAssetPackBatchDownloaded(missing, true, complete, EndCardProcess); },
        kCardPriority);
  }
  return false;
}

// Needs both fixed bundles and at least one of the other card bundles. With "cardsystem" and
// "cardentrance" cached but no other, the answer is false; it is also false when the list has no
// others.
bool AssetBundleManager::CanGetCardReward() {
  Names cards = AssetBundleDataManager::GetAllCardABs();
  std::erase_if(cards, [](const std::string& name) { return name == "cardsystem" || name == "cardentrance"; });
  return CheckAssetPackAvailable(Names{"cardsystem", "cardentrance"}) &&
         std::ranges::any_of(cards, [this](const std::string& name) { return CheckAssetPackAvailable(name); });
}
