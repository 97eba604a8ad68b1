/*
 * Turns typed lines into commands and shows what they print. A line goes from Send through
 * DealWithConsole to Run, which hands the command a ConsoleCall that prints through AddNewString.
 * Only the unlock word gets past the lock, as it is checked before Run. Two flags delay work:
 * hasNewLines until LateFrame scrolls, needReInMap until the panel is closed.
 */
#include "tools/console/ConsolePanel.h"

#include <algorithm>
#include <utility>

#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/objects/Template.h"
#include "engine/text/Markup.h"
#include "engine/text/Text.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "foundation/player/ConsoleManager.h"
#include "tools/console/ConsoleBundles.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kWarning =
    "<color=#FF0000>You opened CheatMode. Your action will be recorded and uploaded</color>";
constexpr float kDarkInk = 0.6f;  // a colour with no part above this can't be read on the window

// An empty word is refused before the setting is read; otherwise letter case doesn't count.
bool IsUnlockWord(std::string_view word) {
  return !word.empty() &&
         Lowered(word) == Lowered(ConfigManager::Instance().GetValue<std::string>("ConsoleUnlockWord"));
}

// One dark colour is enough to send the whole line to the paper form. FF0000 isn't dark, since its
// red part is 1.
bool HasDarkLetters(const std::string& line) {
  return std::ranges::any_of(Markup::Read(line, true).styles, [](const Markup::Style& style) {
    return style.colored && std::max({style.color.r, style.color.g, style.color.b}) < kDarkInk;
  });
}

}  // namespace

void ConsolePanel::Open() { Panels::Show({.name = "Console/Console"}); }

// Prints the help asset line by line, then the registered words that carry a help text.
bool ConsolePanel::GetHelp(ConsoleCall& call) {
  Asset<TextAsset> help = Assets::Load<TextAsset>("Console/Help");
  for (std::string_view line : Split(Trimmed(help->text), "\n")) call.print(std::string(line));
  for (const ConsoleWords::Word& word : ConsoleWords::All()) {
    if (!word.help.empty()) call.print(Str("<color=#2EFF21>", word.word, "</color> :", word.help));
  }
  return true;
}

// Typing also ends by a tap elsewhere or by closing, and half a command mustn't run then.
void ConsolePanel::Wake() {
  inputField->onEnd.Add(this, [this](const std::string&) {
    // Only a typed line break sends the command; the field then takes input again for the next
    // one.
    if (Input::Typed().find('\n') == std::string::npos) return;
    Send();
    inputField->Begin();
  });
}

void ConsolePanel::OnStart() {
  // Added directly and not through Run, so the warning also shows while the console is locked.
  AddNewString(kWarning);
  ShowAccess();
}

void ConsolePanel::ShowAccess() {
  bool isRightful = ConsoleManager::IsRightFul();
  quickPanel->SetActive(isRightful);
  ExtraArea->SetActive(isRightful);
  if (isRightful) Run(GetHelp);
}

// The line is copied before the field is cleared, and the fail text appears only when a command
// answers false.
void ConsolePanel::Send() {
  std::string line = inputField->content;
  if (line.empty()) return;
  inputField->SetContent("");
  if (!DealWithConsole(line)) AddNewString(FailText);
}

void ConsolePanel::CheckInput() { AddNewString(inputField->content); }

bool ConsolePanel::DealWithConsole(const std::string& line) {
  if (line.empty()) return false;
  // Stays true when Run drops the line because the console is locked, so no fail text gives an
  // answer.
  bool isDone = true;
  if (IsUnlockWord(Split(line, " ")[0])) {
    ConsoleManager::Unlock();
    ShowAccess();
  } else {
    Run([&](ConsoleCall& call) { isDone = ConsoleWords::Run(line, call).value_or(true); });
  }
  return isDone;
}

// The print function holds a Ref to the panel, so lines that arrive after it has gone are dropped.
// needReInMap is read right after the command returns; a command that sets it later has no effect.
void ConsolePanel::Run(const std::function<void(ConsoleCall&)>& command) {
  if (!ConsoleManager::IsRightFul()) return;
  ConsoleCall call{.print = [self = Ref(this)](const std::string& line) {
    if (self) self->AddNewString(line);
  }};
  command(call);
  needReInMap |= call.needReInMap;
}

void ConsolePanel::AddNewString(const std::string& line) {
  Object* copy = Instantiate((HasDarkLetters(line) ? originCopyPaper : originCopyText).Get(), content.Get());
  copy->SetActive(true);
  Text& text = *copy->GetBelow<Text>(Inactive::Include);
  text.content = line;
  text.bestFit = false;
  // Measured once: a layout would measure all lines anew in every frame.
  UIRect::Of(copy)->SetWidth(UIRect::Of(content.Get())->Width());
  UIRect::Of(copy)->SetHeight(text.PreferredHeight());
  // The new copy was added at the end, so the border has to move behind it again.
  emptyBorder->SetAsLastSibling();
  hasNewLines = true;
}

void ConsolePanel::Frame() {
  if (Input::KeyPressed("Z") && ConsoleManager::IsRightFul()) AddNewString("Test");
}

void ConsolePanel::LateFrame() {
  // Several lines in one frame cost a single rebuild. It must come before the scrolling, which
  // needs the new height.
  if (!std::exchange(hasNewLines, false)) return;
  Layout::RebuildNow(*output->object);
  output->Stop();
  output->SetVerticalPart(0);
}

// Only when it was closed: a scene that ends takes it along too, and then another one is on its way.
void ConsolePanel::OnDisable() {
  // The flag is taken only if the object itself was switched off; when a parent is, it stays set.
  if (!object->Active() && std::exchange(needReInMap, false)) ConsoleBundles::ReloadScene();
}
