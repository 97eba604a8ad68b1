// Ways between design pixels, pixels of the screen and the worlds of the cameras, and lengths on the screen. The
// interface is designed for 1080 x 1920; pixels of the screen count from its lower left corner.
#pragma once

#include "engine/core/Static.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Pointers.h"

class Camera;
class Object;
class UIRect;

class ScreenPositionUtil {
 public:
  static constexpr double standardX = kDesignWidth, standardY = kDesignHeight;
  static constexpr Vec2 ANCHOR_MIDDLE{0.5, 0.5};

  // ----- between cameras. The main camera must be there.
  static Vec3 OnScreen(const Object& target);  // the same by the camera of its canvas, where it has one
  // What `to` shows where `from` shows the position.
  static Vec3 CameraPositionSwitch(Vec3 position, const Camera& from, const Camera& to);
  static double ComputDeltaYByCamera(const Camera& camera, double pixels);
  static double ScreenPixelToWorldLength(double designPixels);  // in the main camera's world
  // The place so many pixels from a part of the screen, or design pixels with `deltaFix`. No camera: the main one.
  static Vec3 CameraPositionLocation(Vec2 startAnchor, Vec2 screenDelta, bool deltaFix, const Camera* camera = nullptr);

  // ----- lengths
  static bool isWidScreen() { return Screen::Width() >= Screen::Height(); }
  static bool IsTallScreen() { return Screen::Width() * standardY < Screen::Height() * standardX; }
  static double DesignPerPixel();    // design pixels to one of the screen
  static double GetScreenPercent();  // the screen's height in parts of the design's, as it was at first
  static double YResizeByStandard(double input) { return GetScreenPercent() * input; }
  static Vec2 ResizeByScreen(Vec2 designPixels);
  static double ResizeByScreen(double designPixels) { return designPixels / standardY * Screen::Height(); }
  static double GetSafeScreenWidth();  // of a portrait part in a wide screen

  // ----- pages side by side: a page's place is so many pages from the middle
  static void SynRectShifting(UIRect& target, Vec2 pages) { SynRectShifting(target, GetVect2(), pages); }
  static void SynRectShifting(UIRect& target, Vec2 size, Vec2 pages);

  // The component at or above the front-most thing under a pixel; null when there is none.
  template <class T>
  static T* RaycastFindClick(Vec2 position) {
    return Pointers::FindAt<T>(position);
  }

  // Nothing in the game calls these.
  static Vec3 GetMainPosition(const Object& target);  // on the screen
  static Vec3 ComputePointByCamera(const Camera& camera, Vec3 position, Vec3 screenDelta, bool lockZeroZ);
  // From the main camera's world into the shop's: where it was on the screen, in the parent's layer and as large.
  static void CompletelyTransfer(Object& self, Object& targetParent);
  static double ScreenYToCanvasY(double input);
  static Vec3 RandomPointBetweenTwoPoint(Vec3 pointA, Vec3 pointB, double xScale, double yScale);
  static Vec3 GetRandomPointInScreen(const Camera& camera);              // in its middle half
  static Vec3 GetPointInScreen(const Camera& camera);                    // its middle
  static void SynRectShiftingNew(UIRect* target, Vec2 pages);            // sideways only
  static void SynRect(const Object& center, Object& other, Vec2 pages);  // as wide as the menu hub; sideways only
  static void SynRect(const UIRect& center, UIRect& other, Vec2 pages);
  static Vec3 PositionTransferToTargetCameraPosition(Vec3 position, const Camera& to);  // from the main camera
  static Vec3 ComputeDeltaByCamera(const Camera& camera, Vec3 screenDelta);             // pixels to the camera's world
  static Vec2 GetVect2();  // a page in design pixels, higher on screens at least twice as high as wide

 private:
  static inline Static<double> screenPercent{0};  // 0: not yet known
};
