// What the player owns and has done: numbers and texts under keys, in one database file. Reads and writes touch memory
// only; Save brings all changes to disk as one piece, whole or not at all. Pausing and ending the program save too.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Preferences {

// A key that is absent, or holds a value of another kind, reads as the fallback.
int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);
std::string GetText(std::string_view key, std::string_view fallback = {});

void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetText(std::string_view key, std::string_view value);

using Value = std::variant<int, float, std::string>;
std::optional<Value> Get(std::string_view key);
bool Has(std::string_view key);  // of any kind
std::vector<std::string> Keys(std::string_view prefix = {});  // those that begin so, sorted
void Delete(std::string_view key);
void DeleteAll();
// For a value that can't be read: logs it and copies it to "<key>.damaged", or "<key>.damaged.2" and so on.
void KeepAside(std::string_view key);

// False, with a log line, when the disk refused; the changes then wait for the next save.
bool Save();
bool SavingFails();  // the last save was refused
// Drops what wasn't saved and reads the file again at the next call, as after a kill.
void Forget();

// One action, all or nothing. While one lives, saves wait; when the outermost ends, all is saved in one piece. One that
// ends by an exception takes back every value written since it began. For the length of a call, never of a routine.
class Together {
 public:
  Together();
  ~Together();
  Together(const Together&) = delete;
  Together& operator=(const Together&) = delete;

 private:
  int exceptions_;  // in flight when it began
  size_t undoFrom_;
};

// For who keeps a copy of saved values in memory, after writing them: should the running action be taken back, the
// call is made once the values are the old ones again. Outside an action it does nothing.
void IfTakenBack(std::function<void()> call);

}  // namespace Preferences
