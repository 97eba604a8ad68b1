#include "engine/ui/Form.h"

#include <algorithm>

#include "engine/ui/InputField.h"

void Form::OnEnable() {
  if (InputField* first = object->GetBelow<InputField>()) first->BeginUnasked();
}

InputField* Form::Beside(const InputField& field, char key) const {
  std::vector<InputField*> fields = object->GetAllBelow<InputField>();
  if (key == '\v') std::ranges::reverse(fields);
  auto next = std::ranges::find(fields, &field) + 1;
  return next == fields.end() ? nullptr : *next;
}
