// Components that change how a picture, or all that a camera sees, is drawn.
#pragma once

#include <string>

#include "engine/core/Static.h"
#include "engine/draw/PictureEffect.h"
#include "engine/ui/TextureImage.h"

// A line around the graphic beside it and a glow beyond that. Both fade with the graphic.
class CustomOutGlow : public Component {
 public:
  Color OutlineColor;
  double OutlineWidth = 0, OutGrowWidth = 0;
  FIELDS(CustomOutGlow, OutlineColor, OutlineWidth, OutGrowWidth)

  void Refresh();  // after its fields have changed
  void Wake() override { Refresh(); }
};

// Makes a whole of a picture that is its left half or its upper left quarter, and gives the rectangle that size.
class ImageGhostExtension : public MeshModifier {
 public:
  ENUM_IN_CLASS(Type, Double, Quad)
  Type m_type = Type::Double;
  FIELDS(ImageGhostExtension, m_type)

  void ModifyMesh(UIMesh& mesh) override;

  // Nothing in the game calls these.
  Type GhostType() const { return m_type; }
  void SetGhostType(Type type);

 private:
  void TakeWholeSize();
};

// Blurs its camera's picture. The one that started last sets the blur of all.
class MyDepthOfField : public Component, public PictureEffect {
 public:
  static inline Static<int> ChangeValue, ChangeValue3;
  static inline Static<double> ChangeValue2;

  std::string ShaderName = "Unlit/DoFShader";
  int DownSampleNum = 2;  // how often the picture is halved first
  double BlurSpreadSize = 3;
  int BlurIterations = 3;
  FIELDS(MyDepthOfField, ShaderName, DownSampleNum, BlurSpreadSize, BlurIterations)

  void OnStart() override;
  void Frame() override;
  const Material* ForPicture(Vec2 pixels) override;

 private:
  Material CurMaterial;
};

// The blurred screen, only in the margins around the design's area.
class UIEffectPartCapturedImage : public CapturedImage {
 protected:
  void BuildMesh(UIMesh& mesh) override;
};

// Gives what is drawn beside it its place in the order of drawing.
class MeshRendererSortingOrderSet : public Component {
 public:
  std::string sortingLayerName;  // empty: as it is
  int sortingOrder = 0;
  FIELDS(MeshRendererSortingOrderSet, sortingLayerName, sortingOrder)

  void OnStart() override;
};
