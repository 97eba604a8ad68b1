// A button that shows a kind: a cell of the grid, a place in a palette, a switch.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "engine/objects/Template.h"

class Image;
class Sprite;
class Text;

class EditorSlot : public Component {
 public:
  Ref<Image> picture, attachment;
  Ref<Object> chosen;  // the frame of a palette's brush
  Ref<Text> caption;
  FIELDS(EditorSlot, picture, attachment, chosen, caption)

  static EditorSlot& Make(Object* parent, std::string name, std::function<void()> clicked = {});
  // Without a picture it is blank.
  void Show(const Asset<Sprite>& kind, const Asset<Sprite>& onIt = {});
};
