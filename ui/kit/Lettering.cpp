#include "ui/kit/Lettering.h"

#include <cstdint>

#include "engine/objects/Object.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"

namespace {

struct Measures {
  float size, outline;  // design pixels
};
constexpr Measures kStyles[] = {{68, 6}, {56, 5}, {44, 4}, {36, 3.5f}};
constexpr float kSmallestPart = 2.0f / 3;

// In the order of the palette.
constexpr uint32_t kLines[] = {0x7d4b22, 0x1b1440, 0x0f3a7c, 0x0d5028, 0x7b2c08, 0x6d0f2e, 0x3f0519,
                               0x3a1670, 0x8a4607, 0x3f4960, 0x0b4d57, 0x7a1a4b, 0x4c2511};
// In the order of the accents.
constexpr uint32_t kPlainInks[] = {0x7d4b22, 0xdc5a0c, 0xd92b3a};
constexpr uint32_t kOutlinedInks[] = {0xffffff, 0xffe25a, 0xffb0a0};

Color Rgb(uint32_t rgb) { return {(rgb >> 16) / 255.0f, (rgb >> 8 & 255) / 255.0f, (rgb & 255) / 255.0f, 1}; }

}  // namespace

void Lettering::Apply() {
  Text& text = object->GetOrAdd<Text>();
  const Measures& measures = kStyles[static_cast<int>(style)];
  bool outlined = on != Palette::Cream;
  text.fontSize = measures.size;
  text.minSize = measures.size * kSmallestPart;
  text.bestFit = true;
  text.color = Rgb((outlined ? kOutlinedInks : kPlainInks)[static_cast<int>(accent)]);

  if (!outlined && !object->Get<Outline>()) return;
  Outline& outline = object->GetOrAdd<Outline>();
  outline.SetEnabled(outlined);
  outline.color = Rgb(kLines[static_cast<int>(on)]);
  outline.width = measures.outline;
}
