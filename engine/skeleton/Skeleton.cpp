/*
 * Plays animations on tracks and draws the figure they make. Step moves the entry of each track,
 * Rounds counts the ends it came to, Tell raises events and completions, and StepTrack then lets a
 * waiting entry take over. The pose is made on demand: Pose does nothing unless a track's times or
 * `stale` have changed, and what reads bones or pictures calls it first. What is derived from the
 * data and skin lies in State, which Now brings up to date, so a method passes through Now before
 * it uses `state_`.
 */
#include "engine/skeleton/Skeleton.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Painter.h"
#include "engine/objects/Object.h"
#include "engine/skeleton/SkeletonPose.h"
#include "engine/time/Time.h"
#include "engine/ui/UIRect.h"

namespace {

// Sums of frame times may fall short of an end by so little and still count as having reached it.
constexpr double kRounding = 1e-9;
constexpr double kRoom = 1.3;       // of the setup pose's box, so that no animation leaves it
constexpr double kSwayStart = 0.4;  // seconds until a held pose sways fully

const SkeletonAnimation& EmptyAnimation() {
  static const SkeletonAnimation empty;
  return empty;
}

}  // namespace

// Rounding down makes this work for times below zero too. With begin 1 and end 3, time 5 gives 1 +
// 5 - 4 = 2, and time -0.5 gives 2.5. A looping entry exactly at its end stands at begin again.
double TrackEntry::AnimationTime() const {
  if (Length() <= 0) return begin;
  if (!loops) return begin + std::clamp(time, 0.0, Length());
  return begin + time - Length() * std::floor(time / Length());
}

struct Skeleton::Track {
  TrackRef current;
  std::vector<TrackRef> queue;
  PoseMix mix;
  double posed[4] = {};  // what the pose was last made from: code may set an entry's times

  // Entries are marked before they are let go, because callers may still hold them and a TrackRef
  // learns from `gone_` that it is over.
  void Clear() {
    if (current) current->gone_ = true;
    for (TrackRef& waiting : queue) waiting->gone_ = true;
    *this = {};
  }
  // Reports a change once, as it takes note of the new values. The remaining mix is among them, so
  // the pose is made anew while a blend runs down.
  bool TakeChange() {
    if (!current) return false;
    double now[4] = {current->time, current->begin, current->end, mix.left};
    if (std::equal(now, now + 4, posed)) return false;
    std::copy(now, now + 4, posed);
    return true;
  }
};

struct Skeleton::State {
  Asset<SkeletonData> data;  // none: an empty figure
  std::string skin;
  const std::vector<SkeletonData::Pictures>* pictures = nullptr;
  Rect bounds;  // in the pictures' units
  std::vector<Track> tracks;

  struct Override {
    std::string picture;
    Asset<Sprite> sprite;
    Vec2 offset{};
  };
  std::vector<Override> overrides;  // by slot

  SkeletonPose pose;
  std::vector<Affine> places;  // of the bones
  bool stale = true;           // something else has changed since

  void Use(const Asset<SkeletonData>& newData, const std::string& newSkin);
  const Sprite* PictureOf(size_t slot) const;
  Affine PlaceOf(size_t slot) const;
};

// Needs data. The pose must be reset and placed before the box is measured, since PictureOf and
// PlaceOf read both. After a mere change of skin the overrides are still there, and resize keeps
// them.
void Skeleton::State::Use(const Asset<SkeletonData>& newData, const std::string& newSkin) {
  data = newData;
  skin = newSkin;
  pictures = &data->Skin(skin);
  overrides.resize(data->slots.size());
  pose.Reset(*data);
  pose.Place(*data, places);
  double left = 0, right = 0, bottom = 0, top = 0;
  for (size_t slot = 0; slot < data->slots.size(); ++slot) {
    const Sprite* sprite = PictureOf(slot);
    if (!sprite) continue;
    for (Vec2 corner : {Vec2{-0.5, -0.5}, Vec2{-0.5, 0.5}, Vec2{0.5, -0.5}, Vec2{0.5, 0.5}}) {
      Vec2 at = PlaceOf(slot) * Vec2{corner.x * sprite->Size().x, corner.y * sprite->Size().y};
      left = std::min(left, at.x);
      right = std::max(right, at.x);
      bottom = std::min(bottom, at.y);
      top = std::max(top, at.y);
    }
  }
  // The box includes the figure's origin, as all sides start at 0. From -100 to 300 it is 400 wide
  // around 100; with kRoom it is 520 wide, from -160 to 360.
  Rect box{left, bottom, right - left, top - bottom};
  bounds = Rect::Around(box.Center(), box.Size() * kRoom);
  stale = true;
}

// A sprite set by code comes first, then a picture name set by code, then the pose's, then the
// slot's own. A name that the skin lacks for this slot shows nothing.
const Sprite* Skeleton::State::PictureOf(size_t slot) const {
  const Override& other = overrides[slot];
  if (other.sprite) return other.sprite.Get();
  const std::string* name = pose.slots[slot].picture;
  if (!name) name = &data->slots[slot].picture;
  if (!other.picture.empty()) name = &other.picture;
  auto found = (*pictures)[slot].find(*name);
  return found == (*pictures)[slot].end() ? nullptr : found->second.Get();
}

Affine Skeleton::State::PlaceOf(size_t slot) const {
  const SkeletonSlot& one = data->slots[slot];
  Vec2 at = Vec2{one.x, one.y} + overrides[slot].offset;
  return places[one.boneIndex] * LocalPlace(at.x, at.y, one.angle, one.scaleX, one.scaleY);
}

Skeleton::Skeleton() : state_(std::make_unique<State>()) {}
Skeleton::~Skeleton() = default;

Skeleton::State& Skeleton::Now() const {
  State& state = *state_;
  // Without data the skin isn't compared: Use doesn't run then, so a difference would never
  // settle.
  if (state.data == data && (!data || state.skin == skin)) return state;
  // Other data drops everything, overrides included, while another skin alone leaves the tracks
  // playing.
  if (state.data != data) {
    for (Track& track : state.tracks) track.Clear();
    state = {};
  }
  if (data) state.Use(data, skin);
  return state;
}

// ----- playing

bool Skeleton::HasAnimation(std::string_view name) const { return data && data->Animation(name); }

void Skeleton::Wake() {
  // What code has played before this call keeps its place.
  if (!animation.empty() && !Current()) Play(animation, loops);
}

void Skeleton::StartAfresh() {
  ClearTracks();
  ToSetupPose();
  if (!animation.empty()) Play(animation, loops);
}

Skeleton::Track& Skeleton::TrackAt(int track) {
  State& state = Now();
  // Growing may move the tracks in memory, so a Track reference from before this call must not be
  // used after it.
  if (track >= static_cast<int>(state.tracks.size())) state.tracks.resize(track + 1);
  return state.tracks[std::max(0, track)];
}

TrackRef Skeleton::Make(std::string_view name, bool loops, int track) const {
  auto entry = std::make_shared<TrackEntry>();
  entry->animation = name;
  entry->track = track;
  entry->loops = loops;
  // `frames_` is never null, so playing needs no check for a missing animation.
  entry->frames_ = &EmptyAnimation();
  if (const SkeletonAnimation* found = data ? data->Animation(name) : nullptr) {
    entry->frames_ = found;
  } else if (data) {
    LogWarning(Str(object->Path(), ": the skeleton ", data->name, " has no animation \"", name, "\""));
  }
  entry->end = entry->frames_->seconds;
  return entry;
}

// What a track held before gives way. The new animation begins from the pose that was seen last.
void Skeleton::Enter(Track& track, TrackRef next) {
  const SkeletonAnimation& frames = *next->frames_;
  // A negative mix in the animation stands for the data's common one; 0 switches at once.
  double mix = frames.mix >= 0 || !data ? frames.mix : data->mix;
  track.mix = {};
  if (TrackRef before = track.current) {
    // An entry that hasn't moved yet is replaced without a blend. Pose has to run while the old
    // entry is still current, because Begin is handed the pose it leaves.
    if (before->begun_ && mix > 0) {
      Pose();
      track.mix.Begin(state_->pose, {before->frames_, before->frames_->held, &frames}, mix);
    }
    before->gone_ = true;
  }
  track.current = std::move(next);
  // TakeChange compares times alone, and the new entry may have the same ones as the old.
  state_->stale = true;
}

TrackRef Skeleton::Play(std::string_view name, bool loops, int track) {
  TrackRef entry = Make(name, loops, track);
  Track& on = TrackAt(track);
  // Waiting entries go too, so Play has to come before the Queue calls that shall follow it.
  for (TrackRef& waiting : std::exchange(on.queue, {})) waiting->gone_ = true;
  Enter(on, entry);
  return entry;
}

TrackRef Skeleton::Queue(std::string_view name, bool loops, double after, int track) {
  Track& on = TrackAt(track);
  // With nothing to wait for it starts at once, and `after` has no effect.
  if (!on.current) return Play(name, loops, track);
  TrackRef entry = Make(name, loops, track);
  entry->after_ = after;
  on.queue.push_back(entry);
  return entry;
}

TrackRef Skeleton::Current(int track) const {
  const State& state = Now();
  return track >= 0 && track < static_cast<int>(state.tracks.size()) ? state.tracks[track].current : nullptr;
}

std::string Skeleton::CurrentAnimation(int track) const {
  TrackRef current = Current(track);
  return current ? current->animation : "";
}

void Skeleton::ClearTrack(int track) {
  // Brings in the times reached so far while the entries still exist; afterwards this pose is the
  // one that stays.
  Pose();
  TrackAt(track).Clear();
  state_->stale = true;
}

void Skeleton::ClearTracks() {
  Pose();
  for (Track& track : state_->tracks) track.Clear();
}

void Skeleton::ToSetupPose() {
  State& state = Now();
  if (data) state.pose.Reset(*data);
  // A blend left running would mix the former pose back in.
  for (Track& track : state.tracks) track.mix = {};
  state.stale = true;
}

// ----- time

void Skeleton::Frame() {
  if (movesItself) Step(Time::Delta() * speed, Time::Delta());
}

void Skeleton::Advance(double seconds) { Step(seconds * speed, std::abs(seconds)); }

// Blends run on mixSeconds, which leaves `speed` out, so a figure that is frozen or plays
// backwards still finishes them.
void Skeleton::Step(double seconds, double mixSeconds) {
  for (size_t track = 0; track < Now().tracks.size() && !IsGone(); ++track) {
    double& mix = state_->tracks[track].mix.left;
    mix = std::max(0.0, mix - mixSeconds);
    StepTrack(static_cast<int>(track), seconds);
  }
}

void Skeleton::StepTrack(int track, double seconds) {
  // This copy keeps the entry alive when a listener replaces it during Tell.
  TrackRef entry = state_->tracks[track].current;
  if (!entry) return;
  seconds *= entry->speed;
  if (entry->delay > 0) {
    // Only the rest of the step moves the entry: a delay of 0.1 leaves 0.15 of a step of 0.25, or
    // -0.15 of -0.25.
    double waited = std::min(entry->delay, std::abs(seconds));
    entry->delay -= waited;
    seconds -= std::copysign(waited, seconds);
  }
  if (seconds == 0) return;
  // A time that was set beforehand is kept; only an untouched 0 jumps to the end.
  if (!std::exchange(entry->begun_, true) && seconds < 0 && entry->time == 0) entry->time = entry->Length();
  double before = entry->time;
  entry->time += seconds;
  Tell(*entry, before, Rounds(*entry, before));

  if (IsGone() || track >= static_cast<int>(state_->tracks.size())) return;
  // Looked up after Tell, because listeners may have resized the tracks. If one has played
  // something else, the queue is no longer this entry's to serve.
  Track& on = state_->tracks[track];
  if (on.current != entry || on.queue.empty()) return;
  TrackRef next = on.queue.front();
  double start = next->after_ > 0 ? next->after_ : entry->Length() * static_cast<double>(std::max(1L, entry->rounds_));
  if (next->after_ > 0 ? entry->time < start - kRounding : !entry->HasCompleted()) return;
  on.queue.erase(on.queue.begin());
  Enter(on, next);
  // The surplus passes on: if an entry of 1 second reaches 1.02, the next begins at 0.02. The
  // clamp matters when `start` passed long ago, as with an entry queued late; it then gets no more
  // than this step.
  next->time = std::clamp(entry->time - start, 0.0, std::abs(seconds));
}

// How often it came to its end, or backwards to its beginning, since it stood at `before`.
long Skeleton::Rounds(TrackEntry& entry, double before) {
  double length = entry.Length();
  // An entry without length completes once, even when it loops.
  if (length <= 0) return !std::exchange(entry.atEnd_, true);
  if (entry.loops) {
    // Counts the borders crossed: with length 2, going from 1.9 to 4.1 gives 2 - 0 = 2. Backwards
    // from 0.1 to -0.1 gives -1, one round, and the time then wraps to 1.9.
    double passed = std::floor(entry.time / length + kRounding) - std::floor(before / length + kRounding);
    if (entry.time < 0) entry.time += length * std::ceil(-entry.time / length);
    return std::abs(static_cast<long>(passed));
  }
  // `atEnd_` keeps an entry that rests beyond its end from completing in every step. Set back and
  // played to the end again, it completes again.
  if (entry.time >= before) return !std::exchange(entry.atEnd_, entry.time >= length - kRounding) && entry.atEnd_;
  entry.atEnd_ = entry.time >= length;
  bool arrived = before > kRounding && entry.time <= kRounding;
  entry.time = std::max(0.0, entry.time);
  return arrived;
}

// Raises the events that lie between, then the completions. A listener may play something else or destroy the skeleton.
void Skeleton::Tell(TrackEntry& entry, double before, long rounds) {
  // Counted before any listener runs, so HasCompleted already holds inside them.
  entry.rounds_ += rounds;
  double length = entry.Length();
  for (const SkeletonEvent& one : entry.frames_->events) {
    double at = one.time - entry.begin;
    if (at < 0 || at > length || entry.time < before) continue;
    // Moves the event to its first round not before this step: with length 2, an event at 0.5 and
    // `before` 4.3 it becomes 4.5.
    if (entry.loops && length > 0 && at < before) at += length * std::ceil((before - at) / length);
    bool last = !entry.loops && rounds > 0;  // those at the very end
    if (at < before || (at >= entry.time && !last)) continue;
    if (IsGone() || entry.gone_) return;
    event.Raise(one.name);
    auto bound = calls.find(one.name);
    if (bound != calls.end() && !IsGone()) RunCalls(bound->second, *this);
  }
  for (long round = 0; round < rounds && !entry.gone_ && !IsGone(); ++round) {
    entry.completed.Raise(entry);
    // When the entry's own listener replaces it, this round is still told here, but later rounds
    // aren't.
    if (!IsGone()) completed.Raise(entry);
  }
}

// ----- the figure

void Skeleton::Pose() const {
  State& state = Now();
  bool changed = std::exchange(state.stale, false), plays = false;
  for (Track& track : state.tracks) {
    // No short circuit here: each track has to take note of its change, or it would report it
    // again next time.
    changed |= track.TakeChange();
    plays |= track.current != nullptr;
  }
  if (!changed || !data) return;
  // With no entry on any track the last pose is left as it was, which is how a cleared figure
  // keeps it.
  if (plays) state.pose.Reset(*data);
  for (const Track& track : state.tracks) {
    if (!track.current) continue;
    const TrackEntry& entry = *track.current;
    const SkeletonAnimation& frames = *entry.frames_;
    state.pose.Add(frames, entry.AnimationTime());
    double beyond = entry.time - entry.Length();
    // Only a one-shot that has run to the animation's own end sways. At 0.1 seconds beyond it the
    // strength is 0.1 / 0.4 = 0.25.
    if (frames.held && !entry.loops && entry.end == frames.seconds && beyond > 0) {
      state.pose.Sway(*frames.held, std::fmod(beyond, frames.held->seconds), std::min(1.0, beyond / kSwayStart));
    }
    if (track.mix.left > 0) state.pose.BlendFrom(track.mix);
  }
  state.pose.Place(*data, state.places);
}

void Skeleton::SetPicture(std::string_view slot, const std::string& picture) {
  int index = data ? data->SlotIndex(slot) : -1;
  // Nothing goes stale: overrides are read when the picture is looked up, not when the pose is
  // made.
  if (index >= 0) Now().overrides[index] = {picture, nullptr};
}
void Skeleton::SetPicture(std::string_view slot, Asset<Sprite> sprite, Vec2 offset) {
  int index = data ? data->SlotIndex(slot) : -1;
  if (index >= 0) Now().overrides[index] = {"", std::move(sprite), offset};
}

const Sprite* Skeleton::ShownPicture(std::string_view slot) const {
  int index = data ? data->SlotIndex(slot) : -1;
  if (index < 0) return nullptr;
  Pose();
  return Now().PictureOf(index);
}

Affine Skeleton::ToWorld() const {
  double unit = SortsWithCanvas() ? 1 : 1 / kSpriteUnits;
  // The mirroring comes before the object's own transform, so the figure flips about its origin
  // and the object itself is unchanged.
  return object->ToWorld() * Affine{flipX ? -unit : unit, 0, 0, unit, 0, 0};
}

bool Skeleton::HasBone(std::string_view name) const { return data && data->BoneIndex(name) >= 0; }

Affine Skeleton::BoneToWorld(std::string_view name) const {
  int index = data ? data->BoneIndex(name) : -1;
  if (index < 0) return object->ToWorld();
  Pose();
  return ToWorld() * state_->places[index];
}

bool Skeleton::SortsWithCanvas() const { return UIRect::Of(object) != nullptr; }

Rect Skeleton::LocalBounds() const {
  if (!data) return {};
  // Taken from the setup pose, so it costs no posing and doesn't follow the animation.
  Rect box = Now().bounds;
  // Mirrored, the right edge becomes the left one: a box from -100 to 300 starts at -300.
  if (flipX) box.x = -box.Right();
  double unit = SortsWithCanvas() ? 1 : 1 / kSpriteUnits;
  return {box.x * unit, box.y * unit, box.width * unit, box.height * unit};
}

void Skeleton::Draw(Painter& painter) {
  if (!data || color.a <= 0) return;
  Pose();
  const State& state = *state_;
  Affine toWorld = ToWorld();
  // Slots are painted in the data's order, later ones over earlier ones.
  for (size_t slot = 0; slot < data->slots.size(); ++slot) {
    Color tint = color * data->slots[slot].color * state.pose.slots[slot].color;
    const Sprite* sprite = tint.a > 0 ? state.PictureOf(slot) : nullptr;
    if (!sprite) continue;
    painter.SetPlace(toWorld * state.PlaceOf(slot));
    painter.Picture(*sprite, Rect::Around({}, sprite->Size()), tint);
  }
}
