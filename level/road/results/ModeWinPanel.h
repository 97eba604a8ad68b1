// The frame of a win screen that a mode of play shows in place of the usual one (PlayMode::Level::winPanel): the
// level's number, a button, the way back to the map. It pays nothing itself.
//
// Its template is "Panels/ModeWin". A mode derives from both, and says where the frame's parts are:
//
//   "template": "Panels/ModeWin",
//   "PeakRankMenuWinPanel": {"LevelNumText": "Panel/Title/Label", "OkBtn": "Panel/Body/OK", "UIParticle": "Confetti",
//   ...}
#pragma once

#include "engine/objects/Object.h"

class Button;
class LocalizedText;
class MenuWinShopUI;

class ModeWinPanel : public Component {
 public:
  Ref<LocalizedText> LevelNumText;
  Ref<Button> OkBtn;
  Ref<Object> UIParticle;
  OptionalRef<MenuWinShopUI> winOffer;  // sells something below the panel
  FIELDS(ModeWinPanel, LevelNumText, OkBtn, UIParticle, winOffer)

  static constexpr double kButtonComes = 0.4;  // seconds

  virtual void Init();  // for the hub, when it has opened

 private:
  Routine ShowButton();
  void Leave();
};
