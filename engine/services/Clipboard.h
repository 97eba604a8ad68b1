// The text that the player carries from one program to another. Without a window it stays inside the game.
#pragma once

#include <optional>
#include <string>

namespace Clipboard {

void Copy(const std::string& text);
std::string Text();

struct Answers {
  std::optional<std::string> text;  // when set, it stands in for the system's clipboard
};
Answers& Pretend();

}  // namespace Clipboard
