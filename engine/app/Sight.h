// What a player sees on the screen at this moment, and what his finger can reach there. Tests and scripts go by it.
// Places are in pixels from the lower left corner.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Object.h"

namespace Sight {

struct Reach {
  Ref<Object> object;
  Vec2 place;            // its middle, or where that is covered another part of it
  std::string obstacle;  // "X is covered by Y"; empty when a finger gets there
  explicit operator bool() const { return obstacle.empty(); }
};

Reach ReachOf(Object& object);
// A target is an object's name, a path, or a shown text or its term. A path may leave out steps and "(Clone)":
// "Settings/Close". Of several that a finger can reach it is the front-most, and of rows that are alike the first.
Reach Find(std::string_view target);
// All that answers a tap and that a finger can reach, front to back.
std::vector<Reach> Buttons();
// The spotlights of guides, also of those that let touches through: the dark layer, and the middle of its hole.
std::vector<Reach> Holes();
// Whether a tap at that place goes to that object.
bool Leads(Vec2 place, Object& object);

struct ShownText {
  Ref<Object> object;
  std::string text;  // on one line, without tags
  std::string term;  // empty when code wrote it
};

// In the order of drawing. Not what is faded out, off the screen, scrolled away or behind a panel.
std::vector<ShownText> Texts();
// A term, a whole text, or whole words of one.
bool Shows(std::string_view text);

// "button X Y PATH" for each of Holes and Buttons, then "text TEXT" for each of Texts.
std::string Listing();

}  // namespace Sight
