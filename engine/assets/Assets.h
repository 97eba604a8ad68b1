// Loads content by name. Each kind of asset has a loader, which its owner adds in register.cpp.
//
// A name is "Folder/Name" among the built-in resources (data/resources/), or "bundle:Name" in a bundle
// (data/bundles/<bundle>/), without the file's ending. The same name gives the same object while somebody holds it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Asset.h"

struct AssetFile {
  std::string name;    // "Panel"
  std::string origin;  // "resources/UI/Panel.svg": for messages
  std::string bytes;
};

struct AssetLoader {
  std::string_view type;             // TypeName of the asset's class
  std::vector<std::string> endings;  // ".svg"
  // Throws when the bytes are no such thing; that is reported and gives none.
  std::function<std::shared_ptr<AssetData>(const AssetFile&)> load;
};

namespace Assets {

void AddLoader(AssetLoader loader);
template <class T>
void AddLoader(std::vector<std::string> endings, std::function<std::shared_ptr<T>(const AssetFile&)> load) {
  AddLoader({TypeName<T>(), std::move(endings), [load](const AssetFile& file) { return load(file); }});
}

// None, with a log line, when there is no such asset.
AssetHold LoadOf(std::string_view type, std::string_view name);
template <class T>
Asset<T> Load(std::string_view name) {
  return Asset<T>(LoadOf(TypeName<T>(), name).data);
}
bool Exists(std::string_view type, std::string_view name);

}  // namespace Assets

// A file as it is.
class TextAsset : public AssetData {
 public:
  std::string text;
};
