// Checks panels and draws them side by side on contact sheets.
//
//   PanelSheets FOLDER [--languages English,German] [--screens phone,tall,tablet] [--height 960] [PART OF A NAME...]
//
// Without names it takes every panel; a scene is taken by its whole name, "Scenes/widgets".
#include <SDL_image.h>

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <memory>
#include <sstream>

#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/text/Localization.h"
#include "program/Subsystems.h"
#include "ui/kit/tests/support/PanelCheck.h"
#include "ui/kit/tests/support/PanelStand.h"

namespace {

constexpr int kSheetWidth = 2400, kRowsOnASheet = 2, kGap = 12;  // pixels
constexpr double kPoseSeconds = 1.8;                             // until figures have taken their pose

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct Options {
  std::string folder;
  std::vector<std::string> languages{"English"}, screens{"phone"}, names;
  int height = 960;
};

// Splits at commas without trimming: "a,b" gives two words, "a,,b" has an empty one in the middle,
// and an empty text gives none.
std::vector<std::string> Listed(const std::string& text) {
  std::vector<std::string> words;
  std::istringstream stream(text);
  for (std::string word; std::getline(stream, word, ',');) words.push_back(word);
  return words;
}

// Needs at least the folder in words[0], which main has checked. The other words may come in any
// order, and a repeated option replaces its earlier value.
Options Read(const std::vector<std::string>& words) {
  Options options{.folder = words[0]};
  for (size_t i = 1; i < words.size(); ++i) {
    // An option takes the word after it. As the last word it has nothing to take and counts as
    // part of a name.
    bool hasValue = i + 1 < words.size();
    if (hasValue && words[i] == "--languages") {
      options.languages = Listed(words[++i]);
    } else if (hasValue && words[i] == "--screens") {
      options.screens = Listed(words[++i]);
    } else if (hasValue && words[i] == "--height") {
      // Text that isn't a number reads as 0 and so becomes 100, while 5000 becomes 4000.
      options.height = std::clamp(std::atoi(words[++i].c_str()), 100, 4000);
    } else {
      options.names.push_back(words[i]);
    }
  }
  return options;
}

std::vector<std::string> Chosen(const std::vector<std::string>& parts) {
  std::vector<std::string> all = PanelStand::AllTemplates(), chosen;
  if (parts.empty()) return all;
  for (const std::string& part : parts) {
    // A scene is taken as written, without a look at the list of templates.
    if (part.starts_with("Scenes/")) chosen.push_back(part);
    std::ranges::copy_if(all, std::back_inserter(chosen), [&](auto& name) { return name.find(part) != name.npos; });
  }
  return chosen;
}

// Pictures in rows, on as many sheets as they need.
class Sheets {
 public:
  explicit Sheets(std::string folder) : folder_(std::move(folder)) { std::filesystem::create_directories(folder_); }

  // The picture goes through a temporary file, which is deleted as soon as it has been read. If
  // saving or loading fails, the cell is left out along with its caption.
  void Add(TestBench& bench, const std::string& caption) {
    std::string file = folder_ + "/cell.png";
    Surface picture(bench.SavePicture(file) ? IMG_Load(file.c_str()) : nullptr, SDL_FreeSurface);
    std::filesystem::remove(file);
    if (!picture) return;
    // Pictures 540 wide start at 0, 552, 1104 and 1656. A fifth would end at 2208 + 540 = 2748,
    // past 2400, so it opens a new row. The test for x_ > 0 lets a picture wider than the sheet
    // have a row to itself.
    if (x_ > 0 && x_ + picture->w > kSheetWidth) x_ = 0, ++row_;
    // This must come before the place is worked out, since Write sets row and column back to 0.
    if (row_ == kRowsOnASheet) Write();
    // The row's top is reckoned from this picture's own height, which relies on the pictures of a
    // sheet being equally high.
    SDL_Rect place{x_, row_ * (picture->h + kGap), picture->w, picture->h};
    x_ += picture->w + kGap;
    cells_.push_back({std::move(picture), place, caption});
  }

  void Write() {
    // Nothing waiting means no file, so the closing call in Draw never makes an empty sheet.
    if (cells_.empty()) return;
    SDL_Rect all{};
    // The union makes the sheet just large enough for its cells.
    for (const Cell& cell : cells_) SDL_UnionRect(&all, &cell.place, &all);
    Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, all.w, all.h, 24, SDL_PIXELFORMAT_RGB24), SDL_FreeSurface);
    std::string file = Str(folder_, "/sheet", ++written_, ".png");
    std::cout << file << "\n";
    for (Cell& cell : cells_) {
      SDL_BlitSurface(cell.picture.get(), nullptr, sheet.get(), &cell.place);
      std::cout << "  " << cell.caption << "\n";
    }
    if (IMG_SavePNG(sheet.get(), file.c_str()) != 0) LogError(Str(file, " couldn't be saved: ", SDL_GetError()));
    cells_.clear();
    x_ = row_ = 0;
  }

 private:
  struct Cell {
    Surface picture;
    SDL_Rect place;
    std::string caption;
  };
  std::string folder_;
  std::vector<Cell> cells_;
  int x_ = 0, row_ = 0, written_ = 0;
};

void Draw(TestBench& bench, const Options& options, const std::vector<std::string>& templates) {
  PanelStand stand;
  Sheets sheets(options.folder);
  for (const std::string& name : templates) {
    for (const PanelScreen& screen : kPanelScreens) {
      // Screens come in the order of kPanelScreens, not in that of the option, and an unknown name
      // matches none.
      if (!std::ranges::count(options.screens, screen.name)) continue;
      for (const std::string& language : options.languages) {
        // The width keeps the screen's proportions: 1080 by 1920 at a height of 960 becomes 540.
        stand.SetScreen(screen.width * options.height / screen.height, options.height);
        if (!Localization::SetCurrent(language) || !stand.Show(name)) continue;
        bench.Step(1, kPoseSeconds);
        sheets.Add(bench, Str(name, ", ", language, ", ", screen.name));
      }
    }
  }
  sheets.Write();
}

}  // namespace

int main(int count, char** words) {
  if (count < 2 || words[1][0] == '-') {
    std::cerr << "PanelSheets FOLDER [--languages A,B] [--screens phone,tall,tablet] [--height PIXELS] [NAME...]\n";
    return 2;
  }
  Options options = Read({words + 1, words + count});
  RegisterAll();
  TestBench bench;
  std::vector<std::string> templates = Chosen(options.names);
  // The findings are held back and printed after the sheets' names and captions.
  std::string problems = templates.empty() ? "no template has such a name\n" : CheckPanels(templates);
  Draw(bench, options, templates);
  std::cout << problems;
  // The exit code is 0 only if the check found no problems and the bench has no errors; 2 is kept
  // for wrong usage.
  return problems.empty() && bench.TakeErrors().empty() ? 0 : 1;
}
