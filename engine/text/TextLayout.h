// Where each character of a text stands: lines, breaks, tags. Characters are placed in the order given: whoever shows a
// right-to-left language has brought them into the order of the screen.
//
// Tags: <color=#RRGGBB>, <color=#RRGGBBAA> or a colour's name, <size=40>, <b> and <i>, each with its end; and
// <quad index=0 size=40 width=1.5>, empty room for a small picture. What is no tag is shown as written.
#pragma once

#include <limits>
#include <string_view>
#include <vector>

#include "engine/text/Font.h"
#include "engine/ui/Alignment.h"

// What a text looks like, apart from its colour.
struct TextStyle {
  Asset<Font> font;  // none: the game's own
  float fontSize = 40;
  Alignment alignment = Alignment::MiddleCenter;
  bool wraps = true;     // breaks lines that are too long
  bool cutsOff = false;  // leaves out lines below the rectangle
  bool bestFit = false;  // becomes smaller until it fits, down to minSize
  float minSize = 12;
  float lineSpacing = 1;
  bool hasTags = true;
  bool capitals = false;  // shows all letters as capitals
  // Thai puts marks above one another. Off: they lie where the font draws each alone, for whoever moves them himself.
  bool stacksMarks = true;
  bool operator==(const TextStyle&) const = default;
};

// A drawn character, or several drawn as one. Spaces, line ends and tags have none.
struct TextQuad {
  int character = 0;  // the first that it shows: its byte in the content
  int line = 0;
  Rect box;
  bool colored = false;  // by a tag; else in the text's own colour
  Color color;
  // How it is drawn. Without a typeface it is the room of a <quad>.
  Typeface* typeface = nullptr;
  uint32_t glyph = 0;
  float size = 0, heavier = 0;
  bool slanted = false;
  Vec2 origin;
};

struct TextLine {
  int start = 0;  // the byte of its first character
  double left = 0, width = 0;
  double top = 0, height = 0, baseline = 0;
};

// Where the writing stands before a character, spaces included; one more behind the last.
struct TextStop {
  int character = 0;
  int line = 0;
  double x = 0;
};

struct TextLayout {
  std::vector<TextQuad> quads;  // in the order of the text
  std::vector<TextLine> lines;  // at least one
  std::vector<TextStop> stops;
  double fontSize = 0;  // the one used, where it had to fit
  Vec2 size;            // of all lines

  const TextStop& StopOf(int character) const;
};

constexpr double kNoLimit = std::numeric_limits<double>::infinity();

// In a rectangle, y up; places count from where the rectangle does.
TextLayout LayText(std::string_view content, const TextStyle& style, const Rect& room);
// The room it takes when lines may be this long.
Vec2 MeasureText(std::string_view content, const TextStyle& style, double width = kNoLimit);
