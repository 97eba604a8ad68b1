// Mirrors chosen parts of a template in languages written from right to left, for what stands outside the panels: bars,
// buttons of the map. Inside a panel its Mirror has turned everything already, and these leave it alone.
// Every step is its own way back.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class GridLayout;
class Image;
class LayoutGroup;
class Slider;
class Text;

class ReversingComponent : public Component {
 public:
  bool isUsingSpecialReverse = false;  // it is mirrored now
  bool needCheckInUpdate = false;      // else it follows the language when it is next enabled
  FIELDS(ReversingComponent, isUsingSpecialReverse, needCheckInUpdate)

  void ResetChecking();
  virtual void ChangeTypeReverse() = 0;

  void OnEnable() override { ResetChecking(); }
  void Frame() override;
};

class I2Reverse : public ReversingComponent {
 public:
  std::vector<Ref<Text>> targetTextsAlign;
  std::vector<Ref<LayoutGroup>> targetLayout;
  std::vector<Ref<Object>> localPositionTarget, AnchoredPositionTarget;
  std::vector<Ref<Object>> scaleReverseOnlyTarget;
  std::vector<Ref<Object>> scaleReverseTotalTarget;  // its children change places, and each stays readable
  std::vector<Ref<Slider>> sliderTarget;
  std::vector<Ref<Image>> imageSliderTarget;
  FIELDS_ON(ReversingComponent, targetTextsAlign, targetLayout, localPositionTarget, AnchoredPositionTarget,
            scaleReverseOnlyTarget, scaleReverseTotalTarget, sliderTarget, imageSliderTarget)

  // Is the present language written from right to left? Ask each time.
  static bool CheckNeedReverse();
  static void ReverseTargetXScale(Object& target);

  void ChangeTypeReverse() override;
};

// Begins a grid at the other side.
class I2LayoutReverse : public ReversingComponent {
 public:
  I2LayoutReverse() { needCheckInUpdate = true; }
  OptionalRef<GridLayout> layout;
  FIELDS_ON(ReversingComponent, layout)

  void ChangeTypeReverse() override;
};
