/*
 * Notes the middle of each character whenever the text's mesh is built, and answers from those
 * notes until the next build; before the first it answers 0.
 */
#include "ui/kit/AnchoreTrackText.h"

#include "ui/kit/text/CharacterQuads.h"

namespace {
constexpr double kUsualStep = 10;
}  // namespace

void AnchoreTrackText::ModifyMesh(UIMesh& mesh) {
  localXPositions.clear();
  CharacterQuads quads(mesh);
  for (size_t k = 0; k < quads.Count(); ++k) {
    targetCenter = quads.GetCenter(k);
    localXPositions.push_back(targetCenter.x);
  }
}

double AnchoreTrackText::GetXLocalPosition(int index) const {
  if (localXPositions.empty()) return 0;
  if (index >= 0 && index < static_cast<int>(localXPositions.size()))
    return localXPositions[static_cast<size_t>(index)];
  // Middles at 20 and 32 give a step of 12, so index -1 or 5 yields 8.
  double step = localXPositions.size() == 1 ? kUsualStep : localXPositions[1] - localXPositions[0];
  return localXPositions[0] - step;
}
