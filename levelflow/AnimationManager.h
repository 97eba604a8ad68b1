// What the panels of a level share: closing, and the ways on from there.
#pragma once

#include "engine/objects/Object.h"

class Image;
class Sprite;
class Text;
enum class TotalItemType : int;

class AnimationManager : public Component {
 public:
  bool OnCloseIsDestroy = true;  // else closing only hides the panel
  FIELDS(AnimationManager, OnCloseIsDestroy)
  METHODS(AnimationManager, Close, GoToMap, ReStartGame, PlayNextLevel, GiveUp, Resume)

  void Close();
  void GoToMap();
  void ReStartGame();
  void PlayNextLevel();
  void GiveUp();  // ends a level that is out of moves or paused
  void Resume();  // from the pause, into the state that held before it

  static void LeaveForMap();
  static void LoadLevel(int level);

  // ----- the shapes in which icons and rewards fly (AnimationManagerFlights.cpp). Targets are in the world; what flies
  // is destroyed when it lands.
  using Landed = std::function<void()>;
  // An event's item jumps onto its button of the map, from the right when that is in the left column.
  static void PlayMapIconItemJumpIn(Object* mapButton, TotalItemType type, int count, Landed complete, bool isLeft);
  static void PlayMapIconItemJumpIn(Object* mapButton, const Asset<Sprite>& sprite, int count, Landed complete,
                                    bool isLeft);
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

 private:
  void CloseAnd(std::function<void()> then);
  bool closing = false;
};
