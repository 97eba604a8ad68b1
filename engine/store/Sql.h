// The few steps of talking to a SQLite database. What fails throws Sql::Error.
#pragma once

#include <sqlite3.h>

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>

namespace Sql {

using Value = std::variant<int, float, std::string>;
using Database = std::unique_ptr<sqlite3, decltype(&sqlite3_close)>;
using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

struct Error : std::runtime_error {
  Error(int code, const char* text) : std::runtime_error(text), code(code) {}
  int code;
};

Database Open(const std::string& path);
void Run(sqlite3* database, const char* sql);
Statement Prepare(sqlite3* database, const char* sql);
bool Step(sqlite3_stmt* statement);  // true while there is a row

std::string ColumnText(sqlite3_stmt* row, int column);
Value ColumnValue(sqlite3_stmt* row, int column);
// What is bound must last until the step.
void BindText(sqlite3_stmt* statement, int place, std::string_view text);
void BindValue(sqlite3_stmt* statement, int place, const Value& value);

}  // namespace Sql
