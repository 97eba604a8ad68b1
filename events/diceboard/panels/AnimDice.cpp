#include "events/diceboard/panels/AnimDice.h"

#include <algorithm>
#include <array>

#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kThrown = 0.9, kRolls = 0.8, kLies = 0.5;  // seconds
constexpr double kHigh = 420, kLow = 90;                    // of its leaps, in design pixels
constexpr float kTurnsInAir = 1.6f, kTurnsOnGround = 1.1f;
constexpr double kSmall = 0.45, kAside = 0.62, kShrinks = 0.25;  // the second while its fields are walked
constexpr double kOutline = 1.07;                                // of its size
constexpr Vec3 kTumbles{0.48, 0.64, 0.6};
constexpr double kSeenFromAbove = 52, kSeenFromTheSide = -24;  // degrees

double Dot3(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

Vec3 Turn(Vec3 v, Vec3 axis, double degrees) {
  double angle = degrees * kPi / 180, cos = std::cos(angle);
  return v * cos + Cross(axis, v) * std::sin(angle) + axis * (Dot3(axis, v) * (1 - cos));
}

// Where a face looks while 1 lies in front, and its right and upper edge.
struct Face {
  Vec3 out, right, up;
};
const std::array<Face, AnimDice::kFaces> kCube{{{{0, 0, 1}, {1, 0, 0}, {0, 1, 0}},
                                                {{-1, 0, 0}, {0, 0, 1}, {0, 1, 0}},
                                                {{0, -1, 0}, {1, 0, 0}, {0, 0, 1}},
                                                {{1, 0, 0}, {0, 0, -1}, {0, 1, 0}},
                                                {{0, 1, 0}, {1, 0, 0}, {0, 0, -1}},
                                                {{0, 0, -1}, {-1, 0, 0}, {0, 1, 0}}}};

// Brings the result to the top, tumbles, and looks at it from above.
Vec3 Shown(Vec3 v, const Face& top, double turns) {
  Vec3 upright{Dot3(v, top.right), Dot3(v, top.out), -Dot3(v, top.up)};
  Vec3 tumbled = Turn(upright, kTumbles, turns * 360);
  return Turn(Turn(tumbled, {0, 1, 0}, kSeenFromTheSide), {1, 0, 0}, kSeenFromAbove);
}

}  // namespace

void AnimDice::BuildMesh(UIMesh& mesh) {
  builtResult = result;
  builtTurns = turns;
  const Face& top = kCube.at(std::clamp(result, 1, kFaces) - 1);
  double half = Rectangle().LocalRect().width / 2 / std::sqrt(3);
  auto put = [&](const Face& face, int cell, double size, Color tint) {
    auto corner = [&](int x, int y) {
      Vec3 at = Shown(face.out + face.right * x + face.up * y, top, turns) * (half * size);
      Vec2 uv{(cell % 3 + (x + 1) / 2.0) / 3, (1 - cell / 3 + (y + 1) / 2.0) / 2};
      mesh.push_back({at, uv, color * tint});
    };
    for (auto [x, y] : {std::pair{-1, -1}, {-1, 1}, {1, 1}, {1, 1}, {1, -1}, {-1, -1}}) corner(x, y);
  };
  // First a larger one in black: its rim is the outline.
  for (bool isRim : {true, false}) {
    for (int face = 0; face < kFaces; ++face) {
      Vec3 out = Shown(kCube[face].out, top, turns);
      if (out.z <= 0) continue;
      float light = static_cast<float>(0.78 + 0.22 * std::max(0.0, Dot3(out, {-0.35, 0.75, 0.56})));
      put(kCube[face], face, isRim ? kOutline : 1,
          isRim ? Color{0.1f, 0.05f, 0.12f, 1} : Color{light, light, light, 1});
    }
  }
}

void AnimDice::DrawMesh(Painter& painter, const UIMesh& mesh) {
  if (faces) painter.Triangles(mesh, *faces);
}

Routine AnimDice::StartRoll(int newResult, Vec3 from, Vec3 to) {
  auto tumble = [this](float begin, float end, double seconds) {
    ValueTo(this, begin, end, seconds, [this](double value) { turns = static_cast<float>(value); });
  };
  result = newResult;
  object->SetActive(true);
  object->SetLocalPosition(from);
  object->SetLocalScale(kSmall);
  Vec3 lands = from + (to - from) * 0.7;
  tumble(kTurnsInAir + kTurnsOnGround, kTurnsOnGround, kThrown);
  ScaleTo(object, 1, kThrown);
  co_await JumpLocalTo(object, lands, kHigh, 1, kThrown);
  SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_DiceRoll);
  tumble(kTurnsOnGround, 0, kRolls);
  co_await JumpLocalTo(object, to, kLow, 2, kRolls);
  co_await Seconds(kLies);
  ScaleTo(object, kAside, kShrinks);
}
