#include "engine/text/RightToLeft.h"

#include <fribidi.h>

#include <algorithm>
#include <numeric>
#include <utility>

#include "engine/core/Utf8.h"
#include "engine/text/Markup.h"

namespace {

bool IsRightToLeft(char32_t c) {
  return (c >= 0x590 && c < 0x900) || (c >= 0xFB1D && c < 0xFE00) || (c >= 0xFE70 && c < 0xFEFF);
}

// A line as it was written, its letters joined but still in the order of reading.
struct Paragraph {
  std::vector<Markup::Character> characters;
  std::vector<FriBidiCharType> types;
  std::vector<FriBidiLevel> levels;
  FriBidiParType direction = FRIBIDI_PAR_RTL;

  explicit Paragraph(std::vector<Markup::Character> written) : characters(std::move(written)) {
    auto count = static_cast<FriBidiStrIndex>(characters.size());
    std::vector<FriBidiChar> codes(count);
    for (int i = 0; i < count; ++i) codes[i] = characters[i].code;
    types.resize(count);
    levels.resize(count);
    if (std::ranges::none_of(characters, IsRightToLeft, &Markup::Character::code)) direction = FRIBIDI_PAR_LTR;
    if (count == 0) return;
    fribidi_get_bidi_types(codes.data(), count, types.data());
    std::vector<FriBidiBracketType> brackets(count);
    fribidi_get_bracket_types(codes.data(), count, types.data(), brackets.data());
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data())) return;
    std::vector<FriBidiArabicProp> joins(count);
    fribidi_get_joining_types(codes.data(), count, joins.data());
    fribidi_join_arabic(types.data(), count, levels.data(), joins.data());
    fribidi_shape(FRIBIDI_FLAG_SHAPE_MIRRORING | FRIBIDI_FLAGS_ARABIC, levels.data(), count, joins.data(),
                  codes.data());
    // Where two letters became one, the second left a filler behind.
    int kept = 0;
    for (int i = 0; i < count; ++i) {
      if (codes[i] == FRIBIDI_CHAR_FILL) continue;
      characters[kept] = characters[i];
      characters[kept].code = codes[i];
      types[kept] = types[i];
      levels[kept++] = levels[i];
    }
    characters.resize(kept);
    types.resize(kept);
    levels.resize(kept);
  }

  // A part that is one line on the screen, from left to right.
  std::vector<Markup::Character> Line(int start, int end) {
    while (end > start && characters[end - 1].code == ' ') --end;
    std::vector<FriBidiStrIndex> order(characters.size());
    std::iota(order.begin(), order.end(), 0);
    if (end > start) {
      (void)fribidi_reorder_line(FRIBIDI_FLAG_REORDER_NSM, types.data(), end - start, start, direction, levels.data(),
                                 nullptr, order.data());
    }
    std::vector<Markup::Character> line;
    for (int i = start; i < end; ++i) line.push_back(characters[order[i]]);
    return line;
  }
};

std::vector<Paragraph> ParagraphsOf(const Markup& markup) {
  std::vector<Paragraph> paragraphs;
  std::vector<Markup::Character> written;
  for (const Markup::Character& character : markup.characters) {
    if (character.code == '\n') {
      paragraphs.emplace_back(std::exchange(written, {}));
    } else {
      written.push_back(character);
    }
  }
  paragraphs.emplace_back(std::move(written));
  return paragraphs;
}

// Where the lines on the screen begin, among the characters of all paragraphs with the breaks between them. Joined
// letters have their final widths, so the lines can be broken before they are turned.
std::vector<int> LineStarts(const std::vector<Paragraph>& paragraphs, const Markup& markup, TextStyle style,
                            const Rect& room) {
  std::vector<Markup::Character> joined;
  for (const Paragraph& paragraph : paragraphs) {
    if (&paragraph != &paragraphs.front()) joined.push_back({'\n', 0, 0});
    joined.insert(joined.end(), paragraph.characters.begin(), paragraph.characters.end());
  }
  std::string reading = markup.Write(joined);
  Markup again = Markup::Read(reading, style.hasTags);
  style.cutsOff = false;
  std::vector<int> starts;
  for (const TextLine& line : LayText(reading, style, room).lines) {
    auto first = std::ranges::lower_bound(again.characters, line.start, {}, &Markup::Character::byte);
    starts.push_back(static_cast<int>(first - again.characters.begin()));
  }
  return starts;
}

std::string Reorder(std::string_view text, const TextStyle* style, const Rect& room) {
  if (std::ranges::none_of(ToCharacters(text), IsRightToLeft)) return std::string(text);
  Markup markup = Markup::Read(text, !style || style->hasTags);
  std::vector<Paragraph> paragraphs = ParagraphsOf(markup);
  std::vector<int> starts;
  if (style) starts = LineStarts(paragraphs, markup, *style, room);

  std::vector<Markup::Character> shown;
  int first = 0;  // of the paragraph, among all joined characters
  for (Paragraph& paragraph : paragraphs) {
    int count = static_cast<int>(paragraph.characters.size()), start = 0;
    if (first > 0) shown.push_back({'\n', 0, 0});
    while (true) {
      auto next = std::ranges::upper_bound(starts, first + start);
      int end = next == starts.end() ? count : std::min(count, *next - first);
      std::vector<Markup::Character> line = paragraph.Line(start, end);
      shown.insert(shown.end(), line.begin(), line.end());
      if (end >= count) break;
      shown.push_back({'\n', 0, 0});
      start = end;
    }
    first += count + 1;
  }
  return markup.Write(shown);
}

}  // namespace

std::string ToScreenOrder(std::string_view text) { return Reorder(text, nullptr, {}); }

std::string ToScreenOrder(std::string_view text, const TextStyle& style, const Rect& room) {
  return Reorder(text, &style, room);
}

int LeftToRightEnd(std::string_view text) {
  std::vector<FriBidiLevel> levels = ParagraphsOf(Markup::Read(text, false)).back().levels;
  auto turned = std::find_if(levels.rbegin(), levels.rend(), [](FriBidiLevel l) { return FRIBIDI_LEVEL_IS_RTL(l); });
  return static_cast<int>(turned - levels.rbegin());
}
