// The widgets for all that a level's text says above its rows. What can't be taken springs back to the draft's value.
#pragma once

#include <span>
#include <string>

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"
#include "tools/editor/LeveLEditorSpriteData.h"

class Dropdown;
class EditorSlot;
class InputField;
class Slider;
class Sprite;
class Text;
struct LevelDraft;

// The level's values live in the draft; the handlers write there and UpdateAll reads them back
// into the widgets.
class LevelHeader : public Component {
 public:
  Ref<Dropdown> mode, difficult;
  Ref<InputField> limitInput, scrollbarInput, star1Input, star2Input, star3Input, orderInput;
  Ref<Slider> scrollbar;  // of the colour limit
  // Parents of the switches. Init fills them, and a child's index is the index of its flag.
  Ref<Object> outPutPowerup, outPutRandomColor;
  Ref<EditorSlot> energySuppleButton;
  Ref<Text> energySuppleFlag;
  // Shown on energySuppleButton while the draft's isOpenEngrgy is 1; otherwise the button gets an
  // empty picture.
  Asset<Sprite> EngrgySupple;
  FIELDS(LevelHeader, mode, difficult, limitInput, scrollbarInput, star1Input, star2Input, star3Input, orderInput,
         scrollbar, outPutPowerup, outPutRandomColor, energySuppleButton, energySuppleFlag, EngrgySupple)
  METHODS(LevelHeader, TargetChanged, DifficultChanged, LimitChanged, ScrollbarValueChanged, ScrollbarInputEndEdit,
          StarOnValueChanged, OrderColorChanged, SwitchEnergy)

  Signal<> targetChanged, orderChanged;

  // Call it once and before all else: each call adds another set of switches.
  void Init(LevelDraft& draft);  // which outlives it
  void UpdateAll();

  void TargetChanged(int index);
  void DifficultChanged(int index);
  void LimitChanged(const std::string& text);
  void ScrollbarValueChanged(int colors);
  void ScrollbarInputEndEdit(const std::string& text);
  // The argument is ignored. All three fields are read, since each score is bounded by the one
  // before.
  void StarOnValueChanged(const std::string&);
  void OrderColorChanged(const std::string& text);
  void SwitchEnergy();

 private:
  void MakeSwitches(Object* parent, const char* name, std::span<int> flags);
  void Switch(int& flag);

  // Null until Init; the handlers use it unchecked.
  LevelDraft* draft_ = nullptr;
};
