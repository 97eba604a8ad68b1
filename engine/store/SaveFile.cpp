/*
 * Loads the player's values from a SQLite file and writes them back in transactions. Connect
 * checks the file, opens it and reads it; when that fails, Load falls back on the rescued values,
 * and for damage it has the file replaced at once. A failed Write disconnects, and the next one
 * then goes through Reconnect, which checks again and writes all values instead of the changed
 * ones. So a null database_ means that the file must be opened anew.
 */
#include "engine/store/SaveFile.h"

#include <fstream>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "engine/store/SaveRescue.h"

namespace fs = std::filesystem;

namespace {

// Without a declared type the column keeps the number 1 and the text "1" apart.
constexpr const char* kTable = "CREATE TABLE preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID";
constexpr int kWriteVersionAt = 18, kNewestWriteVersion = 2;  // in the file's header
constexpr int kBusyMilliseconds = 2000;

// The file is at fault, not the disk or the folder.
bool IsDamage(const Sql::Error& error) {
  // A busy, full or read-only database is not in this list, so its file is never replaced for
  // that.
  return error.code == SQLITE_CORRUPT || error.code == SQLITE_NOTADB || error.code == SQLITE_ERROR;
}

void Expect(bool sound, const char* damage) {
  if (!sound) throw Sql::Error(SQLITE_CORRUPT, damage);
}

std::string Ask(sqlite3* database, const char* sql) {
  Sql::Statement statement = Sql::Prepare(database, sql);
  // No row and a NULL both give "": so a new database, whose list of tables is NULL, reads as
  // having none.
  return Sql::Step(statement.get()) ? Sql::ColumnText(statement.get(), 0) : "";
}

// The database would take such a file for one that it may only read.
void CheckHeader(const fs::path& path) {
  // A missing file passes: get() then yields the end mark, -1, which is below the limit.
  Expect(std::ifstream(path, std::ios::binary).seekg(kWriteVersionAt).get() <= kNewestWriteVersion, "unknown format");
}

void CheckContents(sqlite3* database, const fs::path& path) {
  std::string tables = Ask(database, "SELECT group_concat(sql) FROM sqlite_master");
  Expect(tables.empty() || tables == kTable, "other tables or columns");
  std::error_code ignored;
  // With pages of 4096 bytes, a file of 10000 leaves a rest of 1808 and is refused. A new file of
  // 0 bytes passes.
  Expect(fs::file_size(path, ignored) % std::stoi(Ask(database, "PRAGMA page_size")) == 0, "cut short");
  Expect(Ask(database, "PRAGMA integrity_check(1)") == "ok", "pages out of order");
  // Writing starts only here, after the checks, so that a damaged file is left as it was found.
  Sql::Run(database, "PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL");
  if (tables.empty()) Sql::Run(database, kTable);
}

// Without `changed`, all of them in place of what is there.
void WriteValues(sqlite3* database, const SaveFile::Values& all, const SaveFile::Keys* changed) {
  Sql::Statement write = Sql::Prepare(database, "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
  Sql::Statement erase = Sql::Prepare(database, "DELETE FROM preferences WHERE key = ?");
  auto put = [&](const std::string& key) {
    auto found = all.find(key);
    // A key that is not among the values was deleted, so its row goes.
    sqlite3_stmt* statement = found == all.end() ? erase.get() : write.get();
    Sql::BindText(statement, 1, key);
    if (found != all.end()) Sql::BindValue(statement, 2, found->second);
    Sql::Step(statement);
    // Without the reset, binding the next key to this statement would be refused.
    sqlite3_reset(statement);
  };
  // The right to write is taken at once, so another writer shows before a row is touched. A throw
  // before COMMIT leaves the transaction open; it is dropped when the caller closes the
  // connection.
  Sql::Run(database, "BEGIN IMMEDIATE");
  if (changed) {
    for (const std::string& key : *changed) put(key);
  } else {
    Sql::Run(database, "DELETE FROM preferences");
    for (auto& [key, value] : all) put(key);
  }
  Sql::Run(database, "COMMIT");
}

std::string FreeNameBeside(const std::string& path) {
  std::string name = path + ".damaged";
  for (int count = 2; Files::Exists(name); ++count) name = Str(path, ".damaged.", count);
  return name;
}

}  // namespace

SaveFile::Values SaveFile::Load() {
  try {
    return Connect();
  } catch (const Sql::Error& error) {
    Disconnect();
    std::optional<Values> rescued = RescueSavedValues(path_);
    isUnread_ = !rescued && Files::Exists(path_);
    Values values = std::move(rescued).value_or(Values());
    // The connection is gone by now, so this Write goes through Reconnect, which meets the damage
    // again and replaces the file. The empty set of changes isn't used on that path.
    if (IsDamage(error)) Write(values, {});
    return values;
  }
}

bool SaveFile::Write(const Values& all, const Keys& changed) {
  try {
    if (isUnread_) throw std::runtime_error("their file can't be read");
    database_ ? WriteValues(database_.get(), all, &changed) : Reconnect(all);
    failed_ = false;
  } catch (const std::exception& error) {
    Disconnect();
    if (!std::exchange(failed_, true)) LogError(Str("the player's values can't be saved: ", error.what()));
  }
  return !failed_;
}

SaveFile::Values SaveFile::Connect() {
  CheckHeader(path_);
  database_ = Sql::Open(path_);
  sqlite3_busy_timeout(database_.get(), kBusyMilliseconds);
  CheckContents(database_.get(), path_);
  Values values;
  for (Sql::Statement rows = Sql::Prepare(database_.get(), "SELECT key, value FROM preferences");
       Sql::Step(rows.get());)
    values.insert_or_assign(Sql::ColumnText(rows.get(), 0), Sql::ColumnValue(rows.get(), 1));
  return values;
}

// After a failure: the files stay as they are.
void SaveFile::Disconnect() {
  // Closing the last connection would otherwise merge the write-ahead log into the file and remove
  // it, while the rescue still has to read both.
  if (database_) sqlite3_db_config(database_.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
  database_.reset();
}

void SaveFile::Reconnect(const Values& values) {
  try {
    Connect();
  } catch (const Sql::Error& error) {
    if (!IsDamage(error)) throw;
    Disconnect();
    Replace(values, error.what());
    Connect();
  }
  // What is in memory wins: the values that Connect just read are dropped, as they may be older
  // than those whose saving failed.
  WriteValues(database_.get(), values, nullptr);
}

// The new file is complete before the old one goes, so that a kill in between loses nothing.
void SaveFile::Replace(const Values& values, const std::string& damage) {
  std::string path = path_, fresh = path + ".new", aside = FreeNameBeside(path);
  // Remains of an attempt that was cut off would make creating the table fail.
  for (const char* part : {"", "-journal"}) Files::Delete(fresh + part);
  {
    // The inner block closes the fresh database before it is renamed.
    Sql::Database database = Sql::Open(fresh);
    Sql::Run(database.get(), kTable);
    WriteValues(database.get(), values, nullptr);
  }
  fs::copy_file(path, aside);
  // The old log must not lie beside the new file, to which its pages don't belong. It moves along
  // with the copy, so that the two can still be read together.
  if (Files::Exists(path + "-wal")) fs::rename(path + "-wal", aside + "-wal");
  Files::Delete(path + "-shm");
  fs::rename(fresh, path);
  LogError(Str("the saved values are damaged (", damage, "): their file is kept as ",
               fs::path(aside).filename().string(), ", and ", values.size(), " of them are carried over"));
}
