// Keep buttons and lists clear of the banner advert at the bottom of the screen. Each remembers the banner's height
// that it has made room for, so one that starts under a banner catches up at once.
#pragma once

#include <vector>

#include "engine/ui/UIRect.h"

class RectMaskLimit;

// Stands on the banner.
class AdjustResolution : public Component {
 public:
  ENUM_IN_CLASS(AnchorPos, TOP, BOTTOM, BOTTOM_AD)
  AnchorPos anchorPos = AnchorPos::TOP;  // only BOTTOM_AD follows
  double adHeight = 0;
  FIELDS(AdjustResolution, anchorPos, adHeight)

  void HandleAdLoaded();

  void OnEnable() override { TakePlace(); }
  void LateFrame() override { HandleAdLoaded(); }

 private:
  void TakePlace();
};

// Lifts a target from where it is, or its lower border alone.
class AdjustResolutionAttached : public Component {
 public:
  ENUM_IN_CLASS(ExtendMode, MOVE_SELF, MOVE_SELF_WITH_PROTECT, BORDER_UP)
  Ref<UIRect> target;
  bool isLockAdjustResolution = true;  // it follows the banner
  ExtendMode mode = ExtendMode::MOVE_SELF;
  // For MOVE_SELF_WITH_PROTECT: the part of the height that the target rises by, what stays behind on the screen, and
  // something else that rises by a part of that.
  double effectNum = 1;
  std::vector<Ref<UIRect>> protectReverseGameObjects;
  double upSideNum = 1;
  OptionalRef<UIRect> upsideGameObject;
  FIELDS(AdjustResolutionAttached, target, isLockAdjustResolution, mode, effectNum, protectReverseGameObjects,
         upSideNum, upsideGameObject)

  void OnStart() override { tempCheckValue = target->anchoredPosition.y; }
  void LateFrame() override;

 private:
  void Apply(double height);

  double applyHeight = 0;     // design pixels, which keep their meaning when the window is resized
  double tempCheckValue = 0;  // the target's place without a banner
};

// Lifts a target by a part of the banner's height, on screens that aren't too narrow.
class AdjustResolutionRectSingle : public Component {
 public:
  Ref<UIRect> target;
  double effectNum = 1, upSideNum = 1;
  double workMaxResoultionHeight = 0, workMaxResoultionWidth = 0;  // the narrowest form; a height of 0: any
  FIELDS(AdjustResolutionRectSingle, target, effectNum, upSideNum, workMaxResoultionHeight, workMaxResoultionWidth)

  void LateFrame() override;

 private:
  double applyHeight = 0;
};

// Looks now and then whether a banner has come or gone, unless the player has bought adverts off.
class BannerWatcher : public Component {
 protected:
  void Watch(double everySeconds);
  virtual void OnBanner(double pixels) = 0;  // 0: it has gone

 private:
  void Check(double nextIn, double everySeconds);

  bool bShowBanner = false;
};

// Ends a list's view above the banner.
class AdjustScrollViewResolution : public BannerWatcher {
 public:
  Ref<UIRect> viewRectTrans;
  std::vector<Ref<RectMaskLimit>> rectMaskLimits;
  FIELDS(AdjustScrollViewResolution, viewRectTrans, rectMaskLimits)

  void OnStart() override;

 protected:
  void OnBanner(double pixels) override;
};

// Lifts a whole panel until its lowest button is above the banner, and leaves it there.
class ChristmasAdjustResolution : public BannerWatcher {
 public:
  Ref<UIRect> UIPanel;
  Ref<Object> findMoreBtnBottom;
  FIELDS(ChristmasAdjustResolution, UIPanel, findMoreBtnBottom)

  void OnStart() override;

 protected:
  void OnBanner(double pixels) override;
};
