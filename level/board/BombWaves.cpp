#include "level/board/BombWaves.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Object.h"
#include "engine/time/Time.h"

namespace {

constexpr int kSamples = 200;  // of the waveform

}  // namespace

BombWaves::BombWaves() {
  constexpr double kKeys[][2] = {{0, 0.5},    {0.05, 1},    {0.15, 0.1},  {0.25, 0.8},  {0.35, 0.3}, {0.45, 0.6},
                                 {0.55, 0.4}, {0.65, 0.55}, {0.75, 0.46}, {0.85, 0.52}, {0.99, 0.5}};
  for (auto [time, value] : kKeys) waveform.keys.push_back({time, value});
  material.effect = "Game Shaders/BombWaves";
}

void BombWaves::ShowWaves(Vec3 position, double, double seconds) {
  Guarded("ShowWaves Exception", [&] {
    Camera& camera = *object->GetAbove<Camera>();
    Vec3 middle = camera.ToViewport(position);
    for (int i = 0; i < kSamples; ++i) material.numbers[Str("_GradTex", i)] = waveform.At(double(i) / kSamples);
    material.numbers["_Speed"] = waveSpeed;
    material.numbers["_Radius"] = radius;
    material.vectors["_Params"] = {camera.Aspect(), 1};
    material.vectors["_Position"] = {middle.x * camera.Aspect(), middle.y};
    renderTime = Time::Now() + seconds;
    bombTime = 0;
    SetEnabled(true);
  });
}

void BombWaves::Frame() {
  bombTime += Time::Delta();
  if (Time::Now() > renderTime) SetEnabled(false);
}

const Material* BombWaves::ForPicture(Vec2) {
  material.numbers["_BombTime"] = bombTime;
  return &material;
}

void CameraBloom::TargetTrigger(Vec3 position, Object*) {
  if (auto* waves = object->GetBelow<BombWaves>()) waves->ShowWaves(position, 1, 1);
}
