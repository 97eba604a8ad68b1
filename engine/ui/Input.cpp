#include "engine/ui/Input.h"

#include <SDL.h>

#include <algorithm>
#include <deque>
#include <map>
#include <set>
#include <string>

#include "engine/core/Static.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/services/Clipboard.h"
#include "engine/time/Time.h"
#include "engine/ui/Pointers.h"

namespace {

constexpr double kSamePlace = 0.12, kSlips = 0.05;  // of the screen's width
constexpr Vec2 kNowhere{-1e9, -1e9};

struct Happening {
  enum class Kind { Press, Move, Release, Cancel, Hover };
  Kind kind;
  int finger;
  Vec2 position;
};

struct State {
  std::deque<Happening> coming;
  std::vector<Touch> touches;
  std::set<int> ignored;  // fingers that came while another counted
  std::map<int64_t, int> deviceFingers;
  Vec2 pointer;
  Vec2 pressedAt;
  Input::Tap tap;
  bool multiTouch = false;
  bool hasMouse = false;
  Vec2 wheel, comingWheel;
  std::set<std::string, std::less<>> keys, comingKeys;
  bool back = false, comingBack = false;
  bool typing = false;
  std::string typed, comingTyped;
};
StaticObject<State> state;

Touch* Find(int finger) {
  for (Touch& touch : state->touches) {
    if (touch.id == finger) return &touch;
  }
  return nullptr;
}

bool IsDown(const Touch& touch) { return touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled; }

// The lowest free number for a finger that the device knows by its own.
int FingerOf(int64_t device) {
  auto known = state->deviceFingers.find(device);
  if (known != state->deviceFingers.end()) return known->second;
  int free = 0;
  auto taken = [&] {
    return std::any_of(state->deviceFingers.begin(), state->deviceFingers.end(),
                       [&](auto& one) { return one.second == free; });
  };
  while (taken()) ++free;
  return state->deviceFingers[device] = free;
}

// A line's end or a tab that was copied along is no key that leads out of the field.
std::string Pasted() {
  std::string text = Clipboard::Text();
  std::erase_if(text, [](char c) { return c >= 0 && c < ' '; });
  return text;
}

void TakeEvent(const SDL_Event& event) {
  auto fromWindow = [](int x, int y) { return Vec2(x, Screen::Height() - 1 - y); };
  auto fromFinger = [&] { return Vec2{event.tfinger.x * Screen::Width(), (1 - event.tfinger.y) * Screen::Height()}; };
  switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.x < 0 || event.button.x >= Screen::Width()) break;  // on the black beside the game
      if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT)
        Input::Press(fromWindow(event.button.x, event.button.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) Input::Release();
      break;
    case SDL_MOUSEMOTION:
      if (event.motion.which == SDL_TOUCH_MOUSEID) break;
      if (event.motion.state & SDL_BUTTON_LMASK) {
        Input::Move(fromWindow(event.motion.x, event.motion.y));
      } else {
        Input::Hover(fromWindow(event.motion.x, event.motion.y));
      }
      break;
    case SDL_MOUSEWHEEL:
      Input::Roll({event.wheel.preciseX, event.wheel.preciseY});
      break;
    case SDL_FINGERDOWN:
      state->hasMouse = false;
      Input::Press(fromFinger(), FingerOf(event.tfinger.fingerId));
      break;
    case SDL_FINGERMOTION:
      Input::Move(fromFinger(), FingerOf(event.tfinger.fingerId));
      break;
    case SDL_FINGERUP:
      Input::Release(FingerOf(event.tfinger.fingerId));
      state->deviceFingers.erase(event.tfinger.fingerId);
      break;
    case SDL_TEXTINPUT:
      Input::Type(event.text.text);
      break;
    case SDL_KEYDOWN:
      if (event.key.keysym.sym == SDLK_BACKSPACE) Input::Type("\b");
      if (event.key.repeat) break;
      if (event.key.keysym.sym == SDLK_RETURN || event.key.keysym.sym == SDLK_KP_ENTER) Input::Type("\n");
      if (event.key.keysym.sym == SDLK_TAB) Input::Type(event.key.keysym.mod & KMOD_SHIFT ? "\v" : "\t");
      if (event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL) Input::Type(Pasted());
      if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) Input::PressBack();
      Input::PressKey(SDL_GetKeyName(event.key.keysym.sym));
      break;
    default:
      break;
  }
}

// False when this must wait for the next frame, since the finger has already come or gone in this one.
bool Take(const Happening& one) {
  Touch* touch = Find(one.finger);
  switch (one.kind) {
    case Happening::Kind::Press: {
      if (touch && !IsDown(*touch)) return false;
      if (touch || state->ignored.count(one.finger)) return true;
      if (!state->multiTouch && std::any_of(state->touches.begin(), state->touches.end(), IsDown)) {
        state->ignored.insert(one.finger);
        return true;
      }
      state->touches.push_back({one.finger, TouchPhase::Began, one.position, {}});
      break;
    }
    case Happening::Kind::Move:
      if (!touch || !IsDown(*touch)) return true;
      touch->delta += one.position - touch->position;
      touch->position = one.position;
      if (touch->phase == TouchPhase::Stationary) touch->phase = TouchPhase::Moved;
      break;
    case Happening::Kind::Release:
    case Happening::Kind::Cancel:
      if (state->ignored.erase(one.finger) || !touch || !IsDown(*touch)) return true;
      if (touch->phase == TouchPhase::Began) return false;
      touch->phase = one.kind == Happening::Kind::Cancel ? TouchPhase::Cancelled : TouchPhase::Ended;
      break;
    case Happening::Kind::Hover:
      state->hasMouse = true;
      if (state->touches.empty()) state->pointer = one.position;
      break;
  }
  return true;
}

const Touch* First() { return state->touches.empty() ? nullptr : &state->touches.front(); }

}  // namespace

const std::vector<Touch>& Input::Touches() { return state->touches; }
const Touch* Input::FindTouch(int id) { return Find(id); }
void Input::SetMultiTouch(bool on) { state->multiTouch = on; }

Vec2 Input::PointerPosition() { return state->pointer; }
bool Input::PointerPressed() { return First() && First()->phase == TouchPhase::Began; }
bool Input::PointerHeld() { return First() && IsDown(*First()); }
bool Input::PointerReleased() { return First() && First()->phase == TouchPhase::Ended; }

bool Input::Tap::GoesOnAt(Vec2 there, double within) const {
  return Time::RealNow() - time < within && Distance(place, there) < Screen::Width() * kSamePlace;
}
const Input::Tap& Input::LastTap() { return state->tap; }
void Input::MakeNoTap() { state->pressedAt = kNowhere; }

bool Input::HasMouse() { return state->hasMouse; }

bool Input::IsOverUI(int finger) {
  const Touch* touch = FindTouch(finger);
  return touch && !Pointers::At(touch->position).empty();
}
bool Input::IsOverUI() { return !Pointers::At(state->pointer).empty(); }

bool Input::BackPressed() { return state->back; }
// What goes into a text field is no command.
bool Input::KeyPressed(std::string_view key) { return !state->typing && state->keys.count(key); }
Vec2 Input::Wheel() { return state->wheel; }

const std::string& Input::Typed() { return state->typed; }
void Input::SetTyping(bool on) {
  state->typing = on;
  if (!Window::IsOpen()) return;
  on ? SDL_StartTextInput() : SDL_StopTextInput();
}
void Input::Type(std::string_view text) {
  if (state->typing) state->comingTyped += text;
}

void Input::Press(Vec2 position, int finger) { state->coming.push_back({Happening::Kind::Press, finger, position}); }
void Input::Move(Vec2 position, int finger) { state->coming.push_back({Happening::Kind::Move, finger, position}); }
void Input::Release(int finger) { state->coming.push_back({Happening::Kind::Release, finger, {}}); }
void Input::Cancel(int finger) { state->coming.push_back({Happening::Kind::Cancel, finger, {}}); }
void Input::CancelAll() {
  std::set<int> fingers = state->ignored;
  for (const Touch& touch : state->touches) fingers.insert(touch.id);
  for (const Happening& one : state->coming) fingers.insert(one.finger);
  for (int finger : fingers) Cancel(finger);
}
void Input::Hover(Vec2 position) { state->coming.push_back({Happening::Kind::Hover, 0, position}); }
void Input::Roll(Vec2 steps) { state->comingWheel += steps; }
void Input::PressKey(std::string_view key) { state->comingKeys.emplace(key); }
void Input::PressBack() { state->comingBack = true; }

void Input::Step() {
  Window::TakeEvents(TakeEvent);
  std::erase_if(state->touches, [](const Touch& touch) { return !IsDown(touch); });
  for (Touch& touch : state->touches) {
    touch.phase = TouchPhase::Stationary;
    touch.delta = {};
  }
  // Once a finger has to wait, so does all that it does later.
  std::set<int> waiting;
  for (size_t i = 0; i < state->coming.size();) {
    Happening one = state->coming[i];
    if (!waiting.count(one.finger) && Take(one)) {
      state->coming.erase(state->coming.begin() + i);
    } else {
      waiting.insert(one.finger);
      ++i;
    }
  }
  if (First()) state->pointer = First()->position;
  if (PointerPressed()) state->pressedAt = state->pointer;
  if (PointerReleased() && Distance(state->pressedAt, state->pointer) < Screen::Width() * kSlips)
    state->tap = {state->pointer, Time::RealNow()};
  state->wheel = std::exchange(state->comingWheel, {});
  state->keys = std::exchange(state->comingKeys, {});
  state->back = std::exchange(state->comingBack, false);
  state->typed = std::exchange(state->comingTyped, {});
  Pointers::Step();
}

void Input::Restart() {
  state.Reset();
  Pointers::Restart();
}
