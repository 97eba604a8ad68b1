// A small sprite that flies to a bubble and destroys it: an elf set free, one of the three of a burst, or a rune's.
// What they do stands in Elves.cpp and Runes.cpp.
#pragma once

#include "level/plan/Kinds.h"
#include "level/specials/Mechanics.h"

class Ball;

class Elf : public FlyingSubObject {
 public:
  double speed = 3;
  double staySpeed = 0.5;  // of a rune that wanders, in units a second
  Ref<Ball> target;
  ItemKindRef item;       // an elf, one of three, or a rune with its colour
  double staytime = 0.4;  // seconds before it sets off
  double moveTime = 0.4;  // seconds of a slow flight
  int state = 0;          // 1 while a leg of its flight runs
  FIELDS(Elf, speed, staytime)

  static void SetFree(Vec3 place, const ItemKindRef& item);
  static bool IsBallInCamera(const Object& object);  // by its height alone

  void OnStart() override;
  void Frame() override;

 private:
  void Act();
  bool IsRune() const;
  bool IsRuneReady();
  void Fly();
  void Arrive();
  void Pop(Ball& ball, const ItemKindRef& color);
  void HitAsElf(Ball& ball);
  void Leave();

  Vec3 powerfulRuneDir;  // where a rune wanders to
  double changeDirTime = 1;
  bool isStartFind = false;
};
