// The text files in the "Log" folder of the player's data, which the support mail can attach.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class LogOutPutThread {
 public:
  static std::vector<std::string> GetLogFileNameList();         // without ending; makes the folder when it is missing
  static std::string GetPath(std::string_view logName);         // empty for a name that leads out of the folder
  static std::string LoadLogContent(std::string_view logName);  // empty, with a log line, when there is none

  // Writes the engine's log into a file of the day from now on. What was chosen once, under "Log", holds.
  static void Init(bool isOpenLog);

  // Nothing in the game calls these.
  static void DestroyLastFiles();  // all but the last one listed
  static void Close();
};
