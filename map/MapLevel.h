// A level's button on the map: its number, its look by difficulty, its stars. An event may put an icon on it and switch
// picture, number and the stars' holder off; nothing here switches them on again.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Image;
class Text;

class MapLevel : public Component {
 public:
  Ref<Image> selfImage;
  Ref<Text> levelNumText1;
  Ref<Object> starPlaces;
  std::vector<Ref<Object>> stars;
  FIELDS(MapLevel, selfImage, levelNumText1, starPlaces, stars)

  int Number = 0;
  bool IsLocked = true;

  void SetNumber(int number);
  virtual void UpdateState(int starCount, bool locked);
  virtual void OnClick();
  void SetLevelTextShadow(Color color);
  void ResetScale();
  Routine PlayUpgrade(int starsBefore);  // to the stars that the level has now

  void OnStart() override;

 protected:
  void ShowStars(int count);

 private:
  int shownLook = 0;  // counts the changes, since a picture may come late
};
