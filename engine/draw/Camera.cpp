/*
 * Converts places between the world, a camera's part of the screen and pixels, and picks among the
 * cameras that are on. The viewport is the step between: ToScreen goes through ToViewport, and
 * FromScreen through FromViewport. Main and Find search the sorted list from All, so the first to
 * draw wins among equals.
 */
#include "engine/draw/Camera.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/objects/Object.h"

Rect Camera::PixelRect() const {
  return {viewportCorner.x * Screen::Width(), viewportCorner.y * Screen::Height(), viewportSize.x * Screen::Width(),
          viewportSize.y * Screen::Height()};
}

double Camera::Aspect() const {
  Rect pixels = PixelRect();
  // A part without height counts as square, which avoids a division by zero.
  return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

// With size 5 and a part of 1600 x 800 pixels the aspect is 2, so it sees 20 x 10 units.
Rect Camera::WorldRect() const { return Rect::Around(object->Position(), {2 * size * Aspect(), 2 * size}); }

Vec3 Camera::ToViewport(Vec3 world) const {
  Rect seen = WorldRect();
  // The depth becomes relative to the camera; FromViewport adds the camera's z again.
  return {(world.x - seen.x) / seen.width, (world.y - seen.y) / seen.height, world.z - object->Position().z};
}

Vec3 Camera::FromViewport(Vec3 part) const {
  Rect seen = WorldRect();
  return {seen.x + part.x * seen.width, seen.y + part.y * seen.height, part.z + object->Position().z};
}

Vec3 Camera::ToScreen(Vec3 world) const {
  Rect pixels = PixelRect();
  Vec3 part = ToViewport(world);
  return {pixels.x + part.x * pixels.width, pixels.y + part.y * pixels.height, part.z};
}

Vec3 Camera::FromScreen(Vec3 place) const {
  Rect pixels = PixelRect();
  return FromViewport({(place.x - pixels.x) / pixels.width, (place.y - pixels.y) / pixels.height, place.z});
}

std::vector<Camera*> Camera::All() {
  std::vector<Camera*> all;
  Each([&](Camera& one) {
    if (one.EnabledAndActive()) all.push_back(&one);
  });
  // The id settles equal orders, as std::sort doesn't keep them in place.
  std::sort(all.begin(), all.end(),
            [](Camera* a, Camera* b) { return a->order != b->order ? a->order < b->order : a->Id() < b->Id(); });
  return all;
}

Camera* Camera::Main() {
  std::vector<Camera*> all = All();
  for (Camera* one : all) {
    if (one->object->Tag() == "MainCamera") return one;
  }
  return all.empty() ? nullptr : all.front();
}

Camera* Camera::Find(std::string_view objectName) {
  for (Camera* one : All()) {
    if (one->object->name == objectName) return one;
  }
  return nullptr;
}
