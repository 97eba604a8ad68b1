// What shows the player's lives, on the map's top bar and in the life shop.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/player/Note.h"

class Text;

// The time to the next life, or what is left of unlimited lives. It only ever asks the wallet's clock, so that two of
// them on one screen credit one life.
class LIFESAddCounter : public Component {
 public:
  Ref<Text> countText;
  Ref<Object> fullText;  // in place of the countdown
  FIELDS(LIFESAddCounter, countText, fullText)

  double UnLimitedLifeTimer = 0, RestLifeTimer = 0;  // seconds, at the last look
  bool isFull = false;

  void ShowText();

  void Wake() override;
  void OnEnable() override { ShowText(); }
  void OnFocus(bool) override { ShowText(); }
  void Frame() override;

 private:
  void TimeCount();
  void IsFull(bool value);

  double shownAt = 0;
};

// The heart with the count; during unlimited lives the endless one.
class LifeChanger : public Component {
 public:
  static inline const Note<int> before{"LastLifeNum"};  // shown until bought lives have landed

  Ref<Object> InfinityImage, NormalImage;
  Ref<Text> lifeLabel;
  OptionalRef<Object> AddLifeButton;
  OptionalRef<LIFESAddCounter> lifesAddCounter;
  OptionalRef<Text> copyLifeTimerText;  // repeats the countdown
  bool isFouceSet = false;              // leaves the plus sign alone
  FIELDS(LifeChanger, InfinityImage, NormalImage, lifeLabel, AddLifeButton, lifesAddCounter, copyLifeTimerText,
         isFouceSet)

  void OnEnable() override;
  void Frame() override;

  // Nothing in the game calls these.
  void SetTimer(LIFESAddCounter& timer) { lifesAddCounter = Ref(&timer); }
};

// Repeats another text on the one beside it.
class LifeInfoSynchronizer : public Component {
 public:
  OptionalRef<Text> lifeLabel;
  FIELDS(LifeInfoSynchronizer, lifeLabel)
  void LateFrame() override;
};
using LifesAdd = LifeInfoSynchronizer;
