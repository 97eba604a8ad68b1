#include "engine/text/Text.h"

#include <algorithm>
#include <optional>

#include "engine/text/RightToLeft.h"
#include "engine/text/TextDrawing.h"
#include "engine/ui/Mirror.h"

namespace {

// In a mirror, lines begin at the other side.
TextStyle ShownStyle(const Text& text) {
  TextStyle style = text;
  int place = static_cast<int>(style.alignment), column = place % 3;
  if (column != 1 && Mirror::Covers(text.object)) style.alignment = static_cast<Alignment>(place + 2 - 2 * column);
  return style;
}

template <class Measure>
double Once(std::optional<double>& known, const Measure& measure) {
  if (!known) known = measure();
  return *known;
}

}  // namespace

struct Text::Laid {
  std::string content;
  TextStyle style;
  Rect room;
  int fonts;
  TextLayout layout;
  mutable std::optional<double> preferredWidth = {}, preferredHeight = {};  // layouts ask for them in every frame

  bool HasRoomOf(const Text& text) const {
    return style == ShownStyle(text) && fonts == Font::Generation() && room == text.Rectangle().LocalRect();
  }
  bool IsOf(const Text& text) const { return content == text.content && HasRoomOf(text); }
};

Text::Text() : drawing_(std::make_unique<TextDrawing>()) {}
Text::~Text() = default;

void Text::Write(std::string written) {
  SetWriter([written = std::move(written)](const TextStyle& style, const Rect& room) {
    return ToScreenOrder(written, style, room);
  });
}

void Text::SetWriter(Writer writer) {
  writer_ = std::move(writer);
  content = written_ = writer_(*this, Rectangle().LocalRect());
}

const TextLayout& Text::Lines() {
  bool sameRoom = laid_ && laid_->HasRoomOf(*this);
  if (sameRoom && laid_->content == content) return laid_->layout;
  Rect room = Rectangle().LocalRect();
  TextStyle style = ShownStyle(*this);
  if (!sameRoom && writer_ && content == written_) content = written_ = writer_(style, room);
  laid_ = std::make_shared<Laid>(Laid{content, style, room, Font::Generation(), LayText(content, style, room)});
  return laid_->layout;
}

Vec2 Text::PlaceBehind(std::string_view written) {
  const TextLayout& layout = Lines();
  auto start = std::ranges::lower_bound(layout.stops, layout.stops.back().line, {}, &TextStop::line);
  auto stop = start + std::min<std::ptrdiff_t>(LeftToRightEnd(written), layout.stops.end() - start - 1);
  const TextLine& line = layout.lines[stop->line];
  return Mirror::DrawnPlace(*this) * Vec2{stop->x, line.top - line.height / 2};
}

Vec2 Text::PlaceOf(int character) {
  const std::vector<TextQuad>& quads = Lines().quads;
  auto quad = std::ranges::find(quads, character, &TextQuad::character);
  return quad == quads.end() ? Vec2{} : Mirror::DrawnPlace(*this) * quad->box.Center();
}

std::string Text::ContentFor(double width) const {
  return writer_ && content == written_ ? writer_(*this, {0, 0, width, kNoLimit}) : content;
}

double Text::PreferredWidth() {
  auto measure = [this] { return MeasureText(ContentFor(kNoLimit), *this).x; };
  return laid_ && laid_->IsOf(*this) ? Once(laid_->preferredWidth, measure) : measure();
}

double Text::PreferredHeight() {
  double width = wraps ? Rectangle().Width() : kNoLimit;
  auto measure = [&] { return MeasureText(ContentFor(width), *this, width).y; };
  return laid_ && laid_->IsOf(*this) ? Once(laid_->preferredHeight, measure) : measure();
}

bool Text::HasChanged() const {
  return !built_ || built_->content != content || built_->style != ShownStyle(*this) ||
         built_->fonts != Font::Generation();
}

void Text::BuildMesh(UIMesh& mesh) {
  TextDrawing::Mesh(Lines(), color, mesh);
  built_ = laid_;
  drawing_->Forget();
}

void Text::DrawMesh(Painter& painter, const UIMesh& mesh) {
  if (built_) drawing_->Draw(painter, built_->layout, mesh, *object);
}
