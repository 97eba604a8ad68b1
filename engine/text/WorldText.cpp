/*
 * Lays a text out once and keeps layout, mesh and bounds together until the content, style, width,
 * colour or font generation differs. LocalBounds and Draw both go through Lay, so whichever comes
 * first does the work.
 */
#include "engine/text/WorldText.h"

#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"
#include "engine/text/TextDrawing.h"

struct WorldText::Laid {
  std::string content;
  TextStyle style;
  double width;
  Color color;
  int fonts;
  TextLayout layout;
  std::vector<Vertex> mesh;
  Rect bounds;  // in world units
};

WorldText::WorldText() : drawing_(std::make_unique<TextDrawing>()) {}
WorldText::~WorldText() = default;

const WorldText::Laid& WorldText::Lay() const {
  const TextStyle& style = *this;
  if (laid_ && laid_->content == content && laid_->style == style && laid_->width == width && laid_->color == color &&
      laid_->fonts == Font::Generation()) {
    return *laid_;
  }
  auto laid = std::make_shared<Laid>(Laid{content, style, width, color, Font::Generation(), {}, {}, {}});
  TextStyle set = style;
  set.wraps = width > 0;
  // Changed in a copy only; the cached style must equal the object's own, or every call would lay
  // out anew.
  set.cutsOff = set.bestFit = false;
  laid->layout = LayText(content, set, {-width * AcrossPart(alignment), 0, width, 0});
  TextDrawing::Mesh(laid->layout, color, laid->mesh);
  Vec2 size = laid->layout.size;
  // With an AcrossPart of 0.5, a text 200 wide reaches from -100 to 100, before the division into
  // world units.
  laid->bounds = {-size.x * AcrossPart(alignment) / kSpriteUnits, -size.y * (1 - DownPart(alignment)) / kSpriteUnits,
                  size.x / kSpriteUnits, size.y / kSpriteUnits};
  laid_ = laid;
  drawing_->Forget();
  return *laid_;
}

Rect WorldText::LocalBounds() const { return Lay().bounds; }

void WorldText::Draw(Painter& painter) {
  const Laid& laid = Lay();
  painter.SetPlace(object->ToWorld() * Affine{1 / kSpriteUnits, 0, 0, 1 / kSpriteUnits, 0, 0});
  drawing_->Draw(painter, laid.layout, laid.mesh, *object);
}
