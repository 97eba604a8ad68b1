#include "engine/draw/Sprite.h"

#include <array>
#include <cstdlib>
#include <optional>
#include <stdexcept>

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
  sprite->pixels_->size = sprite->size_;
  sprite->pixels_->svg = std::move(svg);
  return sprite;
}
