// Text fields that are filled in one after the other: all below it. Except on a phone, the first has the cursor as soon
// as they are seen. The tab key leads to the next one and, with shift, to the one before. The return key leads on, too,
// and on the last it presses a button.
#pragma once

#include "engine/objects/Object.h"

class Button;
class InputField;

class Form : public Component {
 public:
  OptionalRef<Button> goesOn;  // none with a price: on a phone, who only puts the keyboard away presses return
  FIELDS(Form, goesOn)

  void OnEnable() override;

  // The field to which that key leads from this one; null when it leads to none.
  InputField* Beside(const InputField& field, char key) const;
};
