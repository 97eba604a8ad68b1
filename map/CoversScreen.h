// On a page or panel: what it puts away while it shows. Each thing is back when the last panel that puts it away has
// gone, however that closed.
//
//   "template": "UI/Page", "CoversScreen": {"banner": true, "map": true}
#pragma once

#include "engine/objects/Object.h"

class CoversScreen : public Component {
 public:
  bool banner = false;  // no advert lies over it
  bool map = false;     // the land isn't drawn behind it but while it fades. For a page that nothing shows through
  FIELDS(CoversScreen, banner, map)

  void OnEnable() override;
  void LateFrame() override;
  void OnDisable() override;

 private:
  void CoverMap(bool covers);

  bool coversMap_ = false;
};
