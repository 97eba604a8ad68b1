// What a test does to the screen, and sees of it.
#include "engine/app/TestBench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/objects/World.h"
#include "engine/ui/Input.h"
#include "engine/ui/UIRect.h"

void TestBench::Press(Vec2 place) {
  Input::Press(place);
  Step();
}

void TestBench::Move(Vec2 place) {
  Input::Move(place);
  Step();
}

void TestBench::Release() {
  Input::Release();
  Step();
}

void TestBench::Tap(Vec2 place) {
  Press(place);
  Release();
}

bool TestBench::Tap(std::string_view path) {
  size_t slash = path.find('/');
  Object* object = World::Get().Find(path.substr(0, slash));
  if (object && slash != std::string_view::npos) object = object->Find(path.substr(slash + 1));
  if (!object || !object->ActiveInHierarchy()) return false;
  UIRect* rect = UIRect::Of(object);
  Vec2 middle = rect ? rect->WorldRect().Center() : Vec2(object->Position());
  Camera* seer = nullptr;  // the last one draws on top
  for (Camera* camera : Camera::All()) {
    if (camera->layers >> object->layer & 1 && camera->WorldRect().Contains(middle)) seer = camera;
  }
  if (!seer) return false;
  Tap(Vec2(seer->ToScreen(middle)));
  return true;
}

bool TestBench::SavePicture(const std::string& path) { return Drawing::SavePicture(path); }
