// Files of the game in its three folders: the content that ships with it, the player's data, and a cache that may
// vanish between two runs.
#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Files {

enum class Folder { Content, Data, Cache, Shared };  // the last is the same for every data folder of the machine

// Where a folder lies; made when missing, Content apart.
std::filesystem::path PathOf(Folder folder);
// A file in a folder. Empty, with a log line, when the name would lead out of it; an empty path reads as no file and
// takes no bytes.
std::filesystem::path In(Folder folder, std::string_view name);

std::optional<std::string> Read(const std::filesystem::path& path);
// The new bytes replace the old whole or not at all; missing folders are made. False, with a log line, when it failed.
bool Write(const std::filesystem::path& path, std::string_view bytes);
bool Append(const std::filesystem::path& path, std::string_view bytes);
bool Exists(const std::filesystem::path& path);
bool Delete(const std::filesystem::path& path);
// The names of the files below a folder, with "/" between, sorted.
std::vector<std::string> List(const std::filesystem::path& folder);

// Puts the player's data and the cache elsewhere: a start option, or a test's own folder. Saved values are read from
// there from then on; what wasn't saved is dropped.
void UseDataFolder(const std::filesystem::path& folder);

// Keeps the data folder for this program until it ends. False when another one has it.
bool ClaimDataFolder();

}  // namespace Files
