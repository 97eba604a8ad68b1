/*
 * Unfolds a list of text buttons, one for each option, and turns a tap on one into a new label and
 * a run of the bound calls with that option's index.
 */
#include "tools/editor/Dropdown.h"

#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"

void Dropdown::Show(int index) { label->content = options.at(index); }

void Dropdown::Unfold() {
  unfolded->SetActive(true);
  // Starts at the number of buttons already there, so a second unfolding adds none unless options
  // has grown.
  for (int index = list->ChildCount(); index < std::ssize(options); ++index)
    AddTextButton(list.Get(), options[index], [this, index] { Pick(index); });
}

void Dropdown::Pick(int index) {
  unfolded->SetActive(false);
  Show(index);
  RunCalls(changed, *this, static_cast<double>(index));
}

void AddTextButton(Object* parent, const std::string& text, std::function<void()> clicked) {
  Object* button = Instantiate(Assets::Load<Template>("Editor/Button"), parent);
  button->name = text;
  button->Find("Label")->Get<Text>()->content = text;
  button->Get<Button>()->SetListener(std::move(clicked));
}
