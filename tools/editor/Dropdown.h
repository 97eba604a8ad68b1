// A button that shows one of a few options, and unfolds all of them when it is tapped.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"

class Text;

class Dropdown : public Component {
 public:
  std::vector<std::string> options;
  Ref<Text> label;
  Ref<Object> unfolded, list;  // the first holds the second, and a shade that folds it again
  std::vector<ValueCall> changed;
  FIELDS(Dropdown, options, label, unfolded, list, changed)
  METHODS(Dropdown, Unfold)

  void Show(int index);  // without telling anybody
  void Unfold();

 private:
  void Pick(int index);
};

// A button with that name and text.
void AddTextButton(Object* parent, const std::string& text, std::function<void()> clicked);
