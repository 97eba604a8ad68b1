// A texture in a rectangle.
#pragma once

#include "engine/draw/Texture.h"
#include "engine/ui/Graphic.h"

class TextureImage : public Graphic {
 public:
  Asset<Texture> texture;  // none: nothing is drawn
  FIELDS_ON(Graphic, texture)

 protected:
  void BuildMesh(UIMesh& mesh) override;
  bool HasChanged() const override { return !texture != Mesh().empty(); }
  void DrawMesh(Painter& painter, const UIMesh& mesh) override;
};

// What the cameras saw at one moment, out of focus: it lies behind a panel over the whole screen.
class CapturedImage : public TextureImage {
 public:
  bool capturesOnEnable = true;
  FIELDS_ON(Graphic, capturesOnEnable)

  void Capture();
  void Release() { texture = nullptr; }
  METHODS(CapturedImage, Capture, Release)
  void OnEnable() override;
};
