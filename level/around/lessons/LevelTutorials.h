// The table of all that levels explain: data/resources/LevelTutorials.LevelTutorials.json.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Fields.h"
#include "engine/core/Json.h"

class Sprite;
class Square;
class Template;

struct LevelTutorial {
  // Lesson: before the first shot. Prop: the same, until the player has got the level's prop. OldShootGuide: the same,
  // while the launcher's own guide is off. Booster: for who takes the one that this level introduces, there or before.
  // Bounce: `ReflectionGuide`. Turn: the level's controller picks the moment.
  ENUM_IN_CLASS(Kind, Lesson, Prop, OldShootGuide, Booster, Bounce, Turn)

  int level = 0;
  Kind kind = Kind::Lesson;
  std::string title, term, hint;  // terms; the hint is a second sentence below a scene
  Asset<Template> scene;          // none: the bubble is lit on the board, and its picture shown
  Asset<Sprite> picture;          // laid over that of the bubble; none: its attachment's
  // The places in the catalogue that it explains.
  std::vector<int> items, attachments;
  std::string subject;         // of several rows with the same only the first that comes is shown
  std::string attachedObject;  // by which such a bubble is found, where it doesn't keep its attachment
  FIELDS(LevelTutorial, level, kind, title, term, hint, scene, picture, items, attachments, subject, attachedObject)

  bool IsAboutBubbles() const { return !items.empty() || !attachments.empty(); }
  Square* FindCell() const;  // the lowest with such a bubble in the level that is played; null when there is none
};

struct LevelTutorials {
  std::vector<LevelTutorial> rows;
  std::vector<int> plainItems;  // that need no word
  FIELDS(LevelTutorials, rows, plainItems)

  static std::vector<LevelTutorial> Of(int level);
  // Each kind is explained no later than in the level where it is first met, and each row finds its bubble.
  static void Check(ContentProblems& problems);
};
