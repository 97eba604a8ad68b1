// The level's goal as a number. Each digit that changes comes flying out of the picture.
#pragma once

#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

class AnchoreTrackText;
class Text;

class CounterBloom : public Component {
 public:
  Ref<Text> originText;  // a digit to copy
  Ref<Text> outputText;
  Ref<AnchoreTrackText> positionTrack;
  Vec3 maxSize{1.7, 1.7, 1};  // of a digit at its start
  double punchTime = 0.16;    // until it has shrunk to its place
  Ease scaleEase = Ease::InQuad;
  double deltaY = 0;
  Vec3 originalPos{-10, 0, 0};  // of a goal that is written as "3 / 8"
  FIELDS(CounterBloom, originText, outputText, positionTrack, maxSize, punchTime, scaleEase, deltaY, originalPos)

  int GetNowTargetCount();
  void numChange(int targetNum);

  void OnStart() override;
  void Frame() override;

 private:
  void Bloom(char digit, int place);
  int nowInt = 0;
};
