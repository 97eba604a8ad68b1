// An archive of content with an index of its files, opened from one file. Assets that were taken out of it live on as
// long as somebody holds them, whatever becomes of the bundle.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/core/Ref.h"

class Bundle : public Referable {
 public:
  // Null, with a log line, when the file is no such archive. Its name is the file's; one that is open is answered.
  static Bundle* Open(const std::string& path);
  static Bundle* Find(std::string_view name);  // among the open ones
  static std::vector<Bundle*> All();
  // Of one that ships with the game; it need not exist.
  static std::string ShippedPath(std::string_view name);

  const std::string& Name() const { return name_; }
  std::vector<std::string> Files() const;  // "Icons/Coin.svg"
  // The file's full name, also when its folder is left out; empty when there is none.
  std::string FullName(std::string_view file) const;
  std::string Read(const std::string& file) const { return archive_.Read(file); }  // throws when it can't

  // By the file's name without its ending; none when there is no such asset.
  template <class T>
  Asset<T> Load(std::string_view asset) const {
    return Assets::Exists<T>(AssetName(asset)) ? Assets::Load<T>(AssetName(asset)) : nullptr;
  }
  template <class T>
  AssetRequest<T> StartLoad(std::string_view asset) const {
    return Assets::StartLoad<T>(AssetName(asset));
  }
  // Closes it. Without `keepLoaded` it also gives up its own hold on what was loaded from it; otherwise that stays
  // until Assets::UnloadUnused.
  void Unload(bool keepLoaded);

 private:
  explicit Bundle(const std::string& path);
  std::string AssetName(std::string_view asset) const { return name_ + ":" + std::string(asset); }

  std::string name_;
  Archive archive_;
  std::map<std::string, std::string, std::less<>> byShortName_;
};
