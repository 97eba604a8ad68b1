#include "engine/text/TextLayout.h"

#include <algorithm>
#include <string>

#include "engine/core/Utf8.h"
#include "engine/text/LineBreaks.h"
#include "engine/text/Localization.h"
#include "engine/text/Markup.h"
#include "engine/text/Scripts.h"
#include "engine/text/Typeface.h"

namespace {

// A drawn character before it has a place. Lengths are in parts of its own font size.
struct Letter {
  int character;  // among those of the markup
  Font::Source source;
  GlyphPlace place;
};

enum class Script { Other, Latin, Arabic, Hindi, Thai };
Script ScriptOf(char32_t c) {
  if (IsThai(c)) return Script::Thai;
  if (IsArabic(c)) return Script::Arabic;
  if ((c >= 0x900 && c < 0x980) || c == 0x200C || c == 0x200D || (c >= 0xA8E0 && c < 0xA900)) return Script::Hindi;
  return c < 0x530 || (c >= 0x1E00 && c < 0x2020) ? Script::Latin : Script::Other;
}
bool IsUnseen(char32_t c) {
  return c < ' ' || (c >= 0x200B && c <= 0x200F) || (c >= 0x202A && c <= 0x202E) || c == 0xFEFF ||
         (c >= 0xFE00 && c <= 0xFE0F) || c == kQuadCharacter;
}
bool IsBlank(char32_t c) { return c == ' ' || c == '\t' || c == 0x3000 || IsUnseen(c); }

// The font draws an Arabic vowel mark at the pen, which is at the next letter by then. It belongs above or below the
// letter before it, clear of that one's dots.
void PlaceArabicMarks(Typeface& typeface, std::vector<GlyphPlace>& places) {
  constexpr double kGap = 0.12;
  double middle = 0, top = 0, bottom = 0;  // of the last letter with its marks, from the pen behind it
  for (GlyphPlace& place : places) {
    Rect box = typeface.Box(place.glyph);
    if (place.advance > 0) {
      middle = box.Center().x - place.advance, top = box.Top(), bottom = box.y;
      continue;
    }
    place.offset = {middle - box.Center().x, box.y > 0 ? top + kGap - box.y : bottom - kGap - box.Top()};
    top = std::max(top, box.Top() + place.offset.y);
    bottom = std::min(bottom, box.y + place.offset.y);
  }
}

// Turkish has an i without a dot, and keeps the dot of the other.
char32_t ShownCapital(char32_t letter) {
  return letter == 'i' && Localization::Current() == "Turkish" ? 0x130 : Capital(letter);
}

std::vector<Markup::Character> InCapitals(const std::vector<Markup::Character>& characters) {
  std::vector<Markup::Character> capitals;
  for (auto [code, byte, style] : characters) {
    if (code == U'ß') capitals.push_back({'S', byte, style});  // SS
    capitals.push_back({code == U'ß' ? 'S' : ShownCapital(code), byte, style});
  }
  return capitals;
}

// A text that waits for its size and room.
class Setter {
 public:
  Setter(std::string_view content, const TextStyle& style)
      : style_(style), font_(style.font ? style.font : Font::Default()), markup_(Markup::Read(content, style.hasTags)) {
    if (style.capitals) markup_.characters = InCapitals(markup_.characters);
    for (const Markup::Character& character : markup_.characters) text_ += character.code;
    end_ = static_cast<int>(content.size());
    breaks_ = FindLineBreaks(text_);
    Shape();
  }

  // Breaks the lines for a font size. False when a word had to be cut in two.
  bool Break(double fontSize, double width);
  // Avoids poor breaks where that takes no more lines and cuts no word in two.
  void Tidy(double width);
  // Makes the lines about equally long, so that no single word is left for the last.
  void Balance(double width);
  Vec2 Size() const { return size_; }
  TextLayout Place(const Rect& room) const;

 private:
  struct Line {
    int start, end;
    double width, height;
  };
  const Markup::Style& StyleOf(int character) const { return markup_.styles[markup_.characters[character].style]; }
  double SizeOf(int character) const {
    float own = StyleOf(character).size;
    return own > 0 ? own * fontSize_ / style_.fontSize : fontSize_;
  }
  double Em() const { return font_->Ascent() + font_->Descent(); }
  void Shape();
  void EndLine(int start, int end, double width);
  size_t ShownLines(double room) const;
  double Step(size_t number) const;
  using Letters = std::vector<Letter>::const_iterator;
  void PlaceCharacter(int i, int line, Vec2 place, Letters& letter, TextLayout& layout) const;

  const TextStyle& style_;
  Asset<Font> font_;
  Markup markup_;
  std::u32string text_;
  int end_;
  std::vector<bool> breaks_;
  std::vector<Letter> letters_;
  std::vector<double> advances_;  // of each character

  double fontSize_ = 0;
  std::vector<Line> lines_;
  Vec2 size_;
};

void Setter::Shape() {
  advances_.resize(text_.size());
  for (size_t i = 0; i < text_.size();) {
    int start = static_cast<int>(i);
    const Markup::Style& style = StyleOf(start);
    if (IsUnseen(text_[i])) {
      if (style.quadWidth > 0) advances_[i] = style.quadWidth;
      ++i;
      continue;
    }
    Font::Source source = font_->SourceOf(text_[i]);
    Script script = ScriptOf(text_[i]);
    if (style.bold) source.heavier += 0.04f;
    do ++i;
    while (i < text_.size() && markup_.characters[i].style == markup_.characters[start].style &&
           ScriptOf(text_[i]) == script && (script == Script::Hindi || !IsUnseen(text_[i])) &&
           font_->SourceOf(text_[i]).typeface == source.typeface);
    if (!source.typeface) continue;
    std::u32string_view run = std::u32string_view(text_).substr(start, i - start);
    std::vector<GlyphPlace> places;
    bool shapes = script == Script::Hindi || (script == Script::Thai && style_.stacksMarks);
    if (shapes || script == Script::Latin) {
      places = source.typeface->Shape(run, shapes ? Typeface::Shaping::Full : Typeface::Shaping::Kerning);
    } else {
      for (size_t k = 0; k < run.size(); ++k) {
        uint32_t glyph = source.typeface->GlyphOf(run[k]);
        places.push_back({glyph, static_cast<int>(k), source.typeface->Advance(glyph), {}});
      }
      if (script == Script::Arabic) PlaceArabicMarks(*source.typeface, places);
    }
    // Thicker strokes need more room, but joined letters grow into one another, and marks never had any.
    bool joined = script == Script::Arabic || script == Script::Hindi;
    double wider = joined ? 0 : source.heavier;
    for (GlyphPlace& place : places) {
      double advance = place.advance > 0 ? place.advance * source.scale + wider : 0;
      if (joined) place.offset.x -= source.heavier / source.scale / 2;
      int character = start + place.cluster;
      place.advance = advance;
      letters_.push_back({character, source, place});
      advances_[character] += advance;
    }
  }
}

void Setter::EndLine(int start, int end, double width) {
  double largest = start < end ? 0 : fontSize_;
  for (int i = start; i < end; ++i) largest = std::max(largest, SizeOf(i));
  lines_.push_back({start, end, width, largest * Em()});
}

bool Setter::Break(double fontSize, double width) {
  constexpr double kSlack = 1e-6;
  fontSize_ = fontSize;
  lines_.clear();
  bool whole = true;
  int count = static_cast<int>(text_.size());
  int start = 0, lastBreak = -1;
  double x = 0, seen = 0;  // with and without the blanks at the end
  double atBreak = 0, seenAtBreak = 0;
  for (int i = 0; i < count; ++i) {
    if (text_[i] == '\n') {
      EndLine(start, i, seen);
      start = i + 1, lastBreak = -1, x = seen = 0;
      continue;
    }
    if (breaks_[i] && i > start) lastBreak = i, atBreak = x, seenAtBreak = seen;
    double advance = advances_[i] * SizeOf(i);
    bool blank = IsBlank(text_[i]) && text_[i] != kQuadCharacter;
    if (!blank && x + advance > width + kSlack && i > start && advance > 0) {
      if (lastBreak > start) {
        EndLine(start, lastBreak, seenAtBreak);
        start = lastBreak, x -= atBreak;
      } else {
        whole = false;
        EndLine(start, i, seen);
        start = i, x = 0;
      }
      lastBreak = -1;
    }
    x += advance;
    if (!blank) seen = x;
  }
  EndLine(start, count, seen);

  size_ = {};
  for (const Line& line : lines_) {
    size_.x = std::max(size_.x, line.width);
    size_.y += &line == &lines_.back() ? line.height : line.height * style_.lineSpacing;
  }
  return whole;
}

void Setter::Tidy(double width) {
  size_t count = lines_.size();
  if (count < 2) return;
  std::vector<bool> all = breaks_;
  std::vector<bool> poor = FindPoorBreaks(text_);
  for (size_t i = 0; i < text_.size(); ++i) breaks_[i] = all[i] && !poor[i];
  if (breaks_ == all || (Break(fontSize_, width) && lines_.size() == count)) return;
  breaks_ = std::move(all);
  Break(fontSize_, width);
}

void Setter::Balance(double width) {
  constexpr size_t kMostLines = 6;  // longer texts are read like a book
  size_t count = lines_.size();
  if (count < 2 || count > kMostLines) return;
  double narrow = size_.x / 2, wide = std::min(width, size_.x);
  while (wide - narrow > fontSize_ / 10) {
    double middle = (narrow + wide) / 2;
    bool same = Break(fontSize_, middle) && lines_.size() == count;
    (same ? wide : narrow) = middle;
  }
  Break(fontSize_, wide);
}

// How many of the lines fit into that height, if the others are cut off.
size_t Setter::ShownLines(double room) const {
  if (!style_.cutsOff) return lines_.size();
  size_t shown = 0;
  for (double height = 0; shown < lines_.size() && height + lines_[shown].height < room + 0.5; ++shown) {
    height += lines_[shown].height * style_.lineSpacing;
  }
  return std::max<size_t>(shown, 1);
}

// From a line's top to that of the next. Tight lines suit plain capitals: marks above and below letters push them
// apart, at most as far as lines usually stand. The text keeps its size, since a line has room to spare above its
// capitals.
double Setter::Step(size_t number) const {
  constexpr double kClear = 0.06;  // between letters, in parts of the font size: a Q comes as near to an O below it
  const Line& line = lines_[number];
  double tight = line.height * style_.lineSpacing;
  if (tight >= line.height || number + 1 == lines_.size()) return tight;
  double low = 0, high = 0;  // where this line's letters end and the next one's begin, each from its own baseline
  for (const Letter& letter : letters_) {
    if (letter.character < line.start || letter.character >= lines_[number + 1].end) continue;
    const Font::Source& source = letter.source;
    const Rect& box = source.typeface->Box(letter.place.glyph);
    double size = SizeOf(letter.character), bottom = (letter.place.offset.y + box.y) * source.scale;
    if (letter.character < line.end) {
      low = std::min(low, bottom * size);
    } else {
      high = std::max(high, (bottom + box.height * source.scale + source.heavier) * size);
    }
  }
  return std::max(tight, std::min(high - low + kClear * fontSize_, line.height));
}

// What is drawn for one character at that place on the baseline. Its letters begin at `letter`, which moves behind
// them.
void Setter::PlaceCharacter(int i, int line, Vec2 place, Letters& letter, TextLayout& layout) const {
  const Markup::Character& character = markup_.characters[i];
  const Markup::Style& style = StyleOf(i);
  double size = SizeOf(i);
  layout.stops.push_back({character.byte, line, place.x});
  TextQuad quad;
  quad.character = character.byte;
  quad.line = line;
  quad.colored = style.colored;
  quad.color = style.color;
  if (character.code == kQuadCharacter && style.quadWidth > 0) {
    // A little below the baseline, as a picture in a line looks best.
    quad.box = {place.x, place.y - size * 0.15, style.quadWidth * size, size};
    layout.quads.push_back(quad);
  }
  while (letter != letters_.end() && letter->character < i) ++letter;
  for (; letter != letters_.end() && letter->character == i; ++letter) {
    const Font::Source& source = letter->source;
    double em = size * source.scale, heavier = size * source.heavier;
    const Rect& box = source.typeface->Box(letter->place.glyph);
    quad.typeface = source.typeface;
    quad.glyph = letter->place.glyph;
    quad.size = static_cast<float>(em);
    quad.heavier = static_cast<float>(heavier);
    quad.slanted = style.slanted;
    quad.origin = place + letter->place.offset * em;
    quad.box = {quad.origin.x + box.x * em, quad.origin.y + box.y * em, box.width * em + heavier,
                box.height * em + heavier};
    if (box.width > 0 && box.height > 0) layout.quads.push_back(quad);
    place.x += letter->place.advance * size;
  }
}

TextLayout Setter::Place(const Rect& room) const {
  TextLayout layout;
  layout.fontSize = fontSize_;
  layout.size = size_;
  size_t shown = ShownLines(room.height);
  double total = lines_[shown - 1].height;
  for (size_t i = 0; i + 1 < shown; ++i) total += Step(i);

  double top = room.Top() - (room.height - total) * DownPart(style_.alignment);
  auto byteOf = [this](int i) { return i < static_cast<int>(text_.size()) ? markup_.characters[i].byte : end_; };
  Letters letter = letters_.begin();
  for (size_t n = 0; n < shown; ++n) {
    const Line& line = lines_[n];
    int number = static_cast<int>(n);
    double x = room.x + (room.width - line.width) * AcrossPart(style_.alignment);
    double baseline = top - line.height * font_->Ascent() / Em();
    layout.lines.push_back({byteOf(line.start), x, line.width, top, line.height, baseline});
    for (int i = line.start; i < line.end; ++i) {
      PlaceCharacter(i, number, {x, baseline}, letter, layout);
      x += advances_[i] * SizeOf(i);
    }
    bool last = n + 1 == lines_.size();
    if (last || byteOf(line.end) < end_) layout.stops.push_back({byteOf(line.end), number, x});
    top -= Step(n);
  }
  return layout;
}

}  // namespace

const TextStop& TextLayout::StopOf(int character) const {
  auto after = std::ranges::upper_bound(stops, character, {}, &TextStop::character);
  return after == stops.begin() ? stops.front() : *std::prev(after);
}

TextLayout LayText(std::string_view content, const TextStyle& style, const Rect& room) {
  Setter setter(content, style);
  double width = style.wraps ? room.width : kNoLimit;
  auto fits = [&](double size) {
    bool whole = setter.Break(size, width);
    return whole && setter.Size().x <= room.width + 0.5 && setter.Size().y <= room.height + 0.5;
  };
  double size = style.fontSize;
  if (style.bestFit && !fits(size)) {
    double small = style.minSize, large = size;
    while (large - small > 0.5) {
      double middle = (small + large) / 2;
      (fits(middle) ? small : large) = middle;
    }
    size = small;
  }
  bool whole = setter.Break(size, width);
  if (whole) setter.Tidy(width);
  if (whole && AcrossPart(style.alignment) == 0.5) setter.Balance(width);
  return setter.Place(room);
}

Vec2 MeasureText(std::string_view content, const TextStyle& style, double width) {
  Setter setter(content, style);
  setter.Break(style.fontSize, width);
  return setter.Size();
}
