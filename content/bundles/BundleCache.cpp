/*
 * Files each bundle under its name and hash, such as bundles/cards/ab12/cards.zip for the bundle
 * cards, and checks it against the manifest. BuildOf is the gate for Has, Store and Open: a name
 * without a usable entry stops there. Store tests the content itself, once, before it writes; Has
 * and Open later go by the path and the size.
 */
#include "content/bundles/BundleCache.h"

#include <algorithm>
#include <map>

#include "content/remote/JsonUtil.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"

namespace fs = std::filesystem;

namespace {

struct BundleBuild {
  std::string Hash;  // SHA-256
  int64_t Size = 0;  // in bytes
  FIELDS(BundleBuild, Hash, Size)
};
struct AssetBundleManifest {
  std::map<std::string, BundleBuild> bundles;
  FIELDS(AssetBundleManifest, bundles)
};

// If the manifest can't be read the map stays empty: Has then answers false and Store refuses
// whatever it is given.
struct Manifest : AssetBundleManifest {
  Manifest() {
    auto read = JsonUtil::LoadRemoteAbleJson<AssetBundleManifest>("AssetBundles/assetbundlemanifest");
    if (read) bundles = std::move(read->bundles);
  }
};
StaticObject<Manifest> manifest;

// Names also come from tables and remote settings, and become a part of paths here.
bool IsPlainName(std::string_view name) {
  auto isPlain = [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '-'; };
  return !name.empty() && std::ranges::all_of(name, isPlain);
}

// The hash is tested as well, since PathOf makes a folder of it; an entry with an empty hash
// counts as no entry.
const BundleBuild* BuildOf(const std::string& name) {
  auto found = manifest->bundles.find(name);
  return found != manifest->bundles.end() && IsPlainName(name) && IsPlainName(found->second.Hash) ? &found->second
                                                                                                  : nullptr;
}

fs::path FolderOf(const std::string& name) { return Files::In(Files::Folder::Cache, Str("bundles/", name)); }
fs::path PathOf(const std::string& name, const BundleBuild& build) {
  return FolderOf(name) / build.Hash / Str(name, ".zip");
}

// To remove_all a folder that doesn't exist is no error, so removing what was never there counts
// as success.
bool Remove(const fs::path& folder, std::string_view failure) {
  std::error_code error;
  fs::remove_all(folder, error);
  if (error) LogError(Str(failure, ": ", error.message()));
  return !error;
}

}  // namespace

bool BundleCache::Has(const std::string& name) {
  const BundleBuild* build = BuildOf(name);
  std::error_code error;
  return build && fs::file_size(PathOf(name, *build), error) == static_cast<uintmax_t>(build->Size) && !error;
}

std::string BundleCache::Store(const std::string& name, std::string_view bytes) {
  const BundleBuild* build = BuildOf(name);
  if (!build) return "the build has no such bundle";
  if (bytes.size() != static_cast<size_t>(build->Size))
    return Str("it has ", bytes.size(), " bytes, not ", build->Size);
  if (Digest(DigestKind::Sha256, bytes) != build->Hash) return "its content isn't that of this build";
  // Comes after the checks, so refused bytes leave the stored file alone. The bundle's whole
  // folder goes, and with it the versions of other hashes.
  Clear(name);
  return Files::Write(PathOf(name, *build), bytes) ? "" : "it can't be written";
}

Bundle* BundleCache::Open(const std::string& name) {
  if (!Has(name)) return nullptr;
  Bundle* bundle = Bundle::Open(PathOf(name, *BuildOf(name)));
  // Has looks at the size alone, so a file with damaged content gets this far. Once it is cleared,
  // Has answers false and Store can put a new one in.
  if (!bundle) Clear(name);
  return bundle;
}

bool BundleCache::Clear(const std::string& name) {
  return IsPlainName(name) && Remove(FolderOf(name), Str("删除 ", name, " 失败"));  // "couldn't delete it"
}

// ----- nothing in the game calls these

std::string BundleCache::GetAssetBundleHash(const std::string& name) {
  const BundleBuild* build = BuildOf(name);
  return build ? build->Hash : "";
}

bool BundleCache::ClearAssetBundleCache(const std::string& name, const std::string& hash) {
  // "couldn't delete the cached bundle"
  return IsPlainName(name) && IsPlainName(hash) && Remove(FolderOf(name) / hash, "删除ab包缓存失败");
}
