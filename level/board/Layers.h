// The numbers of the object layers that play tells apart.
#pragma once

namespace Layers {

constexpr int kDefault = 0;
constexpr int kBall = 9;     // "Ball": settled bubbles
constexpr int kMesh = 10;    // cells of the grid
constexpr int kBorder = 11;  // "Border": the walls that the aim meets
constexpr int kFalling = 13;
constexpr int kNewBall = 17;  // "NewBall": bubbles of the launcher

constexpr int Mask(int layer) { return 1 << layer; }

}  // namespace Layers
