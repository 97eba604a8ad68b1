#include "level/plan/LevelText.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Str.h"
#include "foundation/plain/GameStrings.h"
#include "level/plan/BoardRules.h"

namespace {

// What is wrong in a line.
struct Malformed {
  std::string found, expected;
  std::string InLine(size_t number) const {
    return Str("line ", number, ": found \"", found, "\", expected ", expected);
  }
};

int Number(std::string_view text, const char* expected, int min = INT32_MIN, int max = INT32_MAX) {
  std::optional<int> number = ToNumber<int>(Trimmed(text));
  if (!number || *number < min || *number > max) throw Malformed{std::string(text), expected};
  return *number;
}

// Pieces between separators, empty ones dropped.
std::vector<std::string_view> Pieces(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces = Split(text, separator);
  std::erase_if(pieces, [](std::string_view piece) { return piece.empty(); });
  return pieces;
}

std::vector<int> Numbers(std::string_view text, const char* expected, size_t least, size_t most = SIZE_MAX) {
  std::vector<int> numbers;
  for (std::string_view piece : Pieces(text, "/")) numbers.push_back(Number(piece, expected));
  if (numbers.size() < least || numbers.size() > most) throw Malformed{std::string(text), expected};
  return numbers;
}

struct Header {
  std::string_view prefix;
  void (*read)(LevelText& level, std::string_view value);
  bool needed = false;
};

// In the order in which they may come.
constexpr Header kHeaders[] = {
    {"MODE ",
     [](LevelText& level, std::string_view value) {
       level.target = static_cast<TargetType>(Number(value, "a kind of target from 0 to 4", 0, 4));
     },
     true},
    {"SIZE ",
     [](LevelText& level, std::string_view value) {
       std::vector<int> size = Numbers(value, "columns/rows", 2);
       if (size[0] != LevelText::kColumns || size[1] != LevelText::kRows) throw Malformed{std::string(value), "11/200"};
       level.maxCols = size[0];
       level.maxRows = size[1];
     },
     true},
    {"DIFFICULT ",
     [](LevelText& level, std::string_view value) {
       auto pieces = Pieces(value, "/");
       if (pieces.empty()) throw Malformed{std::string(value), "a difficulty from 0 to 3"};
       int difficult = Number(pieces[0], "a difficulty from 0 to 3", 0, 3);
       level.difficult = static_cast<LevelDifficult>(difficult);
     }},
    {"LIMIT ",
     [](LevelText& level, std::string_view value) {
       level.limitAmount = std::max(0, Numbers(value, "kind/moves", 2)[1]);
     },
     true},
    {"COLOR LIMIT ",
     [](LevelText& level, std::string_view value) { level.colors = Number(value, "a number of colours"); }},
    {"STARS ",
     [](LevelText& level, std::string_view value) {
       std::copy_n(Numbers(value, "three scores", 3).begin(), 3, level.stars.begin());
     }},
    {"POWERUPS ",
     [](LevelText& level, std::string_view value) {
       std::copy_n(Numbers(value, "four numbers", 4).begin(), 4, level.powerups.begin());
     }},
    {"RANDOMCOLOR ",
     [](LevelText& level, std::string_view value) {
       std::ranges::copy(Numbers(value, "at most five numbers", 0, 5), level.randomcolor.begin());
     }},
    {"OrderColor",
     [](LevelText& level, std::string_view value) {
       for (char letter : value) level.orderColors.push_back(GameStrings::ConvertCharToItemColor(letter));
     }},
    {"WebProperty ",
     [](LevelText& level, std::string_view value) { level.WebProperty = Numbers(value, "numbers", 0); }},
    {"UseEnergy ", [](LevelText& level, std::string_view value) { level.IsUseEnergy = Number(value, "0 or 1") == 1; }},
};

void ReadRow(LevelText& level, int row, std::string_view line, int itemCount, int attachmentCount) {
  if (row >= LevelText::kRows) throw Malformed{std::string(line), "no more than 200 rows"};
  std::vector<std::string_view> tokens = Pieces(line, " ");
  if (tokens.size() > LevelText::kColumns) throw Malformed{std::string(line), "11 cells"};
  tokens.resize(std::min<size_t>(tokens.size(), BoardRules::Width(row)));
  for (size_t column = 0; column < tokens.size(); ++column) {
    std::vector<std::string_view> pieces = Pieces(tokens[column], "/");
    if (pieces.empty()) throw Malformed{std::string(tokens[column]), "item/attachment"};
    size_t cell = column + row * LevelText::kColumns;
    level.map[cell] = Number(pieces[0], "an item of the catalogue", 0, itemCount - 1);
    if (pieces.size() > 1) {
      level.attachMap[cell] = Number(pieces[1], "an attachment of the catalogue", 0, attachmentCount - 1);
    }
  }
}

}  // namespace

LevelTextResult ReadLevelText(std::string_view text, int itemCount, int attachmentCount, const LevelText& before) {
  LevelTextResult result;
  LevelText& level = result.level;
  level.colors = before.colors;
  level.stars = before.stars;
  level.powerups = before.powerups;
  level.randomcolor = before.randomcolor;

  size_t next = 0;  // the first header that may still come
  int row = 0, number = 0;
  std::string_view line;
  auto require = [&](size_t from, size_t to) {
    for (size_t i = from; i < to; ++i) {
      if (kHeaders[i].needed) throw Malformed{std::string(line), Str("a line with ", Trimmed(kHeaders[i].prefix))};
    }
  };
  try {
    for (std::string_view whole : Split(text, "\n")) {
      ++number;
      line = Trimmed(whole);
      if (line.empty()) continue;
      auto header = std::find_if(std::begin(kHeaders) + next, std::end(kHeaders),
                                 [&](const Header& one) { return whole.starts_with(one.prefix); });
      if (header == std::end(kHeaders)) {
        ReadRow(level, row++, line, itemCount, attachmentCount);
        continue;
      }
      size_t place = header - std::begin(kHeaders);
      require(next, place);
      header->read(level, Trimmed(whole.substr(header->prefix.size())));
      next = place + 1;
    }
    line = "the end";
    require(next, std::size(kHeaders));
  } catch (const Malformed& malformed) {
    result.error = malformed.InLine(number);
  }
  return result;
}

std::string FaultInLine(std::string_view text, std::string_view beginning, std::string_view expected) {
  std::vector<std::string_view> lines = Split(text, "\n");
  auto line = std::ranges::find_if(lines, [&](auto one) { return !beginning.empty() && one.starts_with(beginning); });
  if (line == lines.end()) return Malformed{"the end", std::string(expected)}.InLine(lines.size());
  return Malformed{std::string(Trimmed(*line)), std::string(expected)}.InLine(line - lines.begin() + 1);
}
