// The shapes in which icons and rewards fly. Targets are in the world; what flies is destroyed when it lands.
#pragma once

#include <functional>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"

class Image;
class Sprite;
class Text;
enum class TotalItemType : int;

struct ItemFlights {
  using Landed = std::function<void()>;
  // An event's item jumps onto its button of the map, from the right when that is in the left column. While the button
  // waits behind EVENTS, it jumps there.
  static void PlayMapIconItemJumpIn(Object* mapButton, TotalItemType type, int count, Landed complete, bool isLeft);
  static void PlayMapIconItemJumpIn(Object* mapButton, const Asset<Sprite>& sprite, int count, Landed complete,
                                    bool isLeft);
  static constexpr double kJumpIn = 0.9;  // seconds until it has landed
  static void PlayMapIconItemJumpInSync(Object* mapButton, TotalItemType type, int count, Landed complete, bool isLeft);
  static void RewardFlyAnim(Object* obj, Object* target, bool isLeft, Text* countText, int count, Landed complete);
  static Routine FlyToTarget(Ref<Object> obj, Vec3 localTarget, Landed complete);  // in a high arc; the object stays
  static void FlyStraightOnce(Object* obj, Vec3 target, double wait, Landed landed);
  static void FlyGameObjectOnce(Object* obj, double speed, Vec3 target, double wait,
                                Landed landed);  // draws back first
  static void FlyGameObjectOnceSpecial(Object* obj, double speed, Vec3 target, double wait, Landed landed);  // further
  static Routine FlyGameObjectSeriesSpecialCoroutine(Ref<Object> slot, int amount, Vec3 target, double wait,
                                                     Landed landed);
  // A gain flies into a text and rises from there as "+5".
  static Routine PlayPrePareAnim(Ref<Object> addNumText, Ref<Image> image, int amount, Landed complete);
  static Routine ShowAddNumTextAnim(Ref<Object> addNumText, int amount);
};
