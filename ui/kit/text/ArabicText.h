// Breaks the lines of a right-to-left text that is stored in the order of the screen: its last words begin the first
// line. Terms need none; LocalizedText breaks them before it turns them.
#pragma once

#include <optional>
#include <string>

#include "engine/objects/Component.h"

class InputField;

class ArabicText : public Component {
 public:
  std::string Text;
  OptionalRef<InputField> RefrenceInput;  // what is typed there becomes the text
  FIELDS(ArabicText, Text, RefrenceInput)

  // At once. A change of the text is seen in the next frame, one of the room or the letters by the text itself.
  void FixTextForUI();

  void Frame() override;

 private:
  std::optional<std::string> OldText;
};
