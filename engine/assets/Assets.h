// Loads content by name. Each kind of asset has a loader, which its owner adds in register.cpp.
//
// A name is "Folder/Name" among the built-in resources (data/resources/), or "bundle:Name" in a bundle
// (data/bundles/<bundle>/), without the file's ending. In a bundle the folder may be left out. The same name gives the
// same object while somebody holds it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Fields.h"

struct JsonFile;

struct AssetFile {
  std::string name;    // "Panel"
  std::string origin;  // "resources/UI/Panel.svg": for messages
  std::string bytes;
  std::shared_ptr<const JsonFile> json = nullptr;  // once its parts were asked
};

struct AssetLoader {
  std::string_view type;             // TypeName of the asset's class
  std::vector<std::string> endings;  // ".svg"; the longest that fits a file tells its kind
  // Throws when the bytes are no such thing; that is reported and gives none.
  std::function<std::shared_ptr<AssetData>(const AssetFile&)> load;
  // For the content check: does now what the asset would do at its first use, and throws when that fails.
  std::function<void(AssetData&)> check = nullptr;
  // For loads in the background: the texts in a file that may name others of its kind, which its load would ask for.
  // These are loaded before it, each in a share of a frame of its own.
  std::function<std::vector<std::string>(AssetFile&)> parts = nullptr;
};

// A load that goes on while frames run; a routine may await it.
class AssetLoad {
 public:
  struct State;
  explicit AssetLoad(std::shared_ptr<State> state = nullptr) : state_(std::move(state)) {}
  bool IsOver() const;
  double Progress() const;
  AssetHold Hold() const;  // none until it is over, and when it failed

 private:
  std::shared_ptr<State> state_;
};
template <class T>
class AssetRequest : public AssetLoad {
 public:
  explicit AssetRequest(AssetLoad load) : AssetLoad(std::move(load)) {}
  Asset<T> Get() const { return Asset<T>(Hold().data); }
};

namespace Assets {

void AddLoader(AssetLoader loader);
template <class T>
void AddLoader(std::vector<std::string> endings, std::function<std::shared_ptr<T>(const AssetFile&)> load,
               std::function<void(T&)> check = nullptr,
               std::function<std::vector<std::string>(AssetFile&)> parts = nullptr) {
  AssetLoader loader{TypeName<T>(), std::move(endings), [load](const AssetFile& file) { return load(file); }};
  if (check) loader.check = [check](AssetData& data) { check(static_cast<T&>(data)); };
  loader.parts = std::move(parts);
  AddLoader(std::move(loader));
}
// For data records: a file "Name.Type.json" loads as DataAsset<Type>.
template <class T>
void AddRecord();

// None, with a log line, when there is no such asset.
AssetHold LoadOf(std::string_view type, std::string_view name);
template <class T>
Asset<T> Load(std::string_view name) {
  return Asset<T>(LoadOf(TypeName<T>(), name).data);
}
template <class T>
Asset<DataAsset<T>> LoadRecord(std::string_view name) {
  return Load<DataAsset<T>>(name);
}
bool Exists(std::string_view type, std::string_view name);
template <class T>
bool Exists(std::string_view name) {
  return Exists(TypeName<T>(), name);
}

// In the background: over at once when the asset is at hand, else in one of the next frames.
AssetLoad StartLoadOf(std::string_view type, std::string_view name);
template <class T>
AssetRequest<T> StartLoad(std::string_view name) {
  return AssetRequest<T>(StartLoadOf(TypeName<T>(), name));
}

// Gives up what nobody but the cache holds.
void UnloadUnused();

// Content that is no file: made at run time, or by a test. It goes with a restart in place.
void Put(std::string path, std::string bytes);  // "UI/Panel.json", "level:7.txt"

// How much of a frame loads in the background may take, in seconds. One of them goes on in any case.
void SetFrameShare(double seconds);

// All that there is: the files of the resources ("UI/Panel.svg") and of all bundles ("uicommon:Coin.svg").
std::vector<std::string> AllFiles();
// The loader whose kind a file is; null when there is none.
const AssetLoader* LoaderOf(std::string_view file);

}  // namespace Assets

// A text as it is: "Name.txt", or "Name.data.json" for data that is read as JSON later.
class TextAsset : public AssetData {
 public:
  std::string text;
};

// A folder, as a set of pictures that are looked up by their exact names.
class Atlas : public AssetData {
 public:
  // None, without a log line, when the folder has no such file.
  template <class T>
  Asset<T> Get(std::string_view name) const {
    std::string path = folder + std::string(name);
    return Assets::Exists<T>(path) ? Assets::Load<T>(path) : nullptr;
  }
  std::string folder;  // "uicommon:Icons/"
};

namespace asset_records {
void Read(const AssetFile& file, void* value, const FieldType& type);
}

template <class T>
void Assets::AddRecord() {
  AddLoader<DataAsset<T>>({"." + std::string(TypeName<T>()) + ".json"}, [](const AssetFile& file) {
    auto asset = std::make_shared<DataAsset<T>>();
    asset_records::Read(file, &asset->value, TypeOf<T>());
    return asset;
  });
}
