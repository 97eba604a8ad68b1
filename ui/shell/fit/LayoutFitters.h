// Small helpers that size and place a panel's rectangles.
#pragma once

#include "engine/core/Question.h"
#include "engine/ui/UIRect.h"

// The room that the shop's list leaves above and below itself, by the screen's form and what the shop shows.
class ScrollViewResolutionAdjust : public Component {
 public:
  static inline Question<bool()> isEventShop;  // it shows an event's offers in place of its own
  static inline Question<bool()> canOpenCouponsShop;

  double originalTop = 0, originalBottom = 0;              // 0: the rectangle's own offsets
  double highResolutionTop = 0, highResolutionBottom = 0;  // on screens taller than the design
  FIELDS(ScrollViewResolutionAdjust, originalTop, originalBottom, highResolutionTop, highResolutionBottom)

  void Wake() override;
  void OnEnable() override;
};

// Sizes a target once, by how much higher or wider the screen is than the one it was made for.
class ResizeByScreen : public Component {
 public:
  OptionalRef<UIRect> targetGO;
  int orginScreenX = 1080, orginScreenY = 1920;
  double minSize = 0.5, maxSize = 2;
  double effectSizeModulus = 1;                           // how much of the difference counts
  double centerMoveModulusX = 1, centerMoveModulusY = 1;  // 1 keeps the lower left corner in place, 0 the middle
  double originHeight = 0, originWidth = 0;               // 0: as it is
  bool isResizeByHeight = false;
  FIELDS(ResizeByScreen, targetGO, orginScreenX, orginScreenY, minSize, maxSize, effectSizeModulus, centerMoveModulusX,
         centerMoveModulusY, originHeight, originWidth, isResizeByHeight)

  void OnStart() override;
};

// Grows, away from its anchor, where the rectangle around it is higher than it was drawn for.
class GrowsWithRoom : public Component {
 public:
  double drawnFor = 0;  // design pixels
  double most = 1.8;
  FIELDS(GrowsWithRoom, drawnFor, most)

  void OnStart() override;
};

// What is hidden in the middle of a bounce comes back in its own size.
class ScaleRestore : public Component {
 public:
  void OnEnable() override { restoreData = object->LocalScale(); }
  void OnDisable() override;

 private:
  Vec3 restoreData;
};

// Stacks the children that are shown.
class TopPanelRelocate : public Component {
 public:
  double paddingY = 0, deltaY = 0;  // the first one's place, and from one to the next
  FIELDS(TopPanelRelocate, paddingY, deltaY)

  void LateFrame() override;

 private:
  int formerCount = 0;
};

// Eases its rectangle's width towards a wanted one.
class SelfRectControl : public Component {
 public:
  double targetRectWidth = -1;  // negative: as it is
  OptionalRef<UIRect> self;
  FIELDS(SelfRectControl, targetRectWidth, self)

  void OnStart() override;
  void Frame() override;
};

// Names a panel's rectangle that adapts; it does nothing itself.
class AdaptiveLayout : public Component {
 public:
  OptionalRef<UIRect> targetLayout;
  FIELDS(AdaptiveLayout, targetLayout)
};
