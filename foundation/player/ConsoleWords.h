// The words of the debug console. A feature adds its own in its register.cpp, and needs no console for that:
//
//   ConsoleWords::Add("-tbl", [](ConsoleCall& call) {
//     if (auto slot = call.Number(1)) call.print(Str("Turntable Lock ", *slot));
//     return true;  // false: the console says that it didn't understand
//   });
//
// They run only on a device where the console was unlocked, and stay for the life of the program.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// One typed line, and what its command may ask of the console.
struct ConsoleCall {
  std::vector<std::string> tokens;  // the word, then its arguments
  std::function<void(const std::string&)> print;
  bool needReInMap = false;  // the scene is loaded again when the console closes

  bool Has(size_t token) const { return token < tokens.size(); }
  std::optional<int> Number(size_t token) const;  // none when it is missing or no whole number
};

namespace ConsoleWords {

using Command = std::function<bool(ConsoleCall&)>;
struct Word {
  std::string word;
  Command command;
  std::string help;  // for one that the console's help doesn't list by itself
};

void Add(std::string word, Command command, std::string help = {});
const Word* Find(std::string_view word);  // in any case; null when nobody has added it
const std::vector<Word>& All();

// Splits the line at each blank and runs its word; what that changes is saved. None when nobody has added the word.
std::optional<bool> Run(std::string_view line, ConsoleCall& call);

}  // namespace ConsoleWords
