// Gives the text beside it one of the game's four styles, so that no template names a size or a colour:
//
//   "Lettering": {"style": "Heading", "on": "Green"}
//
// On cream it is brown; on anything else white, outlined in that colour's line. It shrinks to two thirds at most.
#pragma once

#include "engine/objects/Component.h"
#include "ui/kit/Palette.h"

class Lettering : public Component {
 public:
  ENUM_IN_CLASS(Style, Title, Heading, Body, Note)
  // Gold for what is won, Alert for what is short or runs out.
  ENUM_IN_CLASS(Accent, None, Gold, Alert)

  Style style = Style::Body;
  Palette on = Palette::Cream;  // what the text stands on
  Accent accent = Accent::None;
  FIELDS(Lettering, style, on, accent)

  void Apply();  // after code has changed a field
  void Wake() override { Apply(); }
};
