// The stock of the four props that are used during a level. Like the wallet it keeps no copy of what is saved.
//
// Tables, level texts and reports each have the four in an order of their own: go by PropType, never by place.
#pragma once

#include "engine/core/Fields.h"
#include "level/plan/PropType.h"

class PropsJson {
 public:
  struct DateMessage {
    int BombNum = 0, HorizontalNum = 0, VerticalNum = 0, UniversalNum = 0;  // bomb, line, straight, wild
    FIELDS(DateMessage, BombNum, HorizontalNum, VerticalNum, UniversalNum)
  };

  static DateMessage GetData();
  static void SaveData(const DateMessage& stock);

  // A type that is none of the four counts 0, and changes nothing.
  static int Count(PropType type);
  static void AddProp(PropType type, int num);
  // Takes one and tells the tasks. Until it is shot it lies ready, and can go back. That is saved: the level's end
  // gives it back, too, and after a kill the next map.
  static void UseProp(PropType type);
  static void ForgetReadyProp();  // it was shot
  static void ReturnPropNum();    // the one that lies ready, if there is one

  static void AddBalls(int bombNum, int horizontalNum, int verticalNum, int universalNum);
  static void AddBombBall(int num) { AddProp(PropType::BombBallBoost, num); }
  static void AddHorizontalBall(int num) { AddProp(PropType::LineEliminationBallBoost, num); }
  static void AddVerticalBall(int num) { AddProp(PropType::StraightShockBallBoost, num); }
  static void AddUniversalBall(int num) { AddProp(PropType::WildCardBallBoost, num); }

  // Nothing in the game calls these.
  static void UseBombBall() { UseProp(PropType::BombBallBoost); }
  static void UseHorizontalBall() { UseProp(PropType::LineEliminationBallBoost); }
  static void UseVerticalBall() { UseProp(PropType::StraightShockBallBoost); }
  static void UseUniversalBall() { UseProp(PropType::WildCardBallBoost); }
};
