// Debug lines that show whole records with FIELDS, silent like all of GameUtils until the switch is on.
#pragma once

#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"

namespace GameUtils {

// "====title====" in its colour; deeper levels have shorter bars and stand further in.
std::string Title(std::string_view title, int level, Color color);
// A line for each field.
std::string ObjectMessage(void* record, const FieldType& type);

// Nothing in the game calls these.
void LogTitle(std::string_view title, int level, Color color = Color::black, std::string_view customLogKey = {});
template <Record T>
void LogObject(T content, Color color = Color::black, std::string_view customLogKey = {}) {
  if (IsShowLog())
    LogInfo(Str(customLogKey, Message(TypeName<T>(), color, true), "\n", ObjectMessage(&content, TypeOf<T>())));
}
// All in one line of the log.
template <Record T>
void LogArray(std::vector<T> items, std::string_view customLogKey = {}) {
  if (!IsShowLog() || items.empty()) return;
  std::string text = Str(customLogKey, Title(Str(TypeName<T>(), " List"), 0, Color::green), "\n");
  for (size_t i = 0; i < items.size(); ++i) {
    text += Str(Title(Str(TypeName<T>(), "_", i), 1, Color::green), "\n", ObjectMessage(&items[i], TypeOf<T>()), "\n");
  }
  LogInfo(text + Title("End", 0, Color::green));
}

}  // namespace GameUtils
