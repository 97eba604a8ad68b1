#include "engine/text/Font.h"

#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/text/Scripts.h"
#include "engine/text/Typeface.h"

namespace {

// Drawn as heavy as the game's own letters.
const Font::Family kForTheRest[] = {
    {"Noto Sans", false, 0.06f},         {"Noto Sans Arabic", false, 0.06f},     {"Noto Sans Hebrew", false, 0.06f},
    {"Noto Sans Thai", false, 0.06f},    {"Noto Sans Devanagari", false, 0.06f}, {"Noto Sans CJK SC", true, 0.025f},
    {"Noto Sans Symbols", false, 0.05f}, {"Noto Sans Symbols2", false, 0.03f},   {"Noto Sans Math", false, 0.05f},
    {"DejaVu Sans", false, 0.05f},
};

const std::string kArabic = "Noto Sans Arabic";  // has the joined forms as characters of their own

Static<std::string> languageFamily;
int generation = 0;

}  // namespace

std::shared_ptr<Font> Font::FromJson(const AssetFile& file) {
  auto font = std::make_shared<Font>();
  asset_records::Read(file, font.get(), TypeOf<Font>());
  return font;
}

void Font::Check(Font& font) {
  for (const Family& family : font.families) {
    if (!Typeface::Find(family.family, family.bold)) throw std::runtime_error("no font of " + family.family);
  }
}

Asset<Font> Font::Default() {
  static StaticObject<Asset<Font>> font;
  if (!*font) *font = Assets::Load<Font>("Fonts/Game");
  if (!*font) *font = Asset<Font>(std::make_shared<Font>());
  return *font;
}

void Font::SetLanguageFamily(std::string family) {
  if (family == *languageFamily) return;
  languageFamily = std::move(family);
  ++generation;
}

int Font::Generation() { return generation; }

const Font::Source& Font::SourceOf(char32_t character) const {
  if (generation_ != generation) known_.clear();
  generation_ = generation;
  auto [at, isNew] = known_.try_emplace(character);
  if (isNew) at->second = Find(character);
  return at->second;
}

Font::Source Font::Find(char32_t character) const {
  Source first;
  auto has = [&](const Family& family) {
    Typeface* typeface = Typeface::Find(family.family, family.bold);
    if (!typeface) return false;
    if (!first.typeface) first = {typeface, family.heavier, family.scale};
    if (!typeface->GlyphOf(character)) return false;
    first = {typeface, family.heavier, family.scale};
    return true;
  };
  if (IsArabic(character) && has({kArabic, true, 0.01f})) return first;
  for (const Family& family : families) {
    if (has(family)) return first;
  }
  if (!languageFamily->empty() && has({*languageFamily, true, 0.025f})) return first;
  for (const Family& family : kForTheRest) {
    if (has(family)) return first;
  }
  return first;
}

const Font::Source& Font::First() const { return SourceOf(U'x'); }

double Font::Ascent() const { return First().typeface ? First().typeface->Ascent() * First().scale : 1; }
double Font::Descent() const { return First().typeface ? First().typeface->Descent() * First().scale : 0.25; }
