// Files by the names that the game's data has for its folders.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/core/Enum.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"

ENUM(ResLoadLocation, Resource, Streaming, Persistent, Catch)

class PathTool {
 public:
  // With its "/" at the end.
  static std::string GetPath(ResLoadLocation loadType) {
    using enum Files::Folder;
    if (loadType < ResLoadLocation::Resource || loadType > ResLoadLocation::Catch) {
      LogError(Str("Type Error !", ToName(loadType)));
      return "";
    }
    auto folder = loadType == ResLoadLocation::Persistent ? Data : loadType == ResLoadLocation::Catch ? Cache : Content;
    return Files::PathOf(folder).string() + "/";
  }
  static std::string GetAbsolutePath(ResLoadLocation loadType, std::string_view relativelyPath) {
    return Str(GetPath(loadType), relativelyPath);
  }
  static std::string GetRelativelyPath(std::string_view path, std::string_view fileName, std::string_view expandName) {
    return Str(path, "/", fileName, ".", expandName);
  }

  // Nothing in the game calls these.
  static std::string GetAssetsBundlePersistentPath() {
    return GetAbsolutePath(ResLoadLocation::Persistent, "Resources/");
  }
  // "/y/z.txt" of "C:\\x\\y\\z.txt" in "C:\\x".
  static std::string GetDirectoryRelativePath(std::string directory, std::string path) {
    std::ranges::replace(directory, '\\', '/');
    std::ranges::replace(path, '\\', '/');
    for (size_t at; !directory.empty() && (at = path.find(directory)) != path.npos;) path.erase(at, directory.size());
    return path;
  }
};

class FileUtils {
 public:
  // Empty, with a log line, when there is no such file or it can't be read.
  static std::string LoadTextFileByPath(const std::string& path) {
    auto text = Files::Read(path);
    if (!Files::Exists(path)) {
      LogInfo("path dont exists ! : " + path);
    } else if (!text) {
      LogError("Load text fail ! message:" + path + " can't be read");
    }
    return text.value_or("");
  }

  // Nothing in the game calls these.
  // False, with a log line, when it failed.
  static bool CreateTextFile(const std::string& path, std::string_view text) {
    return !path.empty() && Files::Write(path, text);
  }
};
