// Remembers where each character of the text beside it is drawn, for effects on single digits.
#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

class AnchoreTrackText : public MeshModifier {
 public:
  std::vector<double> localXPositions;  // middles, in the order of the text
  Vec2 targetCenter;                    // of the last character

  // For a place that no character has: one character's width before the first.
  double GetXLocalPosition(int index) const;

  void ModifyMesh(UIMesh& mesh) override;
};
