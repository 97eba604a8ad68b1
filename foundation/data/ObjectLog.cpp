/*
 * Builds the texts for showing records in the log: headings with bars, and a line per field
 * collected by a visitor that the record's type calls.
 */
#include "foundation/data/ObjectLog.h"

#include "engine/core/Json.h"

std::string GameUtils::Title(std::string_view title, int level, Color color) {
  // Level 0 has 16 signs on each side, level 1 has 14, and from level 8 on there are none. Without
  // the max, a deeper level would ask for a string of enormous length.
  std::string bar(std::max(16 - 2 * level, 0), '=');
  return Message(Str(std::string(2 * level, ' '), bar, title, bar), color);
}

std::string GameUtils::ObjectMessage(void* record, const FieldType& type) {
  struct Lines : FieldVisitor {
    std::string text;
    void Field(const char* name, void* value, const FieldType& type) override {
      std::string shown = type.getText ? type.getText(value) : RecordToJson(value, type, false);
      text += Str("    ", Message(Str(name, " : "), Color::green, true), shown, "\n");
    }
  } lines;
  type.visit(record, lines);
  return lines.text;
}

// ----- nothing in the game calls these

void GameUtils::LogTitle(std::string_view title, int level, Color color, std::string_view customLogKey) {
  if (IsShowLog()) LogBold(Str(customLogKey, Title(title, level, color)));
}
