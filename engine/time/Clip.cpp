/*
 * Reads clips and shows them on an object and those below it. Advance moves the time, wraps or
 * stops it at an end, has Show apply that moment, and then runs the calls that were passed. Show
 * binds the clip's paths to objects when the clip changes, and each part works out its values from
 * a remembered state of rest. These states are kept by object across clips, so a following clip
 * doesn't take the last one's final pose for the rest.
 */
#include "engine/time/Clip.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/core/Tinted.h"
#include "engine/objects/Object.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/UIRect.h"

std::shared_ptr<Clip> Clip::Read(const AssetFile& file) {
  auto clip = std::make_shared<Clip>();
  asset_records::Read(file, clip.get(), TypeOf<Clip>());
  // Stable, so calls of the same time run in the order in which they were written.
  std::stable_sort(clip->calls.begin(), clip->calls.end(), [](auto& a, auto& b) { return a.time < b.time; });
  if (!clip->repeats) return clip;
  for (auto& [path, frames] : clip->objects) {
    frames.GoRound(clip->seconds);
    frames.alpha.GoRound(clip->seconds);
  }
  return clip;
}

namespace {

// Added frame times can miss the end by a hair: ten steps of 0.1 make slightly less than 1, and
// still end a clip of one second.
constexpr double kRounding = 1e-9;

// A value as it is without the clip. While nobody else has changed it since the clip last did, that is what it was.
template <class T>
struct RestOf {
  T rest{}, shown{};
  bool known = false;

  template <class Change>
  T Changed(T now, const Change& change) {
    // With a rest of 10 and a change of +5, 15 is shown. If 15 is found next time, the rest stays
    // 10 and nothing adds up; if other code has set 20, that is the new rest.
    if (!known || !(now == shown)) rest = now;
    known = true;
    return shown = change(rest);
  }
};

// An axis without key frames keeps its size.
double Factor(const KeyFrames& frames, double time) { return frames.IsEmpty() ? 1 : frames.At(time); }

Vec2 PlaceOf(Object& object) {
  UIRect* rect = UIRect::Of(&object);
  return rect ? rect->anchoredPosition : Vec2(object.LocalPosition());
}
void SetPlace(Object& object, Vec2 place) {
  if (UIRect* rect = UIRect::Of(&object)) return rect->SetAnchoredPosition(place);
  object.SetLocalPosition({place.x, place.y, object.LocalPosition().z});
}

}  // namespace

struct ClipStage::Rest {
  RestOf<Vec2> place;
  RestOf<Vec3> scale, angles;
  RestOf<float> alpha;
  RestOf<Color> color;

  void Show(const ClipFrames& frames, double time, Object& object) {
    if (!frames.x.IsEmpty() || !frames.y.IsEmpty()) {
      SetPlace(object, place.Changed(PlaceOf(object), [&](Vec2 rest) {
        return rest + Vec2{frames.x.At(time), frames.y.At(time)};
      }));
    }
    if (!frames.angle.IsEmpty()) {
      object.SetLocalAngles(angles.Changed(object.LocalAngles(), [&](Vec3 rest) {
        return rest + Vec3{0, 0, frames.angle.At(time)};
      }));
    }
    if (!frames.scale.IsEmpty() || !frames.scaleX.IsEmpty() || !frames.scaleY.IsEmpty()) {
      double both = Factor(frames.scale, time);
      object.SetLocalScale(scale.Changed(object.LocalScale(), [&](Vec3 rest) {
        return Vec3{rest.x * both * Factor(frames.scaleX, time), rest.y * both * Factor(frames.scaleY, time), rest.z};
      }));
    }
    if (!frames.alpha.IsEmpty()) {
      float& group = object.GetOrAdd<AlphaGroup>().alpha;
      group = alpha.Changed(group, [&](float rest) { return rest * static_cast<float>(frames.alpha.At(time)); });
    }
    auto* tinted = frames.color.IsEmpty() ? nullptr : object.Get<Tinted>();
    if (tinted) {
      tinted->SetTint(color.Changed(tinted->Tint(), [&](Color rest) { return rest * frames.color.At(time); }));
    }
    // Null leaves the object switched as it is.
    if (const std::string* active = frames.active.At(time)) object.SetActive(*active == "on");
  }
};

void ClipStage::Bind(const Asset<Clip>& clip, Object& on) {
  bound_ = clip;
  parts_.clear();
  for (const auto& [path, frames] : clip->objects) {
    Object* object = path == "." ? &on : on.Find(path);
    if (!object) {
      LogError(Str(on.Path(), ": the clip ", clip->origin, " looks for an object ", path, " below it"));
      continue;
    }
    // An object met before, by this clip or another, gets the same state of rest again.
    auto& rest = rests_[object];
    if (!rest) rest = std::make_shared<Rest>();
    // The frames are pointed to inside the clip, so parts_ may only be used with the clip in
    // bound_.
    parts_.push_back({object, &frames, rest});
  }
}

void ClipStage::Show(const Asset<Clip>& clip, double time, Object& on) {
  if (bound_ != clip) Bind(clip, on);
  for (size_t i = 0; i < parts_.size(); ++i) {
    // Copied, and reached by index: showing a part can switch objects on or off, and parts_ might
    // be bound anew if that leads back here.
    Part part = parts_[i];
    if (Object* object = part.object.Get()) part.rest->Show(*part.frames, time, *object);
  }
}

bool ClipStage::Advance(const Asset<Clip>& clip, double& time, double seconds, Component& player) {
  Asset<Clip> held = clip;  // a call may take it out of the player
  double length = held->seconds, before = time;
  time += seconds;
  bool ended = seconds < 0 ? time <= kRounding : time >= length - kRounding;
  // In a repeating clip of 1 second, 0.9 plus 0.3 goes on at 0.2, and 0.1 minus 0.3 at 0.8.
  // Otherwise the time stops at 0 or at the length.
  if (ended) time = held->repeats && length > 0 ? time - length * std::floor(time / length) : seconds < 0 ? 0 : length;
  Show(held, time, *player.object);
  if (seconds < 0) return ended;
  for (const ClipCall& call : held->calls) {
    // The start counts and the end doesn't, so a call between two frames runs once. At the end of
    // the clip all remaining ones run, also one exactly at its length.
    bool passed = call.time >= before && (call.time < before + seconds || ended);
    // Those at the beginning of the new round: after the step from 0.9 to 0.2, the calls before
    // 0.2.
    bool again = ended && held->repeats && call.time < time;
    // Asked before each call, as the one before may have destroyed the player.
    if ((passed || again) && !player.IsGone()) call.Run(player);
  }
  return ended;
}
