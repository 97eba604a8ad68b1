#include "ui/shell/guide/GuideBgImage.h"

namespace {

constexpr double kSoftRim = 30;  // design pixels

}  // namespace

void GuideBgImage::SetRoundHole(Vec2 center, double radius) {
  material.effect = "Hole";
  material.vectors["_Center"] = center;
  material.vectors.erase("_HalfSize");
  material.numbers["_Silder"] = radius;
  material.numbers["_Silder2"] = radius > 0 ? kSoftRim : 0;
}

void GuideBgImage::SetHole(Vec2 center, Vec2 halfSize) {
  SetRoundHole(center, 0);
  material.vectors["_HalfSize"] = halfSize;
  material.numbers["_Silder2"] = kSoftRim;
}
