/*
 * Changes objects over time: place, scale, angle, colour, size, or a value handed to a callback.
 * The starting methods fill an AnimData through Make and hand it to Begin, which sets the first
 * value at once and adds the entry to the list of the one AnimSystem. Frame then moves each entry
 * on, calls its callback at the end of a run and repeats it or takes it out. An entry taken out
 * leaves a null in its slot until the loop is over, so callbacks may start and stop changes while
 * the list is being walked.
 */
#include "ui/kit/AnimSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/AnyValue.h"
#include "foundation/runtime/DelegateX.h"

namespace {

// What a callback may start anew while all is being finished; then the rest is dropped.
constexpr int kFinishRounds = 5;

// Draws points in a cube and throws away those outside the unit sphere, which spreads the rest
// evenly; scaling a random direction by a random length would crowd the middle.
Vec3 RandomInSphere(float radius) {
  auto part = [] { return static_cast<double>(Random::Float(-1, 1)); };
  Vec3 point{part(), part(), part()};
  while (point.Length() > 1) point = {part(), part(), part()};
  return point * radius;
}

// The weights add up to 1 for each u. Halfway along a Bezier2 the point is a quarter of from, half
// of the control point and a quarter of to. The cubic form reads control[1] too, which PreparePath
// provides.
Vec3 Bezier(const Vec3& from, const std::vector<Vec3>& control, const Vec3& to, double u, AnimPathType type) {
  double v = 1 - u;
  if (type == AnimPathType::Bezier2) return from * (v * v) + control[0] * (2 * v * u) + to * (u * u);
  return from * (v * v * v) + control[0] * (3 * v * v * u) + control[1] * (3 * v * u * u) + to * (u * u * u);
}

// Missing radii count as 0 and put the control point exactly on its centre. A Bezier2 bends around
// the middle of the way and ignores the second point; the cubic form scatters one point around
// each end.
std::vector<Vec3> RandomControl(Vec3 from, Vec3 to, std::vector<float> radii, AnimPathType pathType) {
  radii.resize(std::max<size_t>(radii.size(), 2));
  Vec3 first = pathType == AnimPathType::Bezier2 ? (from + to) / 2 : from;
  return {first + RandomInSphere(radii[0]), to + RandomInSphere(radii[1])};
}

// A turn about z alone, which needs the sine and cosine of half the angle: 90 degrees give {0, 0,
// 0.707, 0.707}.
Vec4 ToQuaternion(double degrees) {
  double half = degrees * kPi / 360;
  return {0, 0, std::sin(half), std::cos(half)};
}
// The inverse of ToQuaternion. It depends on the ratio of z to w and not on their length, so
// values blended part by part need no normalizing first.
double ToDegrees(const Vec4& quaternion) { return std::atan2(quaternion.z, quaternion.w) * 360 / kPi; }

// Relies on the colour kinds lying side by side in AnimType; a new one has to go between these
// two.
bool IsColor(AnimType type) { return type >= AnimType::Color && type <= AnimType::UGUI_Alpha; }

}  // namespace

// ----- one change

void AnimData::Init() {
  // Graphics and control points must be ready before the first update, which already reads them.
  if (IsColor(m_animType)) CollectGraphics();
  if (m_pathType != AnimPathType::Line) PreparePath();
  ExecuteUpdate();
}

void AnimData::PreparePath() {
  if (m_v3Contral.empty()) return LogError("a curved move has neither control points nor radii");
  // The cubic form needs two control points, so a single one is joined by the end point.
  if (m_v3Contral.size() == 1) m_v3Contral.push_back(m_toV3);
  // When both ends have the same depth, the control points are brought to it as well, so that
  // random ones can't swing the object out of its plane.
  if (m_fromV3.z != m_toV3.z) return;
  for (Vec3& point : m_v3Contral) point.z = m_fromV3.z;
}

// Picks the graphics to tint once, at the start, so children added later are left alone. The tint
// found now is kept beside each graphic, because an alpha change goes on using its red, green and
// blue.
void AnimData::CollectGraphics() {
  bool all = options.isChild;
  Inactive inactive = m_animType == AnimType::UGUI_Alpha ? Inactive::Include : Inactive::Skip;
  bool skipsMasks = m_animType == AnimType::UGUI_Color || (m_animType == AnimType::UGUI_Alpha && all);
  auto found = all ? m_animGameObejct->GetAllBelow<Graphic>(inactive) : m_animGameObejct->GetAll<Graphic>();
  for (Graphic* graphic : found) {
    if (skipsMasks && graphic->object->Get<Mask>()) continue;
    if (m_animType == AnimType::Color && !dynamic_cast<Image*>(graphic)) continue;
    graphics_.emplace_back(graphic, graphic->Tint());
  }
}

double AnimData::Way() const { return Interpolate(options.interp, 0, 1, m_currentTime, m_totalTime); }

Vec4 AnimData::ValueV4() const {
  double way = Way();
  return Vector4X::Lerp(m_fromV4, m_toV4, {way, way, way, way});
}

// Also puts the total time right, so ExecuteUpdate has to call it even for kinds that don't use
// the result: Way, called later in Apply, reads the same total.
Vec3 AnimData::Value() {
  if (m_totalTime == 0) m_totalTime = 0.01f;
  // The goal's place is read anew at each step, so a moving goal is followed.
  Vec3 to = m_toTransform ? m_toTransform->Position() : m_toV3;
  if (m_pathType != AnimPathType::Line) {
    // A curve takes the plain share of time as its parameter; options.interp does not bend it.
    return Bezier(m_fromV3, m_v3Contral, to, m_currentTime / m_totalTime, m_pathType);
  }
  return m_fromV3 + (to - m_fromV3) * Way();
}

// Returns true if there is nothing left to change, and the entry is then dropped without its
// callback. A normal end returns false and is told through m_isDone.
bool AnimData::ExecuteUpdate() {
  float step = static_cast<float>(options.isIgnoreTimeScale ? Time::RealDelta() : Time::Delta());
  (m_delayTime > 0 ? m_delayTime : m_currentTime) += m_delayTime > 0 ? -step : step;
  if (m_currentTime >= m_totalTime) {
    // Held at the total, so that the last value is the end itself and not a point beyond it.
    m_currentTime = m_totalTime;
    m_isDone = true;
  }
  // Must come before Value, which reads the first control point of a curve, and before Apply,
  // which uses the object.
  if (IsLost()) return true;
  Apply(Value());
  return false;
}

bool AnimData::IsLost() const {
  if (m_pathType != AnimPathType::Line && m_v3Contral.empty()) return true;
  // Custom kinds hand their value to a callback and need no object. The test relies on their being
  // neighbours in AnimType.
  if (m_animType >= AnimType::Custom_Vector4 && m_animType <= AnimType::Custom_Float) return false;
  return !m_animGameObejct || (m_animType == AnimType::UGUI_AnchoredPosition && !m_animGameObejct->Get<UIRect>());
}

void AnimData::Apply(Vec3 value) {
  Object* object = m_animGameObejct.Get();
  switch (m_animType) {
    case AnimType::LocalPosition:
      object->SetLocalPosition(value);
      break;
    case AnimType::Position:
      object->SetPosition(value);
      break;
    case AnimType::LocalScale:
      object->SetLocalScale(value);
      break;
    case AnimType::LocalRotate:
      object->SetLocalAngles(value);
      break;
    case AnimType::LocalRotation:
      // Only the turn about z is animated; x and y are written back as they are.
      object->SetLocalAngles({object->LocalAngles().x, object->LocalAngles().y, ToDegrees(ValueV4())});
      break;
    case AnimType::Rotate:
      object->SetAngle(value.z);
      break;
    case AnimType::Rotation:
      object->SetAngle(ToDegrees(ValueV4()));
      break;
    case AnimType::Color:
    case AnimType::UGUI_Color:
      for (auto& [graphic, before] : graphics_) {
        // A graphic may have been destroyed since the start, hence the test before each use.
        if (graphic) graphic->SetTint(Blend(m_fromColor, m_toColor, Way()));
      }
      break;
    case AnimType::Alpha:
    case AnimType::UGUI_Alpha:
      for (auto& [graphic, before] : graphics_) {
        if (graphic) graphic->SetTint(before.WithAlpha(value.x));
      }
      break;
    case AnimType::UGUI_AnchoredPosition:
      object->Get<UIRect>()->SetAnchoredPosition(value);
      break;
    case AnimType::UGUI_SizeDetal:
      if (auto* rect = object->Get<UIRect>()) {
        rect->SetSizeDelta(value);
      } else {
        LogError(object->Path() + " has no rectangle to resize");
      }
      break;
    case AnimType::Blink:
      // The switch waits until the timer is below zero, so a phase lasts somewhat longer than
      // m_space. With 0.05 and frames of 0.02 the timer goes 0.05, 0.03, 0.01, -0.01, and the
      // fourth frame switches again.
      if (m_timer < 0) {
        m_timer = m_space;
        object->SetActive(!object->Active());
      } else {
        m_timer -= static_cast<float>(Time::Delta());
      }
      break;
    case AnimType::Custom_Vector4:
      DelegateX::InvokeSafely(m_customMethodV4, ValueV4());
      break;
    default:
      // The remaining custom kinds share one callback that takes a Vec3; a single number travels
      // in x.
      DelegateX::InvokeSafely(m_customMethod, value);
  }
}

// Readies the entry for another run and tells whether there is one. A count of 3 falls to 2, 1 and
// 0 and so gives three runs in all; -1 goes on until it is stopped. The delay is not set again
// here.
bool AnimData::AnimReplayLogic() {
  if (options.repeatType == RepeatType::Once) return false;
  if (options.repeatType == RepeatType::PingPang) ExchangePos();
  m_isDone = false;
  m_currentTime = 0;
  return m_repeatCount == -1 || --m_repeatCount > 0;
}

// ----- the engine

AnimSystem* AnimSystem::GetInstance() {
  // Made on first use, and again if the host has been destroyed. The host outlives scenes, and so
  // do the changes it runs.
  if (!*instance) {
    Object* host = World::Get().Find("AnimSystem");
    if (!host) host = Object::Create("AnimSystem");
    host->KeepAcrossScenes();
    instance = Ref<AnimSystem>(host->GetOrAdd<AnimSystem>());
  }
  return instance->Get();
}

void AnimSystem::SetChangeSceneEvent() {
  AnimSystem* system = GetInstance();
  // Removing the old listener first leaves just one, however often this is called.
  Scenes::Loaded().RemoveOwner(system);
  Scenes::Loaded().Add(system, [](const std::string&) { FinishAllAnim(); });
}

void AnimSystem::Frame() {
  // An index and not an iterator, since a push_back in a callback may move the list's storage. The
  // copied AnimRef keeps the entry alive when its slot is emptied during Advance.
  for (size_t i = 0; i < animList.size(); ++i) {  // callbacks may begin new ones, which run in this frame too
    if (AnimRef anim = animList[i]) Advance(anim);
  }
  std::erase(animList, nullptr);
}

void AnimSystem::Advance(const AnimRef& anim) {
  if (anim->ExecuteUpdate()) {
    TakeOut(anim);
  } else if (anim->m_isDone) {
    // The callback comes at the end of each run, before the repeat is decided. If it stops this
    // entry, the slot is already null and a further run has no effect.
    DelegateX::InvokeSafely(anim->options.callBack);
    if (!anim->AnimReplayLogic()) TakeOut(anim);
  }
}

// Tells whether the entry was still listed, which lets callers run an ending just once. The slot
// is emptied and not erased, so the indices in Frame stay right.
bool AnimSystem::TakeOut(const AnimRef& anim) {
  auto& list = GetInstance()->animList;
  auto place = std::ranges::find(list, anim);
  // A null reference would otherwise match a slot that has been emptied.
  if (!anim || place == list.end()) return false;
  *place = nullptr;
  return true;
}

// A copy, so that callbacks may change the list while a caller walks through it. An entry in the
// copy may therefore have been stopped in the meantime, which TakeOut reveals.
std::vector<AnimRef> AnimSystem::Running() {
  std::vector<AnimRef> running = GetInstance()->animList;
  std::erase(running, nullptr);
  return running;
}

AnimRef AnimSystem::Make(AnimType type, Object* object, Vec3 from, Vec3 to, float time, AnimOptions options) {
  auto anim = std::make_shared<AnimData>();
  anim->m_animType = type;
  anim->m_animGameObejct = object;
  anim->m_fromV3 = from;
  anim->m_toV3 = to;
  anim->m_totalTime = time;
  // The delay and the count are copied because they are used up as the change runs; the options
  // keep what was asked for. Both are read before the options are moved away.
  anim->m_delayTime = options.delayTime;
  anim->m_repeatCount = options.repeatCount;
  anim->options = std::move(options);
  return anim;
}

AnimRef AnimSystem::Begin(AnimRef anim) {
  // The first value, and with it the first call of a custom method, comes before the entry is
  // listed. Stopping by object from inside that call doesn't find it yet.
  Guarded("an animation's start", [&] { anim->Init(); });
  GetInstance()->animList.push_back(anim);
  return anim;
}

namespace {
Color OwnColor(Object* object) {
  auto* graphic = object->Get<Graphic>();
  return graphic ? graphic->Tint() : Color{};
}
}  // namespace

AnimRef AnimSystem::ColorTo(Object* object, ::Color from, ::Color to, float time, AnimOptions options) {
  AnimRef anim = Make(AnimType::Color, object, {}, {}, time, std::move(options));
  anim->m_fromColor = from;
  anim->m_toColor = to;
  return Begin(anim);
}
AnimRef AnimSystem::AlphaTo(Object* object, float from, float to, float time, AnimOptions options) {
  // The two alphas travel in x, where Apply looks for them.
  return Begin(Make(AnimType::Alpha, object, {from, 0}, {to, 0}, time, std::move(options)));
}

namespace {
// Without a given start the object's present place is used, read when the change is made and not
// when its delay is over.
Vec3 StartPlace(Object* object, const std::optional<Vec3>& from, bool isLocal) {
  return from ? *from : isLocal ? object->LocalPosition() : object->Position();
}
AnimType PlaceType(bool isLocal) { return isLocal ? AnimType::LocalPosition : AnimType::Position; }
}  // namespace

AnimRef AnimSystem::Move(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal,
                         AnimOptions options, Object* toTransform) {
  AnimRef anim = Make(PlaceType(isLocal), object, StartPlace(object, from, isLocal), to, time, std::move(options));
  // Value reads the goal's world position, which would be wrong as a local one, so a local move
  // keeps its fixed end.
  if (!isLocal) anim->m_toTransform = toTransform;
  return Begin(anim);
}
AnimRef AnimSystem::Rotate(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal,
                           AnimOptions options) {
  // In world space only the angle about z is known, and Apply uses only z there.
  Vec3 start = from ? *from : isLocal ? object->LocalAngles() : Vec3{0, 0, object->Angle()};
  return Begin(Make(isLocal ? AnimType::LocalRotate : AnimType::Rotate, object, start, to, time, std::move(options)));
}
AnimRef AnimSystem::Rotation(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal,
                             AnimOptions options) {
  std::optional<Vec4> start;
  // Of the angles given, just z counts. An absent start stays absent, so that the overload below
  // reads the object's own.
  if (from) start = ToQuaternion(from->z);
  return Rotation(object, start, ToQuaternion(to.z), time, isLocal, std::move(options));
}
AnimRef AnimSystem::Rotation(Object* object, std::optional<Vec4> from, Vec4 to, float time, bool isLocal,
                             AnimOptions options) {
  AnimRef anim = Make(isLocal ? AnimType::LocalRotation : AnimType::Rotation, object, {}, {}, time, std::move(options));
  anim->m_fromV4 = from.value_or(ToQuaternion(isLocal ? object->LocalAngles().z : object->Angle()));
  anim->m_toV4 = to;
  return Begin(anim);
}
AnimRef AnimSystem::Scale(Object* object, std::optional<Vec3> from, Vec3 to, float time, AnimOptions options) {
  return Begin(Make(AnimType::LocalScale, object, from.value_or(object->LocalScale()), to, time, std::move(options)));
}
AnimRef AnimSystem::BezierMove(Object* object, std::optional<Vec3> from, Vec3 to, std::vector<Vec3> control, float time,
                               bool isLocal, AnimPathType pathType, AnimOptions options) {
  AnimRef anim = Make(PlaceType(isLocal), object, StartPlace(object, from, isLocal), to, time, std::move(options));
  anim->m_v3Contral = std::move(control);
  anim->m_pathType = pathType;
  return Begin(anim);
}
AnimRef AnimSystem::BezierMove(Object* object, std::optional<Vec3> from, Vec3 to, std::vector<float> radii, float time,
                               bool isLocal, AnimPathType pathType, AnimOptions options) {
  // Settled here because the random points depend on it; the call below then gets the same start.
  Vec3 start = StartPlace(object, from, isLocal);
  return BezierMove(object, start, to, RandomControl(start, to, std::move(radii), pathType), time, isLocal, pathType,
                    std::move(options));
}

AnimRef AnimSystem::CustomMethodToFloat(std::function<void(float)> method, float from, float to, float time,
                                        AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Float, nullptr, {from, 0}, {to, 0}, time, std::move(options));
  anim->m_customMethod = [method](Vec3 value) { method(static_cast<float>(value.x)); };
  return Begin(anim);
}

// Builds a change from a map of named values. What the map lacks gets a default, so just the kind
// of change, its object, its ends and its time need to be given in the usual case.
AnimRef AnimSystem::ValueTo(const AnimParamHash& request) {
  using P = AnimParamType;
  // The type of the default decides what the stored value is converted to, which is why the
  // defaults below are written with exact types such as 0.0f.
  auto get = [&](P name, auto absent) {
    auto found = request.find(name);
    return found == request.end() ? absent : FromAny<decltype(absent)>(found->second, ToName(name));
  };
  // A vector, or what is written as one.
  auto vector = [&](P v3, P v2, P number) {
    // A Vec3 goes before a Vec2, and that before a single number, which lands in x.
    if (request.contains(v3)) return get(v3, Vec3());
    return request.contains(v2) ? Vec3(get(v2, Vec2())) : Vec3(get(number, 0.0f), 0);
  };
  AnimRef anim =
      Make(get(P::AnimType, AnimType::LocalPosition), get(P::GameObj, static_cast<Object*>(nullptr)),
           vector(P::FromV3, P::FromV2, P::FromFloat), vector(P::ToV3, P::ToV2, P::ToFloat), get(P::Time, 0.0f),
           {.delayTime = get(P::DelayTime, 0.0f),
            .interp = get(P::InteType, InterpType::Default),
            .isIgnoreTimeScale = get(P::IsIgnoreTimeScale, false),
            .repeatType = get(P::RepeatType, RepeatType::Once),
            .repeatCount = get(P::RepeatCount, -1),
            .isChild = get(P::IsIncludeChild, false),
            .callBack = get(P::CallBack, std::function<void()>())});
  anim->m_fromColor = get(P::FromColor, Color());
  anim->m_toColor = get(P::ToColor, Color());
  anim->m_space = get(P::Space, 0.0f);
  anim->m_pathType = get(P::PathType, AnimPathType::Line);
  anim->m_v3Contral = get(P::V3Control, std::vector<Vec3>());
  // Radii count only if no control points were given. The path type must be known by now, since it
  // decides where the first point lies.
  if (anim->m_v3Contral.empty() && request.contains(P::floatControl)) {
    anim->m_v3Contral =
        RandomControl(anim->m_fromV3, anim->m_toV3, get(P::floatControl, std::vector<float>()), anim->m_pathType);
  }
  anim->m_customMethod = get(P::CustomMethodV3, std::function<void(Vec3)>());
  // Later kinds replace earlier ones: a method for a float wins over one for a Vec2, and that over
  // one for a Vec3.
  if (request.contains(P::CustomMethodV2)) anim->m_customMethod = get(P::CustomMethodV2, std::function<void(Vec2)>());
  if (request.contains(P::CustomMethodFloat)) {
    anim->m_customMethod = [method = get(P::CustomMethodFloat, std::function<void(float)>())](Vec3 value) {
      method(static_cast<float>(value.x));
    };
  }
  return Begin(anim);
}

AnimRef AnimSystem::Blink(Object* object, float space, float time, AnimOptions options) {
  AnimRef anim = Make(AnimType::Blink, object, {}, {}, time, std::move(options));
  // Blinking has no ends to move between; m_space sets its pace and the time says when it is over.
  anim->m_space = space;
  return Begin(anim);
}

// ----- ending

void AnimSystem::StopAnim(const AnimRef& anim, bool isCallBack) {
  // Leaves the object as it is at this moment. An entry that has already ended is not found, so
  // its callback doesn't run a second time.
  if (TakeOut(anim) && isCallBack) DelegateX::InvokeSafely(anim->options.callBack);
}

void AnimSystem::StopAnim(Object* object, bool isCallBack) {
  for (const AnimRef& anim : Running()) {
    // Custom changes hold no object, so a null object matches them.
    if (anim->m_animGameObejct.Get() == object) StopAnim(anim, isCallBack);
  }
}

void AnimSystem::FinishAnim(const AnimRef& anim) {
  if (!anim) return;
  // Taken out first, so that a callback which stops or finishes everything doesn't meet this entry
  // again. The callback runs whether or not it was listed, which is why FinishAllAnim asks TakeOut
  // beforehand.
  TakeOut(anim);
  anim->m_delayTime = 0;
  // The update adds one more step and is held at the total, so the end value is set. Repeats that
  // were still due are dropped.
  anim->m_currentTime = anim->m_totalTime;
  anim->ExecuteUpdate();
  DelegateX::InvokeSafely(anim->options.callBack);
}

// A pulse that begins itself anew in its callback would never end.
void AnimSystem::FinishAllAnim() {
  // The first round finishes what runs now, the second what those callbacks have begun, and so on.
  // A chain of three changes is thus played out in three rounds, while an endless one is cut off
  // after the fifth.
  for (int round = 0; round < kFinishRounds; ++round) {
    for (const AnimRef& anim : Running()) {
      if (TakeOut(anim)) FinishAnim(anim);  // unless a callback has stopped it
    }
  }
  ClearAllAnim();
}

void AnimSystem::ClearAllAnim(bool isCallBack) {
  for (const AnimRef& anim : Running()) StopAnim(anim, isCallBack);
}

void AnimEnableActive::OnEnable() { self->Play(); }

// ----- nothing in the game calls these

AnimRef AnimSystem::UguiColor(Object* object, std::optional<::Color> from, ::Color to, float time,
                              AnimOptions options) {
  AnimRef anim = Make(AnimType::UGUI_Color, object, {}, {}, time, std::move(options));
  // Without a start the object's own tint is used, or a default Color if it has no graphic.
  anim->m_fromColor = from.value_or(OwnColor(object));
  anim->m_toColor = to;
  return Begin(anim);
}

AnimRef AnimSystem::UguiAlpha(Object* object, std::optional<float> from, float to, float time, AnimOptions options) {
  return Begin(
      Make(AnimType::UGUI_Alpha, object, {from.value_or(OwnColor(object).a), 0}, {to, 0}, time, std::move(options)));
}

AnimRef AnimSystem::UguiMove(Object* object, std::optional<Vec3> from, Vec3 to, float time, AnimOptions options) {
  auto* rect = object->Get<UIRect>();
  // Without a rectangle the start is zero, which does no harm: IsLost holds, nothing is applied,
  // and the next Frame drops the entry.
  Vec3 start = from ? *from : rect ? Vec3(rect->anchoredPosition) : Vec3{};
  return Begin(Make(AnimType::UGUI_AnchoredPosition, object, start, to, time, std::move(options)));
}

AnimRef AnimSystem::UguiSizeDelta(Object* object, std::optional<Vec2> from, Vec2 to, float time, AnimOptions options) {
  auto* rect = object->Get<UIRect>();
  // The size starts from the rectangle's present sizeDelta unless a start is given.
  Vec2 start = from ? *from : rect ? rect->sizeDelta : Vec2{};
  return Begin(Make(AnimType::UGUI_SizeDetal, object, start, to, time, std::move(options)));
}

AnimRef AnimSystem::CustomMethodToVector2(std::function<void(Vec2)> method, Vec2 from, Vec2 to, float time,
                                          AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Vector2, nullptr, from, to, time, std::move(options));
  // Stored as a callback for a Vec3, whose z is dropped when the method is called.
  anim->m_customMethod = method;
  return Begin(anim);
}

AnimRef AnimSystem::CustomMethodToVector3(std::function<void(Vec3)> method, Vec3 from, Vec3 to, float time,
                                          AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Vector3, nullptr, from, to, time, std::move(options));
  anim->m_customMethod = std::move(method);
  return Begin(anim);
}

AnimRef AnimSystem::CustomMethodToVector4(std::function<void(Vec4)> method, Vec4 from, Vec4 to, float time,
                                          AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Vector4, nullptr, {}, {}, time, std::move(options));
  anim->m_fromV4 = from;
  anim->m_toV4 = to;
  // Four parts don't fit the shared Vec3 callback, so this kind has its own, along with its own
  // pair of ends.
  anim->m_customMethodV4 = std::move(method);
  return Begin(anim);
}
