#include "engine/store/Preferences.h"
#include "engine/store/DeviceKeys.h"

#include <sqlite3.h>

#include <algorithm>
#include <exception>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <stdexcept>
#include <variant>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"

namespace {

using Value = std::variant<int, float, std::string>;
using Database = std::unique_ptr<sqlite3, decltype(&sqlite3_close)>;
using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

void Check(sqlite3* database, int code) {
  if (code != SQLITE_OK && code != SQLITE_DONE && code != SQLITE_ROW)
    throw std::runtime_error(database ? sqlite3_errmsg(database) : sqlite3_errstr(code));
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
  auto bytes = static_cast<const char*>(sqlite3_column_blob(row, column));
  return bytes ? std::string(bytes, sqlite3_column_bytes(row, column)) : std::string();
}

Value ColumnValue(sqlite3_stmt* row, int column) {
  switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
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

// All values in memory, and which of them the file doesn't have yet.
class Store {
 public:
  Store() {
    auto path = Files::In(Files::Folder::Data, "preferences.db");
    if (Guarded("opening the saved values", [&] { Open(path); })) return;
    int code = database_ ? sqlite3_errcode(database_.get()) : SQLITE_ERROR;
    Close();
    if (code != SQLITE_CORRUPT && code != SQLITE_NOTADB) return;
    // With a damaged file nothing could be saved from now on: it is kept aside, and a new one begun.
    LogError("the saved values are damaged; they are kept as preferences.db.damaged");
    for (const char* part : {"", "-wal", "-shm"}) {
      std::error_code error;
      std::filesystem::rename(path.string() + part, path.string() + ".damaged" + part, error);
    }
    if (!Guarded("opening new saved values", [&] { Open(path); })) Close();
  }

  const Value* Find(std::string_view key) const {
    auto found = values_.find(key);
    return found == values_.end() ? nullptr : &found->second;
  }

  std::vector<std::string> Keys(std::string_view prefix) const {
    std::vector<std::string> keys;
    for (auto at = values_.lower_bound(prefix); at != values_.end() && at->first.starts_with(prefix); ++at)
      keys.push_back(at->first);
    return keys;
  }

  void Set(std::string_view key, Value value) {
    auto [place, isNew] = values_.try_emplace(std::string(key), value);
    if (!isNew) {
      if (place->second == value) return;
      place->second = std::move(value);
    }
    changed_.emplace(key);
  }

  void Delete(std::string_view key) {
    auto found = values_.find(key);
    if (found == values_.end()) return;
    values_.erase(found);
    changed_.emplace(key);
  }

  bool Save() {
    if (changed_.empty()) return true;
    if (!database_) return false;
    bool saved = Guarded("saving the values", [&] { WriteChanges(); });
    if (saved) {
      changed_.clear();
    } else {
      sqlite3_exec(database_.get(), "ROLLBACK", nullptr, nullptr, nullptr);
    }
    return saved;
  }

 private:
  void Open(const std::filesystem::path& path) {
    sqlite3* opened = nullptr;
    int code = sqlite3_open(path.c_str(), &opened);
    database_.reset(opened);
    Check(opened, code);
    sqlite3_busy_timeout(opened, 2000);
    Run(opened,
        "PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL;"
        // Without a declared type the column keeps the number 1 and the text "1" apart.
        "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID;");
    Statement all = Prepare(opened, "SELECT key, value FROM preferences");
    int step;
    while ((step = sqlite3_step(all.get())) == SQLITE_ROW)
      values_.insert_or_assign(ColumnText(all.get(), 0), ColumnValue(all.get(), 1));
    Check(opened, step);
    write_ = Prepare(opened, "INSERT OR REPLACE INTO preferences VALUES (?, ?)");
    delete_ = Prepare(opened, "DELETE FROM preferences WHERE key = ?");
  }

  void Close() {
    values_.clear();
    write_.reset();
    delete_.reset();
    database_.reset();
  }

  void WriteChanges() {
    Run(database_.get(), "BEGIN IMMEDIATE");
    for (const std::string& key : changed_) {
      const Value* value = Find(key);
      sqlite3_stmt* statement = value ? write_.get() : delete_.get();
      BindText(statement, 1, key);
      if (value) BindValue(statement, 2, *value);
      int code = sqlite3_step(statement);
      sqlite3_reset(statement);
      Check(database_.get(), code);
    }
    Run(database_.get(), "COMMIT");
  }

  Database database_{nullptr, sqlite3_close};
  Statement write_{nullptr, sqlite3_finalize}, delete_{nullptr, sqlite3_finalize};
  std::map<std::string, Value, std::less<>> values_;
  std::set<std::string, std::less<>> changed_;
};

StaticObject<Store> store;
Static<bool> savingFails;

// The running actions, and what takes them back.
int holds = 0;
struct OldValue {
  std::string key;
  std::optional<Value> value;
};
std::vector<std::variant<OldValue, std::function<void()>>> undo;

void Put(std::string_view key, std::optional<Value> value) {
  value ? store->Set(key, std::move(*value)) : store->Delete(key);
}

void Write(std::string_view key, std::optional<Value> value) {
  if (holds > 0) {
    const Value* old = store->Find(key);
    undo.push_back(OldValue{std::string(key), old ? std::optional(*old) : std::nullopt});
  }
  Put(key, std::move(value));
}

void TakeBack(size_t from) {
  std::vector<std::function<void()>> calls;
  for (; undo.size() > from; undo.pop_back()) {
    if (auto* old = std::get_if<OldValue>(&undo.back())) {
      Put(old->key, std::move(old->value));
    } else {
      calls.push_back(std::get<std::function<void()>>(undo.back()));
    }
  }
  for (auto& call : calls) Guarded("taking an action back", call);
}

template <class T>
const T* Read(std::string_view key) {
  const Value* value = store->Find(key);
  return value ? std::get_if<T>(value) : nullptr;
}

}  // namespace

int Preferences::GetInt(std::string_view key, int fallback) {
  const int* value = Read<int>(key);
  return value ? *value : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) {
  const float* value = Read<float>(key);
  return value ? *value : fallback;
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) {
  const std::string* value = Read<std::string>(key);
  return value ? *value : std::string(fallback);
}

void Preferences::SetInt(std::string_view key, int value) { Write(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Write(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { Write(key, std::string(value)); }
bool Preferences::Has(std::string_view key) { return store->Find(key); }
std::vector<std::string> Preferences::Keys(std::string_view prefix) { return store->Keys(prefix); }
void Preferences::Delete(std::string_view key) { Write(key, std::nullopt); }

void Preferences::DeleteAll() {
  for (const std::string& key : Keys()) {
    if (!key.starts_with(kOfTheDevice)) Delete(key);
  }
}

void Preferences::KeepAside(std::string_view key) {
  const Value* value = store->Find(key);
  if (!value) return;
  std::string aside = Str(key, ".damaged");
  for (int count = 2; Has(aside); ++count) {
    if (*store->Find(aside) == *value) return;
    aside = Str(key, ".damaged.", count);
  }
  LogError(Str("the saved value \"", key, "\" can't be read: it is kept as \"", aside, "\""));
  Write(aside, *value);
}

bool Preferences::Save() {
  if (holds > 0 || !store.Exists()) return true;
  savingFails = !store->Save();
  return !savingFails;
}

bool Preferences::SavingFails() { return savingFails; }
void Preferences::Forget() { store.Reset(); }

Preferences::Together::Together() : exceptions_(std::uncaught_exceptions()), undoFrom_(undo.size()) { ++holds; }

Preferences::Together::~Together() {
  if (std::uncaught_exceptions() > exceptions_) TakeBack(undoFrom_);
  if (--holds > 0) return;
  undo.clear();
  Save();
}

void Preferences::IfTakenBack(std::function<void()> call) {
  if (holds > 0) undo.push_back(std::move(call));
}
