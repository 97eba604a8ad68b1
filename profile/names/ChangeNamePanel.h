// Two small things for a leaderboard's row: the box that asks a player for his name, once, and the label that shows it.
#pragma once

#include "engine/objects/Object.h"

class Button;
class Canvas;
class InputField;
class Text;

// The template "Profile/ChangeNamePanel" lies hidden in the row. ShowChangeName tells whether it is shown, and
// ChangeRankName that it has stored a name.
class ChangeNamePanel : public Component {
 public:
  Ref<::Canvas> Canvas;
  Ref<InputField> NameInputField;
  Ref<Button> NameBtn;
  FIELDS(ChangeNamePanel, Canvas, NameInputField, NameBtn)

  static constexpr const char* kShownKey = "ChangeNamePanelShown";
  static bool IsShowPanel();  // it was never shown, and he has given no name elsewhere
  // The field stays at that height among the rows, wherever its own row moves.
  void ShowPanel(int offset);

  void OnEnable() override;
  void Frame() override { PlaceField(); }
  void OnDisable() override;

 private:
  void PlaceField();
  void Confirm();
  int offset = 0;
};

class PeakRankNameText : public Component {
 public:
  Ref<Text> targetText;
  FIELDS(PeakRankNameText, targetText)

  void OnEnable() override { ShowName(); }
  void OnVisible() override { ShowName(); }

 private:
  void ShowName();
};
