// Flies won and lost moves from a bubble into the moves counter, and changes the moves as they arrive. It alone knows
// how many are still to come: no level is lost and no shot taken back while it waits for some.
#pragma once

#include "engine/objects/Template.h"
#include "foundation/runtime/Singletons.h"

class Image;

class BonusFly : public ComponentSingleton<BonusFly> {
 public:
  // With these the moves left are what they will be; negative for lost ones.
  int Coming() const { return promised + totalUnfillBonusCount; }
  int totalUnfillBonusCount = 0;  // on their flight

  // Counts what a booster will bring, as long as it lives: until the moves fly, or until the lamp has its energy, which
  // counts as the shot that it gives.
  class Promise {
   public:
    explicit Promise(int moves) : drops_(Instance()), moves_(moves) { drops_->promised += moves_; }
    ~Promise() {
      if (drops_) drops_->promised -= moves_;
    }
    Promise(const Promise&) = delete;
    Promise& operator=(const Promise&) = delete;

   private:
    Ref<BonusFly> drops_;
    int moves_;
  };

  Asset<Template> bonusDropEffect, decBonusDropEffect;  // a won and a lost move
  Asset<Template> bonusAddEffect;                       // its arrival
  OptionalRef<Object> movesText;                        // the counter
  OptionalRef<Image> decOneImage;                       // rises from the counter when a move is lost
  FIELDS(BonusFly, bonusDropEffect, decBonusDropEffect, bonusAddEffect, movesText, decOneImage)

  Routine ShowBonus(int currentCount, Vec3 position, bool isAdd);

 private:
  // The change is 1 or -1.
  void Apply(int change);
  void Fly(int change, bool isLast);
  void Arrive(int change, bool isLast);
  void FadeNumber();

  int promised = 0;
  std::optional<Vec3> stepBallPos;  // where the present drops start
};
