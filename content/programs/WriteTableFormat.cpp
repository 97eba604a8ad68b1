// Writes the format of all configuration tables, as protoc wants it to encode their rows: WriteTableFormat OUTPUT.proto
#include <fstream>
#include <iostream>
#include <map>
#include <stdexcept>

#include "content/tables/AllTables.h"
#include "engine/core/Str.h"

using namespace Orbis::Config;

namespace {

std::map<std::string, std::string> messages;  // their fields, by name

void AddMessage(const std::string& name, std::string fields) {
  auto [known, isNew] = messages.emplace(name, fields);
  if (!isNew && known->second != fields) throw std::runtime_error(Str("two records are called ", name));
}

std::string FieldsOf(void* record, const FieldType& type);

std::string Declared(void* value, const FieldType& type) {
  switch (type.kind) {
    case FieldKind::Int:
      return "int32";
    case FieldKind::Float:
      return "double";
    case FieldKind::Text:
      return "string";
    case FieldKind::List:
      return "repeated " + Declared(type.add(value), type.element());
    case FieldKind::Optional:
      return Declared(type.add(value), type.element());
    case FieldKind::Record: {
      std::string name(type.name.substr(type.name.rfind(':') + 1));
      AddMessage(name, FieldsOf(value, type));
      return name;
    }
    default:
      throw std::runtime_error(Str("no table can hold a ", type.name));
  }
}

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

std::string WriteFormat() {
  AllTables::Each([]<class Table> {
    using Row = typename Table::Row;
    Row row;
    if constexpr (requires { Row::IsSingle; }) {
      AddMessage(Row::FileName(), FieldsOf(&row, TypeOf<Row>()));
    } else {
      AddMessage(Row::FileName(), Str("  repeated ", Declared(&row, TypeOf<Row>()), " row = 1;\n"));
    }
  });
  std::string text = "syntax = \"proto3\";\n";
  for (auto& [name, fields] : messages) text += Str("\nmessage ", name, " {\n", fields, "}\n");
  return text;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 2) return std::cerr << "usage: WriteTableFormat OUTPUT.proto\n", 2;
  try {
    std::ofstream file(arguments[1], std::ios::binary);
    file << WriteFormat() << std::flush;
    if (!file) throw std::runtime_error(Str("can't write ", arguments[1]));
  } catch (const std::exception& error) {
    return std::cerr << "configuration tables: " << error.what() << "\n", 1;
  }
}
