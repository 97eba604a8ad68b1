// The way to all content that lies in bundles: it makes them be there, in the background or with the player's consent,
// and takes things out of them.
//
//   AssetBundleManager& bundles = AssetBundleManager::Instance();
//   bundles.LoadObjectAsync("cardsystem", "CardPanel", [](Object& panel) { ... }, nullptr, canvas);
//
// Most bundles ship with the game. Of one that doesn't, what is asked for at once answers none, and an action is called
// when it has come.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "content/bundles/AssetBundleDownloader.h"
#include "engine/assets/Bundle.h"
#include "engine/objects/Template.h"
#include "foundation/runtime/DelegateX.h"

class AssetBundleTipPanel;
class Sprite;
enum class AssetBundleTipState;

class AssetBundleManager : public PersistentComponentSingleTon<AssetBundleManager> {
 public:
  static constexpr std::string_view LogKey = "#AssetBundleManager# ";
  // How urgent an order is.
  static constexpr int kVital = 101, kOnDemand = 100, kBackground = 1;
  using Action = std::function<void()>;
  using Names = std::vector<std::string>;

  // Made at its first use; survives scene changes.
  static AssetBundleManager& Instance();
  static bool Exists() { return PersistentComponentSingleTon::Instance(); }

  // ----- the boot: the game may start when the state is complete
  void Init();
  bool IsWaiting() const { return initializeState == InitializeState::Wait_Download; }  // for a word of the boot screen
  bool IsCompleteState() const { return initializeState == InitializeState::Complete; }
  void SetVitalAssetBundlesDownloadState();                                               // begin the download
  void SetAssetBundleDownloadComplete() { initializeState = InitializeState::Complete; }  // go on without
  float DownloadProgressVaule = 0;                                                        // 0 to 1
  float TotalAssetPackSize = 0;                                                           // in megabytes

  // ----- the background, while the player plays
  void UpdateDownloadQueueInStage();  // after a new level was won
  void PauseDownloadAssetPackInBackground(bool isPause);
  void RefreshDownloadAssetPackInBackground(double time);

  // ----- what is there
  bool CheckAssetPackAvailable(const std::string& abName);
  bool CheckAssetPackAvailable(const Names& abNames);
  Names GetNeedDownLoadABs(const Names& abList);
  float GetTotalLoadABSize(const Names& abList);  // in megabytes, still to come
  IAssetBundleDownloader& GetUsedDownloader(const std::string& assetBundleName);
  std::map<std::string, IAssetBundleDownloader*> assetbundleUsedDownerloaderDic;

  // ----- with the player's consent
  AssetBundleTipPanel& tipPanel();
  void CheckAssetPackBatchDownloaded(const Names& abNames, bool isAutoNextDownLoader, Action completeAction,
                                     Action closeAction = nullptr, double timeOut = 0);
  void ShowLoadTip(const std::string& abName, Action successAction, Action failAction);
  void ShowDownloadSuccess(const BundleOrder& order);
  void ShowDownloadFailedTip(const BundleOrder& order);

  // ----- cards
  bool CheckCardAssetPacksAllDownloaded();
  bool CheckCardAssetPacksAllDownloaded(Action completeAction, bool showTip, bool btnClick);
  bool CanGetCardReward();

  // ----- bundles themselves; pointers hold until the bundle is unloaded
  // Null when it isn't open now: one of the actions is called once that is settled. None is for a bundle that would
  // have to be downloaded, unless the player is asked.
  Bundle* GetAssetBundle(const std::string& abName, const Action& successAction = nullptr,
                         const Action& failAction = nullptr, bool isShowDownloadTip = false);
  Bundle* CheckAssetBundleIsInMemory(std::string_view abName) const;
  void LoadAssetBundlesToMemoryAsync(const Action& recheckAction, const Action& failAction, const Names& names);
  // True: stop here, reActive will be called.
  bool WaitUntilLoaded(const std::string& bundleName, const Action& reActive, const Action& failAction,
                       bool needShowDownLoadTip = false);
  bool WaitUntilLoaded(const Names& bundleNames, const Action& reActive, const Action& failAction);
  // What the whole game needs stays.
  void UnloadAssetBundle(const std::string& abName, bool unloadAllLoadedObjects);
  void UnloadAssetBundle(const Names& abList, bool unloadAllLoadedObjects);
  void UnloadUnUsedAssetbundle(bool isLoadCurObjs);

  // ----- what lies in them, by the asset's name. reCheckAction is called when it pays to ask again.
  template <class T>
  Asset<T> LoadAsset(const std::string& abName, const std::string& targetName, const Action& reCheckAction = nullptr,
                     const Action& failAction = nullptr) {
    Bundle* bundle = BundleFor(abName, reCheckAction, failAction);
    return bundle ? bundle->Load<T>(targetName) : nullptr;
  }
  // One that is at hand comes inside the call. With `showLoadingPanel` a spinner covers the screen meanwhile.
  template <class T>
  void LoadAssetAsync(const std::string& abName, const std::string& targetName,
                      std::function<void(Asset<T>)> successAction, const Action& failAction = nullptr,
                      bool showLoadingPanel = false) {
    Action load = [=, this] {
      Bundle* bundle = CheckAssetBundleIsInMemory(abName);
      if (!bundle) return FailWithoutRequest(targetName, failAction);
      AssetRequest<T> request = bundle->StartLoad<T>(targetName);
      StartRoutine(AwaitLoad(request, showLoadingPanel, [=] {
        if (!request.Get()) return DelegateX::InvokeSafely(failAction);
        DelegateX::InvokeSafely(successAction, request.Get());
      }));
    };
    if (BundleFor(abName, load, failAction)) load();
  }
  Asset<TextAsset> LoadLevelAsset(const std::string& levelName);
  Object* LoadObject(const std::string& abName, const std::string& targetName, Object* parent,
                     const Action& reCheckAction = nullptr, const Action& failAction = nullptr);
  void LoadObjectAsync(const std::string& abName, const std::string& targetName,
                       std::function<void(Object&)> successAction, const Action& failAction = nullptr,
                       Object* parent = nullptr);
  // A picture of an atlas, which is a folder of the bundle.
  Asset<Sprite> GetABAtlasSpriteAsync(const std::string& abName, const std::string& atlas, const std::string& sprite,
                                      const std::function<void(Asset<Sprite>)>& callback,
                                      const Action& failAction = nullptr);

  void Wake() override;

  // Nothing in the game calls these.
  const std::deque<std::string>& NeedDownloadAssetPackQueue() const { return needDownloadAssetPackQueue; }
  Asset<Sprite> GetABAtlasSprite(const std::string& abName, const std::string& atlas, const std::string& sprite,
                                 const std::function<void(Asset<Sprite>)>& callback = nullptr);

 private:
  ENUM_IN_CLASS(InitializeState, None, Wait_Download, Downloading, Complete)

  void VitalAssetBundleDownload();
  void DownloadAssetPackInBackground();
  double GetDownDelayTime(const std::string& abName) const;
  void OfferDownload(const BundleOrder& order, AssetBundleTipState state);
  // The open bundle; else null, and one of the actions is called.
  Bundle* BundleFor(const std::string& abName, const Action& reCheckAction, const Action& failAction);
  static void FailWithoutRequest(const std::string& targetName, const Action& failAction);
  Routine AwaitLoad(AssetLoad load, bool showLoadingPanel, Action then);
  Object& LoadingBg();

  InitializeState initializeState = InitializeState::None;
  Ref<AssetBundleTipPanel> test1;
  Ref<Object> loadingBg;
  int coveredLoads = 0;  // that it is shown for
  Names vitalAssetBundleList;
  std::deque<std::string> needDownloadAssetPackQueue;
  std::map<std::string, int> recordDownloadFailTimes;
  bool isBackgroundDownloadPause = false;
  std::map<std::string, Asset<TextAsset>> dict;  // the levels that were read
};
