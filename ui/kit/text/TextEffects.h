// Components beside a text that change where its characters are drawn.
#pragma once

#include <vector>

#include "engine/time/Curve.h"
#include "engine/ui/Graphic.h"

// Pictures inside a line: "Win <quad index=0 size=48> 50". They are the text's children, with the pivot at their lower
// left corner and as large as the tag says. One that no drawn tag names is hidden; all are when a tag has a percentage.
class TextAndGraphicsUtil : public MeshModifier {
 public:
  std::vector<Ref<UIRect>> tagObjects;
  FIELDS(TextAndGraphicsUtil, tagObjects)

  void ModifyMesh(UIMesh& mesh) override;
  void LateFrame() override;

 private:
  bool mirrored_ = false;
};

// Spreads the characters of each line to the right; in a mirror to the left.
class TextRowSpacing : public MeshModifier {
 public:
  double spacing = 0;
  FIELDS(TextRowSpacing, spacing)

  void ModifyMesh(UIMesh& mesh) override;
};

// Bends a text along a curve of height against the distance from its left edge. The last key lies at the right edge.
class FanshapeText : public MeshModifier {
 public:
  Curve curveForText;  // without keys: a straight rise of 10
  double curveMultiplier = 1;
  FIELDS(FanshapeText, curveForText, curveMultiplier)

  static Vec2 VectorRotate(Vec2 centre, double cos, double sin, Vec2 point);

  void ModifyMesh(UIMesh& mesh) override;
};

struct UnderlineProperty {
  Color _color;
  Vec3 _position;
  double _width = 0, _height = 0;
  Vec2 _privot;
  FIELDS(UnderlineProperty, _color, _position, _width, _height, _privot)
};
