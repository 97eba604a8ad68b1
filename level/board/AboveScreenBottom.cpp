#include "level/board/AboveScreenBottom.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Object.h"

void AboveScreenBottom::Wake() {
  Camera* camera = Camera::Main();
  if (camera) object->SetLocalPosition({0, height + below - 2 * camera->size});
}
