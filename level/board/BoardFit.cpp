#include "level/board/BoardFit.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

void BoardFit::Wake() {
  if (Camera* camera = Camera::Main()) measuredAt = camera->size;
}

void BoardFit::Frame() {
  mainscript* level = mainscript::Instance();
  if (!level || !level->mainCamera || level->mainCamera->size == measuredAt) return;
  if (level->view.isCameraMoving || GameEvent::State() != GameState::Playing)
    return;  // between two turns nothing flies
  Camera& camera = *level->mainCamera;
  double grown = camera.size - std::exchange(measuredAt, camera.size);
  level->view.Grow(grown);

  // A board without an end hangs from the upper edge.
  Vec3 place = camera.object->Position();
  if (LevelRules::Now().IsEndless()) return camera.object->SetPosition(place - Vec3{0, grown, 0});
  // A ghost is not followed by the lowest bubble: there the lower edge stays where it was.
  bool followsGhost = LevelData::GetTarget() == TargetType::Flee;
  double wanted = followsGhost ? place.y + grown : level->GetLowestBallPosition() - level->view.fLowerBallPosY;
  camera.object->SetPosition({place.x, std::min(wanted, level->view.fTopMeshPosY), place.z});
}
