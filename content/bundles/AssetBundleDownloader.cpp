/*
 * Turns a BundleOrder into a routine that walks its bundles in order: it works out each address,
 * fetches what the cache lacks, opens it if the order says so, and runs one of the order's two
 * actions at the end. Addresses come from the JSON list BundleEndpoints, looked up by downloader
 * type. Progress and total size are written into AssetBundleManager, which in turn learns here
 * which downloader served a bundle. A small manager at the end picks the current downloader by a
 * remote setting.
 */
#include "content/bundles/AssetBundleDownloader.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/bundle_ui/AssetBundleTipPanel.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/BundleCache.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Str.h"
#include "engine/services/WebRequest.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/DelegateX.h"

namespace {

constexpr double kMegabyte = 1 << 20;
constexpr int kSizeQuerySeconds = 60;

// What stands before and after a bundle's name; {0} is the version of the build.
struct Endpoint {
  std::string Prefix, Suffix;
  FIELDS(Endpoint, Prefix, Suffix)
};
struct EndpointList {
  std::map<DownloaderType, Endpoint> endpoints;
  FIELDS(EndpointList, endpoints)
};
// When the list can't be read the map stays empty. Uri then answers an empty string for every
// bundle, and each download ends as a failure.
struct Endpoints : EndpointList {
  Endpoints() {
    auto read = JsonUtil::LoadRemoteAbleJson<EndpointList>("BundleEndpoints");
    if (read) endpoints = std::move(read->endpoints);
  }
};
StaticObject<Endpoints> addresses;

// The addresses are taken by value, because the routine outlives the call that starts it. Servers
// are asked one after the other. One that fails is left out of the sum, and if nothing was learned
// the manager's old total stays.
Routine QuerySizes(std::vector<std::string> addresses) {
  double bytes = 0;
  for (const std::string& address : addresses) {
    WebRequest request = WebRequest::Head(address, kSizeQuerySeconds);
    co_await request;
    if (request.Error() != WebError::None) {
      LogWarning(Str("Error Getting bundle Length: ", request.ErrorText()));
      continue;
    }
    std::string length = request.Header("Content-Length");
    // Upload-Length is read only when Content-Length is missing. A length that is no number counts
    // as 0. Example: lengths of 1048576 and 2097152 bytes add up to a total of 3 megabytes.
    if (length.empty()) length = request.Header("Upload-Length");
    bytes += static_cast<double>(ToNumber<int64_t>(length).value_or(0));
  }
  if (bytes > 0) AssetBundleManager::Instance().TotalAssetPackSize = static_cast<float>(bytes / kMegabyte);
}

void ShowProgress(double part, bool quiet) {
  AssetBundleManager& manager = AssetBundleManager::Instance();
  manager.DownloadProgressVaule = static_cast<float>(part);
  // A quiet order must not get this far, since tipPanel() builds the panel when there is none yet.
  if (!quiet) manager.tipPanel().HandleDownloadProcess(static_cast<float>(part));
}

// Answers what kept it out of the cache.
std::string Receive(const std::string& name, const WebRequest& request) {
  if (request.Error() != WebError::None) return request.ErrorText();
  std::string refusal = BundleCache::Store(name, request.Body());
  return refusal.empty() ? "" : ": " + refusal;
}

}  // namespace

// Example: the prefix "p/{0}/", the version "12", the bundle "card" and the suffix ".ab" give
// "p/12/card.ab". Only the first {0} is replaced, and a prefix without one is used as it is.
// Bundles that are unlisted, shipped or marked as not needed have no address.
std::string AssetBundleDownloaderByUri::Uri(const std::string& assetBundleName) const {
  auto found = addresses->endpoints.find(type_);
  const AssetBundleVersionData* data = AssetBundleDataManager::GetVersionDataByName(assetBundleName);
  if (found == addresses->endpoints.end() || found->second.Prefix.empty() || !data || !data->IsDownload()) return "";
  std::string prefix = found->second.Prefix;
  size_t version = prefix.find("{0}");
  if (version != prefix.npos) prefix.replace(version, 3, AssetBundleDataManager::nowAppVersion());
  return Str(prefix, assetBundleName, found->second.Suffix);
}

// More than a question: it also brings the saved MD5 note in line with the cache, writing it when
// the bundle is there and removing it when not.
bool AssetBundleDownloaderByUri::CheckAssetBundleIsDownloaded(const std::string& assetBundleName) {
  bool isDownloaded = BundleCache::Has(assetBundleName);
  if (isDownloaded) {
    AssetBundleDataManager::RecordABMD5(assetBundleName);
  } else {
    AssetBundleDataManager::RemoveMD5(assetBundleName);
  }
  return isDownloaded;
}

RoutineHandle AssetBundleDownloaderByUri::DownloadAssetBundles(BundleOrder order) {
  // Read before the order is moved away. Only orders marked as downloads are remembered, and a new
  // one stops the one before; plain loads run beside them.
  bool isDownload = order.isDownload;
  if (isDownload) recordRoutine.Stop();
  RoutineHandle routine = AssetBundleManager::Instance().StartRoutine(Download(std::move(order)));
  if (isDownload) recordRoutine = routine;
  return routine;
}

Routine AssetBundleDownloaderByUri::Download(BundleOrder order) {
  const double count = static_cast<double>(order.assetBundleNames.size());
  // In megabytes by the list's sizes, counting only bundles that aren't available yet.
  AssetBundleManager::Instance().TotalAssetPackSize =
      AssetBundleManager::Instance().GetTotalLoadABSize(order.assetBundleNames);
  bool failed = false;
  for (size_t i = 0; i < order.assetBundleNames.size(); ++i) {
    const std::string name = order.assetBundleNames[i];
    if (AssetBundleDataManager::IsStreamAssetAB(name)) {
      // Shipped bundles are never fetched. They can fail the order only when it wants them opened.
      failed |= order.autoAsycLoad && !AssetBundleManager::Instance().GetAssetBundle(name);
      continue;
    }
    bool needDownload = !CheckAssetBundleIsDownloaded(name);
    // Already cached, and either not to be opened or open already: nothing to do and nothing to
    // report.
    if (!needDownload && (!order.autoAsycLoad || Bundle::Find(name))) continue;
    std::string problem;
    if (needDownload) {
      BundleCache::Clear(name);
      std::string uri = Uri(name);
      if (uri.empty()) {
        problem = " Get Uri Fail";
      } else {
        WebRequest request = WebRequest::Get(uri, static_cast<int>(order.timeout));
        // Polled once a frame instead of awaited, so that the bar moves. With two bundles, the
        // second one half done shows (1 + 0.5) / 2 = 0.75.
        while (!request.IsOver()) {
          ShowProgress((i + request.Progress()) / count, order.quiet);
          co_await NextFrame();
        }
        problem = Receive(name, request);
      }
    }
    if (problem.empty() && needDownload) {
      ShowProgress((i + 1) / count, order.quiet);
      if (i + 1 == order.assetBundleNames.size()) co_await NextFrame();  // for the full bar to be seen
    }
    // Asked only now, because frames have passed during the download and somebody else may have
    // opened the bundle meanwhile.
    bool opens = order.autoAsycLoad && !Bundle::Find(name);
    if (problem.empty() && opens && !BundleCache::Open(name)) problem = " Get DownloadHandler AssetBundle is null";
    Report(name, needDownload, opens, problem);
    // A failure doesn't end the loop. The remaining bundles still get their turn, and the fail
    // action runs once, after the last.
    failed |= !problem.empty();
  }
  DelegateX::InvokeSafely(failed ? order.failAction : order.successAction);
}

void AssetBundleDownloaderByUri::Report(const std::string& name, bool needDownload, bool opens,
                                        const std::string& problem) {
  std::string event = Str(needDownload ? "AssetBundle_Download" : "AssetBundle_Resource",
                          problem.empty() ? "_Success_" : "_Fail_", DownloaderName());
  std::string detail = name + (problem.empty() ? " is Success" : problem);
  Log(problem.empty() ? LogLevel::Info : LogLevel::Warning, Str(AssetBundleManager::LogKey, event, " ", detail));
  if (!problem.empty() || !opens) FirebaseRecordManager::RecordDataByEvent(event, {"Message", detail});
  // A failed bundle gets no MD5 note, no entry for its downloader and no success message to
  // listeners.
  if (!problem.empty()) return;
  if (needDownload) AssetBundleDataManager::RecordABMD5(name);
  // GetUsedDownloader reads this entry later. The pointer stays good because the downloaders live
  // in the map of a singleton, and std::map doesn't move its elements.
  if (!opens) AssetBundleManager::Instance().assetbundleUsedDownerloaderDic[name] = this;
  ClientNotifier::Instance().NotifyAll(
      needDownload ? NotifyType::AssetPack_DownloadSuccess : NotifyType::AssetBundle_LoadSuccess, {name});
}

AssetBundleDownloaderManager::AssetBundleDownloaderManager() {
  // Only these two types get a downloader. NextDownloader asks for no other, so its at() finds an
  // entry.
  for (DownloaderType type : {DownloaderType::RussiaCdn, DownloaderType::Cdn}) AllDownloaders.try_emplace(type, type);
}

bool AssetBundleDownloaderManager::IsRussia() {
  return !ConfigManager::Instance().GetValue<bool>(RemoteConfigType::If_Only_Use_AdmobSDK);
}

IAssetBundleDownloader& AssetBundleDownloaderManager::CurDownloader() {
  return curDownloader ? *curDownloader : NextDownloader();
}

IAssetBundleDownloader& AssetBundleDownloaderManager::NextDownloader() {
  // The setting is read again on each call, so the choice changes only when the setting has.
  curDownloader = &AllDownloaders.at(IsRussia() ? DownloaderType::RussiaCdn : DownloaderType::Cdn);
  return *curDownloader;
}

// ----- nothing in the game calls these

void AssetBundleDownloaderByUri::StartAssetBundleSizeQuery(const std::vector<std::string>& assetBundleNames) {
  std::vector<std::string> addresses;
  for (const std::string& name : assetBundleNames) {
    std::string uri = Uri(name);
    if (uri.empty()) {
      LogWarning(Str(AssetBundleManager::LogKey, name, " Get Uri Fail"));
      break;
    }
    // An address that comes up twice is asked once, or its size would be added twice.
    if (std::ranges::find(addresses, uri) == addresses.end()) addresses.push_back(std::move(uri));
  }
  AssetBundleManager::Instance().StartRoutine(QuerySizes(std::move(addresses)));
}
