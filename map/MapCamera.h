// The view of the map. The world's camera stands still and the land moves before it, so that what flies between the map
// and the bars needs no conversion. A drag up or down scrolls; one sideways is left to the bottom bar.
#pragma once

#include <functional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/time/Tween.h"
#include "engine/ui/ScrollView.h"

class MapCamera : public ScrollView {
 public:
  static constexpr double kUpperOffset = 220;  // design pixels above the bounds, for the top bar

  Ref<Object> land;  // in the content: holds the chapter and what stands on it
  FIELDS_ON(ScrollView, land)

  bool canUseBoundUpperOffset = true;
  bool isOnUI = false;  // the finger is on something that lies over the map
  static inline Static<bool> canRenewIsOnUI{true};
  static void PauseRenewIsOnUI(double seconds);  // pauses that overlap end with the last

  void SetBounds(const Rect& chapterBounds);  // the land grows until they fill the screen
  void LookAt(Object& target, double seconds = 0);
  bool IsMoving() const { return IsDragged() || !flight.IsOver(); }

  void OnBeginDrag(const PointerEvent& event) override;
  void OnStart() override;
  void Frame() override;
  void LateFrame() override;

  // Nothing in the game calls these.
  void SetYOffset(double pixels);  // below 0, the land's foot may rise that far above the screen's
  void MoveCameraFromTopToDown(std::function<void()> action);
  static Vec3 GetWorldPositionByScreenPoint(double x, double y);
  // Presses what a finger would where that object is; off the screen, its own button.
  static void SimulateClick(Object& target);

 private:
  void Fit();
  double MiddleOfLand() const;  // what stands in the middle of the view
  void Refit();                 // to another view, with the same in its middle
  bool CanDrag() const;

  static inline Static<double> pausedUntil{0};
  Rect bounds;
  double yOffset = 0;          // design pixels
  double middle = 0;           // of the land, as it was last moved to
  double shown = 0;            // the same in this view, which may be too tall for it
  bool hasUpperOffset = true;  // as it was fitted last
  Tween flight;
};
