// A text in the world, such as the number on a bomb. Its lengths count like those of a sprite's picture: kSpriteUnits
// of them are one world unit. The object's place is the middle of the text, or the side that it is aligned to.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/Drawable.h"
#include "engine/text/TextLayout.h"

class TextDrawing;

class WorldText : public Drawable, public TextStyle {
 public:
  std::string content;
  float width = 0;  // lines are broken at this length; 0: only where written
  FIELDS_ON(Drawable, content, font, fontSize, alignment, lineSpacing, hasTags, stacksMarks, width)

  WorldText();
  ~WorldText() override;

  Rect LocalBounds() const override;
  void Draw(Painter& painter) override;

 private:
  struct Laid;
  const Laid& Lay() const;
  mutable std::shared_ptr<const Laid> laid_;
  std::unique_ptr<TextDrawing> drawing_;
};
