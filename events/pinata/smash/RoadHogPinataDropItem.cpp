#include "events/pinata/smash/RoadHogPinataDropItem.h"

#include "engine/time/Time.h"

namespace {

constexpr double kGravity = 2200;             // pixels a second, each second
constexpr double kBounce = 0.5, kSpin = 0.6;  // of its speed that is left; degrees for each pixel to the side
constexpr double kLives = 2.5;                // seconds

}  // namespace

void RoadHogPinataDropItem::Throw(Vec2 pixelsASecond) { speed = pixelsASecond; }

void RoadHogPinataDropItem::Frame() {
  double seconds = Time::Delta();
  age += seconds;
  if (age >= kLives) return Destroy(object);
  speed.y -= kGravity * seconds;
  Vec3 place = object->LocalPosition() + Vec3(speed * seconds);
  if (!hasBounced && place.y <= ground && speed.y < 0) {
    hasBounced = true;
    place.y = ground;
    speed.y *= -kBounce;
  }
  object->SetLocalPosition(place);
  object->SetLocalAngles(object->LocalAngles() - Vec3{0, 0, speed.x * seconds * kSpin});
}
