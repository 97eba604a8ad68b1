// Dresses a panel or a page of the kit in an event's two colours and its head picture:
//
//   "PanelTheme": {"main": "Teal", "second": "Orange", "head": "TreasureHead"}
#pragma once

#include "engine/ui/Image.h"
#include "ui/kit/Lettering.h"

class PanelTheme : public Component {
 public:
  Palette main = Palette::Blue;   // of a panel's frame, of a page's backdrop, header and footer
  Palette second = Palette::Red;  // of the ribbon
  Asset<Sprite> head;             // rises behind a panel's ribbon; none: there is none
  // The kit's templates set these.
  OptionalRef<Image> frameImage, backdropImage, headerImage, footerImage, ribbonImage, headImage;
  OptionalRef<Lettering> titleLettering;
  FIELDS(PanelTheme, main, second, head, frameImage, backdropImage, headerImage, footerImage, ribbonImage, headImage,
         titleLettering)

  void Apply();                        // after code has changed a field
  void OnMade() override { Apply(); }  // its pictures are drawn before the panel is shown
};
