// A level's button on the map: its number, its look by difficulty, its stars.
#pragma once

#include "engine/objects/Object.h"

class Button;
class Image;
class Text;

class MapLevel : public Component {
 public:
  int Number = 0;
  bool IsLocked = true;
  Ref<Image> selfImage;
  Ref<Text> levelNumText1;
  Ref<Image> stars;
  FIELDS(MapLevel, selfImage, levelNumText1, stars)

  void SetNumber(int number);
  virtual void UpdateState(int starCount, bool locked);
  void ResetScale();

  void OnStart() override;
};
