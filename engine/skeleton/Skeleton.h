// A figure of bones that plays named animations. In the world 1000 units of its pictures are one world unit, and it
// sorts like a sprite; on an object with a UIRect a unit is a design pixel, and it sorts with its canvas.
//
//   skeleton->Play("Aim");
//   skeleton->completed.Add(this, [this](TrackEntry&) { ... });
//   co_await skeleton->Play("open");
//
// Several tracks play at once; what a higher one moves, it takes from the lower ones. A finished animation holds its
// last pose. The skeleton moves on in its Frame, so LateFrame sees the pose of this frame.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/core/Tinted.h"
#include "engine/draw/Drawable.h"
#include "engine/skeleton/SkeletonData.h"

// An animation that plays on a track, or waits for its turn there. All its times are in the animation's own seconds,
// from its beginning.
class TrackEntry {
 public:
  std::string animation;
  int track = 0;
  bool loops = false;
  double time = 0;            // since its start, over all rounds; may be set
  double speed = 1;           // negative: backwards, beginning at the end; 0: stands still
  double begin = 0, end = 0;  // the part that plays: at first all of it. Both 0 holds the first picture
  double delay = 0;           // seconds that it still waits before it moves
  Signal<TrackEntry&> completed;

  double Length() const { return end - begin; }
  double AnimationTime() const;                         // where it stands now, between begin and end
  bool HasCompleted() const { return completed_ > 0; }  // at least one round
  bool IsOver() const { return over_; }                 // gave way to another, or was cleared

 private:
  friend class Skeleton;
  const SkeletonAnimation* frames_ = nullptr;
  double wait_ = 0;  // in the queue: after so much of the one before it; 0: after its end
  long completed_ = 0;
  bool begun_ = false, over_ = false;
};

// Keeps the entry alive. A routine that awaits it goes on when it has completed once or gave way to another.
class TrackRef : public std::shared_ptr<TrackEntry> {
 public:
  using std::shared_ptr<TrackEntry>::shared_ptr;
  TrackRef(std::shared_ptr<TrackEntry> entry) : std::shared_ptr<TrackEntry>(std::move(entry)) {}
  bool IsOver() const { return !get() || get()->HasCompleted() || get()->IsOver(); }
};

class Skeleton : public Drawable, public Tinted {
 public:
  Asset<SkeletonData> data;
  std::string skin;       // empty: the first
  std::string animation;  // plays from the start; empty: none
  bool loops = true;      // that one
  double speed = 1;       // of all tracks; 0 freezes
  bool flipX = false;
  bool movesItself = true;  // off: only Advance moves it on
  FIELDS_ON(Drawable, data, skin, animation, loops, speed, flipX, movesItself)

  // ----- playing
  bool HasAnimation(std::string_view name) const;
  // In place of what plays and waits on the track. Never null: a missing animation is an empty one of half a second. No
  // completion comes inside the call.
  TrackRef Play(std::string_view name, bool loops = false, int track = 0);
  // After the one before it, or with a delay that many seconds after that one's start.
  TrackRef Queue(std::string_view name, bool loops = false, double delay = 0, int track = 0);
  TrackRef Current(int track = 0) const;              // null when nothing plays
  std::string CurrentAnimation(int track = 0) const;  // empty when nothing plays
  bool IsPlaying(int track = 0) const;                // an animation that hasn't come to its end
  void ClearTrack(int track = 0);
  void ClearTracks();  // the pose stays
  void ToSetupPose();  // what plays moves on from there
  void StartAfresh();  // clears all and plays `animation` again
  // Moves all on by this time and raises what comes due.
  void Advance(double seconds);

  // At the end of every round of every track. Not raised for what was cleared or replaced.
  Signal<TrackEntry&> completed;
  Signal<TrackEntry&, const std::string&> event;  // an animation's event by its name

  // ----- pictures
  void SetSkin(const std::string& name);
  // Until the next call, whatever animations say; empty: as they say.
  void SetPicture(std::string_view slot, const std::string& picture);
  void SetPicture(std::string_view slot, Asset<Sprite> sprite);

  Color Tint() const override { return color; }
  void SetTint(Color tint) override { color = tint; }

  // ----- bones
  bool HasBone(std::string_view name) const;
  // From the bone's own space to the world; the object's own when there is no such bone.
  Affine BoneToWorld(std::string_view name);

  Rect LocalBounds() const override;
  void Draw(Painter& painter) override;
  bool SortsWithCanvas() const override;
  void Wake() override;
  void Frame() override;

 private:
  struct State;
  State& Now() const;
  mutable std::shared_ptr<State> state_;
};
