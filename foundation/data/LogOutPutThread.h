// The text files in the "Log" folder of the player's data, which the support mail can attach.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class LogOutPutThread {
 public:
  static std::vector<std::string> GetLogFileNameList();         // without ending; makes the folder when it is missing
  static std::string LoadLogContent(std::string_view logName);  // empty, with a log line, when there is none
};
