#include "engine/ui/Pointers.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/core/Static.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "engine/ui/TouchMap.h"

namespace {

// How far a finger moves before it drags, in design pixels: less is a click of an unsteady hand.
constexpr double kDragStart = 18;
// How long who taps on still means what he has clicked there, in seconds: after that he insists on what he sees.
constexpr double kInsists = 2;

struct Finger {
  PointerEvent event;
  Ref<Object> clicks;  // would be clicked if the finger went up now
  Ref<Object> drags;
  std::vector<Ref<Object>> entered;
  bool down = false;
};

struct State {
  std::map<int, Finger> fingers;
  Ref<Object> selected;
  Ref<Object> used;  // the control clicked last
  Input::Tap use;    // that tap, or a later one there that a pane has taken
  bool hasClicked = false;
  bool enabled = true;
};
StaticObject<State> state;

// ----- telling

template <class Handler>
Object* FindHandler(Object* from) {
  for (; from; from = from->Parent()) {
    for (Component* one : from->Components()) {
      if (one->IsOn() && dynamic_cast<Handler*>(one)) return from;
    }
  }
  return nullptr;
}

template <class Handler>
void Tell(const Ref<Object>& object, const char* what, void (Handler::*call)(const PointerEvent&),
          const PointerEvent& event) {
  if (!object) return;
  std::vector<Ref<Component>> present;
  for (Component* one : object->Components()) present.push_back(one);
  for (const Ref<Component>& one : present) {
    auto* handler = one && one->IsOn() ? dynamic_cast<Handler*>(one.Get()) : nullptr;
    if (handler) World::Guard(*one, what, [&] { (handler->*call)(event); });
  }
}

void TellClick(const Ref<Object>& clicked, const PointerEvent& event) {
  if (!clicked) return;
  bool isControl = clicked->Get<Control>();  // else a pane, which leaves by itself
  if (isControl) state->used = clicked;
  if (isControl || state->use.GoesOnAt(event.position, kInsists)) state->use = Input::LastTap();
  Tell<ClickHandler>(clicked, "OnPointerClick", &ClickHandler::OnPointerClick, event);
}

// ----- events

void Enter(Finger& finger, Object* over) {
  std::vector<Ref<Object>> now;
  for (Object* at = over; at; at = at->Parent()) now.push_back(at);
  std::vector<Ref<Object>> before = std::exchange(finger.entered, now);
  auto has = [](const std::vector<Ref<Object>>& list, const Ref<Object>& one) {
    return std::find(list.begin(), list.end(), one) != list.end();
  };
  for (const Ref<Object>& one : before) {
    if (one && !has(now, one))
      Tell<PointerExitHandler>(one, "OnPointerExit", &PointerExitHandler::OnPointerExit, finger.event);
  }
  for (const Ref<Object>& one : now) {
    if (one && !has(before, one))
      Tell<PointerEnterHandler>(one, "OnPointerEnter", &PointerEnterHandler::OnPointerEnter, finger.event);
  }
}

void Meet(Finger& finger) {
  PointerEvent& event = finger.event;
  finger.clicks = FindHandler<ClickHandler>(event.over.Get());
  event.pressed = FindHandler<PointerDownHandler>(event.over.Get());
  if (!event.pressed) event.pressed = finger.clicks;
  state->selected = finger.clicks;
}

void Press(Finger& finger) {
  PointerEvent& event = finger.event;
  finger.down = true;
  event.pressPosition = event.position;
  event.dragging = false;
  if (Object* gliding = Pointers::GlidingAt(event.over.Get())) {
    finger.drags = gliding;
    state->selected = {};
    Input::MakeNoTap();
  } else {
    finger.drags = FindHandler<DragHandler>(event.over.Get());
    if (!event.over || !Pointers::isOutOfReach(*event.over, event.position)) Meet(finger);
  }
  Tell<DragHandler>(finger.drags, "OnPressBeforeDrag", &DragHandler::OnPressBeforeDrag, event);
  Tell<PointerDownHandler>(event.pressed, "OnPointerDown", &PointerDownHandler::OnPointerDown, event);
}

void LetGo(Finger& finger) {
  Ref<Object> pressed = std::exchange(finger.event.pressed, {});
  Tell<PointerUpHandler>(pressed, "OnPointerUp", &PointerUpHandler::OnPointerUp, finger.event);
  finger.clicks = {};
}

void Drag(Finger& finger) {
  PointerEvent& event = finger.event;
  if (!finger.drags) return;
  if (!event.dragging) {
    double pixels = std::min(Screen::Width() / kDesignWidth, Screen::Height() / kDesignHeight);
    if (Distance(event.position, event.pressPosition) < kDragStart * pixels) return;
    event.dragging = true;
    if (finger.clicks != finger.drags) finger.clicks = {};
    if (event.pressed != finger.drags) LetGo(finger);
    Tell<DragHandler>(finger.drags, "OnBeginDrag", &DragHandler::OnBeginDrag, event);
  }
  Tell<DragHandler>(finger.drags, "OnDrag", &DragHandler::OnDrag, event);
}

// A pressed control gives way, also under a finger on its edge.
bool IsStillOn(Object* pressed, const PointerEvent& event) {
  if (FindHandler<ClickHandler>(event.over.Get()) == pressed) return true;
  Control* control = pressed ? pressed->Get<Control>() : nullptr;
  Canvas* canvas = control ? Canvas::Above(pressed) : nullptr;
  if (!canvas) return false;
  Vec2 middle = canvas->DrawnBy()->ToScreen(pressed->Position());
  std::vector<PointerHit> hits = Pointers::At(middle + (event.position - middle) * control->pressedScale);
  return !hits.empty() && FindHandler<ClickHandler>(hits.front().object.Get()) == pressed;
}

void Release(Finger& finger, bool clicks) {
  PointerEvent& event = finger.event;
  Ref<Object> clicked = finger.clicks;
  if (!clicks || !IsStillOn(clicked.Get(), event)) clicked = {};
  state->hasClicked = bool(clicked);
  LetGo(finger);
  TellClick(clicked, event);
  if (event.dragging) Tell<DragHandler>(finger.drags, "OnEndDrag", &DragHandler::OnEndDrag, event);
  event.dragging = false;
  finger.drags = {};
  finger.down = false;
}

void Look(Finger& finger, Vec2 position, Vec2 delta) {
  finger.event.position = position;
  finger.event.delta = delta;
  std::vector<PointerHit> hits = Pointers::At(position);
  finger.event.over = hits.empty() ? nullptr : hits.front().object;
  if (!hits.empty()) finger.event.camera = hits.front().camera;
  if (!finger.event.camera) finger.event.camera = Camera::Main();
  Enter(finger, finger.event.over.Get());
}

void Leave(int id) {
  auto finger = state->fingers.find(id);
  if (finger == state->fingers.end()) return;
  Finger left = std::move(finger->second);
  state->fingers.erase(finger);
  if (left.down) Release(left, false);
  Enter(left, nullptr);
}

void StepTouch(const Touch& touch) {
  Finger& finger = state->fingers[touch.id];
  finger.event.finger = touch.id;
  Look(finger, touch.position, touch.delta);
  if (touch.phase == TouchPhase::Began) Press(finger);
  if (finger.down && (touch.delta.x != 0 || touch.delta.y != 0)) Drag(finger);
  if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled) return;
  if (finger.down) Release(finger, touch.phase == TouchPhase::Ended);
  if (!Input::HasMouse()) Leave(touch.id);
}

// With no button down it lights things up and rolls its wheel.
void StepMouse() {
  Finger& mouse = state->fingers[0];
  Vec2 position = Input::PointerPosition();
  Look(mouse, position, position - mouse.event.position);
  Vec2 wheel = Input::Wheel();
  if (wheel.x == 0 && wheel.y == 0) return;
  mouse.event.scroll = wheel;
  Object* target = FindHandler<ScrollHandler>(mouse.event.over.Get());
  Tell<ScrollHandler>(target, "OnScroll", &ScrollHandler::OnScroll, mouse.event);
  mouse.event.scroll = {};
}

}  // namespace

Vec2 PointerEvent::World() const { return camera ? Vec2(camera->FromScreen(position)) : position; }
Vec2 PointerEvent::In(Object& space) const { return space.ToLocal(World()); }

std::vector<PointerHit> Pointers::At(Vec2 position) { return TouchMap().At(position); }

Object* Pointers::GlidingAt(Object* object) {
  for (Object* at = object; at; at = at->Parent()) {
    for (Component* one : at->Components()) {
      auto* handler = one->IsOn() ? dynamic_cast<DragHandler*>(one) : nullptr;
      if (handler && handler->GlidesWith(*object)) return at;
    }
  }
  return nullptr;
}

bool Pointers::HasClickedLeft(Vec2 there) {
  return state->use.GoesOnAt(there, kInsists) && !(state->used && state->used->ActiveInHierarchy());
}

bool Pointers::Enabled() { return state->enabled; }
void Pointers::SetEnabled(bool on) { state->enabled = on; }

bool Pointers::Click(Vec2 position) {
  std::vector<PointerHit> hits = At(position);
  if (hits.empty()) return false;
  PointerEvent event;
  event.position = event.pressPosition = position;
  event.over = hits.front().object;
  event.camera = hits.front().camera;
  Object* target = FindHandler<ClickHandler>(event.over.Get());
  if (!target) return false;
  TellClick(target, event);
  return true;
}

bool Pointers::Click(Object& object) {
  PointerEvent event;
  event.over = &object;
  if (Canvas* canvas = Canvas::Above(&object)) event.camera = canvas->DrawnBy();
  if (event.camera) event.position = event.pressPosition = event.camera->ToScreen(object.Position());
  Object* target = FindHandler<ClickHandler>(&object);
  if (!target) return false;
  TellClick(target, event);
  return true;
}

Object* Pointers::Selected() {
  Object* selected = state->selected.Get();
  return selected && selected->ActiveInHierarchy() ? selected : nullptr;
}
void Pointers::Select(Object* object) { state->selected = object; }

Object* Pointers::Pressed() { return state->fingers.empty() ? nullptr : state->fingers.begin()->second.clicks.Get(); }

bool Pointers::HasClicked() { return state->hasClicked; }

void Pointers::Step() {
  std::vector<Touch> touches = Input::Touches();
  bool mouse = touches.empty() && Input::HasMouse();
  std::vector<int> gone;
  for (auto& [id, finger] : state->fingers) {
    if (!state->enabled || (!Input::FindTouch(id) && !(mouse && id == 0))) gone.push_back(id);
  }
  for (int id : gone) Leave(id);
  if (!state->enabled) return;
  for (const Touch& touch : touches) StepTouch(touch);
  if (mouse) StepMouse();
}

void Pointers::Restart() { state.Reset(); }
