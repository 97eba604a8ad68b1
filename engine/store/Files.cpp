/*
 * Resolves the game's folders to paths and does the plain file work below them. PathOf and In
 * build the paths that the other calls take; the player's data and the cache follow chosenData,
 * which UseDataFolder sets. PathOf looks at it anew on each call, so paths handed out earlier
 * still point to the old folder. The choice belongs before ClaimDataFolder, which locks the data
 * folder that is current then.
 */
#include "engine/store/Files.h"

#include <SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include <sys/file.h>
#include <sys/stat.h>
#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fstream>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

namespace fs = std::filesystem;

namespace {

std::optional<fs::path> chosenData;

// Takes over a string that SDL allocated: it is copied into the path before it is freed. Null
// becomes an empty path.
fs::path FromSdl(char* text) {
  fs::path path = text ? text : "";
  SDL_free(text);
  return path;
}

// Where it can't be made, it is named all the same: saving fails there, and the player is told. An empty name would be
// the folder in which the program happens to start.
fs::path UsualFolder() {
  static const fs::path path = [] {
    fs::path made = FromSdl(SDL_GetPrefPath("", "bubbles"));
    const char* home = std::getenv("HOME");
    // Without HOME the path lies below /dev/null, which is no folder, so nothing can be made
    // there.
    return !made.empty() ? made : fs::path(home ? home : "/dev/null") / ".local/share/bubbles";
  }();
  return path;
}

fs::path DataFolder() { return chosenData ? *chosenData : UsualFolder(); }

void MakeFolder(const fs::path& folder) {
  std::error_code error;
  fs::create_directories(folder, error);
  static fs::path told;  // it is tried again for each file
  if (error && folder != told) LogError(Str("can't make the folder ", folder.string(), ": ", error.message()));
  // A success clears the note, so a folder that fails again later is logged again.
  told = error ? folder : fs::path();
}

bool Failed(std::string_view what, const fs::path& path) {
  LogError(Str("can't ", what, " ", path.string(), ": ", std::strerror(errno)));
  return false;
}

// All bytes, on the disk itself before it answers.
bool WriteWhole(const fs::path& path, std::string_view bytes) {
  int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
  if (file < 0) return false;
  bool good = true;
  // One write may take only a part: of 10000 bytes with 4096 taken, 5904 go into the next round.
  // An interrupted call took none and is repeated.
  while (good && !bytes.empty()) {
    ssize_t count = write(file, bytes.data(), bytes.size());
    if (count >= 0) bytes.remove_prefix(count);
    good = count >= 0 || errno == EINTR;
  }
  good = good && fsync(file) == 0;
  return close(file) == 0 && good;
}

}  // namespace

fs::path Files::PathOf(Folder folder) {
  if (folder == Folder::Content) {
    static const fs::path content = FromSdl(SDL_GetBasePath()) / "content";
    return content;
  }
  if (folder == Folder::Shared) return UsualFolder();
  fs::path path = folder == Folder::Cache ? DataFolder() / "cache" : DataFolder();
  MakeFolder(path);
  return path;
}

fs::path Files::In(Folder folder, std::string_view name) {
  fs::path inner = name;
  // A zero byte would end the name early for the system. A ".." part is refused even in "a/../b",
  // which stays inside; "a..b" passes.
  bool leadsOut = inner.is_absolute() || name.find('\0') != name.npos ||
                  std::find(inner.begin(), inner.end(), fs::path("..")) != inner.end();
  if (leadsOut) {
    LogError(Str("the file name \"", name, "\" leads out of its folder: refused"));
    return {};
  }
  return PathOf(folder) / inner;
}

std::optional<std::string> Files::Read(const fs::path& path) {
  int file = open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);  // a pipe would wait for its other end
  if (file < 0) return std::nullopt;
  std::optional<std::string> bytes;
  struct stat about;
  // The opened file is asked, not the path, so size and bytes belong to the same file. An empty
  // file gives an empty text, not none.
  if (fstat(file, &about) == 0 && S_ISREG(about.st_mode)) {
    bytes.emplace(about.st_size, 0);
    if (read(file, bytes->data(), bytes->size()) != about.st_size) bytes.reset();
  }
  close(file);
  return bytes;
}

bool Files::Write(const fs::path& path, std::string_view bytes) {
  if (path.empty()) return false;
  MakeFolder(path.parent_path());
  fs::path fresh = path;
  // The fresh file lies in the same folder, so the rename stays within one file system and swaps
  // old for new in one step.
  fresh += ".new";
  if (WriteWhole(fresh, bytes) && std::rename(fresh.c_str(), path.c_str()) == 0) return true;
  LogError(Str("File written fail: ", path.string(), "  ---:", std::strerror(errno)));
  unlink(fresh.c_str());
  return false;
}

bool Files::Append(const fs::path& path, std::string_view bytes) {
  if (path.empty()) return false;
  MakeFolder(path.parent_path());
  std::ofstream file(path, std::ios::binary | std::ios::app);
  file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush();
  return file ? true : Failed("write", path);
}

bool Files::Exists(const fs::path& path) {
  std::error_code error;
  return fs::exists(path, error);
}

bool Files::Delete(const fs::path& path) {
  std::error_code error;
  return fs::remove(path, error);
}

std::vector<std::string> Files::List(const fs::path& folder) {
  std::vector<std::string> names;
  std::error_code error;
  // The length of the folder with its closing "/": for "data" it is 5, which turns "data/a/b.txt"
  // into "a/b.txt".
  size_t begin = (folder / "").native().size();
  for (auto& entry : fs::recursive_directory_iterator(folder, error)) {
    if (entry.is_regular_file(error)) names.push_back(entry.path().native().substr(begin));
  }
  std::sort(names.begin(), names.end());
  return names;
}

void Files::UseDataFolder(const fs::path& folder) {
  Preferences::Forget();
  chosenData = folder;
}

bool Files::ClaimDataFolder() {
  // The folder itself is locked, which takes no right to write. The lock goes with the program, however that ends.
  int folder = open(PathOf(Folder::Data).c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  // Only a lock held elsewhere counts as a refusal; a folder that can't be opened or locked for
  // another reason doesn't stop the program. On success the descriptor stays open on purpose,
  // since closing it would give up the lock.
  if (folder < 0 || flock(folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
  close(folder);
  return false;
}
