#include "ui/kit/fx/PictureEffects.h"

#include <algorithm>

#include "engine/ui/Image.h"

namespace {

constexpr Vec2 kHole{1084, 1920};

// Squeezes the mesh into one half of the rectangle, and adds its mirror image in the other.
void Unfold(UIMesh& mesh, double Vec2::*axis, double edge, double middle) {
  size_t count = mesh.size();
  for (size_t i = 0; i < count; ++i) {
    mesh[i].place.*axis = (mesh[i].place.*axis + edge) / 2;
    Vertex ghost = mesh[i];
    ghost.place.*axis = 2 * middle - ghost.place.*axis;
    mesh.push_back(ghost);
  }
}

}  // namespace

void CustomOutGlow::Refresh() {
  Graphic* graphic = object->Get<Graphic>();
  if (!graphic) return;
  Material& material = graphic->material;
  material.effect = "Game Shaders/UI/TestOutline";
  material.colors["_OutlineColor"] = OutlineColor.WithAlpha(1);  // the drawing gives it the graphic's
  material.numbers["_OutlineWidth"] = OutlineWidth;
  material.numbers["_OutGrowWidth"] = OutGrowWidth;
}

void ImageGhostExtension::ModifyMesh(UIMesh& mesh) {
  Rect room = object->GetOrAdd<UIRect>().LocalRect();
  Unfold(mesh, &Vec2::x, room.x, room.Center().x);
  if (m_type == Type::Quad) Unfold(mesh, &Vec2::y, room.Top(), room.Center().y);
  CallAfter("Size", 0, [this] { TakeWholeSize(); });
}

void ImageGhostExtension::TakeWholeSize() {
  Vec2 part;
  if (auto* image = object->Get<Image>(); image && image->sprite) {
    part = image->sprite->Size();
  } else if (auto* raw = object->Get<TextureImage>(); raw && raw->texture) {
    part = {static_cast<double>(raw->texture->Width()), static_cast<double>(raw->texture->Height())};
  }
  object->GetOrAdd<UIRect>().SetSizeDelta({part.x * 2, part.y * (m_type == Type::Quad ? 2 : 1)});
}

void MyDepthOfField::OnStart() {
  ChangeValue = DownSampleNum;
  ChangeValue2 = BlurSpreadSize;
  ChangeValue3 = BlurIterations;
}

void MyDepthOfField::Frame() {
  DownSampleNum = ChangeValue;
  BlurSpreadSize = ChangeValue2;
  BlurIterations = ChangeValue3;
}

const Material* MyDepthOfField::ForPicture(Vec2) {
  CurMaterial.effect = ShaderName;
  CurMaterial.numbers = {
      {"DownSampleNum", DownSampleNum}, {"BlurSpreadSize", BlurSpreadSize}, {"BlurIterations", BlurIterations}};
  return &CurMaterial;
}

void UIEffectPartCapturedImage::BuildMesh(UIMesh& mesh) {
  Rect outer = Rectangle().LocalRect();
  if (!texture || color.a < 1 / 255.0f || outer.width <= 0 || outer.height <= 0) return;
  Rect hole = Rect::Around(outer.Center(), {std::min(kHole.x, outer.width), std::min(kHole.y, outer.height)});
  std::vector<Vec2> corners;  // clockwise from the upper left: the outer four, then the hole's
  for (const Rect& rect : {outer, hole})
    corners.insert(corners.end(),
                   {{rect.x, rect.Top()}, {rect.Right(), rect.Top()}, {rect.Right(), rect.y}, {rect.x, rect.y}});
  for (size_t side = 0; side < 4; ++side) {
    size_t next = (side + 1) % 4;
    for (size_t corner : {4 + side, side, next, 4 + side, next, 4 + next}) {
      Vec2 place = corners[corner];
      mesh.push_back({place, {(place.x - outer.x) / outer.width, (place.y - outer.y) / outer.height}, color});
    }
  }
}

void MeshRendererSortingOrderSet::OnStart() {
  Drawable* meshRenderer = object->Get<Drawable>();
  if (!meshRenderer) return;
  if (!sortingLayerName.empty()) meshRenderer->sortingLayer = std::string_view(sortingLayerName);
  meshRenderer->sortingOrder = sortingOrder;
}

// ----- nothing in the game calls these

void ImageGhostExtension::SetGhostType(Type type) {
  if (std::exchange(m_type, type) != type) MarkMeshChanged();
}
