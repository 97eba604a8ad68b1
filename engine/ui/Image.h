// A picture in a rectangle: stretched, with its borders kept, or partly shown.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

class Image : public Graphic, public Measured {
 public:
  ENUM_IN_CLASS(Kind, Simple, Sliced, Filled)
  ENUM_IN_CLASS(FillMethod, Horizontal, Vertical, Radial90, Radial180, Radial360)
  // Where filling begins; each method knows the first few: Horizontal left and right; Vertical bottom and top; Radial90
  // the corners bottom left, top left, top right, bottom right; Radial180 and Radial360 the sides as below.
  ENUM_IN_CLASS(Side, Bottom, Left, Top, Right)

  // Stretched to the rectangle; as large as fits into it; or as small as covers all of it.
  ENUM_IN_CLASS(Aspect, Free, Fits, Covers)

  Asset<Sprite> sprite;      // none: a plain rectangle
  Kind kind = Kind::Sliced;  // a picture without borders stretches as a whole
  FillMethod fillMethod = FillMethod::Horizontal;
  int fillOrigin = 0;
  float fillAmount = 1;  // pictures with borders keep their round ends
  bool clockwise = true;
  Aspect aspect = Aspect::Free;
  FIELDS_ON(Graphic, sprite, kind, fillMethod, fillOrigin, fillAmount, clockwise, aspect)

  // The rectangle as large as the picture is drawn.
  void SetNativeSize();

  double PreferredWidth() override;
  double PreferredHeight() override;

 protected:
  void BuildMesh(UIMesh& mesh) override;
  bool HasChanged() const override;
  void DrawMesh(Painter& painter, const UIMesh& mesh) override;

 private:
  struct Look {
    const Sprite* sprite;
    Kind kind;
    FillMethod fillMethod;
    int fillOrigin;
    float fillAmount;
    bool clockwise;
    Aspect aspect;
    bool operator==(const Look&) const = default;
  };
  Look Now() const { return {sprite.Get(), kind, fillMethod, fillOrigin, fillAmount, clockwise, aspect}; }
  bool IsSliced() const { return sprite && kind != Kind::Simple && !sprite->Borders().IsNone(); }
  Look built_{};
};
