// The debug console's page: a command line and what the commands have printed. Until the unlock word has been typed on
// this device it takes every line in silence and shows no buttons.
#pragma once

#include <string>

#include "engine/objects/Object.h"
#include "foundation/player/ConsoleWords.h"

class InputField;
class ScrollView;

class ConsolePanel : public Component {
 public:
  static constexpr const char* FailText =
      "Failed To Recognize Input Operator Code(<color=#2EFF21>-h</color>:Get The Help)";

  Ref<ScrollView> output;
  Ref<Object> content;                          // the lines' parent
  Ref<Object> originCopyText, originCopyPaper;  // a line on the dark window; one for dark letters
  Ref<Object> emptyBorder;                      // stays behind the last line
  Ref<InputField> inputField;
  Ref<Object> quickPanel, ExtraArea;
  FIELDS(ConsolePanel, output, content, originCopyText, originCopyPaper, emptyBorder, inputField, quickPanel, ExtraArea)
  METHODS(ConsolePanel, Send, CheckInput)

  static void Open();  // the scene's one console, in front of the other popups
  static bool GetHelp(ConsoleCall& call);

  void Send();
  void CheckInput();
  bool DealWithConsole(const std::string& line);  // false: a command has failed
  void AddNewString(const std::string& line);
  void Run(const std::function<void(ConsoleCall&)>& command);  // with this console's output

  void Wake() override;
  void OnStart() override;
  void Frame() override;
  void LateFrame() override;
  void OnDisable() override;

 private:
  void ShowAccess();

  bool needReInMap = false;
  bool hasNewLines = false;
};
