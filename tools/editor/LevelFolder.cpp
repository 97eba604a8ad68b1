/*
 * Keeps level texts as numbered files in a folder whose path lives in the preferences. Each call
 * builds its path from the saved setting, so a newly chosen folder counts from the next call on.
 * Reading turns to the shipped asset when the folder has no such file.
 */
#include "tools/editor/LevelFolder.h"

#include <algorithm>
#include <filesystem>

#include "content/bundles/AssetBundleManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "level/plan/LevelData.h"

namespace {

constexpr const char* kFolderKey = "fileDir";

}  // namespace

std::string LevelFolder::fileDir() {
  std::string folder = Preferences::GetText(kFolderKey);
  if (folder.empty()) folder = LevelData::LevelPath();
  // PathOf appends the file name directly: "/a" becomes "/a/", and level 7 is then "/a/7.txt".
  return folder.ends_with('/') ? folder : folder + "/";
}

bool LevelFolder::Choose(std::string path) {
  std::ranges::replace(path, '\\', '/');
  std::error_code error;
  if (!std::filesystem::is_directory(path, error)) return false;
  // A relative path is made absolute, so the saved setting doesn't hang on the directory from
  // which the program is next started.
  std::filesystem::path whole = std::filesystem::canonical(path, error);
  if (error) return false;
  LogInfo(Str("levels are written to ", whole.string()));
  Preferences::SetText(kFolderKey, whole.string());
  Preferences::Save();
  return true;
}

std::string LevelFolder::PathOf(int level) { return Str(fileDir(), level, ".txt"); }

std::optional<std::string> LevelFolder::Read(int level) {
  if (Files::Exists(PathOf(level))) return Files::Read(PathOf(level));
  Asset<TextAsset> shipped = AssetBundleManager::Instance().LoadLevelAsset(Str(level));
  return shipped ? std::optional(shipped->text) : std::nullopt;
}

bool LevelFolder::Write(int level, const std::string& text) { return Files::Write(PathOf(level), text); }
