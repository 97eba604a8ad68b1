// Fetches bundles from a server into the cache, and opens those that are there.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/time/Routine.h"
#include "foundation/runtime/Singletons.h"

class IAssetBundleDownloader;

// What somebody wants of some bundles.
struct BundleOrder {
  std::vector<std::string> assetBundleNames;
  int priority = 100;
  bool quiet = true;                 // else the player sees the dialog
  bool autoAsycLoad = true;          // opens them too
  bool isAutoNextDownLoader = true;  // a retry goes to the next downloader
  std::function<void()> successAction{}, failAction{};
  double timeout = 0;                            // seconds; 0: the usual
  IAssetBundleDownloader* downloader = nullptr;  // null: the current one
  bool isDownload = false;                       // it stands in the line of downloads
};

class IAssetBundleDownloader {
 public:
  virtual ~IAssetBundleDownloader() = default;
  virtual int priority() const = 0;
  virtual std::string DownloaderName() const = 0;
  // Runs one of the order's actions at its end; stopping the answered routine gives it up without a word.
  virtual RoutineHandle DownloadAssetBundles(BundleOrder order) = 0;
  virtual bool CheckAssetBundleIsDownloaded(const std::string& assetBundleName) = 0;
  virtual bool CheckAssetBundleIsReachable(const std::string& assetBundleName) = 0;  // it knows an address

  // Nothing in the game calls these.

  // Gives up the last download, whatever it is about; its task then runs out of time.
  virtual void AttemptCancelAssetBundleRequest(const std::string& assetBundleName) = 0;
  // Asks the server, and sets the manager's total once all have answered.
  virtual void StartAssetBundleSizeQuery(const std::vector<std::string>& assetBundleNames) = 0;
};

ENUM(DownloaderType, Cdn = 1, RussiaCdn, FirebaseStorage, CCD, AWS)

// From the addresses that BundleEndpoints.data.json has for its type. Without one it has nothing to offer.
class AssetBundleDownloaderByUri : public IAssetBundleDownloader {
 public:
  explicit AssetBundleDownloaderByUri(DownloaderType type) : type_(type) {}
  int priority() const override { return static_cast<int>(type_); }
  std::string DownloaderName() const override { return ToName(type_); }
  RoutineHandle DownloadAssetBundles(BundleOrder order) override;
  bool CheckAssetBundleIsDownloaded(const std::string& assetBundleName) override;
  bool CheckAssetBundleIsReachable(const std::string& assetBundleName) override {
    return !Uri(assetBundleName).empty();
  }

  std::string Uri(const std::string& assetBundleName) const;  // empty when it has none

  // Nothing in the game calls these.
  void AttemptCancelAssetBundleRequest(const std::string&) override { recordRoutine.Stop(); }
  void StartAssetBundleSizeQuery(const std::vector<std::string>& assetBundleNames) override;

 private:
  Routine Download(BundleOrder order);
  // One that is opened at once is reported only when that fails. The problem is told right behind the name.
  void Report(const std::string& name, bool needDownload, bool opens, const std::string& problem);

  DownloaderType type_;
  RoutineHandle recordRoutine;
};

class AssetBundleDownloaderManager : public SingleTon<AssetBundleDownloaderManager> {
 public:
  AssetBundleDownloaderManager();
  IAssetBundleDownloader& CurDownloader();   // chosen by a remote setting at its first use
  IAssetBundleDownloader& NextDownloader();  // after a failure: chooses anew
  static bool IsRussia();

  // Nothing in the game calls these.
  void SetCurDownloader(IAssetBundleDownloader& downloader) { curDownloader = &downloader; }

 private:
  std::map<DownloaderType, AssetBundleDownloaderByUri> AllDownloaders;
  IAssetBundleDownloader* curDownloader = nullptr;
};
