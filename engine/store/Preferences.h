// What the player owns and has done: numbers and texts under keys, in one database file. Reads and writes touch memory
// only; Save brings all changes to disk as one piece, whole or not at all. Pausing and ending the program save too.
#pragma once

#include <string>
#include <string_view>

namespace Preferences {

// A key that is absent, or holds a value of another kind, reads as the fallback.
int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);
std::string GetText(std::string_view key, std::string_view fallback = {});

void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetText(std::string_view key, std::string_view value);

bool Has(std::string_view key);  // of any kind
void Delete(std::string_view key);
void DeleteAll();

// False, with a log line, when the disk refused; the changes then wait for the next save.
bool Save();
// Drops what wasn't saved and reads the file again at the next call, as after a kill.
void Forget();

// While one lives, saves wait for its end, so that all that one action changes arrives on disk together. For the length
// of a call, never of a routine.
class Together {
 public:
  Together();
  ~Together();
  Together(const Together&) = delete;
  Together& operator=(const Together&) = delete;
};

}  // namespace Preferences
