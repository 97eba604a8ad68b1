// Where the graphics that receive touches lie at one moment. Made once, it answers for many pixels; it holds only as
// long as nothing moves, comes or goes.
#pragma once

#include <memory>
#include <vector>

#include "engine/ui/Pointers.h"

class TouchMap {
 public:
  TouchMap();
  ~TouchMap();

  // Those at a pixel of the screen, front to back.
  std::vector<PointerHit> At(Vec2 position);

 private:
  struct Depth;
  struct Area {
    Graphic* graphic;
    Rect box;                      // in the world
    std::unique_ptr<Depth> depth;  // found out at its first hit
  };
  static bool Takes(Area& area, const Camera& camera, Vec2 world);

  std::vector<Camera*> cameras_;
  std::vector<Area> areas_;
  std::vector<const Area*> found_;
};
