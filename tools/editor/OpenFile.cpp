/*
 * Lets the user type a folder or walk to one, and hands the result to LevelFolder. The walk keeps
 * its place in a member, from which Confirm takes the path. Both ways end in Choose, which reports
 * the outcome and refreshes the field.
 */
#include "tools/editor/OpenFile.h"

#include <set>

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "tools/editor/Dropdown.h"
#include "tools/editor/LevelFolder.h"

namespace fs = std::filesystem;

namespace {

std::set<std::string> FoldersIn(const fs::path& folder) {
  std::set<std::string> names;
  // An error of the walk itself ends the loop and keeps the names found so far; an entry that
  // can't be examined is only left out.
  std::error_code error, unreadable;
  for (fs::directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
    std::string name = entry->path().filename().string();
    if (entry->is_directory(unreadable) && !name.starts_with('.')) names.insert(name);
  }
  return names;
}

}  // namespace

void OpenFile::ShowFolder() { inputField->SetContent(LevelFolder::fileDir()); }

void OpenFile::OpenWinFile() {
  std::error_code error;
  // The folder ends in "/", so parent_path takes off just that slash: "/a/b/" gives "/a/b".
  fs::path folder = fs::absolute(LevelFolder::fileDir(), error).parent_path();
  // The first folder is made by the first save, and a chosen one may be gone.
  while (folder.has_relative_path() && !fs::is_directory(folder, error)) folder = folder.parent_path();
  browser->SetActive(true);
  Browse(folder);
}

// Taken by value, because the button that calls this holds the path and is destroyed along with
// its row below.
void OpenFile::Browse(fs::path folder) {
  shown_ = std::move(folder);
  place->content = shown_.string();
  for (Object* row : folders->Children()) Destroy(row);
  for (const std::string& name : FoldersIn(shown_))
    AddTextButton(folders.Get(), name, [this, inner = shown_ / name] { Browse(inner); });
  folders->GetAbove<ScrollView>()->SetVerticalPart(1);
}

void OpenFile::Confirm() {
  browser->SetActive(false);
  Choose(shown_.string());
}

void OpenFile::Choose(const std::string& path) {
  if (path == LevelFolder::fileDir()) return;
  status->content = LevelFolder::Choose(path) ? Str("Levels are saved in ", LevelFolder::fileDir())
                                              : Str("There is no folder \"", path, "\". The old one stays.");
  // After a refusal this replaces the typed text with the folder still in force.
  ShowFolder();
}
