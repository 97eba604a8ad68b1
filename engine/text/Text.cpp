#include "engine/text/Text.h"

#include "engine/text/TextDrawing.h"

struct Text::Laid {
  std::string content;
  TextStyle style;
  Rect room;
  int fonts;
  TextLayout layout;
};

Text::Text() : drawing_(std::make_unique<TextDrawing>()) {}
Text::~Text() = default;

const TextLayout& Text::Lines() {
  Rect room = Rectangle().LocalRect();
  const TextStyle& style = *this;
  if (!laid_ || laid_->content != content || laid_->style != style || laid_->fonts != Font::Generation() ||
      laid_->room != room) {
    laid_ = std::make_shared<Laid>(Laid{content, style, room, Font::Generation(), LayText(content, style, room)});
  }
  return laid_->layout;
}

Vec2 Text::PlaceOf(int character) {
  const TextLayout& layout = Lines();
  for (const TextQuad& quad : layout.quads) {
    if (quad.character == character) return quad.box.Center();
  }
  const TextStop& stop = layout.StopOf(character);
  const TextLine& line = layout.lines[stop.line];
  return {stop.x, line.top - line.height / 2};
}

double Text::PreferredWidth() { return MeasureText(content, *this).x; }
double Text::PreferredHeight() { return MeasureText(content, *this, wraps ? Rectangle().Width() : kNoLimit).y; }

bool Text::HasChanged() const {
  return !built_ || built_->content != content || built_->style != *this || built_->fonts != Font::Generation();
}

void Text::BuildMesh(UIMesh& mesh) {
  TextDrawing::Mesh(Lines(), color, mesh);
  built_ = laid_;
  drawing_->Forget();
}

void Text::DrawMesh(Painter& painter, const UIMesh& mesh) {
  if (built_) drawing_->Draw(painter, built_->layout, mesh, *object);
}
