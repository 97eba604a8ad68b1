#include "level/board/BoardFit.h"

#include <utility>

#include "engine/draw/Camera.h"
#include "level/plan/GameEvent.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

void BoardFit::Wake() {
  if (Camera* camera = Camera::Main()) measuredAt = camera->size;
}

void BoardFit::Frame() {
  mainscript* level = mainscript::Instance();
  if (!level || !level->mainCamera || level->mainCamera->size == measuredAt) return;
  // Not while the level comes in, nor between two turns.
  GameState state = GameEvent::State();
  bool isAtRest = state == GameState::Tutorial || state == GameState::Playing || state >= GameState::PreFailed;
  if (level->view.isCameraMoving || !isAtRest) return;
  Camera& camera = *level->mainCamera;
  double grown = camera.size - std::exchange(measuredAt, camera.size);
  level->view.Grow(grown);

  // It goes on hanging from the upper edge. One with an end then follows its lowest bubble.
  Vec3 place = camera.object->Position() - Vec3{0, grown, 0};
  camera.object->SetPosition(place);
  if (!LevelRules::Now().IsEndless()) camera.object->SetPosition(place + Vec3{0, level->WantedMove(), 0});
}
