// A tutorial's picture: one shot on a little board, over and over. A cell of its rows is a letter of `pictures` or
// "S" for the `special` one, and perhaps a mark for what the shot does to it: * pops, _ drops, > flies to the goal. "."
// is empty, "@" where the shot lands. Odd rows lie half a cell further right.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Sprite;

class TutorialScene : public Component {
 public:
  std::vector<std::string> rows;
  std::map<std::string, Asset<Sprite>> pictures;
  Asset<Sprite> special;
  std::string shot;
  std::string swappedAway;  // lies in the launcher at first, until the hand has tapped the shot in the nest
  bool takesBack = false;   // the hand taps the undo, and the shot returns
  OptionalRef<Object> goal;
  Ref<Object> board, launcher, nest, undo, hand;
  Ref<Object> piece;  // is copied for each bubble
  Asset<Sprite> aimDot, burst;
  FIELDS(TutorialScene, rows, pictures, special, shot, swappedAway, takesBack, goal, board, launcher, nest, undo, hand,
         piece, aimDot, burst)

  void OnEnable() override { StartRoutine(Play()); }

 private:
  struct Marked {
    Ref<Object> bubble;
    char mark;
  };
  Routine Play();
  void Build();
  Object* Put(const Asset<Sprite>& picture, Vec2 place, double size);
  Routine Tap(Object* button);
  Routine TakeBack(Object* bubble);
  Routine Swap(Object* bubble);
  Routine Aim();
  void Clear(const Marked& marked);

  std::vector<Marked> marked;
  Vec2 landing;
  char landingMark = 0;
};
