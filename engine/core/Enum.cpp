#include "engine/core/Enum.h"

#include <cstdlib>
#include <cstring>

// The text is the list as the code has it: names, with values where they are given. A value that is an expression
// must name earlier values or be a number.
EnumNames::EnumNames(const char* text) {
  int value = 0;
  for (const char* at = text; *at;) {
    at += std::strspn(at, ", ");
    size_t length = std::strcspn(at, " =,");
    if (!length) break;
    std::string name(at, length);
    at += length;
    at += std::strspn(at, " ");
    if (*at == '=') {
      at += 1 + std::strspn(at + 1, " ");
      size_t given = std::strcspn(at, ", ");
      auto earlier = byName.find(std::string_view(at, given));
      value = earlier != byName.end() ? earlier->second : static_cast<int>(std::strtol(at, nullptr, 0));
      at += std::strcspn(at, ",");
    }
    byValue.emplace(value, name);
    byName.emplace(name, value);
    ++value;
  }
}
