#include "engine/ui/InputField.h"

#include <cmath>

#include "engine/core/Utf8.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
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
  std::string shown = content;
  if (kind == Kind::Password) {
    shown.clear();
    for (size_t i = 0; i < ToCharacters(content).size(); ++i) shown += "•";
  }
  if (text) text->Write(shown);
  if (placeholder) placeholder->SetActive(content.empty());
  if (caret) caret->object->SetActive(typing_);
}

void InputField::Begin() {
  if (typing_ || !IsUsable()) return;
  typing_ = true;
  began_ = Time::RealNow();
  Pointers::Select(object);
  Input::SetTyping(true);
  ShowContent();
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
  std::u32string now = ToCharacters(content);
  if (typed != "\n" && std::exchange(isProposed_, false)) now.clear();
  bool ends = false;
  for (char32_t c : ToCharacters(typed)) {
    if (c == '\b') {
      if (!now.empty()) now.pop_back();
    } else if (c == '\n' && !hasLines) {
      ends = true;
    } else if ((c == '\n' || Takes(c)) && (limit <= 0 || static_cast<int>(now.size()) < limit)) {
      now += c;
    }
  }
  std::string to = ToUtf8(now);
  Ref<InputField> self = this;
  if (to != content) {
    SetContent(std::move(to));
    Tell(changed, onChange);
  }
  if (self && ends) End();
}

void InputField::Frame() {
  Control::Frame();
  if (!typing_) return;
  if (!Input::Typed().empty()) Take(Input::Typed());
  if (Input::BackPressed() || Pointers::Selected() != object) End();
}

void InputField::LateFrame() {
  if (!typing_ || !caret || !text) return;
  caret->object->SetLocalPosition(text->PlaceOf(static_cast<int>(text->content.size())));
  caret->object->SetActive(std::fmod(Time::RealNow() - began_, 2 * kBlinkSeconds) < kBlinkSeconds);
}

void InputField::OnDisable() {
  Control::OnDisable();
  End();
}
