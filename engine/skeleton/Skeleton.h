// A figure of bones that plays named animations. In the world 1000 units of its pictures are one world unit, and it
// sorts like a sprite. On an object with a UIRect a unit is a design pixel, and it sorts with its canvas.
//
//   skeleton->Play("Standby", true);
//   skeleton->completed.Add(this, [this](TrackEntry&) { ... });
//   co_await skeleton->Play("open");
//
// Several tracks play at once; what a higher one changes, it takes from the lower ones. An animation that has come to
// its end holds its last pose. The skeleton moves on in its Frame, so LateFrame sees the pose of this frame.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/draw/Drawable.h"
#include "engine/objects/BoundCall.h"
#include "engine/skeleton/SkeletonData.h"

// An animation that plays on a track, or waits for its turn there.
class TrackEntry {
 public:
  std::string animation;
  int track = 0;
  bool loops = false;
  double time = 0;            // since it began, over all rounds and beyond its end; may be set
  double speed = 1;           // negative: backwards, from its end when it hasn't begun; 0: stands still
  double begin = 0, end = 0;  // the part of the animation that plays, at first all. Both the same: holds that pose
  double delay = 0;           // seconds that it stays in its first pose
  Signal<TrackEntry&> completed;

  double Length() const { return end - begin; }
  double AnimationTime() const;                      // where it stands, from begin to end
  bool HasCompleted() const { return rounds_ > 0; }  // at least once
  bool HasGone() const { return gone_; }             // gave way to another, or was cleared

 private:
  friend class Skeleton;
  const SkeletonAnimation* frames_ = nullptr;
  double after_ = 0;  // in the queue: so much after the start of the one before; 0: at its end
  long rounds_ = 0;
  bool begun_ = false, atEnd_ = false, gone_ = false;
};

// A routine that awaits it goes on when the entry has completed once or has gone.
class TrackRef : public std::shared_ptr<TrackEntry> {
 public:
  using std::shared_ptr<TrackEntry>::shared_ptr;
  TrackRef(std::shared_ptr<TrackEntry> entry) : std::shared_ptr<TrackEntry>(std::move(entry)) {}
  bool IsOver() const { return !get() || get()->HasCompleted() || get()->HasGone(); }
};

class Skeleton : public Drawable {
 public:
  Asset<SkeletonData> data;  // another one clears all that plays
  std::string skin;          // empty: the first
  std::string animation;     // plays from the start; empty: none
  bool loops = true;         // that one
  double speed = 1;          // of all tracks; 0 freezes them
  bool flipX = false;
  bool movesItself = true;                              // off: seen, but still until Advance moves it on
  std::map<std::string, std::vector<BoundCall>> calls;  // by the names of animations' events
  FIELDS_ON(Drawable, data, skin, animation, loops, speed, flipX, movesItself, calls)

  Skeleton();
  ~Skeleton() override;

  // ----- playing
  bool HasAnimation(std::string_view name) const;
  // In place of all on its track. Never null: a missing animation counts as an empty one of half a second. Its
  // completion never comes inside the call.
  TrackRef Play(std::string_view name, bool loops = false, int track = 0);
  // When the one before it ends or has made its round; with `after`, so many seconds after that one's start.
  TrackRef Queue(std::string_view name, bool loops = false, double after = 0, int track = 0);
  TrackRef Current(int track = 0) const;              // null when the track is empty
  std::string CurrentAnimation(int track = 0) const;  // empty when the track is
  void ClearTracks();                                 // the pose stays
  void ToSetupPose();                                 // what still plays goes on from there at once
  void StartAfresh();                                 // in the setup pose, with `animation`
  // Moves all tracks on and tells what they reach.
  void Advance(double seconds);

  // At the end of every round, on every track. What was replaced or cleared doesn't complete.
  Signal<TrackEntry&> completed;
  Signal<const std::string&> event;  // of an animation, by its name

  // ----- pictures
  // One of the slot's, or another, whatever animations say; empty or none: as they say.
  void SetPicture(std::string_view slot, const std::string& picture);
  void SetPicture(std::string_view slot, Asset<Sprite> sprite, Vec2 offset = {});  // from where the slot's own lie

  // ----- bones
  bool HasBone(std::string_view name) const;
  // From the bone's space to the world; the object's own when there is no such bone.
  Affine BoneToWorld(std::string_view name) const;

  Rect LocalBounds() const override;
  void Draw(Painter& painter) override;
  bool SortsWithCanvas() const override;
  void Wake() override;
  void Frame() override;

  // Nothing in the game calls these.
  void ClearTrack(int track = 0);
  const Sprite* ShownPicture(std::string_view slot) const;  // null when it shows none

 private:
  struct Track;
  struct State;
  State& Now() const;  // for the present data and skin
  Track& TrackAt(int track);
  TrackRef Make(std::string_view name, bool loops, int track) const;
  void Enter(Track& track, TrackRef next);
  void Step(double seconds, double mixSeconds);
  void StepTrack(int track, double seconds);
  static long Rounds(TrackEntry& entry, double before);
  void Tell(TrackEntry& entry, double before, long rounds);
  void Pose() const;
  Affine ToWorld() const;  // from the pictures' units

  std::unique_ptr<State> state_;
};
