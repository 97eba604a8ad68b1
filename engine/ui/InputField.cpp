#include "engine/ui/InputField.h"

#include <SDL.h>

#include <cmath>

#include "engine/core/Utf8.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "engine/ui/Form.h"
#include "engine/ui/Input.h"

constexpr double kBlinkSeconds = 0.53;

bool InputField::Takes(char32_t c) const {
  bool digit = c >= '0' && c <= '9';
  if (c < ' ') return false;
  if (kind == Kind::WholeNumber) return digit;
  if (kind == Kind::LettersAndDigits) return digit || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
  return true;
}

void InputField::SetContent(std::string to) {
  content = std::move(to);
  isProposed_ = false;
  ShowContent();
}

void InputField::Propose(std::string to) {
  SetContent(std::move(to));
  isProposed_ = true;
}

void InputField::ShowContent() {
  shown_ = content;
  if (kind == Kind::Password) {
    shown_.clear();
    for (size_t i = 0; i < ToCharacters(content).size(); ++i) shown_ += "•";
  }
  // Blanks at a line's end are left out from right to left: these stay, so that whoever types one sees the caret move.
  for (size_t end = shown_.find_last_not_of(' ') + 1; end < shown_.size(); end += 2) shown_.replace(end, 1, "\u00a0");
  if (text) text->Write(shown_);
  if (placeholder) placeholder->SetActive(content.empty());
  if (caret) caret->object->SetActive(typing_);
}

void InputField::Begin() {
  if (typing_ || !IsUsable()) return;
  InputField* other = Pointers::Selected() ? Pointers::Selected()->Get<InputField>() : nullptr;
  if (other) other->End();  // later it would take the keyboard from this one
  typing_ = true;
  began_ = Time::RealNow();
  Pointers::Select(object);
  Input::SetTyping(true);
  ShowContent();
}

void InputField::BeginUnasked() {
  if (!SDL_HasScreenKeyboardSupport()) Begin();
}

void InputField::End() {
  if (!typing_) return;
  typing_ = false;
  Input::SetTyping(false);
  ShowContent();
  Tell(ended, onEnd);
}

void InputField::Tell(const std::vector<ValueCall>& calls, Signal<const std::string&>& signal) {
  Ref<InputField> self = this;
  std::string told = content;
  RunCalls(calls, *this, told);
  if (self) signal.Raise(told);
}

void InputField::Take(const std::string& typed) {
  size_t key = typed.find_first_of("\t\v\n");
  Ref<InputField> self = this;
  Write(typed.substr(0, key));
  if (self && typing_ && key != typed.npos) Leave(typed[key], typed.substr(key + 1));
}

// One frame may bring the key and what is typed after it, which then belongs to the field to which it leads.
void InputField::Leave(char key, const std::string& rest) {
  Ref<Form> form = object->GetAbove<Form>();
  Ref<InputField> to = form ? form->Beside(*this, key) : nullptr;
  if (!to && key != '\n') return Take(rest);
  End();
  if (to) {
    to->Begin();
    to->Take(rest);
  } else if (form && form->goesOn) {
    form->goesOn->Click();
  }
}

void InputField::Write(const std::string& text) {
  if (text.empty()) return;  // a key that leads on takes no proposal away
  std::u32string now = ToCharacters(content);
  if (std::exchange(isProposed_, false)) now.clear();
  for (char32_t c : ToCharacters(text)) {
    if (c == '\b') {
      if (!now.empty()) now.pop_back();
    } else if (Takes(c) && (limit <= 0 || static_cast<int>(now.size()) < limit)) {
      now += c;
    }
  }
  std::string to = ToUtf8(now);
  if (to == content) return;
  SetContent(std::move(to));
  Tell(changed, onChange);
}

void InputField::Frame() {
  Control::Frame();
  // What was typed in the frame in which it began was for another.
  if (!typing_ || began_ == Time::RealNow()) return;
  if (!Input::Typed().empty()) Take(Input::Typed());
  if (Input::BackPressed() || Pointers::Selected() != object) End();
}

void InputField::LateFrame() {
  if (!typing_ || !caret || !text) return;
  caret->object->SetLocalPosition(text->PlaceBehind(shown_));
  caret->object->SetActive(std::fmod(Time::RealNow() - began_, 2 * kBlinkSeconds) < kBlinkSeconds);
}

void InputField::OnDisable() {
  Control::OnDisable();
  End();
}
