// A fountain: pieces are thrown up, the first straight and the next ever further to both sides, fall and fade.
#pragma once

#include <deque>
#include <vector>

#include "engine/objects/Object.h"

class ScatterUpAnimation : public Component {
 public:
  Ref<Object> scatterObject;  // what further pieces are copied from
  Ref<Object> startTrans;
  std::vector<Ref<Object>> scatterObjectList;  // pieces that are there already
  int scatterNum = 3;
  double gravityScale = 0.025;
  // From the start, in the pieces' parent: where they end, and below which they fade.
  double endDeltaLeftX = -1.2, endDeltaRightX = 1.2, endDeltaUpY = 1.2, endDeltaDownY = -1.2;
  double startFadeY = -0.4, fadeTime = 0.3;
  float verMin = 3.5f, verMax = 5, horMin = -2, horMax = 2;  // world units a second
  float verScale = 0.5f, horScale = 2, speedScale = 1;
  bool testShow = false;  // shows it once, in the next frame
  FIELDS(ScatterUpAnimation, scatterObject, startTrans, scatterObjectList, scatterNum, gravityScale, endDeltaLeftX,
         endDeltaRightX, endDeltaUpY, endDeltaDownY, startFadeY, fadeTime, verMin, verMax, horMin, horMax, verScale,
         horScale, speedScale, testShow)
  METHODS(ScatterUpAnimation, ShowScatterAnimation)

  void ShowScatterAnimation(int count);  // in place of those that still fly

  void Wake() override;
  void Frame() override;

 private:
  struct ScatterObject {
    Ref<Object> obj;
    Vec2 currentSpeed;
    bool fading = false;
  };
  bool HasLeft(const ScatterObject& piece) const;
  void Launch(ScatterObject& piece);
  void Fly(ScatterObject& piece);
  void Recycle(const Ref<Object>& piece);

  Vec3 startPos;
  bool directionControl = false;
  int scatterCount = 0;
  std::vector<ScatterObject> scatteringList;
  std::deque<Ref<Object>> scatterObjectPool;
};
