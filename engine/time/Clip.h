// A short, repeatable change of an object and those below it: places, sizes, colours, what is shown, and operations
// called at their times. Read from "Name.Clip.json"; ClipPlayer and Animator play it.
//
//   {"seconds": 0.35,
//    "objects": {".": {"scale": "0:0.7 0.22:1.05 0.35:1", "alpha": "0:0 0.15:1"},
//                "Window/Ribbon": {"y": "0:60 0.3:0"}},
//    "calls": [{"time": 0.35, "call": "OnFinished"}]}
#pragma once

#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/objects/BoundCall.h"
#include "engine/time/KeyFrames.h"

// Alphas and colours multiply what the object has at rest.
struct ClipFrames : MotionFrames {
  KeyFrames alpha;    // of it and all below it
  ColorFrames color;  // of its own picture or text
  WordFrames active;  // "on" and "off"
  FIELDS_ON(MotionFrames, alpha, color, active)
};

struct ClipCall : BoundCall {
  double time = 0;
  FIELDS_ON(BoundCall, time)
};

class Clip : public AssetData {
 public:
  double seconds = 0.5;
  bool repeats = false;                       // begins again at its end, and its key frames go round
  std::map<std::string, ClipFrames> objects;  // by path from the player's object, "." for that one
  std::vector<ClipCall> calls;
  FIELDS(Clip, seconds, repeats, objects, calls)

  static std::shared_ptr<Clip> Read(const AssetFile& file);
};

// Shows clips on an object, and remembers how all that they change was at rest.
class ClipStage {
 public:
  void Show(const Asset<Clip>& clip, double time, Object& on);
  // Moves the time on, backwards with negative seconds, and runs the calls it passes forwards. Answers whether it came
  // to the end of the clip, or of a round. The calls may destroy the player.
  bool Advance(const Asset<Clip>& clip, double& time, double seconds, Component& player);

 private:
  struct Rest;
  struct Part {
    Ref<Object> object;
    const ClipFrames* frames;
    std::shared_ptr<Rest> rest;
  };
  void Bind(const Asset<Clip>& clip, Object& on);

  Asset<Clip> bound_;
  std::vector<Part> parts_;
  std::unordered_map<Ref<Object>, std::shared_ptr<Rest>> rests_;
};
