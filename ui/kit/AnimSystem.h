// The game's own tween engine: changes one property of an object, or feeds a callback, over a time, after a delay, once
// or repeatedly. Its records outlive hidden objects and finish at once when a scene has loaded.
#pragma once

#include <any>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "foundation/data/EMath.h"
#include "ui/kit/EaseManager.h"

class ClipPlayer;
class Graphic;

ENUM(AnimType, LocalPosition, Position, LocalScale, LocalRotate, Rotate, LocalRotation, Rotation, Color, Alpha,
     UGUI_Color, UGUI_Alpha, UGUI_AnchoredPosition, UGUI_SizeDetal, Custom_Vector4, Custom_Vector3, Custom_Vector2,
     Custom_Float, Blink)
ENUM(AnimPathType, Line, Bezier2, Bezier3)
ENUM(RepeatType, Once, Loop, PingPang)

// What a request says, for those that are put together piece by piece: see AnimSystem::ValueTo.
ENUM(AnimParamType, GameObj, FromV3, FromV2, FromFloat, FromColor, ToV3, ToV2, ToFloat, ToColor, DelayTime, AnimType,
     Time, InteType, IsIgnoreTimeScale, PathType, V3Control, floatControl, IsIncludeChild, IsLocal, RepeatType,
     RepeatCount, CustomMethodV3, CustomMethodV2, CustomMethodFloat, Space, CallBack, CallBackParams)
using AnimParamHash = std::map<AnimParamType, std::any>;

// What all requests have in common.
struct AnimOptions {
  float delayTime = 0;
  InterpType interp = InterpType::Default;
  bool isIgnoreTimeScale = false;
  ::RepeatType repeatType = ::RepeatType::Once;
  int repeatCount = -1;            // passes; -1: without end
  bool isChild = false;            // colours and alphas of all below the object too
  std::function<void()> callBack;  // at the end of every pass
};

// One running change.
class AnimData {
 public:
  Ref<Object> m_animGameObejct;
  AnimType m_animType{};
  AnimPathType m_pathType = AnimPathType::Line;
  AnimOptions options;
  float m_delayTime = 0, m_currentTime = 0, m_totalTime = 0;
  bool m_isDone = false;
  int m_repeatCount = -1;
  Vec3 m_fromV3, m_toV3;  // vectors, angles; x alone for numbers
  Vec4 m_fromV4, m_toV4;  // quaternions too
  ::Color m_fromColor, m_toColor;
  Ref<Object> m_toTransform;  // a moving end
  std::vector<Vec3> m_v3Contral;
  std::function<void(Vec3)> m_customMethod;
  std::function<void(Vec4)> m_customMethodV4;
  float m_space = 0, m_timer = 0;  // of a blink

  void Init();
  bool ExecuteUpdate();    // whether it must be dropped
  bool AnimReplayLogic();  // whether another pass begins

  void ExchangePos() { std::swap(m_fromV3, m_toV3); }

  // Nothing in the game calls these.
  void ExchangeV2() { ExchangePos(); }
  void ExchangeAlpha() { ExchangePos(); }

 private:
  double Way() const;  // the part of it that lies behind
  Vec3 Value();
  Vec4 ValueV4() const;
  void Apply(Vec3 value);
  void CollectGraphics();
  void PreparePath();
  bool IsLost() const;                                      // what it changes has gone, or never was
  std::vector<std::pair<Ref<Graphic>, ::Color>> graphics_;  // with their colours as they were
};
using AnimRef = std::shared_ptr<AnimData>;

class AnimSystem : public Component {
 public:
  static AnimSystem* GetInstance();
  static void SetChangeSceneEvent();

  static AnimRef AlphaTo(Object* object, float from, float to, float time, AnimOptions options = {});
  static AnimRef CustomMethodToFloat(std::function<void(float)> method, float from, float to, float time,
                                     AnimOptions options = {});
  // {{AnimParamType::GameObj, object}, {AnimParamType::AnimType, AnimType::LocalScale}, {AnimParamType::ToV3, Vec3{2,
  // 2, 1}}...}: numbers are floats, objects Object*. Throws when a value has another type than its name says.
  static AnimRef ValueTo(const AnimParamHash& request);

  static void StopAnim(Object* object, bool isCallBack = false);
  static void StopAnim(const AnimRef& anim, bool isCallBack = false);
  static void FinishAnim(const AnimRef& anim);  // at its end value, with its callback
  static void FinishAllAnim();
  static void ClearAllAnim(bool isCallBack = false);  // without end values

  void Frame() override;

  // Nothing in the game calls these.
  static AnimRef UguiColor(Object* object, std::optional<::Color> from, ::Color to, float time,
                           AnimOptions options = {});
  static AnimRef UguiAlpha(Object* object, std::optional<float> from, float to, float time, AnimOptions options = {});
  static AnimRef UguiMove(Object* object, std::optional<Vec3> from, Vec3 to, float time, AnimOptions options = {});
  static AnimRef UguiSizeDelta(Object* object, std::optional<Vec2> from, Vec2 to, float time, AnimOptions options = {});
  static AnimRef CustomMethodToVector2(std::function<void(Vec2)> method, Vec2 from, Vec2 to, float time,
                                       AnimOptions options = {});
  static AnimRef CustomMethodToVector3(std::function<void(Vec3)> method, Vec3 from, Vec3 to, float time,
                                       AnimOptions options = {});
  static AnimRef CustomMethodToVector4(std::function<void(Vec4)> method, Vec4 from, Vec4 to, float time,
                                       AnimOptions options = {});
  static AnimRef ColorTo(Object* object, ::Color from, ::Color to, float time, AnimOptions options = {});
  static AnimRef Move(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal = true,
                      AnimOptions options = {}, Object* toTransform = nullptr);
  static AnimRef Rotate(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal = true,
                        AnimOptions options = {});
  // By quaternions of turns in the plane, number by number.
  static AnimRef Rotation(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal = true,
                          AnimOptions options = {});
  static AnimRef Rotation(Object* object, std::optional<Vec4> from, Vec4 to, float time, bool isLocal = true,
                          AnimOptions options = {});
  static AnimRef Scale(Object* object, std::optional<Vec3> from, Vec3 to, float time, AnimOptions options = {});
  static AnimRef BezierMove(Object* object, std::optional<Vec3> from, Vec3 to, std::vector<Vec3> control, float time,
                            bool isLocal = true, AnimPathType pathType = AnimPathType::Bezier2,
                            AnimOptions options = {});
  // The points lie at random within these distances of the way.
  static AnimRef BezierMove(Object* object, std::optional<Vec3> from, Vec3 to, std::vector<float> radii, float time,
                            bool isLocal = true, AnimPathType pathType = AnimPathType::Bezier2,
                            AnimOptions options = {});
  static AnimRef Blink(Object* object, float space, float time, AnimOptions options = {});

 private:
  static AnimRef Make(AnimType type, Object* object, Vec3 from, Vec3 to, float time, AnimOptions options);
  static AnimRef Begin(AnimRef anim);
  static void Advance(const AnimRef& anim);
  static bool TakeOut(const AnimRef& anim);  // false when it wasn't running
  static std::vector<AnimRef> Running();

  static inline Static<Ref<AnimSystem>> instance;
  std::vector<AnimRef> animList;  // one that ends leaves a null until the next frame's end, so that a walk skips nobody
};

// Plays the clip beside it whenever it is switched on.
class AnimEnableActive : public Component {
 public:
  Ref<ClipPlayer> self;
  FIELDS(AnimEnableActive, self)
  void OnEnable() override;
};
