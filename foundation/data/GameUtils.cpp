/*
 * Puts colour, style, time and frame number around a message and passes it to the engine's log if
 * the switch allows. The switch is read from the preferences once and then held in isShowLog, so a
 * change must go through SetDebug, which sets both. The switch is tested before Message runs, so a
 * silent call doesn't build the marked-up line.
 */
#include "foundation/data/GameUtils.h"

#include <optional>

#include "engine/core/ErrorWatch.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

const PlayerPrefLink<bool> IsCanDebugLog("GameUtils_IsCanDebugLog");
Static<std::optional<bool>> isShowLog;  // as read or set in this run

}  // namespace

bool GameUtils::IsShowLog() {
  if (!*isShowLog) isShowLog = IsCanDebugLog.GetValue();
  return **isShowLog;
}

void GameUtils::SetDebug(bool isCanDebugLog) {
  // SetValue isn't const but the global link is, so a temporary copy does the writing. It has the
  // same key and so reaches the same saved value.
  PlayerPrefLink(IsCanDebugLog).SetValue(isCanDebugLog);
  isShowLog = isCanDebugLog;
}

// Colour is the innermost tag and italic the outermost. The time and the frame number stand after
// the markup, unstyled.
std::string GameUtils::Message(std::string_view message, Color color, bool bold, bool italic) {
  std::string text = Str("<color=", ToName(color), ">", message, "</color>");
  if (bold) text = Str("<b>", text, "</b>");
  if (italic) text = Str("<i>", text, "</i>");
  return Str(text, ", ", Calendar::LocalNow().Text(), ":", Time::FrameNumber(), " ");
}

void GameUtils::Log(std::string_view message, Color color, std::string_view customLogKey) {
  if (IsShowLog()) LogInfo(Str(customLogKey, Message(message, color)));
}

void GameUtils::LogError(std::string_view message, Color color) {
  // The leading :: picks the engine's LogError; without it this function would call itself without
  // end.
  if (ErrorWatch::IsOn() || IsShowLog()) ::LogError(Str("#Error#", Message(message, color)));
}

void GameUtils::LogBold(std::string_view message, Color color, std::string_view customLogKey) {
  if (IsShowLog()) LogInfo(Str(customLogKey, Message(message, color, true)));
}

// ----- nothing in the game calls these

void GameUtils::LogYellow(std::string_view message, std::string_view customLogKey) {
  Log(message, Color::yellow, customLogKey);
}

void GameUtils::LogItalic(std::string_view message, Color color, std::string_view customLogKey) {
  if (IsShowLog()) LogInfo(Str(customLogKey, Message(message, color, false, true)));
}

void GameUtils::LogBoldItalic(std::string_view message, Color color, std::string_view customLogKey) {
  if (IsShowLog()) LogInfo(Str(customLogKey, Message(message, color, true, true)));
}
