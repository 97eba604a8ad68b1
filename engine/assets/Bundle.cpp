/*
 * Keeps the list of open bundles and answers for the files in each. Open adds to the list unless a
 * bundle of that name is there already, and Unload takes out and destroys. A bundle's name is its
 * path without folder and ending, so "a/Coins.zip" and "b/Coins.zip" count as the same one.
 */
#include "engine/assets/Bundle.h"

#include <filesystem>
#include <memory>

#include "engine/assets/AssetCache.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"

namespace {
StaticObject<std::vector<std::unique_ptr<Bundle>>> opened;  // in the order of opening
}

Bundle::Bundle(const std::string& path) : name_(std::filesystem::path(path).stem()), archive_(path) {
  // Where two folders hold a file of the same name, emplace keeps the first, so the short name
  // leads there.
  for (auto& [file, entry] : archive_.Entries()) byShortName_.emplace(std::filesystem::path(file).filename(), file);
}

Bundle* Bundle::Open(const std::string& path) {
  if (Bundle* there = Find(std::filesystem::path(path).stem().native())) return there;
  Bundle* bundle = nullptr;
  // When the archive can't be read the constructor throws before the pointer is set, and the
  // answer stays null.
  Guarded(path, [&] { bundle = opened->emplace_back(new Bundle(path)).get(); });
  return bundle;
}

Bundle* Bundle::Find(std::string_view name) {
  for (auto& bundle : *opened) {
    if (bundle->name_ == name) return bundle.get();
  }
  return nullptr;
}

std::vector<Bundle*> Bundle::All() {
  std::vector<Bundle*> all;
  for (auto& bundle : *opened) all.push_back(bundle.get());
  return all;
}

std::string Bundle::ShippedPath(std::string_view name) {
  return Files::In(Files::Folder::Content, Str("bundles/", name, ".zip"));
}

std::vector<std::string> Bundle::Files() const {
  std::vector<std::string> files;
  for (auto& [file, entry] : archive_.Entries()) files.push_back(file);
  return files;
}

std::string Bundle::FullName(std::string_view file) const {
  if (archive_.Entries().contains(file)) return std::string(file);
  auto found = byShortName_.find(file);
  return found == byShortName_.end() ? "" : found->second;
}

void Bundle::Unload(bool keepLoaded) {
  if (!keepLoaded) AssetCache::GiveUp(name_ + ":");
  // This destroys the bundle itself, so nothing may touch a member afterwards.
  std::erase_if(*opened, [&](auto& one) { return one.get() == this; });
}
