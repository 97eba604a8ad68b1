#include "level/specials/FadeNumber.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

namespace {

constexpr float kAlpha = 0.3f;
constexpr double kRise = 0.1, kSeconds = 1;

}  // namespace

void FadeNumber(Object& image) {
  KillTweens(&image);
  for (SpriteRenderer* picture : image.GetAllBelow<SpriteRenderer>()) picture->color.a = kAlpha;
  MoveLocalYTo(&image, image.LocalPosition().y + kRise, kSeconds).OnDone(&image, [&image] { image.SetActive(false); });
}
