// Writes the format of all configuration tables, as protoc wants it to encode their rows: WriteTableFormat OUTPUT.proto
#include <iostream>
#include <map>
#include <stdexcept>

#include "content/tables/Tables.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "program/Subsystems.h"

namespace {

// Sorted by name, so the text written at the end doesn't depend on the order in which tables and
// records are met.
std::map<std::string, std::string> messages;  // their fields, by name

// Meeting a record again is normal, as several tables may use it; the same fields pass silently.
// One name with other fields stops the program, since a format can't hold both.
void AddMessage(const std::string& name, std::string fields) {
  auto [known, isNew] = messages.emplace(name, fields);
  if (!isNew && known->second != fields) throw std::runtime_error(Str("two records are called ", name));
}

// Declared ahead because Declared and FieldsOf call each other for nested records.
std::string FieldsOf(void* record, const FieldType& type);

// Its values have their names within a message, so that two enumerations may share one.
std::string ValuesOf(const FieldType& type) {
  std::string text = "  enum Value {\n";
  for (const auto& [number, name] : type.names()->byValue) text += Str("    ", name, " = ", number, ";\n");
  return text + "  }\n";
}

// Gives the type to write before a field's name, and on the way adds a message for each
// enumeration or record it meets. Lists and optionals get an element added to the blank value, so
// that there is something to descend into: a list of whole numbers becomes "repeated int32", an
// optional one plain "int32".
std::string Declared(void* value, const FieldType& type) {
  switch (type.kind) {
    case FieldKind::Int:
      return "int32";
    case FieldKind::Enum:
      AddMessage(std::string(type.name), ValuesOf(type));
      return Str(type.name, ".Value");
    case FieldKind::Float:
      return "double";
    case FieldKind::Text:
      return "string";
    case FieldKind::List:
      return "repeated " + Declared(type.add(value), type.element());
    case FieldKind::Optional:
      return Declared(type.add(value), type.element());
    case FieldKind::Record: {
      // Cuts off the scope: "Outer::Inner" becomes "Inner". Without a colon rfind gives npos, and
      // npos + 1 wraps to 0, which keeps the whole name.
      std::string name(type.name.substr(type.name.rfind(':') + 1));
      AddMessage(name, FieldsOf(value, type));
      return name;
    }
    default:
      throw std::runtime_error(Str("no table can hold a ", type.name));
  }
}

// Numbers the fields from 1 in the order they are visited, so a field put in the middle shifts the
// numbers of those after it, and rows encoded before no longer match.
struct FieldWriter : FieldVisitor {
  std::string text;
  int number = 0;
  void Field(const char* name, void* value, const FieldType& type) override {
    text += Str("  ", Declared(value, type), " ", name, " = ", ++number, ";\n");
  }
};

std::string FieldsOf(void* record, const FieldType& type) {
  FieldWriter writer;
  type.visit(record, writer);
  return writer.text;
}

// A table with a single row becomes a message with that row's own fields; another one becomes a
// message that repeats its row type as field 1. The blank row is there because fields are visited
// on a live record.
std::string WriteFormat() {
  for (const Tables::Table& table : Tables::All()) {
    std::shared_ptr<void> row = table.blankRow();
    AddMessage(table.fileName, table.isSingle
                                   ? FieldsOf(row.get(), table.rowType())
                                   : Str("  repeated ", Declared(row.get(), table.rowType()), " row = 1;\n"));
  }
  // The text is put together after the loop, as visiting the tables is what fills the messages.
  std::string text = "syntax = \"proto3\";\n";
  for (auto& [name, fields] : messages) text += Str("\nmessage ", name, " {\n", fields, "}\n");
  return text;
}

}  // namespace

// Ends with 2 for wrong arguments, 1 for a failed write or an exception, and 0 otherwise. The
// comma in the returns prints first and then yields the number.
int main(int count, char** arguments) {
  if (count != 2) return std::cerr << "usage: WriteTableFormat OUTPUT.proto\n", 2;
  try {
    RegisterAll();
    std::string format = WriteFormat();
    // Left alone when it is the same, so that no table is encoded anew.
    if (Files::Read(arguments[1]) != format && !Files::Write(arguments[1], format)) return 1;
  } catch (const std::exception& error) {
    return std::cerr << "configuration tables: " << error.what() << "\n", 1;
  }
}
