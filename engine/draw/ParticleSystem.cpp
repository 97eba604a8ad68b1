/*
 * Emits particles and draws them from the clock, not step by step. A particle keeps its state at
 * birth, and Draw works out its place, turn, size and colour from its age. Update catches up on
 * births since it last ran and drops the dead, so whatever reads or changes the particles or the
 * playing calls it first. The times started_ and born are on the clock of Now, while updated_
 * counts from the end of the delay.
 */
#include "engine/draw/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Painter.h"
#include "engine/objects/Object.h"
#include "engine/time/Time.h"

namespace {

constexpr const char* kDisc = R"svg(
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
<radialGradient id="light" gradientUnits="userSpaceOnUse" cx="32" cy="32" r="32">
<stop offset="0" stop-color="#ffffff"/>
<stop offset="0.4" stop-color="#ffffff" stop-opacity="0.8"/>
<stop offset="1" stop-color="#ffffff" stop-opacity="0"/>
</radialGradient>
<circle cx="32" cy="32" r="32" fill="url(#light)"/>
</svg>)svg";

Vec2 Way(double degrees) { return {std::cos(degrees * kPi / 180), std::sin(degrees * kPi / 180)}; }

// The colours must come in order of time. Between keys at 0.2 and 0.6, a time of 0.3 blends a
// quarter of the way; outside the keys the nearest one holds.
Color ColorAt(const std::vector<ParticleColor>& colors, double time) {
  if (colors.empty()) return {};
  for (size_t i = 0; i < colors.size(); ++i) {
    if (time > colors[i].time) continue;
    if (i == 0) return colors[0].color;
    const ParticleColor &before = colors[i - 1], &after = colors[i];
    return Blend(before.color, after.color, (time - before.time) / std::max(1e-9, after.time - before.time));
  }
  return colors.back().color;
}

const Asset<Sprite>& Disc() {
  static auto* disc = new Asset<Sprite>(Sprite::FromSvg(kDisc));
  return *disc;
}

template <class Call>
void ForAllBelow(ParticleSystem& system, const Call& call) {
  for (ParticleSystem* one : system.object->GetAllBelow<ParticleSystem>()) call(*one);
}

}  // namespace

double ParticleSystem::Now() const {
  if (pausedAt_ >= 0) return pausedAt_;
  return realTime ? Time::RealNow() : Time::Now();
}

// ----- playing

void ParticleSystem::OnEnable() {
  if (playsOnEnable) PlayAlone();
}

void ParticleSystem::OnDisable() {
  playing_ = false;
  pausedAt_ = -1;
  particles_.clear();
}

void ParticleSystem::PlayAlone() {
  if (pausedAt_ >= 0) {
    // pausedAt_ is emptied first, so that Now runs again. A pause from 5 to 8 moves the start and
    // the births on by 3, and the ages go on where they stood.
    double pause = std::exchange(pausedAt_, -1);
    pause = Now() - pause;
    started_ += pause;
    for (Particle& one : particles_) one.born += pause;
  }
  if (IsPlaying()) return;
  // Brings in the last births of the earlier run while its start still counts.
  Update();
  playing_ = true;
  started_ = Now();
  updated_ = 0;
}

void ParticleSystem::StopAlone() {
  // Births due until now still happen; once playing_ is false, Update makes none.
  Update();
  playing_ = false;
}

void ParticleSystem::Play() {
  ForAllBelow(*this, [](ParticleSystem& one) { one.PlayAlone(); });
}
void ParticleSystem::Stop() {
  ForAllBelow(*this, [](ParticleSystem& one) { one.StopAlone(); });
}
void ParticleSystem::Clear() {
  ForAllBelow(*this, [](ParticleSystem& one) {
    // Moves updated_ on to now, or births that were already due would appear after the clearing.
    one.Update();
    one.particles_.clear();
  });
}
void ParticleSystem::Pause() {
  ForAllBelow(*this, [](ParticleSystem& one) {
    if (one.pausedAt_ < 0) one.pausedAt_ = one.Now();
  });
}

// Looks at the clock itself, as playing_ stays true past the end until Update runs.
bool ParticleSystem::IsPlaying() const { return playing_ && (loops || Now() - started_ <= delay + duration); }

int ParticleSystem::Count() {
  Update();
  return static_cast<int>(particles_.size());
}

// ----- births

void ParticleSystem::Update() {
  double now = Now();
  if (playing_) {
    double end = now - started_ - delay;
    if (!loops) end = std::min(end, duration);
    // Those born and gone since it was last looked at are left out.
    double begin = std::max(updated_, end - lifetime.y - duration);
    // The second condition lets in the very moment of the start, when end and begin are both 0.
    if (end > begin || (end >= 0 && updated_ == 0)) EmitBetween(begin, end);
    // EmitBetween counts both of its ends, so the next stretch starts a little later, or a birth
    // exactly at the end would come twice.
    updated_ = std::max(updated_, end + 1e-9);
    if (!loops && end >= duration) playing_ = false;
  }
  std::erase_if(particles_, [now](const Particle& one) { return now - one.born >= one.life; });
}

void ParticleSystem::EmitBetween(double from, double to) {
  if (to < 0) return;
  from = std::max(0.0, from);
  std::vector<double> births;
  if (rate > 0) {
    // At a rate of 10, the stretch from 0.25 to 0.5 gives births at 0.3, 0.4 and 0.5. Whole
    // numbers set the times, so they don't depend on how often Update runs.
    for (double n = std::ceil(from * rate); n <= to * rate; ++n) births.push_back(n / rate);
  }
  // One round of the bursts; the minimum keeps the loop moving when the duration is 0.
  double round = std::max(duration, 0.01);
  for (double start = std::floor(from / round) * round; start <= to; start += round) {
    for (const ParticleBurst& burst : bursts) {
      double time = start + burst.time;
      if (time >= from && time <= to) births.insert(births.end(), std::max(0, burst.count), time);
    }
    if (!loops) break;
  }
  std::stable_sort(births.begin(), births.end());
  for (double time : births) Emit(started_ + delay + time);
}

void ParticleSystem::Emit(double time) {
  auto between = [this](Vec2 pair) { return pair.x + (pair.y - pair.x) * random_.Value(); };
  if (static_cast<int>(particles_.size()) >= maxCount) {
    // Counted at the time of this birth, not now: when much is caught up on, earlier particles may
    // have died by then. If it is still full, the birth is dropped.
    std::erase_if(particles_, [time](const Particle& one) { return time - one.born >= one.life; });
    if (static_cast<int>(particles_.size()) >= maxCount) return;
  }
  Particle one;
  one.born = time;
  one.life = std::max(0.001, between(lifetime));
  double way = direction + spread * (random_.Value() - 0.5);
  if (shape == Shape::Box) {
    one.place = {area.x * (random_.Value() - 0.5), area.y * (random_.Value() - 0.5)};
  } else if (shape != Shape::Point) {
    // The root spreads the places evenly over the disc; without it they would crowd in the middle.
    double out = shape == Shape::Ring ? 1 : std::sqrt(random_.Value());
    one.place = {Way(way).x * out * area.x / 2, Way(way).y * out * area.y / 2};
  }
  one.speed = Way(way) * between(speed);
  one.size = between(size);
  one.angle = between(angle);
  one.turning = between(turning);
  one.scale = 1;
  one.picture = pictures.empty() ? 0 : random_.Int(0, static_cast<int>(pictures.size()));
  if (!tints.empty()) one.tint = random_.Pick(tints);
  if (inWorld) {
    const Affine& toWorld = object->ToWorld();
    one.place = toWorld * one.place;
    one.speed = toWorld.Direction(one.speed);
    // The root of the change in area: an object scaled 2 by 8 gives 4. It is fixed at birth, like
    // place and speed, so the object can move on without its particles.
    one.scale = std::sqrt(std::abs(toWorld.a * toWorld.d - toWorld.b * toWorld.c));
  }
  particles_.push_back(one);
}

// ----- seeing

// As far as any of them can get.
Rect ParticleSystem::LocalBounds() const {
  if (!playing_ && particles_.empty()) return {};
  double life = std::max(lifetime.x, lifetime.y), fast = std::max(std::abs(speed.x), std::abs(speed.y));
  double reach = fast * life + std::max(size.x, size.y);
  double fall = gravity * life * life / 2;
  Vec2 from = shape == Shape::Point ? Vec2{} : area;
  Rect bounds = Rect::Around({}, from + Vec2{2 * reach, 2 * reach});
  // Gravity of 10 over a life of 2 lowers the bottom by 20; a negative one raises the top.
  bounds.y -= std::max(0.0, fall);
  bounds.height += std::abs(fall);
  return bounds;
}

void ParticleSystem::Draw(Painter& painter) {
  Update();
  if (inWorld) painter.SetPlace({});
  double now = Now();
  int kinds = std::max<int>(1, static_cast<int>(pictures.size()));
  for (int kind = 0; kind < kinds; ++kind) {
    const Asset<Sprite>& picture = pictures.empty() ? Disc() : pictures[kind];
    if (!picture) continue;
    double shape = picture->Size().x / picture->Size().y, scale = 1;
    std::vector<Vertex> triangles;
    for (const Particle& one : particles_) {
      if (one.picture != kind) continue;
      double age = now - one.born, part = Clamp01(age / one.life);
      Vec2 pull{0, -gravity * one.scale}, moved, speedNow;
      if (drag > 0) {
        // Speed fades by the factor left, and way is the time that the first speed still counts
        // for. With a drag of 1 and an age of 1 they are 0.37 and 0.63. Without drag this would
        // divide by zero, hence the other branch.
        double left = std::exp(-drag * age), way = (1 - left) / drag;
        moved = one.speed * way + pull * ((age - way) / drag);
        speedNow = one.speed * left + pull * way;
      } else {
        moved = one.speed * age + pull * (age * age / 2);
        speedNow = one.speed + pull * age;
      }
      double height = one.size * one.scale * (sizeOverLife.keys.empty() ? 1 : sizeOverLife.At(part));
      if (height <= 0) continue;
      double turned = one.angle + one.turning * age;
      if (facesWay) turned += std::atan2(speedNow.y, speedNow.x) * 180 / kPi;
      Vec2 place = one.place + moved, right = Way(turned) * (height * shape / 2), up = Way(turned + 90) * (height / 2);
      Color tint = color * one.tint * ColorAt(colorOverLife, part);
      Vertex bottomLeft{place - right - up, {0, 0}, tint}, topLeft{place - right + up, {0, 1}, tint};
      Vertex topRight{place + right + up, {1, 1}, tint}, bottomRight{place + right - up, {1, 0}, tint};
      triangles.insert(triangles.end(), {bottomLeft, topLeft, topRight, topRight, bottomRight, bottomLeft});
      scale = one.scale;
    }
    // All from one drawing, though they come in many sizes.
    if (!triangles.empty()) painter.Triangles(triangles, *picture, size.y * scale / picture->Size().y);
  }
}
