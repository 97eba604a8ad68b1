#include "foundation/data/LogOutPutThread.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"

namespace fs = std::filesystem;

std::vector<std::string> LogOutPutThread::GetLogFileNameList() {
  fs::path folder = Files::In(Files::Folder::Data, "Log");
  std::error_code ignored;
  fs::create_directories(folder, ignored);
  std::vector<std::string> names;
  for (const fs::path& file : fs::directory_iterator(folder, ignored)) {
    if (file.extension() == ".txt") names.push_back(file.stem());
  }
  return names;
}

std::string LogOutPutThread::LoadLogContent(std::string_view logName) {
  fs::path path = Files::In(Files::Folder::Data, Str("Log/", logName, ".txt"));
  auto text = Files::Read(path);
  if (!text) LogInfo(Str("path dont exists ! : ", path.string()));
  return text.value_or("");
}
