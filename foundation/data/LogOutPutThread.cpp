/*
 * Copies the engine's log into a text file and lists, reads and deletes such files. Init settles
 * whether to write, makes the folder, opens the file and registers a listener, whose number is
 * held in capture. Names go without folder and ending until GetPath adds both.
 */
#include "foundation/data/LogOutPutThread.h"

#include <fstream>
#include <mutex>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/data/PathTool.h"

namespace fs = std::filesystem;

namespace {

// Any thread may log.
class LogWriter {
 public:
  explicit LogWriter(const std::string& path) : file_(path, std::ios::app) {}
  void Write(const std::string& line) {
    std::lock_guard guard(lock_);
    // The lock keeps lines of different threads whole, and endl flushes each one, so a crash later
    // doesn't lose it.
    file_ << line << std::endl;
  }

 private:
  std::mutex lock_;
  std::ofstream file_;
};

struct Capture {
  int listener = 0;
  ~Capture() { RemoveLogListener(listener); }
};
StaticObject<Capture> capture;

}  // namespace

std::vector<std::string> LogOutPutThread::GetLogFileNameList() {
  fs::path folder = Files::In(Files::Folder::Data, "Log");
  std::error_code ignored;
  fs::create_directories(folder, ignored);
  std::vector<std::string> names;
  // With an error code in place of an exception, a folder that can't be opened gives an empty
  // list.
  for (const fs::path& file : fs::directory_iterator(folder, ignored)) {
    if (file.extension() == ".txt") names.push_back(file.stem());
  }
  return names;
}

std::string LogOutPutThread::GetPath(std::string_view logName) {
  return Files::In(Files::Folder::Data, PathTool::GetRelativelyPath("Log", logName, "txt")).string();
}

std::string LogOutPutThread::LoadLogContent(std::string_view logName) {
  return FileUtils::LoadTextFileByPath(GetPath(logName));
}

void LogOutPutThread::Init(bool isOpenLog) {
  int chosen = Preferences::GetInt("Log", -1);
  // -1 means that nothing was chosen yet. The first call stores its isOpenLog as 0 or 1, and later
  // calls go by that.
  bool isOn = chosen == -1 ? isOpenLog : chosen == 1;
  Preferences::SetInt("Log", isOn);
  // A listener already in place is kept; a second one would write every line twice.
  if (!isOn || capture->listener) return;
  GetLogFileNameList();  // makes the folder
  auto writer = std::make_shared<LogWriter>(GetPath(Calendar::LocalNow().Text().substr(0, 10)));
  // The lambda shares ownership of the writer, so the file stays open as long as the listener is
  // held.
  capture->listener = AddLogListener([writer](LogLevel, const std::string& line) { writer->Write(line); });
}

void LogOutPutThread::Close() { capture.Reset(); }

// ----- nothing in the game calls these

void LogOutPutThread::DestroyLastFiles() {
  std::vector<std::string> names = GetLogFileNameList();
  // Written as i + 1 because size() - 1 would wrap round to a huge number for an empty list.
  for (size_t i = 0; i + 1 < names.size(); ++i) Files::Delete(GetPath(names[i]));
}
