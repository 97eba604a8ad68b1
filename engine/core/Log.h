// The engine's log: one line a call, to the error output and to whoever listens.
#pragma once

#include <functional>
#include <string>
#include <string_view>

enum class LogLevel { Info, Warning, Error };

// Any thread may log.
void Log(LogLevel level, std::string_view line);
inline void LogInfo(std::string_view line) { Log(LogLevel::Info, line); }
inline void LogWarning(std::string_view line) { Log(LogLevel::Warning, line); }
inline void LogError(std::string_view line) { Log(LogLevel::Error, line); }

// Hears every line from now on, on the thread that logs it. The number takes it back.
int AddLogListener(std::function<void(LogLevel, const std::string&)> listener);
void RemoveLogListener(int number);

// Runs a call; what it throws is logged as "where: what" and goes no further. False when it threw.
bool Guarded(std::string_view where, const std::function<void()>& call);
// The text of the exception in flight, for a catch block.
std::string CurrentExceptionText();
