// Explains what is new in a level before its first shot, one row of `LevelTutorials` after the other: on the large
// panel with a scene, or on the small one below a bubble that the guide lights. Then the level's preparation goes on.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "level/around/lessons/LevelTutorials.h"

class Image;
class LocalizedText;

// What the two panels have in common.
class TutorialPanel : public Component {
 public:
  Ref<LocalizedText> title, desText;
  OptionalRef<LocalizedText> hint;
  OptionalRef<Object> sceneRoot;
  OptionalRef<Image> bubble, attachment;
  Ref<Object> confirm;
  FIELDS(TutorialPanel, title, desText, hint, sceneRoot, bubble, attachment, confirm)

  void Show(const LevelTutorial& row, const Square* cell);

 private:
  void ShowScene(const LevelTutorial& row);
  void ShowBubble(const LevelTutorial& row, const Square& cell);
  void KeepClearOf(const Square& cell);
};

class Tutorial : public Component {
 public:
  Ref<TutorialPanel> scenePanel, bubblePanel;
  FIELDS(Tutorial, scenePanel, bubblePanel)
  METHODS(Tutorial, Confirm)

  // What the level that begins explains: each lesson comes once, in a level of the map that wasn't won yet, unless it
  // is one of those that are tried in another form.
  static std::vector<LevelTutorial> Due(const std::vector<std::string>& testLevels);
  void ShowTutorial(const std::vector<std::string>& testLevels);
  void Confirm();

 private:
  Routine Teach(std::vector<LevelTutorial> rows);
  void Light(const Square& cell);

  bool isConfirmed = false;
};
