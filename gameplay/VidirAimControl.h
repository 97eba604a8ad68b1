// The figure at the launcher. It follows what the player does and has no effect on the rules.
#pragma once

#include "engine/objects/Object.h"

class VidirAimControl : public Component {
 public:
  virtual void PlayCharacterChangeBubble(bool /*usingEnergyBall*/) {}
  virtual void PlayCharacterAim() {}
  virtual void PlayCharacterAimCancel() {}
  virtual void PlayCharacterShoot(bool /*usingEnergyBall*/) {}
};
