#include "ui/kit/text/TextEffects.h"

#include <cmath>
#include <regex>

#include "engine/text/Text.h"
#include "engine/ui/Mirror.h"
#include "ui/kit/text/CharacterQuads.h"

namespace {

constexpr double kDefaultRise = 10;

const std::regex& SpriteTag() {
  static const std::regex tag(R"(<quad\s+index=(\d{1,9})\s+size=(\d*\.?\d+%?)(\s+width=(\d*\.?\d+%?))?\s*>)");
  return tag;
}

}  // namespace

void TextAndGraphicsUtil::ModifyMesh(UIMesh&) {
  Text* text = object->Get<Text>();
  if (!text) return;
  for (const Ref<UIRect>& picture : tagObjects) {
    if (picture) picture->object->SetLocalScale(0);
  }
  std::vector<std::smatch> tags(std::sregex_iterator(text->content.begin(), text->content.end(), SpriteTag()), {});
  if (std::ranges::any_of(tags, [](const std::smatch& tag) { return tag.str().find('%') != std::string::npos; }))
    return;
  const std::vector<TextQuad>& quads = text->Lines().quads;
  Affine drawn = Mirror::DrawnPlace(*text);
  for (const std::smatch& tag : tags) {
    size_t index = std::stoul(tag[1]);
    double width = std::stod(tag[2]) * (tag[4].matched ? std::stod(tag[4]) : 1);
    auto room = std::ranges::find(quads, tag.position(), &TextQuad::character);
    if (room == quads.end() || index >= tagObjects.size() || !tagObjects[index] || width <= 0) continue;
    Object& picture = *tagObjects[index]->object;
    picture.SetLocalPosition({(drawn * room->box.Center()).x - room->box.width / 2, room->box.y});
    picture.SetLocalScale(room->box.width / width);
  }
}

// A text that reads the same in both directions makes no new mesh when its panel turns over.
void TextAndGraphicsUtil::LateFrame() {
  Text* text = object->Get<Text>();
  bool mirrored = text && Mirror::TurnsBack(*text);
  if (std::exchange(mirrored_, mirrored) != mirrored) MarkMeshChanged();
}

void TextRowSpacing::ModifyMesh(UIMesh& mesh) {
  Text* text = object->Get<Text>();
  if (!text) return;
  const TextLayout& layout = text->Lines();
  std::vector<TextQuad> backwards(layout.quads.rbegin(), layout.quads.rend());
  CharacterQuads quads(mesh);
  for (size_t k = 0; k < std::min(quads.Count(), layout.quads.size()); ++k) {
    const TextQuad& quad = layout.quads[k];
    int staying = Mirror::Covers(object) ? std::ranges::find(backwards, quad.line, &TextQuad::line)->character
                                         : layout.lines[quad.line].start;
    auto between = &layout.StopOf(quad.character) - &layout.StopOf(staying);  // spaces too
    quads.Move(k, {spacing * static_cast<double>(between), 0});
  }
}

Vec2 FanshapeText::VectorRotate(Vec2 centre, double cos, double sin, Vec2 point) {
  return centre + Affine{cos, sin, -sin, cos} * (point - centre);
}

void FanshapeText::ModifyMesh(UIMesh& mesh) {
  Rect room = object->GetOrAdd<UIRect>().LocalRect();
  if (room.width <= 0) return;
  Curve curve = curveForText;
  double slope = kDefaultRise / room.width;
  if (curve.keys.empty()) curve.keys = {{0, 0, slope, slope}, {1, kDefaultRise, slope, slope}};
  curve.keys.back().time = room.width;
  auto height = [&](double x) { return curve.At(x - room.x) * curveMultiplier; };
  CharacterQuads quads(mesh);
  for (size_t k = 0; k < quads.Count(); ++k) {
    Vec2 centre = quads.GetCenter(k);
    double tilt = std::atan2(height(centre.x + 1) - height(centre.x - 1), 2);
    for (Vertex& vertex : quads.Of(k))
      vertex.place = VectorRotate(centre, std::cos(tilt), std::sin(tilt), vertex.place);
    quads.Move(k, {0, height(centre.x)});
  }
}
