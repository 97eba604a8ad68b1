// Plays an edited text in the game's own scene. Every way out of that level leads back to the editor.
#pragma once

#include <string>

#include "engine/objects/Component.h"

class TestPlay : public Component {
 public:
  FIELDS(TestPlay)
  METHODS(TestPlay, BackToEditor)

  static constexpr const char* kEditorScene = "levelEditor";

  static void Begin(int level, const std::string& text);
  static bool Return();  // false when no level is being tried
  // For the editor when it starts: the game has its own text again. The level that was tried; 0 for none.
  static int End();

  void BackToEditor();
  void Frame() override;
};
