// Plays named clips on its object, one at a time. At its end a clip holds its last moment.
#pragma once

#include <map>
#include <string>

#include "engine/core/Signal.h"
#include "engine/objects/Component.h"
#include "engine/time/Clip.h"

class ClipPlayer : public Component {
 public:
  std::map<std::string, Asset<Clip>> clips;
  std::string defaultClip;  // empty: the first
  bool playsAtOnce = true;  // the default one, whenever the object is switched on
  bool inRealTime = false;  // whatever the time scale is
  FIELDS(ClipPlayer, clips, defaultClip, playsAtOnce, inRealTime)

  // How far one of the clips is; it keeps this also while it doesn't play.
  struct State {
    std::string name;
    Asset<Clip> clip;
    double time = 0, speed = 1;
    double Length() const { return clip->seconds; }
    void SetPart(double part) { time = part * Length(); }  // 0 to 1

    // Nothing in the game calls these.
    double Part() const { return Length() > 0 ? time / Length() : 1; }
  };
  // Null when there is no such clip; without a name the default one.
  State* Of(std::string_view name = "");

  // From its start, backwards with a negative speed; in place of the one that plays. False when there is no such clip.
  bool Play(std::string_view name = "");
  void Stop();
  bool IsPlaying(std::string_view name = "") const;  // without a name: any
  // Shows where the clip stands, without playing it.
  void Sample(std::string_view name = "");
  // At its end, and at the end of each round.
  Signal<const std::string&> ended;

  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  std::map<std::string, State> states_;
  State* playing_ = nullptr;
  ClipStage stage_;
};
