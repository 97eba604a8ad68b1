/*
 * Makes slots from one template and switches their two images on or off with their sprites, so a
 * slot that is used again doesn't go on showing an earlier attachment.
 */
#include "tools/editor/EditorSlot.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

EditorSlot& EditorSlot::Make(Object* parent, std::string name, std::function<void()> clicked) {
  Object* slot = Instantiate(Assets::Load<Template>("Editor/Slot"), parent);
  slot->name = std::move(name);
  if (clicked) slot->Get<Button>()->SetListener(std::move(clicked));
  return *slot->Get<EditorSlot>();
}

void EditorSlot::Show(const Asset<Sprite>& kind, const Asset<Sprite>& onIt) {
  picture->sprite = kind;
  picture->object->SetActive(static_cast<bool>(kind));
  attachment->sprite = onIt;
  attachment->object->SetActive(static_cast<bool>(onIt));
}
