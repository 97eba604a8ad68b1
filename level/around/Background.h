// The picture behind the board: a place of the land, in its own light, and another every few levels. It darkens while
// the player aims a power.
#pragma once

#include <string>

#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

class Image;

class Background : public Component {
 public:
  OptionalRef<Image> up, down;  // two halves, or one picture for both
  OptionalRef<Object> blur;     // beside the board, on screens that are wider than it
  bool isDarkBg = false;
  FIELDS(Background, up, down, blur)

  void OnEnable() override;

  void SetBackGroundDelta(double deltaY);  // in design pixels from where it rests
  void SetBlackBackground(bool isStrongly, double duration, Ease ease);

 private:
  bool Show(const std::string& name);
  static std::string PictureName();  // for the open level
};
