/*
 * Keeps the saved values in a map and hands the file the keys that changed. Setters and Delete
 * pass through Write, which records the old value while a Together lives. When one ends by an
 * exception, its destructor plays its records back in reverse; when the outermost ends, it saves.
 * The store, the records and the count of running actions are shared by all callers.
 */
#include "engine/store/Preferences.h"

#include <exception>
#include <optional>
#include <variant>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/store/DeviceKeys.h"
#include "engine/store/Files.h"
#include "engine/store/SaveFile.h"

namespace {

using Sql::Value;

// All values in memory, and which of them the file doesn't have yet.
class Store {
 public:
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
    // A copy goes in, as the value is still needed below when the key exists. An equal value marks
    // nothing, which spares the file a write.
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
    // The key is noted though it has left the map: a changed key without a value tells the file to
    // erase its row.
    changed_.emplace(key);
  }

  bool Save() {
    if (!changed_.empty() && !file_.Write(values_, changed_)) return false;
    changed_.clear();
    return true;
  }

 private:
  // The order of these members matters: they are built from the top, and Load needs the finished
  // file_.
  SaveFile file_{Files::In(Files::Folder::Data, "preferences.db")};
  SaveFile::Values values_ = file_.Load();
  SaveFile::Keys changed_;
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

// Goes from the newest record to the oldest, so that the first value wins: a 1 overwritten by 2
// and then 3 left the records 1 and 2, which are put back as 2, then 1. Put is used because Write
// would add records to the list being emptied.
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

std::optional<Preferences::Value> Preferences::Get(std::string_view key) {
  const Value* value = store->Find(key);
  return value ? std::optional(*value) : std::nullopt;
}

void Preferences::SetInt(std::string_view key, int value) { Write(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Write(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { Write(key, std::string(value)); }
bool Preferences::Has(std::string_view key) { return store->Find(key); }
std::vector<std::string> Preferences::Keys(std::string_view prefix) { return store->Keys(prefix); }
void Preferences::Delete(std::string_view key) { Write(key, std::nullopt); }

void Preferences::DeleteAll() {
  // Keys returns copies, so deleting doesn't disturb the loop.
  for (const std::string& key : Keys()) {
    if (!key.starts_with(kOfTheDevice)) Delete(key);
  }
}

void Preferences::KeepAside(std::string_view key) {
  const Value* value = store->Find(key);
  if (!value) return;
  std::string aside = Str(key, ".damaged");
  for (int count = 2; Has(aside); ++count) {
    // The same value already kept aside ends the search, so repeated calls for one damage don't
    // pile up copies.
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
  // More exceptions in flight than at the start mean that unwinding ends this action. An action
  // begun in a cleanup during another exception counts 1 then and 1 now, which is no failure.
  // Records before undoFrom_ belong to the outer action and stay.
  if (std::uncaught_exceptions() > exceptions_) TakeBack(undoFrom_);
  // Counted down before Save, which does nothing while an action is held.
  if (--holds > 0) return;
  undo.clear();
  Save();
}

void Preferences::IfTakenBack(std::function<void()> call) {
  if (holds > 0) undo.push_back(std::move(call));
}
