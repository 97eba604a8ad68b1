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
#include "engine/ui/Mask.h"
#include "engine/ui/UIRect.h"
#include "foundation/runtime/DelegateX.h"

namespace {

// What a callback may start anew while all is being finished; then the rest is dropped.
constexpr int kFinishRounds = 5;

Vec3 RandomInSphere(float radius) {
  auto part = [] { return static_cast<double>(Random::Float(-1, 1)); };
  Vec3 point{part(), part(), part()};
  while (point.Length() > 1) point = {part(), part(), part()};
  return point * radius;
}

Vec3 Bezier(const Vec3& from, const std::vector<Vec3>& control, const Vec3& to, double u, AnimPathType type) {
  double v = 1 - u;
  if (type == AnimPathType::Bezier2) return from * (v * v) + control[0] * (2 * v * u) + to * (u * u);
  return from * (v * v * v) + control[0] * (3 * v * v * u) + control[1] * (3 * v * u * u) + to * (u * u * u);
}

bool IsColor(AnimType type) { return type >= AnimType::Color && type <= AnimType::UGUI_Alpha; }

}  // namespace

// ----- one change

void AnimData::Init() {
  if (IsColor(m_animType)) CollectGraphics();
  if (m_pathType != AnimPathType::Line && m_fromV3.z == m_toV3.z) {
    for (Vec3& point : m_v3Contral) point.z = m_fromV3.z;
  }
  ExecuteUpdate();
}

void AnimData::CollectGraphics() {
  bool all = options.isChild;
  Inactive inactive = m_animType == AnimType::UGUI_Alpha ? Inactive::Include : Inactive::Skip;
  bool skipsMasks = m_animType == AnimType::UGUI_Color || m_animType == AnimType::UGUI_Alpha;
  auto found = all ? m_animGameObejct->GetAllBelow<Graphic>(inactive) : m_animGameObejct->GetAll<Graphic>();
  for (Graphic* graphic : found) {
    if (skipsMasks && all && graphic->object->Get<Mask>()) continue;
    graphics_.emplace_back(graphic, graphic->Tint());
  }
}

Vec3 AnimData::Value() {
  if (m_totalTime == 0) m_totalTime = 0.01f;
  Vec3 to = m_toTransform ? m_toTransform->Position() : m_toV3;
  if (m_pathType != AnimPathType::Line && m_v3Contral.size() > 1) {
    return Bezier(m_fromV3, m_v3Contral, to, m_currentTime / m_totalTime, m_pathType);
  }
  double way = Interpolate(options.interp, 0, 1, m_currentTime, m_totalTime);
  return m_fromV3 + (to - m_fromV3) * way;
}

void AnimData::ExecuteUpdate() {
  float step = static_cast<float>(options.isIgnoreTimeScale ? Time::RealDelta() : Time::Delta());
  (m_delayTime > 0 ? m_delayTime : m_currentTime) += m_delayTime > 0 ? -step : step;
  if (m_currentTime >= m_totalTime) {
    m_currentTime = m_totalTime;
    m_isDone = true;
  }
  Apply(Value());
}

void AnimData::Apply(Vec3 value) {
  Object* object = m_animGameObejct.Get();
  if (m_animType < AnimType::Custom_Vector4 && !object) throw std::runtime_error("the animated object has gone");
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
    case AnimType::LocalRotation:
      object->SetLocalAngles(value);
      break;
    case AnimType::Rotate:
    case AnimType::Rotation:
      object->SetAngle(value.z);
      break;
    case AnimType::Color:
    case AnimType::UGUI_Color: {
      double way = Interpolate(options.interp, 0, 1, m_currentTime, m_totalTime);
      for (auto& [graphic, before] : graphics_) {
        if (graphic) graphic->SetTint(Blend(m_fromColor, m_toColor, way));
      }
      break;
    }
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
      if (!object) throw std::runtime_error("the blinking object has gone");
      if (m_timer < 0) {
        m_timer = m_space;
        object->SetActive(!object->Active());
      } else {
        m_timer -= static_cast<float>(Time::Delta());
      }
      break;
    default:
      DelegateX::InvokeSafely(m_customMethod, value);
  }
}

bool AnimData::AnimReplayLogic() {
  if (options.repeatType == RepeatType::Once) return false;
  if (options.repeatType == RepeatType::PingPang) std::swap(m_fromV3, m_toV3);
  m_isDone = false;
  m_currentTime = 0;
  return m_repeatCount == -1 || --m_repeatCount > 0;
}

// ----- the engine

AnimSystem* AnimSystem::GetInstance() {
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
  Scenes::Loaded().RemoveOwner(system);
  Scenes::Loaded().Add(system, [](const std::string&) { FinishAllAnim(); });
}

void AnimSystem::Frame() {
  std::vector<AnimRef> over;
  for (size_t i = 0; i < animList.size(); ++i) {  // callbacks may begin new ones, which run in this frame too
    AnimRef anim = animList[i];
    try {
      anim->ExecuteUpdate();
    } catch (const std::exception&) {
      over.push_back(anim);
      continue;
    }
    if (!anim->m_isDone) continue;
    DelegateX::InvokeSafely(anim->options.callBack);
    if (!anim->AnimReplayLogic()) over.push_back(anim);
  }
  std::erase_if(animList, [&](const AnimRef& anim) { return std::ranges::find(over, anim) != over.end(); });
}

AnimRef AnimSystem::Make(AnimType type, Object* object, Vec3 from, Vec3 to, float time, AnimOptions options) {
  auto anim = std::make_shared<AnimData>();
  anim->m_animType = type;
  anim->m_animGameObejct = object;
  anim->m_fromV3 = from;
  anim->m_toV3 = to;
  anim->m_totalTime = time;
  anim->m_delayTime = options.delayTime;
  anim->m_repeatCount = options.repeatCount;
  anim->options = std::move(options);
  return anim;
}

AnimRef AnimSystem::Begin(AnimRef anim) {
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

AnimRef AnimSystem::UguiColor(Object* object, std::optional<::Color> from, ::Color to, float time,
                              AnimOptions options) {
  AnimRef anim = Make(AnimType::UGUI_Color, object, {}, {}, time, std::move(options));
  anim->m_fromColor = from.value_or(OwnColor(object));
  anim->m_toColor = to;
  return Begin(anim);
}
AnimRef AnimSystem::ColorTo(Object* object, ::Color from, ::Color to, float time, AnimOptions options) {
  AnimRef anim = Make(AnimType::Color, object, {}, {}, time, std::move(options));
  anim->m_fromColor = from;
  anim->m_toColor = to;
  return Begin(anim);
}
AnimRef AnimSystem::UguiAlpha(Object* object, std::optional<float> from, float to, float time, AnimOptions options) {
  return Begin(
      Make(AnimType::UGUI_Alpha, object, {from.value_or(OwnColor(object).a), 0}, {to, 0}, time, std::move(options)));
}
AnimRef AnimSystem::AlphaTo(Object* object, float from, float to, float time, AnimOptions options) {
  return Begin(Make(AnimType::Alpha, object, {from, 0}, {to, 0}, time, std::move(options)));
}
AnimRef AnimSystem::UguiMove(Object* object, std::optional<Vec3> from, Vec3 to, float time, AnimOptions options) {
  Vec3 start = from ? *from : Vec3(object->Get<UIRect>()->anchoredPosition);
  return Begin(Make(AnimType::UGUI_AnchoredPosition, object, start, to, time, std::move(options)));
}
AnimRef AnimSystem::UguiSizeDelta(Object* object, std::optional<Vec2> from, Vec2 to, float time, AnimOptions options) {
  auto* rect = object->Get<UIRect>();
  Vec2 start = from ? *from : rect ? rect->sizeDelta : Vec2{};
  return Begin(Make(AnimType::UGUI_SizeDetal, object, start, to, time, std::move(options)));
}

namespace {
Vec3 StartPlace(Object* object, const std::optional<Vec3>& from, bool isLocal) {
  return from ? *from : isLocal ? object->LocalPosition() : object->Position();
}
AnimType PlaceType(bool isLocal) { return isLocal ? AnimType::LocalPosition : AnimType::Position; }
}  // namespace

AnimRef AnimSystem::Move(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal,
                         AnimOptions options, Object* toTransform) {
  AnimRef anim = Make(PlaceType(isLocal), object, StartPlace(object, from, isLocal), to, time, std::move(options));
  if (!isLocal) anim->m_toTransform = toTransform;
  return Begin(anim);
}
AnimRef AnimSystem::Rotate(Object* object, std::optional<Vec3> from, Vec3 to, float time, bool isLocal,
                           AnimOptions options) {
  Vec3 start = from ? *from : isLocal ? object->LocalAngles() : Vec3{0, 0, object->Angle()};
  return Begin(Make(isLocal ? AnimType::LocalRotate : AnimType::Rotate, object, start, to, time, std::move(options)));
}
AnimRef AnimSystem::Scale(Object* object, std::optional<Vec3> from, Vec3 to, float time, AnimOptions options) {
  return Begin(Make(AnimType::LocalScale, object, from.value_or(object->LocalScale()), to, time, std::move(options)));
}
AnimRef AnimSystem::BezierMove(Object* object, std::optional<Vec3> from, Vec3 to, std::vector<Vec3> control, float time,
                               bool isLocal, AnimPathType pathType, AnimOptions options) {
  AnimRef anim = Make(PlaceType(isLocal), object, StartPlace(object, from, isLocal), to, time, std::move(options));
  control.resize(std::max<size_t>(control.size(), 2));
  anim->m_v3Contral = std::move(control);
  anim->m_pathType = pathType;
  return Begin(anim);
}
AnimRef AnimSystem::BezierMove(Object* object, std::optional<Vec3> from, Vec3 to, std::vector<float> radii, float time,
                               bool isLocal, AnimPathType pathType, AnimOptions options) {
  radii.resize(std::max<size_t>(radii.size(), 2));
  Vec3 start = StartPlace(object, from, isLocal);
  Vec3 first = pathType == AnimPathType::Bezier2 ? (start + to) / 2 : start;
  std::vector<Vec3> control{first + RandomInSphere(radii[0]), to + RandomInSphere(radii[1])};
  return BezierMove(object, start, to, std::move(control), time, isLocal, pathType, std::move(options));
}

AnimRef AnimSystem::CustomMethodToFloat(std::function<void(float)> method, float from, float to, float time,
                                        AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Float, nullptr, {from, 0}, {to, 0}, time, std::move(options));
  anim->m_customMethod = [method](Vec3 value) { method(static_cast<float>(value.x)); };
  return Begin(anim);
}
AnimRef AnimSystem::CustomMethodToVector2(std::function<void(Vec2)> method, Vec2 from, Vec2 to, float time,
                                          AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Vector2, nullptr, from, to, time, std::move(options));
  anim->m_customMethod = method;
  return Begin(anim);
}
AnimRef AnimSystem::CustomMethodToVector3(std::function<void(Vec3)> method, Vec3 from, Vec3 to, float time,
                                          AnimOptions options) {
  AnimRef anim = Make(AnimType::Custom_Vector3, nullptr, from, to, time, std::move(options));
  anim->m_customMethod = std::move(method);
  return Begin(anim);
}
AnimRef AnimSystem::Blink(Object* object, float space, float time, AnimOptions options) {
  AnimRef anim = Make(AnimType::Blink, object, {}, {}, time, std::move(options));
  anim->m_space = space;
  return Begin(anim);
}

// ----- ending

void AnimSystem::StopAnim(const AnimRef& anim, bool isCallBack) {
  auto& list = GetInstance()->animList;
  if (std::erase(list, anim) && isCallBack) DelegateX::InvokeSafely(anim->options.callBack);
}

void AnimSystem::StopAnim(Object* object, bool isCallBack) {
  for (const AnimRef& anim : std::vector(GetInstance()->animList)) {
    if (anim->m_animGameObejct.Get() == object) StopAnim(anim, isCallBack);
  }
}

void AnimSystem::FinishAnim(const AnimRef& anim) {
  std::erase(GetInstance()->animList, anim);
  anim->m_delayTime = 0;
  anim->m_currentTime = anim->m_totalTime;
  Guarded("an animation's end", [&] { anim->ExecuteUpdate(); });
  DelegateX::InvokeSafely(anim->options.callBack);
}

// A pulse that begins itself anew in its callback would never end.
void AnimSystem::FinishAllAnim() {
  auto& list = GetInstance()->animList;
  for (int round = 0; round < kFinishRounds && !list.empty(); ++round) {
    for (const AnimRef& anim : std::vector(list)) FinishAnim(anim);
  }
  list.clear();
}

void AnimSystem::ClearAllAnim(bool isCallBack) {
  auto all = std::exchange(GetInstance()->animList, {});
  if (!isCallBack) return;
  for (const AnimRef& anim : all) DelegateX::InvokeSafely(anim->options.callBack);
}

void AnimEnableActive::OnEnable() { self->Play(); }
