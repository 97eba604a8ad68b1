/*
 * Turns a level's text into a draft and back. The reader tries each line as a header and otherwise
 * takes it as the next row of cells, filling a fresh draft that replaces the present one only when
 * no line was at fault. The parsing helpers throw on a bad value, and the reader turns that into
 * its answer, so no exception of theirs reaches the caller. The writer leaves out what a fresh
 * draft already holds in a few places, which the reader makes good by starting from one.
 */
#include "tools/editor/LevelDraft.h"

#include <algorithm>
#include <climits>

#include "engine/core/Str.h"

namespace {

constexpr int kWeb = 5;  // among the attachments
constexpr std::string_view kLineEnd = "\r\n";

// Thrown by the parsing helpers to name what should have stood there; ProcessGameDataFromString
// adds the line's number and text.
struct Expected {
  std::string what;
};

std::vector<std::string_view> Parts(std::string_view text, std::string_view separator, size_t least = 0) {
  std::vector<std::string_view> parts = Split(text, separator);
  // Empty parts are dropped before the count, so 3//5 is two values and fails where three are
  // needed.
  std::erase(parts, std::string_view());
  if (parts.size() < least) throw Expected{Str(least, " values")};
  return parts;
}

int Whole(std::string_view text, int min = INT_MIN, int max = INT_MAX) {
  std::optional<int> number = ToNumber<int>(Trimmed(text));
  if (!number) throw Expected{"whole numbers"};
  if (*number < min || *number > max) throw Expected{Str("a number from ", min, " to ", max)};
  return *number;
}

// False when the line is no header.
bool ReadHeader(LevelDraft& draft, std::string_view line) {
  std::string_view value;
  // A match also leaves the rest of the line, trimmed, in value, from which the chosen branch and
  // the values helper read.
  auto is = [&](std::string_view prefix) {
    if (!line.starts_with(prefix)) return false;
    value = Trimmed(line.substr(prefix.size()));
    return true;
  };
  auto values = [&](size_t least) { return Parts(value, "/", least); };
  if (is("MODE ")) {
    draft.target = static_cast<TargetType>(Whole(value, 0, 5));
  } else if (is("SIZE ")) {  // begins the grid anew, which has only one size
    // The sides are only checked to be whole numbers and then dropped, as maxCols and maxRows are
    // fixed.
    for (std::string_view side : values(2)) Whole(side);
    draft.ClearGrid();
    draft.RandomColor = {};
  } else if (is("DIFFICULT ")) {
    draft.levelDifficult = static_cast<LevelDifficult>(Whole(values(1)[0], 0, 3));
  } else if (is("LIMIT ")) {
    draft.limitType = Whole(values(2)[0]);
    draft.limit = Whole(values(2)[1]);
  } else if (is("COLOR LIMIT ")) {
    draft.colorLimit = Whole(value);
  } else if (is("STARS ")) {
    for (size_t i = 0; i < draft.stars.size(); ++i) draft.stars[i] = values(3)[i];
  } else if (is("POWERUPS ")) {
    for (size_t i = 0; i < draft.powerups.size(); ++i) draft.powerups[i] = Whole(values(4)[i]);
  } else if (is("RANDOMCOLOR ")) {
    // More values than the array holds would make the transform write past its end; fewer leave
    // the remaining flags as they were.
    if (values(0).size() > draft.RandomColor.size()) throw Expected{"at most 5 values"};
    std::ranges::transform(values(0), draft.RandomColor.begin(), [](std::string_view flag) { return Whole(flag); });
  } else if (is("OrderColor")) {
    draft.orderColor = value;
  } else if (is("WebProperty ")) {
    // Each value is a cell's index, checked against the grid before it is used as one.
    for (std::string_view cell : values(0)) draft.levelAttachSquares[Whole(cell, 0, LevelText::kCells - 1)] = kWeb;
  } else if (is("UseEnergy ")) {
    draft.isOpenEngrgy = Whole(value);
  } else {
    return false;
  }
  return true;
}

void ReadCells(LevelDraft& draft, int row, std::string_view line) {
  int cell = LevelDraft::Cell(0, row);
  for (std::string_view token : Parts(Trimmed(line), " ")) {
    if (cell == LevelText::kCells) throw Expected{"11 cells"};
    // A token of 7/5 puts item 7 and attachment 5 into the cell. A bare 7 leaves the attachment
    // alone, so one set by an earlier WebProperty line stays.
    std::vector<std::string_view> numbers = Parts(token, "/", 1);
    draft.levelSquares[cell] = Whole(numbers[0]);
    if (numbers.size() > 1) draft.levelAttachSquares[cell] = Whole(numbers[1]);
    ++cell;
  }
}

// Walks back from the last cell to one with an item of at least 1; with 11 columns, cell 25 gives
// row 2. An empty grid ends at cell 0, so the writer still puts out row 0.
int LastRowWithAnItem(const std::vector<int>& items) {
  int cell = LevelText::kCells - 1;
  while (cell > 0 && items[cell] < 1) --cell;
  return cell / LevelDraft::maxCols;
}

}  // namespace

void LevelDraft::ClearGrid() {
  std::ranges::fill(levelSquares, 0);
  std::ranges::fill(levelAttachSquares, 0);
}

std::string LevelDraft::ProcessGameDataFromString(std::string_view mapText) {
  LevelDraft fresh;
  // One counts rows of the grid, the other lines of text with blanks and headers included, so that
  // a message points to the right line.
  int row = 0, number = 0;
  for (std::string_view line : Split(mapText, "\n")) {
    ++number;
    // A full grid ends the reading: whatever follows is neither read nor checked.
    if (row == maxRows) break;
    if (Trimmed(line).empty()) continue;
    try {
      // A misspelt header lands in ReadCells and is reported there, because its first word is no
      // whole number.
      if (!ReadHeader(fresh, line)) ReadCells(fresh, row++, line);
    } catch (const Expected& expected) {
      return Str("line ", number, ": expected ", expected.what, ", found \"", Trimmed(line), "\"");
    }
  }
  *this = std::move(fresh);
  return {};
}

std::string LevelDraft::ToText() const {
  std::string text;
  auto line = [&](const auto&... pieces) { text += Str(pieces..., kLineEnd); };
  line("MODE ", target);
  line("SIZE ", maxCols, "/", maxRows);
  // Left out when NORMAL, as is an empty colour order below; both are a fresh draft's defaults, so
  // reading brings them back.
  if (levelDifficult != LevelDifficult::NORMAL) line("DIFFICULT ", levelDifficult);
  line("LIMIT ", limitType, "/", limit);
  line("COLOR LIMIT ", colorLimit);
  line("STARS ", Join(stars, "/"));
  line("POWERUPS ", Join(powerups, "/"));
  line("RANDOMCOLOR ", Join(RandomColor, "/"));
  if (!orderColor.empty()) line("OrderColor ", orderColor);
  line("UseEnergy ", isOpenEngrgy);
  for (int row = 0, last = LastRowWithAnItem(levelSquares); row <= last; ++row) {
    for (int col = 0; col < maxCols; ++col) {
      text += Str(col ? " " : "", levelSquares[Cell(col, row)]);
      // Attachment 0 is left out, as a fresh grid starts with it. No WebProperty line is written:
      // a web on item 3 comes out as 3/5.
      if (int attachment = levelAttachSquares[Cell(col, row)]) text += Str("/", attachment);
    }
    if (row < maxRows - 1) text += kLineEnd;
  }
  return text;
}
