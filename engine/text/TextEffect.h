// What is drawn behind a text: outlines and shadows, as components beside it. There may be several; each goes around or
// behind the text together with the effects above it in the list of components.
#pragma once

#include "engine/objects/Component.h"

class TextEffect : public Component {
 public:
  Color color{0, 0, 0, 1};
  FIELDS(TextEffect, color)
};

class Outline : public TextEffect {
 public:
  float width = 3;  // in the text's units
  FIELDS_ON(TextEffect, width)
};

class Shadow : public TextEffect {
 public:
  Vec2 offset{0, -4};
  FIELDS_ON(TextEffect, offset)
};
