// How the board hangs in the picture: heights from the camera's middle, but for the top's.
#pragma once

struct BoardView {
  double fLowerBallPosY = 0;  // of the lowest bubble
  double fTopGhostPosY = 0;   // above it the camera follows a ghost
  double fTopMeshPosY = 0;    // where the camera stands when the board's top is in view
  double beginPosY = 0;       // where it stands as a level begins: only a ghost has room above that
  bool isCameraMoving = false;

  // The camera shows so much more above and below.
  void Grow(double height) {
    fLowerBallPosY -= height;
    fTopGhostPosY += height;
    fTopMeshPosY -= height;
    beginPosY -= height;
  }
};
