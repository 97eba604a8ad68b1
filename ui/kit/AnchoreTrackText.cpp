#include "ui/kit/AnchoreTrackText.h"

namespace {
constexpr size_t kVertices = 6;  // of a character
constexpr double kUsualStep = 10;
}  // namespace

void AnchoreTrackText::ModifyMesh(UIMesh& mesh) {
  localXPositions.clear();
  for (size_t first = 0; first + kVertices <= mesh.size(); first += kVertices) {
    targetCenter = {(mesh[first].place.x + mesh[first + 2].place.x) / 2,
                    (mesh[first].place.y + mesh[first + 2].place.y) / 2};
    localXPositions.push_back(targetCenter.x);
  }
}

double AnchoreTrackText::GetXLocalPosition(int index) const {
  if (localXPositions.empty()) return 0;
  if (index >= 0 && index < static_cast<int>(localXPositions.size()))
    return localXPositions[static_cast<size_t>(index)];
  double step = localXPositions.size() == 1 ? kUsualStep : localXPositions[1] - localXPositions[0];
  return localXPositions[0] - step;
}
