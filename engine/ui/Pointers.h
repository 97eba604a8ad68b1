// Brings fingers to the interface: finds what lies under them and tells the objects.
//
// A finger's events go to the front-most graphic that receives touches, and from there up to the nearest object with a
// component that handles the event. A finger that has moved far enough to drag something else than what it pressed
// clicks no more. One that goes down on what glides only stops it.
#pragma once

#include <vector>

#include "engine/core/Question.h"
#include "engine/objects/Object.h"

class Camera;
class Graphic;

struct PointerEvent {
  int finger = 0;
  Vec2 position;       // in pixels of the screen, from its lower left corner
  Vec2 delta;          // since the last event of this finger
  Vec2 pressPosition;  // where it went down
  Vec2 scroll;         // steps of the wheel
  Ref<Camera> camera;  // that draws what is under the finger
  Ref<Object> over;    // the front-most thing under it; none when there is none
  Ref<Object> pressed;
  bool dragging = false;

  Vec2 World() const;            // under the finger, as its camera sees it
  Vec2 In(Object& space) const;  // the same in an object's own space
};

// What a component derives from to hear of fingers.
struct PointerEnterHandler {
  virtual ~PointerEnterHandler() = default;
  virtual void OnPointerEnter(const PointerEvent& event) = 0;
};
struct PointerExitHandler {
  virtual ~PointerExitHandler() = default;
  virtual void OnPointerExit(const PointerEvent& event) = 0;
};
struct PointerDownHandler {
  virtual ~PointerDownHandler() = default;
  virtual void OnPointerDown(const PointerEvent& event) = 0;
};
struct PointerUpHandler {
  virtual ~PointerUpHandler() = default;
  virtual void OnPointerUp(const PointerEvent& event) = 0;  // to what was pressed, wherever the finger is
};
struct ClickHandler {
  virtual ~ClickHandler() = default;
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};
struct DragHandler {
  virtual ~DragHandler() = default;
  // What is touched goes by with what this moves, too fast for a finger to meet what it aims at.
  virtual bool GlidesWith(const Object&) const { return false; }
  virtual void OnPressBeforeDrag(const PointerEvent&) {}  // a finger went down that may come to drag it
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent& event) = 0;
  virtual void OnEndDrag(const PointerEvent&) {}
};
struct ScrollHandler {
  virtual ~ScrollHandler() = default;
  virtual void OnScroll(const PointerEvent& event) = 0;
};

struct PointerHit {
  Ref<Object> object;
  Ref<Graphic> graphic;
  Ref<Camera> camera;
};

namespace Pointers {

// All graphics that receive touches at a pixel of the screen, front to back.
std::vector<PointerHit> At(Vec2 position);
// The component at or above the front-most hit; null when nothing is hit or has one.
template <class T>
T* FindAt(Vec2 position) {
  auto hits = At(position);
  return hits.empty() || !hits.front().object ? nullptr : hits.front().object->template GetAbove<T>();
}

// Who answers yes keeps a finger there from pressing that object; it can still drag.
inline Question<bool(Object& object, Vec2 position)> isOutOfReach;

// The control clicked last has left the screen since, like the X of a page, and who taps on there may still mean it.
bool HasClickedLeft(Vec2 there);

// What a finger on that object only stops; null when it doesn't glide.
Object* GlidingAt(Object* object);

// The switch of all events. While off, fingers are still over the interface, but nobody hears of them.
bool Enabled();

// As if a finger had clicked there or on that object, at once. False when nothing handles clicks there.
bool Click(Vec2 position);
bool Click(Object& object);

// The object pressed last that handles clicks, as long as it is active.
Object* Selected();
void Select(Object* object);

// What the first finger clicks if it goes up there: nothing once it drags something else.
Object* Pressed();

// The finger that went up last: not where it met something else than it had pressed.
bool HasClicked();

void Step();  // by Input, once a frame
void Restart();

// Nothing in the game calls these.
void SetEnabled(bool on);

}  // namespace Pointers
