// Clouds that close over the screen, stay until what lies behind them is ready, and part again. Nothing can be touched
// as long as they cover it.
#pragma once

#include <functional>
#include <optional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "ui/shell/TouchHold.h"

class Skeleton;

class CloudCover : public Component {
 public:
  using Action = std::function<void()>;
  using Check = std::function<bool()>;
  static constexpr double kClosedAt = 0.6;  // seconds into the animation
  static constexpr double kSlow = 0.6;      // the speed at which they part

  Ref<Skeleton> CloudSpine;  // its animation "01" closes and parts them
  Ref<Object> sky;           // lies behind them while they are closed, so that nothing further behind is drawn
  FIELDS(CloudCover, CloudSpine, sky)

  // The whole show: they part once the check holds; none holds always. Without showAnim they are closed at once. While
  // a show runs, another call only replaces the check.
  void PlayCloudSpineAnim(Action finishAction, Check callBackR, bool showAnim);

  bool IsClosed() const { return isShowCloud; }  // or about to be; no longer once they part

  // ----- its steps, for shows of another pace
  Routine GetReady();                   // until the clouds can be drawn at once; holds all touches
  void Begin(double at, double speed);  // holds them too
  void SetSpeed(double speed);
  Routine Part(Action finishAction);  // then touches come through again
  void PartAndHide();                 // they come through while the clouds part

 private:
  Routine Cover(Action finishAction, bool showAnim);

  Check curCallBackR;
  bool isShowCloud = false;
  std::optional<TouchHold> hold;
};

// The clouds of a scene.
class CommonUI_CloudSpine : public CloudCover {
 public:
  static CommonUI_CloudSpine* Instance() { return instance->Get(); }  // null where a scene has none
  void Wake() override { instance = Ref(this); }

 private:
  static inline Static<Ref<CommonUI_CloudSpine>> instance;
};
