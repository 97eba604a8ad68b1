#include "ui/kit/text/ThaiTextFix.h"

#include "engine/core/Utf8.h"
#include "engine/text/Text.h"
#include "ui/kit/text/CharacterQuads.h"

namespace {

// How far the mark k must move.
Vec2 WayOut(const std::u32string& drawn, const CharacterQuads& quads, size_t k) {
  char32_t before = drawn[k - 1];
  if (ThaiTextUtil::IsSelfToneMark(before)) {
    Vec2 below = quads.GetSize(k - 1);
    double right = ThaiTextUtil::IsSelfSpecailToneMark(before) ? 0 : below.x * 2 / 5;
    return quads.GetCenter(k - 1) + Vec2{right, below.y} - quads.GetCenter(k);
  }
  if (k + 1 < drawn.size() && ThaiTextUtil::IsToneMarkNext(drawn[k + 1])) return {0, quads.GetSize(k).y};
  if (ThaiTextUtil::IsSelfSpecailConsonant(before)) return {-quads.GetSize(k).x / 3, 0};
  if (ThaiTextUtil::IsSelfVowelDown(before) && k >= 2) return {-quads.GetSize(k - 2).x / 3, 0};
  return {};
}

}  // namespace

void ThaiTextFix::ModifyMesh(UIMesh& mesh) {
  Text* fixText = object->Get<Text>();
  if (!fixText || fixText->stacksMarks) return;
  std::u32string drawn;
  for (const TextQuad& quad : fixText->Lines().quads) {
    auto byte = static_cast<size_t>(quad.character);
    drawn += NextCharacter(fixText->content, byte);
  }
  CharacterQuads quads(mesh);
  drawn.resize(std::min(drawn.size(), quads.Count()));
  for (size_t k = 1; k < drawn.size(); ++k) {
    if (ThaiTextUtil::IsSelfToneMark(drawn[k])) quads.Move(k, WayOut(drawn, quads, k));
  }
}
