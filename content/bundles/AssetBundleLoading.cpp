// The manager's other half: what it takes out of bundles, and when it closes them.
#include <algorithm>

#include "content/bundle_ui/PopupTurns.h"
#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "engine/core/Utf8.h"
#include "engine/draw/Sprite.h"

namespace {

// Bundles that UnloadAssetBundle leaves open whatever it is told. The two names are compared
// exactly, in lower case; an unlisted bundle is protected only by them.
bool IsProtected(const std::string& name) {
  const AssetBundleVersionData* data = AssetBundleDataManager::GetVersionDataByName(name);
  return name == "audio" || name == "uicommon" || (data && data->AbType == ABType::Common);
}

}  // namespace

Bundle* AssetBundleManager::CheckAssetBundleIsInMemory(std::string_view abName) const {
  return Bundle::Find(Lowered(abName));
}

// An open or shipped bundle is answered at once, with its action run inside the call. A cached one
// is opened later: the answer is null and an action follows. One still to be fetched needs the
// player's consent through the dialog; without isShowDownloadTip the answer is null and neither
// action runs. An unlisted bundle, asked for with the dialog, runs failAction at once.
Bundle* AssetBundleManager::GetAssetBundle(const std::string& abName, const Action& successAction,
                                           const Action& failAction, bool isShowDownloadTip) {
  if (abName.empty()) {
    LogError(Str(LogKey, " is Null! NULLABNAME"));
    return nullptr;
  }
  Bundle* bundle = CheckAssetBundleIsInMemory(abName);
  if (!bundle && AssetBundleDataManager::IsStreamAssetAB(abName)) {
    bundle = Bundle::Open(Bundle::ShippedPath(abName));
  } else if (!bundle && CheckAssetPackAvailable(abName)) {
    ResourceLoadComponent::Instance().LoadAssetBundleAsync({.assetBundleNames = {abName},
                                                            .successAction = successAction,
                                                            .failAction = failAction,
                                                            .downloader = &GetUsedDownloader(abName)});
    return nullptr;
  } else if (!bundle && !isShowDownloadTip) {
    return nullptr;
  } else if (!bundle && AssetBundleDataManager::GetVersionDataByName(abName)) {
    ShowLoadTip(abName, successAction, failAction);
    return nullptr;
  }
  DelegateX::InvokeSafely(bundle ? successAction : failAction);
  return bundle;
}

// Like GetAssetBundle, but it never offers a download: what is neither open, shipped nor cached
// fails at once. A shipped bundle is handed back directly, so reCheckAction isn't passed on for
// it; for a cached one the answer is null and reCheckAction is passed on to run after the load.
Bundle* AssetBundleManager::BundleFor(const std::string& abName, const Action& reCheckAction,
                                      const Action& failAction) {
  if (Bundle* bundle = CheckAssetBundleIsInMemory(abName)) return bundle;
  if (AssetBundleDataManager::IsStreamAssetAB(abName)) return GetAssetBundle(abName, nullptr, failAction);
  if (CheckAssetPackAvailable(abName)) return GetAssetBundle(abName, reCheckAction, failAction);
  LogWarning(Str(LogKey, abName, " ABAsset is Not Available!"));
  DelegateX::InvokeSafely(failAction);
  return nullptr;
}

void AssetBundleManager::FailWithoutRequest(const std::string& targetName, const Action& failAction) {
  DelegateX::InvokeSafely(failAction);
  LogWarning(Str(LogKey, targetName, " AssetBundle request is null"));
}

Routine AssetBundleManager::AwaitLoad(AssetLoad load, bool showLoadingPanel, Action then) {
  // Kept in a variable, because the load is over after the wait and the same question would then
  // get another answer. The count and the spinner would no longer be taken back.
  bool covers = showLoadingPanel && !load.IsOver();
  // Overlapping loads share one spinner. With two of them the count goes 0, 1, 2 and back to 0:
  // the first shows it, and only the last to finish hides it.
  if (covers && coveredLoads++ == 0) PopupTurns::showSpinner(LoadingBg(), true);
  co_await load;
  if (covers && --coveredLoads == 0) PopupTurns::showSpinner(LoadingBg(), false);
  then();
}

Object& AssetBundleManager::LoadingBg() {
  if (!loadingBg) loadingBg = Instantiate(Assets::Load<Template>("Panels/LoadingProcess"), object);
  return *loadingBg;
}

// Shipped bundles are opened on the spot. Those that aren't shipped, or are but wouldn't open, go
// into one common order. When nothing is left over, recheckAction runs before this returns.
void AssetBundleManager::LoadAssetBundlesToMemoryAsync(const Action& recheckAction, const Action& failAction,
                                                       const Names& names) {
  Names missing;
  for (const std::string& name : names) {
    if (CheckAssetBundleIsInMemory(name)) continue;
    if (!AssetBundleDataManager::IsStreamAssetAB(name) || !GetAssetBundle(name)) missing.push_back(name);
  }
  if (missing.empty()) return DelegateX::InvokeSafely(recheckAction);
  ResourceLoadComponent::Instance().LoadAssetBundleAsync(
      {.assetBundleNames = missing, .successAction = recheckAction, .failAction = failAction});
}

// False means the bundle is open and the caller can go on. True means it must stop here: the
// bundle is on its way, offered to the player, or has failed. A shipped bundle is opened at once,
// so it gives true only when that fails.
bool AssetBundleManager::WaitUntilLoaded(const std::string& bundleName, const Action& reActive,
                                         const Action& failAction, bool needShowDownLoadTip) {
  if (CheckAssetBundleIsInMemory(bundleName)) return false;
  if (AssetBundleDataManager::IsStreamAssetAB(bundleName)) return !GetAssetBundle(bundleName, nullptr, failAction);
  // An unlisted bundle doesn't count as one to fetch, so its failAction is passed on and the
  // caller hears of the failure.
  bool isToFetch = AssetBundleDataManager::GetVersionDataByName(bundleName) && !CheckAssetPackAvailable(bundleName);
  // The player may fetch it in any case; only who asked for the dialog is called when it has come.
  if (!isToFetch || needShowDownLoadTip) {
    GetAssetBundle(bundleName, reActive, failAction, true);
  } else {
    GetAssetBundle(bundleName, nullptr, nullptr, true);
  }
  return true;
}

// Stops at the first bundle that isn't open, so one is requested at a time. The ones behind it are
// looked at when the caller asks again, for example from reActive. An empty list needs no waiting.
bool AssetBundleManager::WaitUntilLoaded(const Names& bundleNames, const Action& reActive, const Action& failAction) {
  return std::ranges::any_of(bundleNames,
                             [&](const std::string& name) { return WaitUntilLoaded(name, reActive, failAction); });
}

void AssetBundleManager::UnloadAssetBundle(const std::string& abName, bool unloadAllLoadedObjects) {
  UnloadAssetBundle(Names{Lowered(abName)}, unloadAllLoadedObjects);
}

// Names are looked up as given; the overload for a single name lowers it first. Bundles that
// aren't open are skipped. The sweep for unused assets runs once after the whole list, and only
// when the loaded objects are to go too.
void AssetBundleManager::UnloadAssetBundle(const Names& abList, bool unloadAllLoadedObjects) {
  for (const std::string& name : abList) {
    Bundle* bundle = Bundle::Find(name);
    if (bundle && !IsProtected(name)) bundle->Unload(!unloadAllLoadedObjects);
  }
  if (unloadAllLoadedObjects) Assets::UnloadUnused();
}

// Closes every open bundle that isn't protected. The names are gathered first, so that the walk
// over the open bundles has ended before one of them is closed.
void AssetBundleManager::UnloadUnUsedAssetbundle(bool isLoadCurObjs) {
  Names open;
  for (Bundle* bundle : Bundle::All()) open.push_back(bundle->Name());
  UnloadAssetBundle(open, isLoadCurObjs);
}

// Levels are asked for one at a time, with long pauses.
Asset<TextAsset> AssetBundleManager::LoadLevelAsset(const std::string& levelName) {
  // Each level is kept here once loaded, so asking again doesn't open the bundle. A failed load
  // leaves an empty entry, which is tried anew next time.
  Asset<TextAsset>& level = dict[levelName];
  if (level) return level;
  level = LoadAsset<TextAsset>("level", levelName);
  UnloadAssetBundle("level", false);
  return level;
}

// Null means that nothing was made in this call. Both actions are handed to LoadAsset, so they
// concern the asset and not the finished object.
Object* AssetBundleManager::LoadObject(const std::string& abName, const std::string& targetName, Object* parent,
                                       const Action& reCheckAction, const Action& failAction) {
  Asset<Template> source = LoadAsset<Template>(abName, targetName, reCheckAction, failAction);
  if (source) return Instantiate(source, parent);
  LogWarning(Str(LogKey, "asset is null! TargetName==", targetName, ", of the bundle ", abName));
  return nullptr;
}

void AssetBundleManager::LoadObjectAsync(const std::string& abName, const std::string& targetName,
                                         std::function<void(Object&)> successAction, const Action& failAction,
                                         Object* parent) {
  // A parent that goes meanwhile takes what would have come with it.
  bool hasParent = parent;
  auto place = [=, parent = Ref(parent)](const Asset<Template>& source) {
    if (hasParent && !parent) return DelegateX::InvokeSafely(failAction);
    Object* made = Instantiate(source, parent.Get());
    made->SetLocalAngles({});
    DelegateX::InvokeSafely(successAction, *made);
  };
  LoadAssetAsync<Template>(abName, targetName, place, failAction);
}

Asset<Sprite> AssetBundleManager::GetABAtlasSpriteAsync(const std::string& abName, const std::string& atlas,
                                                        const std::string& sprite,
                                                        const std::function<void(Asset<Sprite>)>& callback,
                                                        const Action& failAction) {
  auto now = std::make_shared<Asset<Sprite>>();  // filled inside the call when the picture is at hand
  // Shared between this call and the callback, which may run long after the call has returned. If
  // the sprite comes only then, the answer here is empty and the callback alone delivers it.
  auto take = [=](const Asset<Sprite>& found) {
    *now = found;
    DelegateX::InvokeSafely(callback, found);
  };
  LoadAssetAsync<Sprite>(abName, Str(atlas, "/", sprite), take, failAction);
  return *now;
}

// ----- nothing in the game calls these

Asset<Sprite> AssetBundleManager::GetABAtlasSprite(const std::string& abName, const std::string& atlas,
                                                   const std::string& sprite,
                                                   const std::function<void(Asset<Sprite>)>& callback) {
  // A sprite is named by atlas and picture, as in "cards/ace" for the picture "ace" of the atlas
  // "cards". Without a find the callback isn't run.
  Asset<Sprite> found = LoadAsset<Sprite>(abName, Str(atlas, "/", sprite));
  if (found) DelegateX::InvokeSafely(callback, found);
  return found;
}
