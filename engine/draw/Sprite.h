// A picture of the content, drawn from its SVG as sharp as the screen needs it.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Asset.h"
#include "engine/core/Math.h"

// World sprites: this many units of the viewBox are one world unit. In the interface one is a design pixel.
constexpr double kSpriteUnits = 1000;

struct SpritePixels;

class Sprite : public AssetData {
 public:
  // How much of each side keeps its size when the picture is drawn sliced; in units of the viewBox.
  struct Border {
    double left = 0, bottom = 0, right = 0, top = 0;
    bool IsNone() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
  };

  // Throws when the text is no SVG with a viewBox. The borders are the root's data-border="LEFT BOTTOM RIGHT TOP".
  static std::shared_ptr<Sprite> FromSvg(std::string svg);

  // For the content check: throws when the SVG holds something that wouldn't be drawn.
  static void Check(Sprite& sprite);

  Vec2 Size() const { return size_; }  // of the viewBox
  const Border& Borders() const { return border_; }

 private:
  friend class PictureStore;
  Sprite() = default;
  Vec2 size_;
  Border border_;
  std::shared_ptr<SpritePixels> pixels_;
};
