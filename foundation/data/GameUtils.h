// Debug lines of the game's own, written only while the stored switch is on. What must always be seen goes to the
// engine's log instead. Tests and scripts hear the errors whatever the switch says.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Enum.h"

namespace GameUtils {

// Colours of log text, by the names that its markup knows.
ENUM(Color, green, black, blue, cyan, white, yellow, red, orange, aqua)

bool IsShowLog();
void SetDebug(bool isCanDebugLog);

// The key stands in front of the line.
void Log(std::string_view message, Color color = Color::black, std::string_view customLogKey = {});
void LogError(std::string_view message, Color color = Color::red);
void LogBold(std::string_view message, Color color = Color::black, std::string_view customLogKey = {});

// The text with its markup, the device's time and the frame's number.
std::string Message(std::string_view message, Color color, bool bold = false, bool italic = false);

// Nothing in the game calls these.
void LogYellow(std::string_view message, std::string_view customLogKey = {});
void LogItalic(std::string_view message, Color color = Color::black, std::string_view customLogKey = {});
void LogBoldItalic(std::string_view message, Color color = Color::black, std::string_view customLogKey = {});

}  // namespace GameUtils
