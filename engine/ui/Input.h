// Fingers, the mouse and the back key, as this frame sees them. The mouse counts as the first finger. Places are in
// pixels of the screen from its lower left corner.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"

ENUM(TouchPhase, Began, Moved, Stationary, Ended, Cancelled)

struct Touch {
  int id = 0;
  TouchPhase phase = TouchPhase::Began;
  Vec2 position;
  Vec2 delta;  // since the frame before
};

namespace Input {

// Those on the screen, and those that left it in this frame. Only the first finger counts until multi-touch is on.
const std::vector<Touch>& Touches();
inline int TouchCount() { return static_cast<int>(Touches().size()); }
const Touch* FindTouch(int id);
void SetMultiTouch(bool on);

// The first finger, or the mouse with its main button.
Vec2 PointerPosition();  // stays where it was last
bool PointerPressed();   // went down in this frame
bool PointerHeld();
bool PointerReleased();  // went up in this frame; not when the system took it away

constexpr double kDoubleTap = 0.3;  // seconds, the longest between its two taps
constexpr double kInARow = 1.1;     // the same of who only taps on

struct Tap {
  Vec2 place;
  double time = -1e9;  // in real seconds, as the finger went up

  // Whether a finger there, now, taps on: then it may still mean what this tap has met.
  bool GoesOnAt(Vec2 there, double within) const;  // seconds
};
const Tap& LastTap();  // a finger that has moved made none, or that only stopped what glided
void MakeNoTap();      // of the finger that is down

// A mouse was seen last, not a finger: things may light up below it.
bool HasMouse();

// Is this finger over something of the interface that receives touches? Without an id: the pointer.
bool IsOverUI(int finger);
bool IsOverUI();

bool BackPressed();  // the phone's back key, or Escape
// For developers: the key's name as the system has it ("F1", "4", "Space"); true in the frame it went down.
bool KeyPressed(std::string_view key);
Vec2 Wheel();  // steps of the mouse wheel in this frame
// What was typed in this frame while typing is on, which also shows a phone's keyboard; \b takes back a character, \n
// ends the line, \t leads to the next field and \v to the one before.
const std::string& Typed();
void SetTyping(bool on);

// What a finger does as of the next frame; for the test bench and the system's own messages. A press and its release
// within one frame are seen in two.
void Press(Vec2 position, int finger = 0);
void Move(Vec2 position, int finger = 0);
void Release(int finger = 0);
void Cancel(int finger = 0);
void CancelAll();
void Hover(Vec2 position);  // the mouse with no button down
void Roll(Vec2 steps);
void PressKey(std::string_view key);
void PressBack();
void Type(std::string_view text);

void Step();
void Restart();

}  // namespace Input
