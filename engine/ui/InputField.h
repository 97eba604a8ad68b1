// A line that the player types. A click lets him; a click elsewhere, the return key or hiding it ends that. Where there
// are several, or a button follows, a Form is above them.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/ui/Control.h"

class Text;
class UIRect;

class InputField : public Control, public ClickHandler {
 public:
  ENUM_IN_CLASS(Kind, Any, WholeNumber, LettersAndDigits, Password)

  std::string content;
  Kind kind = Kind::Any;
  int limit = 0;  // characters; 0: any number
  Ref<Text> text;
  OptionalRef<Object> placeholder;  // shown while it is empty
  OptionalRef<UIRect> caret;
  std::vector<ValueCall> changed, ended;
  FIELDS_ON(Control, content, kind, limit, text, placeholder, caret, changed, ended)

  Signal<const std::string&> onChange, onEnd;

  void SetContent(std::string to);  // without telling anybody
  void Propose(std::string to);     // the same, and what he types takes its place
  void Begin();
  void BeginUnasked();  // not on a phone, whose keyboard would cover half of the game
  void End();

  void OnPointerClick(const PointerEvent&) override { Begin(); }
  void OnEnable() override { ShowContent(); }
  void Frame() override;
  void LateFrame() override;
  void OnDisable() override;

  // Nothing in the game calls these.
  bool IsTyping() const { return typing_; }

 private:
  bool Takes(char32_t character) const;
  void Take(const std::string& typed);
  void Write(const std::string& text);
  void Leave(char key, const std::string& rest);
  void ShowContent();
  void Tell(const std::vector<ValueCall>& calls, Signal<const std::string&>& signal);

  std::string shown_;  // the content, or a dot for each character
  bool typing_ = false;
  bool isProposed_ = false;
  double began_ = 0;
};
