// Flies won and lost moves from a bubble into the moves counter, and changes the moves as they arrive.
#pragma once

#include "engine/objects/Template.h"
#include "foundation/runtime/Singletons.h"

class Image;

class BonusFly : public ComponentSingleton<BonusFly> {
 public:
  // Of moves on their way, negative for lost ones: with it the moves left are what they will be.
  int totalUnfillBonusCount = 0;

  Asset<Template> bonusDropEffect, decBonusDropEffect;  // a won and a lost move
  Asset<Template> bonusAddEffect;                       // its arrival
  OptionalRef<Object> movesText;                        // the counter
  OptionalRef<Image> decOneImage;                       // rises from the counter when a move is lost
  FIELDS(BonusFly, bonusDropEffect, decBonusDropEffect, bonusAddEffect, movesText, decOneImage)

  Routine ShowBonus(int currentCount, Vec3 position, bool isAdd);

 private:
  void Apply(bool isAdd);
  void Fly(bool isAdd, bool isLast);
  void Arrive(bool isAdd, bool isLast);
  void FadeNumber();

  std::optional<Vec3> stepBallPos;  // where the present drops start
};
