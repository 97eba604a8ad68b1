// Many small pictures that are born, fly and fade: sparks, confetti, bubbles of air. Where each one is follows from its
// birth alone, so that a system costs nothing while it isn't drawn. Lengths are in the object's units.
#pragma once

#include <vector>

#include "engine/core/Enum.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"
#include "engine/time/Curve.h"
#include "engine/time/Random.h"

struct ParticleBurst {
  double time = 0;  // since the start of a round
  int count = 10;
  FIELDS(ParticleBurst, time, count)
};

struct ParticleColor {
  double time = 0;  // part of its life
  Color color;
  FIELDS(ParticleColor, time, color)
};

class ParticleSystem : public Drawable {
 public:
  ENUM_IN_CLASS(Shape, Point, Disc, Ring, Box)

  // ----- when they are born
  bool playsOnEnable = true;
  bool loops = true;
  double duration = 1;  // of a round
  double delay = 0;
  double rate = 10;  // a second
  std::vector<ParticleBurst> bursts;
  int maxCount = 100;  // alive at once; beyond it none is born
  bool realTime = false;

  // ----- how; pairs are the least and the most
  std::vector<Asset<Sprite>> pictures;  // one of them each; none: small discs
  std::vector<Color> tints;             // one of them each
  Shape shape = Shape::Point;
  Vec2 area{1, 1};        // size of the shape; from a disc or ring they fly outwards
  double direction = 90;  // degrees; 0 is to the right, 90 up
  double spread = 360;    // degrees around it
  Vec2 lifetime{1, 1}, speed{1, 1};
  Vec2 size{0.1, 0.1};    // height
  Vec2 angle, turning;    // degrees, degrees a second
  bool facesWay = false;  // its right side looks where it flies
  double gravity = 0;     // downwards; negative lets them rise
  double drag = 0;        // how much of its speed it loses, a second
  Curve sizeOverLife;     // over 0 to 1; without keys it keeps its size
  std::vector<ParticleColor> colorOverLife;
  bool inWorld = true;      // once born they stay behind when the object moves
  bool withCanvas = false;  // sorts like an interface element

  FIELDS_ON(Drawable, playsOnEnable, loops, duration, delay, rate, bursts, maxCount, realTime, pictures, tints, shape,
            area, direction, spread, lifetime, speed, size, angle, turning, facesWay, gravity, drag, sizeOverLife,
            colorOverLife, inWorld, withCanvas)

  // These hold for all systems below it too.
  void Play();   // goes on when it plays already
  void Stop();   // no more births; those alive live on
  void Clear();  // ends those alive
  void Pause();  // until Play
  METHODS(ParticleSystem, Play, Stop, Clear, Pause)
  void PlayAlone();
  void StopAlone();

  bool IsPlaying() const;  // births may follow

  Rect LocalBounds() const override;
  void Draw(Painter& painter) override;
  bool SortsWithCanvas() const override { return withCanvas; }
  void OnEnable() override;
  void OnDisable() override;

  // Nothing in the game calls these.
  int Count();

 private:
  struct Particle {
    double born, life;
    Vec2 place, speed;
    double size, angle, turning, scale;
    int picture;
    Color tint;
  };
  double Now() const;
  void Update();
  void Emit(double time);
  void EmitBetween(double from, double to);  // since the start

  std::vector<Particle> particles_;
  bool playing_ = false;
  double started_ = 0, updated_ = 0;  // updated_: since the start
  double pausedAt_ = -1;
  RandomSource random_{Id()};  // its own: what is seen must not change the game's draws
};
