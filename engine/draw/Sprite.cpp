#include "engine/draw/Sprite.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <optional>
#include <stdexcept>

#include "engine/core/Str.h"
#include "engine/draw/SpritePixels.h"

namespace {

// Four numbers of an attribute of the root element.
std::optional<std::array<double, 4>> Numbers(std::string_view root, std::string_view attribute) {
  size_t at = root.find(attribute);
  if (at == std::string_view::npos) return std::nullopt;
  std::string text(root.substr(at + attribute.size()));
  const char* from = text.c_str();
  std::array<double, 4> numbers;
  for (double& number : numbers) {
    while (*from == ' ' || *from == ',') ++from;
    char* end = nullptr;
    number = std::strtod(from, &end);
    if (end == from) return std::nullopt;
    from = end;
  }
  return numbers;
}

constexpr std::string_view kElements[] = {
    "svg",     "defs",     "g",       "path",           "rect",           "circle",
    "ellipse", "polyline", "polygon", "linearGradient", "radialGradient", "line",
    "stop",    "title",    "desc"};
constexpr std::string_view kPaints[] = {"fill", "stroke", "stop-color"};

[[noreturn]] void Refuse(std::string_view what, std::string_view tag) {
  throw std::runtime_error(Str("the SVG reader doesn't know ", what, " in <", tag, ">"));
}

void CheckTag(std::string_view tag) {
  std::string_view element = tag.substr(0, tag.find_first_of(" \t\r\n/"));
  if (std::find(std::begin(kElements), std::end(kElements), element) == std::end(kElements)) Refuse("the element", tag);
  if (element.ends_with("Gradient") && tag.find("gradientUnits=\"userSpaceOnUse\"") == std::string_view::npos) {
    Refuse("other gradientUnits than userSpaceOnUse", tag);
  }
  for (std::string_view unknown : {" style=\"", " class=\"", " filter=\"", " mask=\"", " clip-path=\""}) {
    if (tag.find(unknown) != std::string_view::npos) Refuse(unknown.substr(1, unknown.size() - 3), tag);
  }
  for (std::string_view paint : kPaints) {
    size_t at = tag.find(Str(" ", paint, "=\""));
    if (at == std::string_view::npos) continue;
    std::string_view value = tag.substr(at + paint.size() + 3);
    value = value.substr(0, value.find('"'));
    if (!value.starts_with("#") && !value.starts_with("url(#") && value != "none") Refuse(value, tag);
  }
}

}  // namespace

std::shared_ptr<Sprite> Sprite::FromSvg(std::string svg) {
  size_t begin = svg.find("<svg");
  std::string_view root = begin == std::string::npos ? "" : std::string_view(svg).substr(begin);
  root = root.substr(0, root.find('>'));
  auto box = Numbers(root, " viewBox=\"");
  if (!box || (*box)[2] <= 0 || (*box)[3] <= 0) throw std::runtime_error("an SVG with a viewBox was expected");
  std::shared_ptr<Sprite> sprite(new Sprite);
  sprite->size_ = {(*box)[2], (*box)[3]};
  if (auto border = Numbers(root, " data-border=\"")) {
    sprite->border_ = {(*border)[0], (*border)[1], (*border)[2], (*border)[3]};
  }
  sprite->pixels_ = std::make_shared<SpritePixels>();
  sprite->pixels_->origin = {(*box)[0], (*box)[1]};
  sprite->pixels_->size = sprite->size_;
  sprite->pixels_->svg = std::move(svg);
  PictureStore::Expect(*sprite);
  return sprite;
}

void Sprite::Check(Sprite& sprite) {
  std::string_view svg = sprite.pixels_->svg;
  for (size_t at = svg.find('<'); at != std::string_view::npos; at = svg.find('<', at + 1)) {
    if (svg.substr(at).starts_with("<!--")) at = svg.find("-->", at);
    if (at == std::string_view::npos) break;
    char first = svg[at + 1];
    if (first == '/' || first == '?' || first == '!' || first == '-') continue;
    CheckTag(svg.substr(at + 1, svg.find('>', at) - at - 1));
  }
}
