// Shows a figure on a panel, as it stands at the launcher.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Button;
class VidirAimControl;

// At size 1 a figure is about 440 design pixels high, around this object's middle.
class ChangeCharacterFit : public Component {
 public:
  bool isWaitToInit = false;  // its panel says which; else it shows the player's own
  std::string usingName;
  OptionalRef<Object> parContent;
  OptionalRef<Button> downloadButton;  // for a figure that isn't on the device
  OptionalRef<Object> downloadingTip;
  FIELDS(ChangeCharacterFit, isWaitToInit, usingName, parContent, downloadButton, downloadingTip)

  bool loading = false;
  Ref<VidirAimControl> control;

  void FitNowCharacter();
  void FitTargetCharacter(const std::string& name, int sortingOrder, double size);  // only resizes while one loads
  void OnDownloadButtonClick();

  void OnEnable() override;

 private:
  enum class Download { None, Offered, Running };
  void ShowDownload(Download state);
  void Place(Object& figure);
  std::string Bundle() const;

  int sortingOrder = 0;
  double size = 1;
};

// Moves its object up or down for the figure that the fit below it shows.
class CharacterPositionFix : public Component {
 public:
  std::vector<std::string> fixName;
  std::vector<double> fixPosition;
  FIELDS(CharacterPositionFix, fixName, fixPosition)

  void Frame() override;

 private:
  double nowPosition = 0;
};
