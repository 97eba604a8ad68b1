// Turns everything at and below its object over, left for right, while the language is written from right to left.
// Anchors, rows, fills, sliders, clips and what code sets later all change sides without knowing it, and nothing is
// rewritten, so the way back is exact. Texts and pictures are drawn readable at their new places.
//
// One inside another changes nothing more. Its object turns around its pivot, by the angle around y.
#pragma once

#include <vector>

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"

class Graphic;

// The pictures that a mirror shows the other way round, since they point to a side: data/resources/Localization/.
struct PointingPictures {
  std::vector<Asset<Sprite>> pictures;
  FIELDS(PointingPictures, pictures)
};

class Mirror : public Component {
 public:
  bool keepsSides = false;  // inside another: this part stays as it was made, such as a board or a composed picture
  FIELDS(Mirror, keepsSides)

  // Has the object changed sides?
  static bool Covers(const Object* object);
  // Is the graphic turned back inside its rectangle, to be readable?
  static bool TurnsBack(const Graphic& graphic);
  // From a place in the graphic's mesh to where that is drawn in its object's own space.
  static Affine DrawnPlace(const Graphic& graphic);

  void OnEnable() override { Follow(); }
  void LateFrame() override { Follow(); }

 private:
  bool Wants() const;
  void Follow();

  Asset<DataAsset<PointingPictures>> pointing_;
};
