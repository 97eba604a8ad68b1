// A text that follows one of the game's numbers by itself. It looks three times a second.
#pragma once

#include "engine/objects/Object.h"

class ClipPlayer;
class LocalizedText;
class Outline;
class Text;

ENUM(CounterType, None, Moves, Scores, Score, Level, LevelNum, Target, TotalTargetNum, Gems, BallsText, leftTimeText)

class Counter : public Component {
 public:
  CounterType counterType = CounterType::None;
  bool forceUpdate = false;            // in every frame
  Vec3 originalPos{-10, 0, 0};         // of a goal that is written as "3 / 8"
  OptionalRef<LocalizedText> caption;  // of the moves
  FIELDS(Counter, counterType, forceUpdate, originalPos, caption)

  void RenewLabelText();
  std::string GetTargetText();
  static void NameLevel(LocalizedText& text);  // the open one: "LEVEL 7", "Stage 3" in a dungeon
  static bool IsTimeToLook();                  // for counters of all kinds

  void Wake() override;
  void OnEnable() override { RenewLabelText(); }
  void Frame() override;

 private:
  void ShowMoves();
  void StopAt(const std::string& text);
  void ShowTotal(bool on);
  std::string LeftBubbles();

  Ref<Text> label;
  OptionalRef<ClipPlayer> anim;  // the alert of the last moves
  OptionalRef<Outline> customOutline;
  OptionalRef<LocalizedText> localize;
  int previousLastNum = 0;  // of the goal, when it last grew out
  double popNum = 0;        // what quick changes in a row add to that
};
