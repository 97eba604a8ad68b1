/*
 * Wraps the SQLite calls so that failures checked here become Sql::Error and handles free
 * themselves. A Statement must be gone before its Database, since sqlite3_close refuses while one
 * is left. Values pass in through the Bind calls and out through the Column calls, with the stored
 * type deciding the kind.
 */
#include "engine/store/Sql.h"

#include <algorithm>
#include <limits>

namespace Sql {

namespace {
int Check(sqlite3* database, int code) {
  if (code != SQLITE_OK && code != SQLITE_DONE && code != SQLITE_ROW)
    throw Error(code, database ? sqlite3_errmsg(database) : sqlite3_errstr(code));
  return code;
}
}  // namespace

Database Open(const std::string& path) {
  sqlite3* opened = nullptr;
  int code = sqlite3_open(path.c_str(), &opened);
  // SQLite usually hands out a handle even when opening fails, so it is owned before the check can
  // throw.
  Database database(opened, sqlite3_close);
  Check(opened, code);
  return database;
}

bool Step(sqlite3_stmt* statement) {
  return Check(sqlite3_db_handle(statement), sqlite3_step(statement)) == SQLITE_ROW;
}

void Run(sqlite3* database, const char* sql) {
  Check(database, sqlite3_exec(database, sql, nullptr, nullptr, nullptr));
}

Statement Prepare(sqlite3* database, const char* sql) {
  sqlite3_stmt* statement = nullptr;
  Check(database, sqlite3_prepare_v3(database, sql, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr));
  return {statement, sqlite3_finalize};
}

std::string ColumnText(sqlite3_stmt* row, int column) {
  // Read as a blob, the text keeps zero bytes inside it. A number is turned into its digits.
  auto bytes = static_cast<const char*>(sqlite3_column_blob(row, column));
  return bytes ? std::string(bytes, sqlite3_column_bytes(row, column)) : std::string();
}

Value ColumnValue(sqlite3_stmt* row, int column) {
  switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
      // A number beyond int is held at the limit: 3000000000 reads as 2147483647.
      return static_cast<int>(std::clamp<int64_t>(sqlite3_column_int64(row, column), std::numeric_limits<int>::min(),
                                                  std::numeric_limits<int>::max()));
    case SQLITE_FLOAT:
      return static_cast<float>(sqlite3_column_double(row, column));
    case SQLITE_NULL:  // how the database keeps a float that is no number
      return std::numeric_limits<float>::quiet_NaN();
    default:
      return ColumnText(row, column);
  }
}

void BindText(sqlite3_stmt* statement, int place, std::string_view text) {
  // A null pointer would store NULL, which reads back as a float; an empty view is therefore bound
  // as "".
  sqlite3_bind_text64(statement, place, text.data() ? text.data() : "", text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

void BindValue(sqlite3_stmt* statement, int place, const Value& value) {
  if (auto number = std::get_if<int>(&value)) {
    sqlite3_bind_int(statement, place, *number);
  } else if (auto real = std::get_if<float>(&value)) {
    sqlite3_bind_double(statement, place, *real);
  } else {
    BindText(statement, place, std::get<std::string>(value));
  }
}

}  // namespace Sql
