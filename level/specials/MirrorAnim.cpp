/*
 * Shows the gem at the colour's number, counted from 1, and plays the shine on a match.
 */
#include "level/specials/MirrorAnim.h"

#include "engine/draw/ParticleSystem.h"

void MirrorAnim::ChangeDiamodColor(ItemColor color) {
  for (size_t k = 0; k < diamods.size(); ++k) {
    bool isShown = k + 1 == static_cast<size_t>(color);
    diamods[k]->SetActive(isShown);
    if (isShown) diamodShineEffect->Play();
  }
}
