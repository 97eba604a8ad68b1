// What a test does to the screen, and sees of it.
#include <algorithm>

#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Drawing.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"

namespace {

constexpr int kGlance = 3;  // frames between two looks at the screen

}  // namespace

void TestBench::Press(Vec2 place) {
  Input::Press(place);
  Step();
}

void TestBench::Move(Vec2 place) {
  Input::Move(place);
  Step();
}

void TestBench::Release() {
  Input::Release();
  Step();
}

void TestBench::Tap(Vec2 place) {
  Press(place);
  Release();
}

void TestBench::Drag(Vec2 from, Vec2 to, double seconds, int rest) {
  Press(from);
  int frames = std::max(1, static_cast<int>(seconds / kFrame));
  for (int i = 1; i <= frames; ++i) Move(from + (to - from) * (static_cast<double>(i) / frames));
  Step(rest);
  Release();
}

void TestBench::Scroll(Vec2 from, Vec2 to) { Drag(from, to, 0.3, 24); }

void TestBench::Type(std::string_view text) {
  Input::Type(text);
  Step();
}

void TestBench::Back() {
  Input::PressBack();
  Step();
}

bool TestBench::Tap(std::string_view target, double patience) {
  for (double waited = 0;; waited += kGlance * kFrame) {
    Sight::Reach reach = Sight::Find(target);
    if (reach) {
      Press(reach.place);
      // A panel that is still on its way may carry its button from under the finger.
      Object* pressed = reach.object.Get();
      auto* button = pressed ? pressed->GetAbove<Button>() : nullptr;
      bool hasActed = button && button->actsAtPress;
      bool waitsForClick = !hasActed && pressed && pressed->GetAbove<ClickHandler>();
      if (!waitsForClick || Sight::Leads(reach.place, *pressed)) return Release(), true;
      Input::Cancel();
      reach.obstacle = pressed->Path() + " slips from under the finger";
    }
    if (waited >= patience) return LogError(Str("can't tap \"", target, "\": ", reach.obstacle)), false;
    Step(kGlance);
  }
}

bool TestBench::See(std::string_view text, double patience) {
  for (double waited = 0; !Shows(text); waited += kGlance * kFrame) {
    if (waited >= patience) return LogError(Str("\"", text, "\" is not shown. The screen has:\n", Listing())), false;
    Step(kGlance);
  }
  return true;
}

bool TestBench::CanTap(std::string_view target) const { return static_cast<bool>(Sight::Find(target)); }
bool TestBench::Shows(std::string_view text) const { return Sight::Shows(text); }
std::string TestBench::Listing() const { return Sight::Listing(); }

std::vector<std::string> TestBench::Texts() const {
  std::vector<std::string> texts;
  for (const Sight::ShownText& shown : Sight::Texts()) texts.push_back(shown.text);
  return texts;
}

bool TestBench::SavePicture(const std::string& path) { return Drawing::SavePicture(path); }
