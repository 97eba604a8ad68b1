/*
 * Keeps the console's words in one list and runs typed lines against it. Add and Run both look
 * words up through Find, so they agree on what counts as the same word.
 */
#include "foundation/player/ConsoleWords.h"

#include <algorithm>
#include <cctype>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

std::optional<int> ConsoleCall::Number(size_t token) const {
  return Has(token) ? ToNumber<int>(tokens[token]) : std::nullopt;
}

namespace ConsoleWords {
namespace {

// Built at the first call, so words can be added during static initialisation, whatever the order
// of the source files.
std::vector<Word>& Words() {
  static std::vector<Word> words;
  return words;
}

}  // namespace

void Add(std::string word, Command command, std::string help) {
  if (Find(word)) return LogError(Str("the console's word \"", word, "\" is added twice; the first one holds"));
  Words().push_back({std::move(word), std::move(command), std::move(help)});
}

// The pointer holds until the next Add, which may move the list's elements.
const Word* Find(std::string_view word) {
  auto same = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  for (const Word& known : Words()) {
    if (std::ranges::equal(known.word, word, same)) return &known;
  }
  return nullptr;
}

const std::vector<Word>& All() { return Words(); }

std::optional<bool> Run(std::string_view line, ConsoleCall& call) {
  std::vector<std::string_view> tokens = Split(line, " ");
  const Word* word = Find(tokens[0]);
  if (!word) return std::nullopt;
  // Copied into strings, as the tokens only point into the line. An unknown word leaves the call
  // untouched.
  call.tokens.assign(tokens.begin(), tokens.end());
  Preferences::Together together;
  return word->command(call);
}

}  // namespace ConsoleWords
