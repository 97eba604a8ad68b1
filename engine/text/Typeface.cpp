/*
 * Finds installed fonts with fontconfig, measures and draws their glyphs with FreeType and places
 * them with HarfBuzz. Find hands out typefaces from one shared Library, which also owns the
 * FreeType handle and the stroker. Measures are read in unscaled font units and multiplied by
 * unit_, so they hold at any font size; only Draw works in pixels. Box and Draw load into the one
 * glyph slot of the face, so what they need from it has to be taken out before the next load.
 */
#include "engine/text/Typeface.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>

#include <map>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace {

// Sideways shift per unit of height: a point 10 pixels above the baseline moves 2 pixels to the
// right.
constexpr double kSlant = 0.2;

// FreeType and the fonts found so far.
struct Library {
  FT_Library freetype = nullptr;
  FT_Stroker stroker = nullptr;
  FcConfig* fonts = nullptr;
  std::map<std::pair<std::string, bool>, std::unique_ptr<Typeface>> found;

  Library() {
    FT_Init_FreeType(&freetype);
    FT_Stroker_New(freetype, &stroker);
    fonts = FcInitLoadConfigAndFonts();
  }
  ~Library() {
    // The typefaces go first: their destructors release faces that belong to the FreeType handle.
    // Left to the map's own destructor, that would happen after FT_Done_FreeType had already freed
    // them.
    found.clear();
    FT_Stroker_Done(stroker);
    FT_Done_FreeType(freetype);
    if (fonts) FcConfigDestroy(fonts);
  }
  static Library& Get() {
    static Library library;
    return library;
  }
};

struct FontFile {
  std::string path;
  int index = 0;
};

// The system always offers some font; only one of the family that was asked for counts.
FontFile FindFile(const std::string& family, bool bold) {
  FontFile file;
  FcConfig* fonts = Library::Get().fonts;
  if (!fonts) return file;
  FcPattern* wanted = FcPatternCreate();
  FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(family.c_str()));
  FcPatternAddInteger(wanted, FC_WEIGHT, bold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
  FcPatternAddInteger(wanted, FC_SLANT, FC_SLANT_ROMAN);
  // FcFontMatch expects a pattern that has been through both substitutions: the rules of the
  // configuration, then the defaults.
  FcConfigSubstitute(fonts, wanted, FcMatchPattern);
  FcDefaultSubstitute(wanted);
  FcResult result;
  if (FcPattern* match = FcFontMatch(fonts, wanted, &result)) {
    FcChar8 *name = nullptr, *path = nullptr;
    // A font can carry several family names, so each is compared until one equals the wanted name
    // exactly. Without such a name the path stays empty, which means not found.
    for (int i = 0; file.path.empty() && FcPatternGetString(match, FC_FAMILY, i, &name) == FcResultMatch; ++i) {
      if (family != reinterpret_cast<const char*>(name)) continue;
      if (FcPatternGetString(match, FC_FILE, 0, &path) != FcResultMatch) continue;
      // The string belongs to the pattern, so it is copied before the pattern is destroyed.
      file.path = reinterpret_cast<const char*>(path);
      FcPatternGetInteger(match, FC_INDEX, 0, &file.index);
    }
    FcPatternDestroy(match);
  }
  FcPatternDestroy(wanted);
  return file;
}

// FreeType's 26.6 fixed point, in 64ths of a pixel: 1.5 becomes 96.
FT_Fixed Pixels(double pixels) { return std::lround(pixels * 64); }

}  // namespace

Typeface* Typeface::Find(const std::string& family, bool bold) {
  auto& found = Library::Get().found;
  // The entry is made before the search and stays null if that fails, so a missing font is
  // searched for and warned about once per family and weight.
  auto [at, isNew] = found.try_emplace({family, bold});
  if (isNew) {
    FontFile file = FindFile(family, bold);
    if (file.path.empty()) {
      LogWarning(Str("the font \"", family, "\" isn't installed; another one takes its place"));
    } else {
      Guarded(file.path, [&] { at->second.reset(new Typeface(file.path, file.index)); });
    }
  }
  return at->second.get();
}

Typeface::Typeface(const std::string& file, int index) : file_(file), index_(index) {
  if (FT_New_Face(Library::Get().freetype, file.c_str(), index, &face_)) throw std::runtime_error("is no font");
  if (!FT_IS_SCALABLE(face_)) {
    // The destructor doesn't run for an object whose constructor throws, so the face is released
    // here.
    FT_Done_Face(face_);
    throw std::runtime_error("is a font of fixed sizes, an outline font was expected");
  }
  // With 1000 units per em, an ascender of 800 becomes 0.8. FreeType gives the descender as
  // negative below the baseline, so -200 becomes a descent of 0.2.
  unit_ = 1.0 / face_->units_per_EM;
  ascent_ = face_->ascender * unit_;
  descent_ = -face_->descender * unit_;
}

Typeface::~Typeface() {
  if (shaper_) hb_font_destroy(shaper_);
  if (face_) FT_Done_Face(face_);
}

uint32_t Typeface::GlyphOf(char32_t character) const { return FT_Get_Char_Index(face_, character); }

double Typeface::Advance(uint32_t glyph) const {
  FT_Fixed advance = 0;
  FT_Get_Advance(face_, glyph, FT_LOAD_NO_SCALE, &advance);
  return advance * unit_;
}

const Rect& Typeface::Box(uint32_t glyph) {
  // The empty box is stored first, so a glyph that fails to load or has no outline is remembered
  // as empty too. References into the map stay valid while it grows.
  auto [at, isNew] = boxes_.try_emplace(glyph);
  if (!isNew || FT_Load_Glyph(face_, glyph, FT_LOAD_NO_SCALE)) return at->second;
  if (face_->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return at->second;
  FT_BBox box;
  // The control box also encloses the curves' control points, so it can be somewhat larger than
  // the visible shape.
  FT_Outline_Get_CBox(&face_->glyph->outline, &box);
  return at->second = {box.xMin * unit_, box.yMin * unit_, (box.xMax - box.xMin) * unit_,
                       (box.yMax - box.yMin) * unit_};
}

std::vector<GlyphPlace> Typeface::Shape(std::u32string_view characters, Shaping shaping) {
  // Made at the first call and kept. HarfBuzz counts references: the font holds on to the face and
  // the face to the blob, so both can be let go here. A new font's scale is its units per em,
  // which is why unit_ fits the positions below.
  if (!shaper_) {
    hb_blob_t* blob = hb_blob_create_from_file(file_.c_str());
    hb_face_t* face = hb_face_create(blob, index_);
    shaper_ = hb_font_create(face);
    hb_face_destroy(face);
    hb_blob_destroy(blob);
  }
  // Ligatures off: a Latin letter keeps a quad of its own.
  static const hb_feature_t kOnlyKerning[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, ~0u},
                                              {HB_TAG('c', 'l', 'i', 'g'), 0, 0, ~0u},
                                              {HB_TAG('c', 'a', 'l', 't'), 0, 0, ~0u}};
  hb_buffer_t* buffer = hb_buffer_create();
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(characters.data()), characters.size(), 0,
                      characters.size());
  hb_buffer_guess_segment_properties(buffer);
  // Guessing fills in script, language and direction; the direction is then replaced, so it has to
  // be set afterwards.
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  // Full passes no features, which leaves HarfBuzz's defaults on.
  hb_shape(shaper_, buffer, kOnlyKerning, shaping == Shaping::Full ? 0 : std::size(kOnlyKerning));
  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
  std::vector<GlyphPlace> glyphs(count);
  uint32_t space = GlyphOf(U' ');
  for (unsigned i = 0; i < count; ++i) {
    // Kerned, a space would be narrower before a slash than behind it: "3/ 5".
    uint32_t glyph = infos[i].codepoint;
    glyphs[i] = {glyph,
                 static_cast<int>(infos[i].cluster),
                 glyph == space ? Advance(space) : places[i].x_advance * unit_,
                 {places[i].x_offset * unit_, places[i].y_offset * unit_}};
  }
  hb_buffer_destroy(buffer);
  return glyphs;
}

GlyphShape Typeface::Draw(uint32_t glyph, const Look& look) const {
  GlyphShape shape;
  // At 72 dots per inch a point is a pixel, so the size can be given in pixels. This changes the
  // face itself, although the method is const.
  FT_Set_Char_Size(face_, 0, Pixels(look.pixels), 72, 72);
  if (FT_Load_Glyph(face_, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return shape;
  FT_GlyphSlot slot = face_->glyph;
  if (slot->format != FT_GLYPH_FORMAT_OUTLINE || slot->outline.n_points == 0) return shape;
  if (look.slanted) {
    // The matrix is in 16.16 fixed point, where 0x10000 is one: x gains a part of y, and y stays.
    FT_Matrix slant{0x10000, static_cast<FT_Fixed>(kSlant * 0x10000), 0, 0x10000};
    FT_Outline_Transform(&slot->outline, &slant);
  }
  FT_Glyph drawn;
  // Takes a copy out of the slot, which the stroker and the renderer then replace; whatever it
  // ends up as is released at the end.
  if (FT_Get_Glyph(slot, &drawn)) return shape;
  // A round pen along the edge makes strokes thicker and their corners friendlier.
  double pen = look.heavier / 2 + look.outgrown;
  if (pen > 0) {
    FT_Stroker stroker = Library::Get().stroker;
    FT_Stroker_Set(stroker, Pixels(pen), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&drawn, stroker, false, true);
  }
  // The letter keeps its left and lower edges.
  FT_Vector origin{Pixels(look.heavier / 2), Pixels(look.heavier / 2)};
  // Only on success does drawn become a bitmap glyph, which the cast below relies on.
  if (!FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, &origin, true)) {
    auto* picture = reinterpret_cast<FT_BitmapGlyph>(drawn);
    const FT_Bitmap& bitmap = picture->bitmap;
    shape.width = bitmap.width;
    shape.height = bitmap.rows;
    shape.left = picture->left;
    shape.top = picture->top;
    for (unsigned y = 0; y < bitmap.rows; ++y) {
      // Rows in the bitmap may be padded to its pitch; coverage holds them without gaps, width
      // bytes each.
      const uint8_t* row = bitmap.buffer + static_cast<ptrdiff_t>(y) * bitmap.pitch;
      shape.coverage.insert(shape.coverage.end(), row, row + bitmap.width);
    }
  }
  FT_Done_Glyph(drawn);
  return shape;
}
