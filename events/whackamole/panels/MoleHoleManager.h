// A hole of the garden: shows what the game says of it, and the hammer that falls on it.
#pragma once

#include "engine/objects/Object.h"
#include "events/whackamole/rules/MoleGame.h"

class ScatterUpAnimation;
class Skeleton;

class MoleHoleManager : public Component {
 public:
  Ref<Skeleton> spine;  // what comes out
  Ref<Skeleton> hammerSpine;
  Ref<Skeleton> effects;                       // "hit", "helmet" and "explode"
  Ref<ScatterUpAnimation> scatterUpAnimation;  // the coins of a mole
  FIELDS(MoleHoleManager, spine, hammerSpine, effects, scatterUpAnimation)

  void Show(const MoleHole& hole);  // what has changed since the last call
  void ShowHit(const MoleGame::Hit& hit, const MoleHole& after);
  void GameOver();

  // Nothing in the game calls these.
  const MoleHole& Shown() const { return shown; }

 private:
  void ComeOut(const MoleHole& hole);

  MoleHole shown;
};
