// Plays a clip when its object is shown, and others when code sets a trigger by name.
//
//   "Animator": {"start": {"clip": "Clips/PanelOpen"},
//                "triggers": {"isClose": {"clip": "Clips/PanelClose", "ended": [{"call": "OnFinished"}]}}}
//
// Switched off, it stands still; switched on again, it goes on.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/time/Clip.h"

struct AnimatorStep {
  Asset<Clip> clip;              // none: an empty one of half a second
  std::vector<BoundCall> ended;  // at its end; a repeating clip has none
  FIELDS(AnimatorStep, clip, ended)
};

class Animator : public Component {
 public:
  std::optional<AnimatorStep> start;  // whenever the object is switched on
  std::map<std::string, AnimatorStep> triggers;
  double speed = 1;
  bool inRealTime = false;  // whatever the time scale is
  FIELDS(Animator, start, triggers, speed, inRealTime)
  METHODS(Animator, SetTrigger)

  // An unknown name is logged and changes nothing.
  void SetTrigger(const std::string& name);
  bool IsPlaying() const { return step_ != nullptr; }
  double Seconds() const { return time_; }  // since it began to play that

  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  void Begin(const AnimatorStep& step);

  const AnimatorStep* step_ = nullptr;  // among the fields above
  double time_ = 0;
  bool goesOn_ = false;
  ClipStage stage_;
};
