// The folder into which editor and generator write. A file in it is named by its level's number and by nothing typed.
#pragma once

#include <optional>
#include <string>

namespace LevelFolder {

std::string fileDir();  // ends in "/"; the player's own folder of levels until another is chosen
// Kept over restarts. False, and the old one stays, when there is no such folder.
bool Choose(std::string path);

std::string PathOf(int level);
// The folder's text of that level, else the one that ships; none when there is neither.
std::optional<std::string> Read(int level);
bool Write(int level, const std::string& text);

}  // namespace LevelFolder
