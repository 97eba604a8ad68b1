// Questions about the scene and the finger on it.
#pragma once

#include <string_view>

#include "engine/objects/World.h"
#include "engine/ui/Input.h"

class UiTouchHelper {
 public:
  // Nothing in the game calls these.

  // A root object of the active scene; null when there is none of that name.
  static Object* GetTopObject(std::string_view name) {
    for (Object* root : World::Get().ActiveScene().Roots()) {
      if (root->name == name) return root;
    }
    return nullptr;
  }
  // Of the first finger; false when there is none. A mouse always points somewhere.
  static bool IsTouchedUI() {
    if (Input::HasMouse()) return Input::IsOverUI();
    return Input::TouchCount() > 0 && Input::IsOverUI(Input::Touches().front().id);
  }
};
